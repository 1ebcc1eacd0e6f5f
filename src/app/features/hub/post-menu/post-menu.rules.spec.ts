import { entries } from './post-menu.rules';

const names = (operations: string[], more: { hasOpenCheckIn?: boolean; isPylon?: boolean } = {}) =>
  entries({ can: one => operations.includes(one), hasOpenCheckIn: true, isPylon: false, ...more }).map(({ name }) => name);

describe('entries of the create menu', () => {
  it.each([
    [['KUDOS', 'COACH_IN', 'CALL_LOGS', 'MEETING_LOGS'], {}, ['callLog', 'meetingLog', 'coachIn', 'kudos']],
    [['USER_ANNOUNCEMENT', 'FLEXI_PAY'], {}, ['announcement', 'flexiblePay']],
    [['MISSION_ADMIN'], {}, ['mission']],
    [['MISSION_USER'], {}, ['mission']],
    [['CHECKIN'], {}, ['checkIn']],
    [['CHECKIN'], { hasOpenCheckIn: false }, []],
    [[], {}, []],
    [[], { isPylon: true }, ['hotline', 'virtualClinic', 'questions', 'dependents']],
  ])('%j %j: %j', (operations, more, expected) => expect(names(operations, more)).toEqual(expected));
});
