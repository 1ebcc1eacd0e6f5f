import type { RoleTitle } from '../../src/app/core/records/career';
import type { SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { careerOf, roleTitle } from '../shared/career/career.state';
import { coursesFor, firstAid, seatOf } from '../shared/career/courses.state';
import { keepAspirations, planToLearn, recommendedFor, study } from './roles.steps';

export function seedRoles(world: World) {
  const { employee } = world.signIns;
  for (const person of world.people) {
    const career = careerOf(world, person);
    const [mastered, begun] = career.professionalQualification.skills;
    study(world, seatOf(world, person, coursesFor(mastered.text)[0]), Infinity);
    study(world, seatOf(world, person, coursesFor(begun.text)[0]), 3);
    study(world, seatOf(world, person, firstAid), 1);

    keepAspirations(career, recommendedFor(career).slice(0, person.id % 3));
  }

  const wishes: Record<string, Partial<RoleTitle>> = {
    'Senior Product Designer': { source: 'promoted_title' },
    'Service Designer': { source: 'similar_title' },
    'Head of Product': { moonshot: true },
  };
  const aspire = (person: SamplePerson, ...titles: string[]) => {
    const career = careerOf(world, person);
    keepAspirations(
      career,
      titles.map(title => roleTitle(title, career, wishes[title])),
    );
  };
  aspire(employee, ...Object.keys(wishes));
  aspire(world.who('Sanna Virtanen'), 'Senior Product Designer', 'Head of Product');
  aspire(world.who('Kofi Mensah'), 'Senior Product Designer');
  planToLearn(world, employee, 'Coaching');
}
