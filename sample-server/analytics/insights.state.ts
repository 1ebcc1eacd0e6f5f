import type { InsightPage, InsightReference, PollOption } from '../../src/app/features/analytics/insights/insight.records';
import { threads } from '../hub/threads';
import type { SamplePerson } from '../shared/people';
import { state, type World } from '../shared/world';

interface SentInsight {
  snapshotId: number;
  /** With the figures of the day on which it is first opened: the server starts faster so. */
  page(): InsightPage;
  poll?: { id: number; question: string; options: PollOption[] };
}

interface Invitation {
  person: SamplePerson;
  insight: SentInsight;
  answer?: { optionId: number; comment?: string };
}

export const insightNews = threads<SentInsight>();
export const invitations = state(() => new Map<number, Invitation>());

/** Everybody gets a thread of their own, and with a poll an invitation to it. */
export function sendInsight(
  world: World,
  to: SamplePerson[],
  { page, poll }: { page(): InsightPage; poll?: { question: string; options: string[] } },
  reference: InsightReference = {},
) {
  let frozen: InsightPage | undefined;
  const insight: SentInsight = {
    snapshotId: world.newId(),
    page: () => (frozen ??= page()),
    poll: poll && {
      id: world.newId(),
      question: poll.question,
      options: poll.options.map(name => ({ refId: world.newId(), name })),
    },
  };
  const insightBatchId = world.newId();
  for (const person of to) {
    const invitationId = poll && world.newId();
    if (invitationId) invitations(world).set(invitationId, { person, insight });
    insightNews(world).tell([person], insight, {
      type: 'BI_INSIGHT',
      invitationId,
      reference: { ...reference, snapshotId: insight.snapshotId, insightBatchId, isInsightPollEnabled: !!poll },
    });
  }
}
