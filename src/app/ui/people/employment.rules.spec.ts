import { BuildConfig } from '@core/config/build-config';
import type { EmployeeDetails } from '@core/records/employee';
import { employmentFacts } from './employment.rules';

const everything: EmployeeDetails = {
  employeeId: 1,
  displayName: 'Ann',
  joiningDate: 'the first of May',
  employeeCode: 'A1',
  employmentType: 'Permanent',
  email: 'ann@example.org',
  primarySupervisor: { displayName: 'Bo' },
  secSupervisorList: [{ displayName: 'Cy' }, { displayName: 'Di' }],
  verifier: { displayName: 'Ed' },
  jobGrade: 'G4',
  jobCategory: 'Staff',
  organizationName: 'Sales',
};

describe('employment facts', () => {
  const { appName } = BuildConfig;
  afterEach(() => (BuildConfig.appName = appName));
  const shown = (employee: Partial<EmployeeDetails>) =>
    employmentFacts(employee).map(({ label, values }) => [label, ...values]);

  it('come in one order', () => {
    expect(shown(everything)).toEqual([
      ['dateOfJoining', 'the first of May'],
      ['employeeID', 'A1'],
      ['employementType', 'Permanent'],
      ['eMail', 'ann@example.org'],
      ['primarySupervisor', 'Bo'],
      ['secondarySupervisor', 'Cy', 'Di'],
      ['verifier', 'Ed'],
      ['grade', 'G4'],
      ['category', 'Staff'],
      ['orgUnit', 'Sales'],
    ]);
  });

  it.each(['PYLON', 'pylon_uae'])('name no supervisor and a state in the edition %s', name => {
    BuildConfig.appName = name;
    expect(shown({ primarySupervisor: { displayName: 'Bo' }, organizationName: 'Dubai' })).toEqual([['userState', 'Dubai']]);
  });

  it.each(['05/03/2020', '2020', '12-Mar-2020'])('have the day of joining as it came: %s', joiningDate => {
    expect(shown({ joiningDate })).toEqual([['dateOfJoining', joiningDate]]);
  });

  it('may be numbers', () => {
    expect(shown({ jobGrade: 7, jobCategory: 0 })).toEqual([['grade', '7']]);
  });

  it('leave out what is not known', () => {
    expect(shown({ joiningDate: '', primarySupervisor: null, secSupervisorList: [], jobGrade: undefined })).toEqual([]);
  });
});
