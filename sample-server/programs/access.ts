/*
 * Decides who may see and change programs, initiatives and milestones, and fetches the record that
 * a request names. The rights build on each other: admins lead all programs, whoever leads a
 * program leads its initiatives, and whoever leads an initiative also works on it. The lookups
 * ending in "In" check the right to view, and the led and worked ones call them before they ask
 * for more. People are compared as objects, so the user must be the very object that the lists
 * hold.
 */
import type { FastifyRequest } from 'fastify';
import type { SamplePerson } from '../shared/people';
import { allow } from '../shared/rights';
import { found } from '../shared/world';
import { type KeptInitiative, type KeptMilestone, type KeptProgram, keptPrograms } from './plans.state';

export const isAdmin = (user: SamplePerson) => user.operations.includes('PROGRAM_ADMIN');

export const leadsProgram = (user: SamplePerson, program: KeptProgram) => isAdmin(user) || program.owners.includes(user);

export const leadsInitiative = (user: SamplePerson, initiative: KeptInitiative) =>
  leadsProgram(user, initiative.program) || initiative.owners.includes(user);

export const worksOn = (user: SamplePerson, initiative: KeptInitiative) =>
  leadsInitiative(user, initiative) || initiative.members.includes(user);

export const isPartOf = (user: SamplePerson, program: KeptProgram) =>
  program.owners.includes(user) || program.initiatives.some(({ owners, members }) => [...owners, ...members].includes(user));

/**
 * A draft is closed to the owners and members of its initiatives, even though leadsInitiative
 * holds for such an owner. The lookups below ask this first.
 */
export const mayView = (user: SamplePerson, program: KeptProgram) =>
  leadsProgram(user, program) || (isPartOf(user, program) && !program.isDraft);

function viewable<T extends { id: number }>(user: SamplePerson, all: T[], id: unknown, programOf: (one: T) => KeptProgram): T {
  // Number lets an id sent as text match, and an undefined id becomes NaN, which equals no record.
  // found comes first because programOf needs a real record.
  const record = found(all.find(one => one.id === Number(id)));
  allow(mayView(user, programOf(record)), 'This is only for the people of the program');
  return record;
}

const initiativesOf = ({ world }: FastifyRequest) => keptPrograms(world).flatMap(program => program.initiatives);

export const programIn = (request: FastifyRequest, id: unknown = request.values.programId) =>
  viewable(request.user, keptPrograms(request.world), id, program => program);

export const initiativeIn = (request: FastifyRequest) =>
  viewable(request.user, initiativesOf(request), request.values.initiativeId, ({ program }) => program);

export function milestoneIn(request: FastifyRequest): KeptMilestone {
  const milestones = initiativesOf(request).flatMap(initiative => initiative.milestones);
  return viewable(request.user, milestones, request.values.milestoneId, ({ initiative }) => initiative.program);
}

/**
 * Leaving id out passes undefined on, which makes programIn fall back to programId from the
 * request.
 */
export function ledProgram(request: FastifyRequest, id?: unknown): KeptProgram {
  const program = programIn(request, id);
  allow(leadsProgram(request.user, program), 'Only the owners of the program can do this');
  return program;
}

/**
 * An initiative that is handed in skips the check for viewing, so the caller must have made it, as
 * ledMilestone does through milestoneIn.
 */
export function ledInitiative(request: FastifyRequest, initiative = initiativeIn(request)): KeptInitiative {
  allow(leadsInitiative(request.user, initiative), 'Only the owners of the initiative can do this');
  return initiative;
}

export function ledMilestone(request: FastifyRequest): KeptMilestone {
  const milestone = milestoneIn(request);
  ledInitiative(request, milestone.initiative);
  return milestone;
}

export function workedMilestone(request: FastifyRequest): KeptMilestone {
  const milestone = milestoneIn(request);
  allow(worksOn(request.user, milestone.initiative), 'Only the people of the initiative can do this');
  return milestone;
}
