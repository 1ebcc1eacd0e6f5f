import { inject, Injectable } from '@angular/core';
import { type Page, toPage } from '@core/lists/page';
import { DataAccess } from '@core/server/data-access';
import { unlessWords } from '@core/server/failure';
import { parsed } from '@core/values/encoded';
import { listOf } from '@core/values/lists';
import { imyDateToDate } from '../data/date-utils';
import { parseWidgets } from '../data/layout.rules';
import type { pageSection } from '../data/section.records';
import { contestPaths as paths } from './contest.paths';
import { contestConfig, type ContestEntry, type RewardRule, type TeamRow, type VirtualWidget } from './contest.records';
import { getDimLevel, ruleOf, trendPreview } from './trend.rules';

function teamOf(section: pageSection) {
  const { contestData, directReport } = contestConfig(section);
  return { contestId: contestData?.subContestId, directReport: !!directReport };
}

@Injectable({ providedIn: 'root' })
export class ContestDataService {
  private readonly dataAccess = inject(DataAccess);

  /** Where the user stands at the end of the dashboard's period. */
  async contestWidget(section: pageSection): Promise<ContestEntry | undefined> {
    const end = section.filterConfig?.enddate;
    const request = { contestId: teamOf(section).contestId, date: end ? imyDateToDate(end) : new Date().toISOString() };
    const answer = await this.dataAccess.postToRead(paths.contest, request);
    return Object.values(answer?.data ?? {})[0];
  }

  async contestRewardRule(section: pageSection): Promise<RewardRule[]> {
    const rules = await this.dataAccess.postToRead(paths.rules, {}, { contestId: teamOf(section).contestId });
    return listOf(rules);
  }

  /** Pages count from 0. */
  async getTeamContestData(section: pageSection, page: number, size = 10): Promise<Page<TeamRow>> {
    const { contestId, directReport } = teamOf(section);
    if (!contestId) return { items: [], more: false };
    return toPage((await this.dataAccess.postToRead(paths.team, {}, { contestId, page, size, directReport })) ?? {}, page);
  }

  teamReport(section: pageSection) {
    return this.dataAccess.getBlob(paths.teamReport, teamOf(section));
  }

  /** The trend of one measure. None when the contest has no rule for it. */
  async getVirtualWidget(parent: pageSection, virtualWidget: VirtualWidget): Promise<pageSection[]> {
    const rule = ruleOf(virtualWidget);
    if (!rule) return [];
    const measureId = virtualWidget.rowData.metadata.MEASURE_ID;
    const levels = await this.dataAccess.noOfflineGet(paths.dateDimension, { measureId });
    const preview = trendPreview(parent, virtualWidget, rule, getDimLevel(listOf(levels?.data)));
    const answer = await this.dataAccess.postToRead(paths.preview, preview);
    const filled = unlessWords(parsed(answer) ?? answer) as pageSection;
    return parseWidgets(parent.pageId, [{ ...filled, isVirtual: true }]);
  }
}
