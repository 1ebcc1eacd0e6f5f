import { day } from '../shared/time';
import type { World } from '../shared/world';
import { askForSuccessors, nominate } from './succession.state';

type Successor = [name: string, months: number, comments: string];

const plans: { by: string; holder: string; daysAgo: number; successors: Successor[]; isClosed?: boolean }[] = [
  { by: 'Maren Oduya', holder: 'Maren Oduya', daysAgo: 2, successors: [] },
  {
    by: 'Maren Oduya',
    holder: 'Tomasz Wilk',
    daysAgo: 20,
    successors: [
      ['Sanna Virtanen', 12, 'Has led our last two field studies.'],
      ['Lena Okafor', 18, 'Strong with data; needs time with customers.'],
    ],
  },
  {
    by: 'Maren Oduya',
    holder: 'Priya Raman',
    daysAgo: 120,
    isClosed: true,
    successors: [
      ['Mateo Ruiz', 1, 'Does the same work for the other product line.'],
      ['Aiko Morita', 24, 'Knows our users better than anybody.'],
      ['Jonas Felber', 18, 'Would like to try a road map of his own.'],
    ],
  },
  { by: 'Helena Brandt', holder: 'Helena Brandt', daysAgo: 4, successors: [] },
  { by: 'Rafael Costa', holder: 'Rafael Costa', daysAgo: 30, successors: [['Ines Moreau', 9, 'Wins our largest accounts.']] },
];

export function seedTeam(world: World) {
  for (const { by, holder, daysAgo, successors, isClosed } of plans)
    world.earlier(daysAgo * day, () => {
      const position = askForSuccessors(world, world.who(by), world.who(holder));
      for (const [name, readiness, comments] of successors)
        nominate(world, position, world.who(name), { readiness, period: 'Month(s)', comments });
      position.isOpen = !isClosed;
    });
}
