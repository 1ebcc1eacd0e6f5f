import { escapeMarkup } from '@core/display/escape';
import { listOf } from '@core/values/lists';
import { parseWidgetDataByWidget } from '../data/layout.rules';
import { readConfig, readRecord } from '../data/section.rules';
import type {
  Insight,
  InsightPage,
  InsightSection,
  InsightSnapshot,
  Poll,
  PollMetadata,
  PollOption,
  PollQuestion,
  PollResponse,
  SentQuestion,
} from './insight.records';

const widths = [3, 4, 5, 6, 7, 8, 9, 10];

export function parseWidget(insightData: InsightSnapshot): Insight {
  const sent: InsightSection = JSON.parse(insightData.scorecardSnapshot ?? '');
  const section = parseWidgetDataByWidget(sent.pageId, sent);
  return {
    insightData,
    header: escapeMarkup(section.name ?? ''),
    showsDate: true,
    columns: [{ section, width: 12 }],
    actions: [],
  };
}

/** Colour and picture are those of the page's scenario, where the section has some for it. */
function inScenario(page: InsightPage, sent: InsightSection): InsightSection {
  const section = parseWidgetDataByWidget(page.id, sent);
  const config = readConfig(section);
  const links = sent.scenarioSectionRelations ?? [];
  const active = page.activeScenario && links.findLast(({ scenarioId }) => scenarioId === page.activeScenario?.id);
  const bgColor = readRecord(active?.metadata).bgColor || config.bgColor;
  const { imageUrl } = readRecord((active ?? links.find(({ scenarioId }) => !scenarioId))?.metadata);
  return {
    ...section,
    bgColor,
    imageUrl: imageUrl || config.imageUrl || sent.imageUrl,
    config: { ...config, bgColor, isInfoCard: config.isInfoCard || config.cardType === 'infoCard' },
  };
}

export function parseInsight(insightData: InsightSnapshot): Insight {
  const page: InsightPage = JSON.parse(insightData.scorecardSnapshot ?? '');
  const sections = (page.sections ?? []).map(section => inScenario(page, section));
  if (!sections.length) throw new Error('An insight without sections');
  const isHeader = (section: InsightSection) => readConfig(section).cardType === 'headerCard';
  const headerCard = sections.findLast(isHeader);
  const { profileType, imageUrl, actions } = readRecord(page.metadata);
  return {
    insightData,
    header: headerCard?.labels?.at(-1)?.label || escapeMarkup(page.name || sections[0].name || ''),
    showsDate: !!headerCard && !!readConfig(headerCard).dateSummary,
    profileType,
    customImageUrl: imageUrl,
    columns: sections
      .filter(section => !isHeader(section))
      .map(section => ({ section, width: widths.find(width => width === Number(readConfig(section).dimension?.width)) ?? 12 })),
    actions: (actions ?? []).filter(({ enabled }) => enabled).map(({ actionType }) => actionType),
    poll: insightData.pollMetadata && readPoll(insightData.pollMetadata),
  };
}

function readPoll({ questionnaireData, programName, ...poll }: PollMetadata): Poll {
  const all = { ...poll, ...questionnaireData };
  const { questionCategory } = all;
  const questionMetaData = listOf(questionCategory?.questionMetaData).map(readQuestion);
  return { ...all, name: all.name || programName, questionCategory: { ...questionCategory, questionMetaData } };
}

function readQuestion({ refId, id, name, heading, options, questionOptionCat }: SentQuestion): PollQuestion {
  const sent = [...listOf(options), ...listOf(questionOptionCat?.questionOption)];
  return {
    refId: (refId ?? id)!,
    name: name || heading,
    options: sent.map(one => ({ refId: (one.refId ?? one.id)!, name: one.name || one.option })),
  };
}

/** Without `comment` the answer has none; a blank one is a dash. */
export function pollResponse(poll: Poll, option: PollOption, comment?: string): PollResponse {
  return {
    responseAnswerList: [
      {
        refId: poll.responseAnswerList?.[0]?.refQuestionResponseId,
        refQuestionId: poll.questionCategory?.questionMetaData?.[0]?.refId,
        refQuestionOptionId: option.refId,
        type: 'MULTIPLE_CHOICE_QUESTIONS',
        questionOptionValue: [],
      },
    ],
    responseCommentList: comment === undefined ? [] : [{ comment: comment.trim() ? comment : '-' }],
    refInvitationId: poll.refInvitationId,
    refQuestionnaireResponseId: poll.refQuestionnaireResponseId,
  };
}
