/*
 * Pins down what shareParams makes of a thread, the row of its type and a head. One test varies
 * the share settings of the row and looks at owner, day and picture; the other varies the others
 * and the place and looks at how the title ends.
 */
import type { HubThread } from '@core/records/hub';
import type { KnowRow } from './card-rows';
import { shareParams } from './shared.rules';

const thread: HubThread = { id: 5, type: 'NEWS_SHARE', createdOn: +new Date(2020, 4, 1, 12), reference: { employeeId: 9 } };
const row = (share?: KnowRow['share']): KnowRow => ({ codes: ['NEWS'], head: () => head, share });
const text = (key: string) => (key === 'others' ? 'more' : key);
/**
 * Its date differs from createdOn of the thread, so the expected day shows which of the two was
 * taken.
 */
const head = {
  message: '<b>Ann</b> coached <b>Ben</b> and',
  date: +new Date(2019, 3, 2, 12),
  others: 2,
  person: { imageUrl: 'HR' },
};

it.each<[string, KnowRow['share'], object]>([
  [
    'usually names nobody as the owner',
    undefined,
    { employeeId: -999, cardTitle: { cardDateData: '02 Apr 2019', iconSrc: 'HR' } },
  ],
  ['names whoever the thread belongs to', { employee: 'own' }, { employeeId: 9 }],
  ['takes the day on which it was shared', { date: 'share' }, { cardTitle: { cardDateData: '01 May 2020' } }],
])('a share %s', (_, share, expected) => {
  expect(shareParams(thread, row(share), head, text, '<i></i>')).toMatchObject({
    threadId: 5,
    htmlElement: '<i></i>',
    ...expected,
  });
});

it('ends the title of a share as the head of the card ends', () => {
  const title = (others: number, location?: string) =>
    shareParams(thread, row(), { ...head, others, location }, text).cardTitle.cardMessageData;
  expect(title(2)).toBe('<b>Ann</b> coached <b>Ben</b> and 2 more.');
  expect(title(2, 'Pier <4>')).toBe('<b>Ann</b> coached <b>Ben</b> and 2 more at Pier &lt;4&gt;.');
  // Without others there is no count and no full stop either: the message comes back as it was.
  expect(title(0)).toBe('<b>Ann</b> coached <b>Ben</b> and');
});
