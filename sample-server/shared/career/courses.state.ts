import { randomUUID } from 'node:crypto';
import type { AvailableCourse, LearningCourse } from '../../../src/app/core/records/career';
import type { SamplePerson } from '../people';
import { state, type World } from '../world';

export const coursePath = '/courses/:ticket';

export interface Course {
  name: string;
  /** Missing where it serves none. */
  skill?: string;
  totalModules: number;
  price: number;
}

/** One person's place in one course. Whoever gives the course knows them by the ticket in its address. */
export interface Seat {
  person: SamplePerson;
  course: Course;
  ticket: string;
  /** Missing until they have enrolled. */
  modulesDone?: number;
}

export const seats = state((): Seat[] => []);

export const firstAid: Course = { name: 'First aid at work', totalModules: 4, price: 0 };

export const coursesFor = (skill: string): Course[] => [
  { name: `${skill} step by step`, skill, totalModules: 5, price: 0 },
  { name: `${skill} in practice`, skill, totalModules: 8, price: 49 },
];

export function seatOf(world: World, person: SamplePerson, course: Course): Seat {
  const known = seats(world).find(seat => seat.person === person && seat.course.name === course.name);
  if (known) return known;
  const seat = { person, course, ticket: randomUUID() };
  seats(world).push(seat);
  return seat;
}

export const enrolments = (world: World, person: SamplePerson) =>
  seats(world).filter(seat => seat.person === person && seat.modulesDone !== undefined);

export const linkOf = ({ ticket }: Seat) => coursePath.replace(':ticket', ticket);

export const asAvailable = (seat: Seat): AvailableCourse => ({
  course: seat.course.name,
  totalModules: seat.course.totalModules,
  approxPrice: String(seat.course.price),
  link: linkOf(seat),
});

export function asEnrolled(seat: Seat): LearningCourse {
  const { name, skill, totalModules } = seat.course;
  const pendingModules = totalModules - (seat.modulesDone ?? 0);
  const remainingDurationToComplete = (100 * pendingModules) / totalModules;
  const served = skill ? [skill.toLowerCase()] : [];
  return {
    course: name,
    roles: served,
    tags: served,
    currentLearningStatus: pendingModules ? 'InProgress' : 'Completed',
    totalModules,
    pendingModules,
    remainingDurationToComplete,
    progress: Math.round(100 - remainingDurationToComplete),
  };
}
