import { ana, hr, hubOf, thread } from '../../../../test/cards';
import { announcementOf } from './announcement.rules';
import { announcementCards } from './rows';

it.each([
  [
    'of a colleague, whose name is no markup',
    thread('ANNOUNCEMENT_NOTIFICATION', { employee: { displayName: '<i>Ana</i>' } }),
    { message: '<b>&lt;i&gt;Ana&lt;/i&gt;</b> hasShared', date: 100 },
  ],
  [
    'of a colleague, whose name comes with its sign encoded',
    thread('ANNOUNCEMENT_NOTIFICATION', { employee: { displayName: 'Ana D&#39;Souza' } }),
    { message: '<b>Ana D&#39;Souza</b> hasShared' },
  ],
  [
    'of HR, whoever typed it',
    thread('ANNOUNCEMENT_NOTIFICATION', { employee: ana, isHRCreated: true }),
    { message: '<b>Company HR</b> hasShared', person: hr },
  ],
  [
    'without an author',
    thread('ANNOUNCEMENT_NOTIFICATION', { employee: undefined, description: 'News' }),
    { message: 'News', person: { displayName: 'HR' } },
  ],
  [
    'of HR that was shared, without the date that nobody tells',
    thread('ANNOUNCEMENT_NOTIFICATION_SHARE', { reference: { createdBy: 'Cem', isHRCreated: true } }),
    { message: '<b>Company HR</b> hasShared', person: hr, date: undefined },
  ],
])('heads an announcement %s', (_, news, expected) => {
  expect(hubOf(announcementCards).head(news)).toMatchObject(expected);
});

it('sorts what came with an announcement, and leaves out what must not be opened', () => {
  const contentData = {
    imageURL: ['a b.jpg', 'plan%201.png', 'REPORT.PDF'],
    videoURL: ['https://www.youtube.com/embed/abc', 'https://videos.example/1', 'javascript:alert(1)'],
    linkURL: ['https://ok.example', 'data:text/html,x', 'www.oak.example/plan', 'mailto:hr@oak.example', ''],
  };
  expect(announcementOf(thread('ANNOUNCEMENT_NOTIFICATION', { description: 'Title', reference: { contentData } }))).toEqual({
    title: 'Title',
    text: undefined,
    pictures: ['a%20b.jpg', 'plan%25201.png'],
    files: ['REPORT.PDF'],
    videos: ['https://www.youtube.com/embed/abc'],
    links: ['https://ok.example', 'https://www.oak.example/plan', 'mailto:hr@oak.example', 'https://videos.example/1'],
  });
});
