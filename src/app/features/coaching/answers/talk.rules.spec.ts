/*
 * Checks how the record of a coach-in becomes its time, its notes and its pictures, also when it
 * holds little more than an id. Start and end are made from local time, so the clock times
 * expected do not hang on the time zone.
 */
import type { CoachInDetails } from '@core/records/coach-in';
import { notesOf, picturesIn, whenOf } from './talk.rules';

/** As the form sends it: days and times beside the texts, and texts under the names of the company's own fields. */
const talk: CoachInDetails = {
  id: 1,
  coachinDate: new Date(2026, 2, 7, 9).toISOString(),
  startTime: new Date(2026, 2, 7, 9).toISOString(),
  endTime: new Date(2026, 2, 7, 10, 30).toISOString(),
  taskDueDate: '2026-03-20',
  data: { title: 'Leading', Budget: 'Two days', description: 'Cases', location: 'Library', lattitude: 53.5, longitude: 9.9 },
};

it('a coach-in tells when it is, and all that was written down', () => {
  expect(whenOf(talk)).toBe('07 Mar 2026, 9:00 AM – 10:30 AM');
  // Budget stands before description in the data but after it here, since the usual fields go
  // first. The due date closes the list.
  expect(notesOf(talk)).toEqual([
    { label: 'sessionDescription', text: 'Cases' },
    { label: 'Budget', text: 'Two days' },
    { label: 'coachInDueDate', text: '20 Mar 2026' },
  ]);
  expect([whenOf({ id: 1 }), notesOf({ id: 1 })]).toEqual(['', []]);
  expect(notesOf({ id: 1, data: null })).toEqual([]);
  // Both values are texts and would become notes, were their names not listed as having places
  // elsewhere.
  expect(notesOf({ id: 1, data: { latitude: '53.5', contentData: '{"ImageUrl":[]}' } })).toEqual([]);
});

it.each<[string, Partial<CoachInDetails>, string[]]>([
  ['a list of their own', { attachmentList: ['/a.png'], data: { contentData: { ImageUrl: ['/b.png'] } } }, ['/a.png']],
  ['the stored talk', { attachmentList: [], data: { contentData: { ImageUrl: ['/b.png'] } } }, ['/b.png']],
  ['the stored talk as text', { data: { contentData: '{"ImageUrl":"[\\"/b.png\\"]"}' } }, ['/b.png']],
  ['nowhere', { data: null }, []],
])('the pictures of a coach-in come from %s', (_, details, pictures) => {
  expect(picturesIn({ id: 1, ...details })).toEqual(pictures);
});
