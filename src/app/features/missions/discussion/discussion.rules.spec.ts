// @vitest-environment jsdom
import { begunSince, commentOf, emptyMessage, firstAddress, previewFromHtml, withLinks } from './discussion.rules';

it.each([
  ['see HTTPS://a.example/x?y=1, or http://b.example', 'HTTPS://a.example/x?y=1'],
  ['(https://a.example).', 'https://a.example'],
  ['xhttps://a.example', undefined],
])('finds the first address in %s', (text, address) => expect(firstAddress(text)).toBe(address));

it.each([
  ['<a>Ida</a> https://a.example', '<a>Ida</a> <a href="https://a.example">https://a.example</a>'],
  ['<a href="https://a.example">https://a.example</a>', '<a href="https://a.example">https://a.example</a>'],
  ['https://a.example"onclick="run()', '<a href="https://a.example">https://a.example</a>"onclick="run()'],
  ['https://a.example?b&region=EU', '<a href="https://a.example?b&amp;region=EU">https://a.example?b&amp;region=EU</a>'],
  ['<b title="https://a.example">Ada</b> & Ben', '<b title="https://a.example">Ada</b> &amp; Ben'],
])('makes links in %s', (text, markup) => expect(withLinks(text)).toBe(markup));

const og = (name: string, content: string) => `<meta property="og:${name}" content="${content}">`;
const plain = '<title>Tide</title><meta name="description" content="Times">';

it.each([
  [plain, { title: 'Tide', description: 'Times', imageLink: '' }],
  [
    plain + og('title', 'Ebb') + og('description', 'Low') + og('image', 'https://a.example/p.png'),
    { title: 'Ebb', description: 'Low', imageLink: 'https://a.example/p.png' },
  ],
  [plain + og('title', '') + og('image', 'http://a.example/?https://'), { title: 'Tide', description: 'Times', imageLink: '' }],
  ['<title>Tide</title>', undefined],
  [null, undefined],
])('reads the preview of %s', (html, preview) => expect(previewFromHtml(html)).toEqual(preview));

it('keeps what was begun while a message was on its way', () => {
  const [ada, ben] = [{ displayName: 'Ada' }, { displayName: 'Ben' }];
  const [first, second] = ['a.pdf', 'b.pdf'].map(docName => ({ docName, docType: 'pdf' }));
  const sent = { draft: { text: '@Ada yes', picked: [ada] }, attachments: [first], replyTo: { id: 1 } };
  const begun = (text: string) => ({ ...sent, draft: { text, picked: [ada, ben] }, attachments: [first, second] });
  expect(begunSince(sent, sent)).toEqual({ ...emptyMessage, replyTo: undefined });
  expect(begunSince(sent, begun('@Ada yes and @Ben '))).toMatchObject({
    draft: { text: 'and @Ben ' },
    attachments: [second],
  });
  expect(begunSince(sent, begun('@Ada no')).draft.text).toBe('@Ada no');
});

it('sends a file without words, but not nothing', () => {
  const file = { docName: 'a.pdf', docType: 'pdf', document: 'QQ==' };
  expect(commentOf({ ...emptyMessage, draft: { text: '@ ', picked: [] } })).toBeUndefined();
  expect(commentOf({ ...emptyMessage, attachments: [file] })).toEqual({
    comments: '',
    taggedUsersList: [],
    attachments: [{ docId: 0, ...file }],
    parentCommentId: null,
    linkPreview: {},
  });
});
