/*
 * Answers the app's questions about assessments and also plays the outside service that runs them.
 * The operations list the tests with somebody's invitation and report, and invite the signed-in
 * user. The app gets a hash and a key, and the page at `/assessments/:slug` finds the invitation
 * again from these two and the slug. Handing in there stores the report, whose address the lists
 * then give.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { randomUUID } from 'node:crypto';
import type { CareerOperations } from '../../src/app/core/clients/profileinfo.operations';
import type {
  AssessmentOperations,
  AssessmentWrites,
  InvitationOperations,
} from '../../src/app/features/skills/skills.operations';
import { subject } from '../shared/career/career.state';
import { addressOf, answer, type Operations } from '../shared/career/operations';
import { page } from '../shared/outside-pages';
import type { SamplePerson } from '../shared/people';
import { found, Refusal, type World } from '../shared/world';
import { behavioural, finish, invitationOf, invitations, invite, tests } from './assessments.state';

const apikey = 'sampleAssessmentKey';
/**
 * Keyed by the person object itself, so an entry does not keep that person in memory.
 */
const hashes = new WeakMap<SamplePerson, string>();
const publicAddress = (slug: string) => `https://assess.example/a/${slug}`;

/**
 * Undefined both without an invitation and while the assessment has not been handed in.
 */
function reportOf(request: FastifyRequest, person: SamplePerson, slug: string) {
  const report = invitationOf(request.world, person, slug)?.report;
  return report && addressOf(request, report.url);
}

const operations: Operations<
  AssessmentOperations &
    AssessmentWrites &
    InvitationOperations &
    Pick<CareerOperations, 'getAsesments' | 'getAssessmentsBehavioral'>
> = {
  getAsesments: ({ userID }, request) => {
    const person = subject(request, userID);
    return {
      assessments: tests.map(({ skillName, ...test }) => ({
        skillName,
        availableAssessments: [
          {
            ...test,
            invitaionStatus: invitationOf(request.world, person, test.slug) ? 1 : 0,
            assessmentStatus: { pdfURL: reportOf(request, person, test.slug) },
          },
        ],
      })),
    };
  },
  // The flag runs the other way round than `invitaionStatus` above: here 0 means invited and 1 not
  // yet invited.
  getAssessmentsBehavioral: ({ userID }, request) => {
    const person = subject(request, userID);
    return behavioural.map(({ name, slug }) => ({
      name,
      assessmentStatusFlag: invitationOf(request.world, person, slug) ? 0 : 1,
      public_access_url: publicAddress(slug),
      assessmentInfo: { reportUrl: reportOf(request, person, slug) },
    }));
  },
  getAssessmentsBehavioralSave: ({ assessmentID }, { world, user }) => {
    const { code, report } = invite(world, user, assessmentID);
    return { res_msg: [{ assessment: [{ activation_code: code, assessment_status: report ? 'Completed' : 'Pending' }] }] };
  },
  // The hash is made once and then reused, so an address opened earlier still works after the app
  // asks again.
  getAssesmentHash: (_, { user }) => {
    if (!hashes.has(user)) hashes.set(user, randomUUID());
    return { user_hash: hashes.get(user)!, api: apikey };
  },
  // A repeated invitation needs `reInvitation`; it keeps the activation code and sends the mail
  // again.
  getAssesmentInvite: ({ slug, reInvitation }, { world, user }) => {
    if (invitationOf(world, user, slug) && !reInvitation) throw new Refusal(409, 'You have been invited already');
    invite(world, user, slug);
    return { success: true };
  },
};

/** The invitation that the address of a test stands for. */
function admitted(world: World, { values }: FastifyRequest) {
  const { slug, hash, key } = values;
  // Without the check for an empty hash, a request that lacks one would match whoever has never
  // asked for theirs, as both sides would be undefined.
  const isTheirs = (person: SamplePerson) => key === apikey && !!hash && hashes.get(person) === hash;
  return found(invitations(world).find(one => one.slug === slug && isTheirs(one.person)));
}

/** Invitations to assessments, and the outside service that runs the tests. */
export function assessmentRoutes(server: FastifyInstance) {
  answer(server, operations);
  server.get('/assessments/:slug', (request, reply) => {
    const invitation = admitted(request.world, request);
    // The bare presence of `handIn` counts, since the link gives it no value. This comes before
    // the text is chosen, so the same answer already says that the report is ready.
    if ('handIn' in (request.query as object)) finish(request.world, invitation);
    const handIn = `<a href="?hash=${hashes.get(invitation.person)}&key=${apikey}&handIn">Hand in</a>`;
    const text = invitation.report ? 'Thank you. Your report is ready.' : `Here the service would ask its questions. ${handIn}`;
    return reply.type('text/html').send(page(invitation.name, text));
  });
}
