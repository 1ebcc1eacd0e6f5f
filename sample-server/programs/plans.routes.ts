/*
 * Registers the routes that read and change programs, their initiatives, budgets and people.
 * Handlers fetch the kept record through access, which refuses users without the right, and change
 * it in place. Leading a program is needed to add or remove an initiative and to choose its
 * owners, while leading the initiative is enough for its texts, budget and members.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { programPaths as paths } from '../../src/app/features/programs/program.paths';
import { takeOut } from '../shared/lists';
import { card, type SamplePerson } from '../shared/people';
import { needs } from '../shared/rights';
import { answering, askedPage, numberIn } from '../shared/routes';
import { need } from '../shared/world';
import { initiativeIn, isAdmin, ledInitiative, ledProgram, programIn } from './access';
import { keptPrograms } from './plans.state';
import { aimsOf, createInitiative, createProgram, peopleOf, publish, recordSpent, textsOf, weightageBeside } from './steps';
import { templates } from './templates';
import { initiativeOf, pageByStatus, programOf } from './views';

/** Programs, their initiatives, and the people of both. */
export function planRoutes(server: FastifyInstance) {
  const { read, write, post } = answering(server);

  read(paths.getAllPrograms, request => {
    // A program that went back to draft stays in the list for everybody, though programIn then
    // opens it only for its owners and admins.
    const known = keptPrograms(request.world).filter(program => program.wasPublished || isAdmin(request.user));
    return pageByStatus(
      request,
      known.map(program => programOf(request, program)),
    );
  });
  read(paths.getProgramById, request => programOf(request, programIn(request)));
  read(paths.getProgramTemplate, () => templates.program);
  post(paths.createProgram, (request, body) => {
    // A new program has no owners yet who could be asked, so the operation itself is the test,
    // before anything is created.
    needs(request.user, 'PROGRAM_ADMIN');
    return programOf(request, createProgram(request.world, body));
  });
  write(paths.updateProgram, (request, body) => {
    Object.assign(ledProgram(request, body.id), textsOf(body), aimsOf(body));
  });
  // Initiatives and milestones go with it, as the lookups reach them only through the list of
  // programs.
  write(paths.deleteProgram, request => takeOut(keptPrograms(request.world), ledProgram(request)));
  write(paths.publishProgram, request => publish(ledProgram(request)));
  write(paths.moveProgramToDraft, request => {
    ledProgram(request).isDraft = true;
  });

  read(paths.getAllInitiativesOfProgram, request => {
    return pageByStatus(
      request,
      programIn(request).initiatives.map(initiative => initiativeOf(request, initiative)),
    );
  });
  read(paths.getInitiativeById, request => initiativeOf(request, initiativeIn(request)));
  read(paths.getInitiativeTemplate, () => templates.initiative);
  post(paths.createInitiative, (request, body) =>
    initiativeOf(request, createInitiative(request.world, ledProgram(request), body)),
  );
  write(paths.updateInitiative, (request, body) => {
    const initiative = ledInitiative(request);
    // Without the initiative itself, so that its old weightage is not added to the new one.
    const others = initiative.program.initiatives.filter(other => other !== initiative);
    Object.assign(initiative, textsOf(body), aimsOf(body), { weightage: weightageBeside(others, body.weightage) });
  });
  write(paths.deleteInitiative, request => takeOut(ofLedProgram(request).program.initiatives, initiativeIn(request)));
  write(paths.updateBudgetOfInitiative, (request, body) =>
    recordSpent(request.world, ledInitiative(request), body.budgetPeriodBreakdowns),
  );

  read(paths.getProgramOwners, request => askedPage(request, programIn(request).owners.map(card)));
  write(paths.addOwnersToProgram, (request, ids) => join(request, ledProgram(request).owners, ids));
  write(paths.removeProgramOwner, request => leave(request, ledProgram(request).owners, 1));
  read(paths.getInitiativeOwners, request => askedPage(request, initiativeIn(request).owners.map(card)));
  write(paths.addOwnersToInitiative, (request, ids) => join(request, ofLedProgram(request).owners, ids));
  write(paths.removeInitiativeOwner, request => leave(request, ofLedProgram(request).owners, 1));
  read(paths.getInitiativeMembers, request => askedPage(request, initiativeIn(request).members.map(card)));
  write(paths.addMembersToInitiative, (request, ids) => join(request, ledInitiative(request).members, ids));
  write(paths.removeInitiativeMember, request => leave(request, ledInitiative(request).members, 0));
}

/**
 * The request names an initiative, so the program's id is passed on explicitly. The initiative
 * comes back once the right to lead its program is settled.
 */
function ofLedProgram(request: FastifyRequest) {
  const initiative = initiativeIn(request);
  ledProgram(request, initiative.program.id);
  return initiative;
}

function join({ world }: FastifyRequest, group: SamplePerson[], ids: number[]) {
  // push changes the kept list itself, which a new array would not. Those already in it are
  // filtered out before anything is added.
  group.push(...peopleOf(world, ids).filter(person => !group.includes(person)));
}

function leave(request: FastifyRequest, group: SamplePerson[], least: number) {
  // With least 1, two owners may become one but the last cannot go. With 0, the last member can.
  need(group.length > least, 'Somebody has to stay. Please add another person first.');
  takeOut(group, request.world.person(numberIn(request, 'employeeId')));
}
