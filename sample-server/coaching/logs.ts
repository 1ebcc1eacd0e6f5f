import { knowTypes } from '../../src/app/core/records/type-codes';
import type { SentLog } from '../../src/app/features/coaching/logs/logs.paths';
import { threads } from '../hub/threads';
import { card, type SamplePerson } from '../shared/people';
import { secondarySupervisorsOf, supervisorOf } from '../shared/rights';
import type { World } from '../shared/world';
import { keepPhotos } from './coaching.state';
import { callLogFields, check, meetingLogFields } from './templates';

const logThreads = threads<object>();

export function logMeeting(world: World, by: SamplePerson, { attachmentList, ...log }: SentLog) {
  check(meetingLogFields, log);
  tell(world, by, knowTypes.MEETING_LOGS_NOTIFICATION, { ...log, contentData: keepPhotos(world, attachmentList) });
}

export function logCall(world: World, by: SamplePerson, log: SentLog) {
  check(callLogFields, log);
  tell(world, by, knowTypes.CALL_LOGS_NOTIFICATION, log);
}

/** A log is for whoever wrote it and for their supervisors. */
function tell(world: World, by: SamplePerson, type: string, log: object) {
  const readers = [by, supervisorOf(world, by) ?? [], secondarySupervisorsOf(world, by)].flat();
  logThreads(world).tell(readers, log, { type, employee: card(by), reference: { ...log, employeeId: by.id } });
}
