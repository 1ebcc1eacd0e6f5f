import { EMPTY, from } from 'rxjs';
import type { HubThread } from '@core/records/hub';
import type { CardTables, CardTools, KnowRow } from '@ui/cards/card-rows';
import { sharerOfActive, sourceAuthor } from '@ui/cards/shared.rules';
import { insightPaths as paths } from './insight.paths';
import type { InsightReference, LoadedInsight } from './insight.records';

const referenceOf = (thread: HubThread): InsightReference => thread.reference ?? {};
const isWidget = ({ type }: HubThread) => type.startsWith('BI_WIDGET');

async function snapshot(thread: HubThread, tools: CardTools): Promise<LoadedInsight> {
  const { snapshotId, isInsightPollEnabled } = referenceOf(thread);
  const { id: threadId, invitationId } = thread;
  const ask = () => {
    if (isWidget(thread)) return tools.askWith(paths.widget, {}, { snapshotId });
    return isInsightPollEnabled && invitationId
      ? tools.askWith(paths.insightWithPoll, {}, { threadId, snapshotId, invitationId })
      : tools.askWith(paths.insight, {}, { threadId, snapshotId });
  };
  try {
    const [answer, { parseInsight, parseWidget }] = await Promise.all([ask(), import('./insight.rules')]);
    if (!answer) return 'failed';
    return isWidget(thread) ? parseWidget(answer) : parseInsight(answer);
  } catch {
    return 'failed';
  }
}

const insight: KnowRow<LoadedInsight> = {
  codes: ['BI_INSIGHT'],
  shared: ['BI_INSIGHT_SHARE', 'BI_WIDGET', 'BI_WIDGET_SHARE'],
  encodedWords: ['BI_INSIGHT_SHARE', 'BI_WIDGET'],
  sharer: sharerOfActive,
  load: (thread, tools) => (referenceOf(thread).snapshotId ? from(snapshot(thread, tools)) : EMPTY),
  head(thread, { user }, _page, loaded) {
    const { header = '', showsDate, profileType, customImageUrl } = (loaded !== 'failed' && loaded) || {};
    const { createdOn, postType } = referenceOf(thread);
    const imageUrl = profileType === 'CUSTOM' ? customImageUrl : profileType === 'EMPLOYEE' ? user.imageUrl : undefined;
    return {
      message: header,
      person: isWidget(thread) ? sourceAuthor(thread) : { displayName: user.displayName, imageUrl },
      date: showsDate ? (createdOn ?? thread.createdOn) : undefined,
      postType,
    };
  },
  body: () => import('./bi-insight-base').then(m => m.BiInsightBase),
  menu: 'DeletePostPopover',
  share: { employee: 'own' },
};

export const analyticsCards: CardTables = { know: [insight], todo: [] };
