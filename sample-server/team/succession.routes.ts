import type { FastifyInstance, FastifyRequest } from 'fastify';
import {
  type Nominee,
  type NomineeList,
  type SuccessionChanges,
  type SuccessionOperations,
  successionPath,
} from '../../src/app/features/team/succession/succession.operations';
import { named } from '../shared/people';
import { allow, needs, readable } from '../shared/rights';
import { at } from '../shared/routes';
import { found } from '../shared/world';
import { candidatesFor, nominate, positions } from './succession.state';
import { detailsOf, nomineeOf, positionOf, yearsOf } from './succession.views';

type Table = SuccessionOperations & SuccessionChanges;

type Operations = {
  [K in keyof Table]: (fields: Table[K][0], request: FastifyRequest) => Table[K][1];
};

/** Nobody sees the succession plans of another supervisor. */
function ownPositions({ world, user }: FastifyRequest, empId = user.id) {
  allow(empId === user.id, 'These are the positions of somebody else');
  return positions(world).filter(({ supervisor }) => supervisor === user);
}

const ownPosition = (request: FastifyRequest, id?: number, empId?: number) =>
  found(ownPositions(request, empId).find(position => position.id === id));

/** Those who fit best come first. */
function listOf({ empId, positionId, listKind }: NomineeList, request: FastifyRequest): Nominee[] {
  const { world } = request;
  if (listKind === 'mine')
    return ownPositions(request, empId).flatMap(position =>
      listOf({ empId, positionId: position.id, listKind: 'nominated' }, request).map(one => ({
        ...one,
        pos: positionOf(position),
      })),
    );
  const position = ownPosition(request, positionId, empId);
  return candidatesFor(world, position)
    .filter(person => position.nominations.has(person) === (listKind === 'nominated'))
    .map(person => nomineeOf(world, position, person))
    .sort((a, b) => b.score! - a.score!);
}

const operations: Operations = {
  getCriticalPositions: ({ empId }, request) => ownPositions(request, empId).map(positionOf),
  getTalentFunnelEmpList: (fields, request) => listOf({ ...fields, listKind: 'funnel' }, request),
  getNominatedEmpList: (fields, request) => listOf({ ...fields, listKind: 'nominated' }, request),
  getMyList: (fields, request) => listOf({ ...fields, listKind: 'mine' }, request),
  filterByNBG: (fields, request) => {
    const boxOf = ({ id }: Nominee) => yearsOf(request.world, request.world.person(id))[0].gridPosition!;
    return { content: listOf(fields, request).filter(nominee => fields.positions.includes(boxOf(nominee))) };
  },
  searchEmpByName: (fields, request) => {
    const matches = named(request.world.people, fields.searchText).map(({ id }) => id);
    return { content: listOf(fields, request).filter(({ id }) => matches.includes(id)) };
  },
  getNomineeDetails: ({ nomineeId, positionId }, request) => {
    const person = readable(request, nomineeId);
    allow(person !== request.user, 'This is only for supervisors');
    return detailsOf(request.world, person, positionId ? ownPosition(request, positionId) : undefined);
  },
  saveNomination: ({ empId, positionId, nomineeId, ...nomination }, request) => {
    const { world } = request;
    const [position, person] = [ownPosition(request, positionId, empId), world.person(nomineeId)];
    nominate(world, position, person, nomination);
    return null;
  },
};

export function successionRoutes(server: FastifyInstance) {
  const route = <K extends keyof Table>(operation: K) =>
    server.post(at(successionPath.replace(':operation', operation)), request => {
      needs(request.user, 'MY_TEAM');
      return operations[operation](request.body as Table[K][0], request);
    });
  for (const operation of Object.keys(operations) as (keyof Table)[]) route(operation);
}
