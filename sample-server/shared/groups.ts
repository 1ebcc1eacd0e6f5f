import type { SamplePerson } from './people';
import { state } from './world';

const clubs = ['Book Circle', 'Fire Wardens', 'First Aiders', 'Football on Thursday', 'Harbour Run', 'Mentors', 'New Joiners'];

/** People who can be chosen as one: the departments, and what they share besides work. */
export const groups = state(({ people }) => {
  const departments = [...new Set(people.map(({ department }) => department))];
  const all: [name: string, members: SamplePerson[]][] = [
    ...departments.map((name): [string, SamplePerson[]] => [name, people.filter(({ department }) => department === name)]),
    ...clubs.map((name, place): [string, SamplePerson[]] => [name, people.filter(({ id }) => id % clubs.length === place)]),
  ];
  return all.map(([name, members], index) => ({ id: 501 + index, name, members }));
});
