/*
 * Checks which state and which group number of a task reach updateReadStatus: surveys and polls
 * send readState with groupThreadId, the performance task sends unread with threadGroupId.
 */
import { TestBed } from '@angular/core/testing';
import { CommonProvider } from '@core/clients/common.provider';
import { coreTestBed } from '../../../test/core';
import { CARDS } from './card-rows';
import { ReadMarks } from './read-marks';

it.each([
  ['UPDATE_PERFORMANCE', [true, 10]],
  ['SUVEY_FEEDBACK', [false, 20]],
  ['POLL_FEEDBACK', [false, 20]],
])('the server learns by its own names that a %s was seen', async (type, mark) => {
  const updateReadStatus = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: CARDS, useValue: async () => ({ know: [], todo: [] }) },
      { provide: CommonProvider, useValue: { updateReadStatus } },
    ],
  });
  await coreTestBed();
  // The two pairs differ in both values, true with 10 and false with 20, so a mix of them matches
  // no expected row.
  const task = { type, createdOn: 0, unread: true, threadGroupId: 10, readState: false, groupThreadId: 20 };
  TestBed.inject(ReadMarks).task(task);
  expect(updateReadStatus).toHaveBeenCalledWith(...mark);
});
