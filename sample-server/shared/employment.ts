import type { EmployeeDetails } from '../../src/app/core/records/employee';
import { cardOrNull, type SamplePerson } from './people';
import { dateText } from './programs';
import { supervisorOf, verifierOf } from './rights';
import type { World } from './world';

/** What both the settings and the profile tell of somebody's employment. */
export function employmentOf(world: World, person: SamplePerson) {
  const supervisor = supervisorOf(world, person);
  return {
    joiningDate: dateText(person.joiningDate),
    employmentType: 'Permanent',
    verifier: cardOrNull(verifierOf(world, person)),
    jobGrade: supervisor?.supervisorId ? 'Grade 5' : supervisor ? 'Grade 8' : 'Grade 10',
    jobCategory: person.designation,
    organizationName: person.department,
  } satisfies Partial<EmployeeDetails>;
}
