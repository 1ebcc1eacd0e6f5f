import type { EmployeeDetails } from '../../src/app/core/records/employee';
import { cardOrNull, type SamplePerson } from './people';
import { dateText } from './programs';
import { mayRead, supervisorOf, verifierOf } from './rights';
import type { World } from './world';

/** What both the settings and the profile tell of somebody's employment. Grade and category are for the people concerned. */
export function employmentOf(world: World, reader: SamplePerson, person: SamplePerson) {
  const supervisor = supervisorOf(world, person);
  const jobGrade = supervisor?.supervisorId ? 'Grade 5' : supervisor ? 'Grade 8' : 'Grade 10';
  return {
    joiningDate: dateText(person.joiningDate),
    employmentType: 'Permanent',
    verifier: cardOrNull(verifierOf(world, person)),
    ...(mayRead(world, reader, person) && { jobGrade, jobCategory: person.designation }),
    organizationName: person.department,
  } satisfies Partial<EmployeeDetails>;
}
