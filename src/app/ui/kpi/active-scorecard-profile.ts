/*
 * Draws one scorecard as a card with its KPI list and runs the actions on it: editing, a popover
 * with more, and downloading a report. What the template shows is derived from the scorecard input
 * through signals, so a new scorecard also puts the list back to its starting length. The rules
 * for states and counts come from the rules module, while the list itself is steered by one fixed
 * options object. The actions read the scorecard at the moment they run and leave the work to
 * injected services.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { ScorecardProvider } from '@core/clients/scorecard.provider';
import { addIcons, IonIcon } from '@core/ionic';
import {
  barChartOutline,
  chatbubbleOutline,
  downloadOutline,
  ellipsisVertical,
  createOutline,
  shareSocialOutline,
} from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { initials } from '@core/display/display.rules';
import { escapeValues } from '@core/display/escape';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { hubChanges } from '@core/navigation/hub-changes';
import { Navigator } from '@core/navigation/navigator';
import { isQualitative, type Scorecard } from '@core/records/scorecard';
import { TextPipe, Texts } from '@core/texts/texts';
import { Downloads, type ReportFormat } from '../files/downloads';
import { FigurePipe } from '../text/figure';
import { Markup } from '../text/markup';
import { entryCount, isInReview, isPublished, stateLabel } from './active-scorecard.rules';
import { KpiFacts } from './kpi-facts';
import { KpiList, type KpiListOptions } from './kpi-list';

addIcons({ barChartOutline, chatbubbleOutline, downloadOutline, ellipsisVertical, createOutline, shareSocialOutline });

/**
 * Both the threshold and the cap. With three KPIs outside themes the count is 3, so the list
 * starts with 2 rows. One theme with five KPIs counts as 1, so all five are shown.
 */
const shortForm = 2;

/**
 * Kept outside the class so that each card passes the same object and the list sees no change of
 * options.
 */
const listOptions: KpiListOptions = {
  // An empty text, not a missing function: without one the list would fall back to its usual line
  // below the name.
  meta: () => '',
  groups: 'fixed',
  leads: true,
  score: true,
  bar: true,
  perspectiveScore: 'above0',
  headingIds: ({ id }) => ({ name: `activeScorecardGrpKpiName_${id}`, score: `activeScorecardGrpScore_${id}` }),
  // Child rows get their own prefix: the bar of child 7 is "activeScorecardChildProgress_7", that
  // of a top row "activeScorecardProgress_7".
  ids: ({ kpi: { kpiId }, isChild }) => {
    const start = isChild ? 'activeScorecardChild' : 'activeScorecard';
    return {
      score: `${start}CurrAchivement_${kpiId}`,
      dna: `${start}CurrAchivementDNA_${kpiId}`,
      bar: `${start}Progress_${kpiId}`,
    };
  },
};

/** One scorecard on a profile: how it stands, its KPIs, and what can be done with it. */
@Component({
  selector: 'active-scorecard-profile',
  imports: [FigurePipe, IonIcon, KpiFacts, KpiList, Markup, TextPipe],
  host: { class: 'card flush' },
  templateUrl: './active-scorecard-profile.html',
  styles: `
    header {
      padding: calc(4 * var(--step)) calc(4 * var(--step)) 0;
    }
    .actions {
      flex-wrap: wrap;
      gap: 0;
      padding: 0 calc(4 * var(--step));
    }
    .named {
      display: flex;
      align-items: center;
      gap: var(--step);
      min-height: var(--target);
      padding-inline-end: calc(2 * var(--step));
      color: var(--text-soft);
      font-size: var(--size-small);
      font-weight: 600;
    }
    /* With longer words they stand below those, and none of them alone. */
    .icons {
      gap: 0;
      margin-inline-start: auto;
    }
    .named ion-icon {
      font-size: 1.25rem;
    }
    header button {
      min-width: var(--target);
      min-height: var(--target);
      text-align: var(--end);
    }
    .more {
      border-top-color: var(--line);
      border-radius: 0;
    }
  `,
})
export class ActiveScorecardProfile {
  readonly taskData = input.required<Scorecard>();
  readonly empName = input<string>();
  /** It is the user's, who may edit it. */
  readonly own = input(false);
  /** The user goes to change it. */
  readonly edit = output();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly downloads = inject(Downloads);
  private readonly tellHub = hubChanges();
  private readonly scorecardProvider = inject(ScorecardProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  protected readonly navigator = inject(Navigator);

  protected readonly listOptions = listOptions;
  protected readonly initials = initials;
  protected readonly isMeasured = computed(() => !isQualitative(this.taskData()));
  protected readonly showMoreInfo = computed(() => entryCount(this.taskData()) > shortForm);
  /** Only the first KPIs are shown. */
  protected readonly isOn = linkedSignal(() => entryCount(this.taskData()) > shortForm);
  /**
   * Infinity lifts the cap, as the list slices its rows by this number. Children of a group don't
   * use up any of it.
   */
  protected readonly most = computed(() => (this.isOn() ? shortForm : Infinity));

  protected readonly cardMessageData = computed(() => {
    const { programName, startDate: fromDate, endDate } = this.taskData();
    const label = stateLabel(this.taskData());
    // An unknown state has no label, so it stays undefined and is not looked up as a text. All
    // values are escaped before they are put into the message.
    const values = { empName: this.empName(), programName, fromDate, endDate, state: label && this.texts.tv(label) };
    return this.texts.t('activeScorecard', escapeValues(values));
  });

  /**
   * A published scorecard needs a confirmation and a change of state before it can be edited; any
   * other goes straight to the editing page.
   */
  protected async navigateToScorecardEdit() {
    const { scorecardId } = this.taskData();
    if (isPublished(this.taskData())) {
      const question = { title: this.texts.tv('editWarning'), message: this.texts.tv('editcontentText'), yes: 'yes', no: 'no' };
      // Saying no ends here, before the state is changed, the hub is told or the page is left.
      if (!(await this.reusableUtils.confirm(question))) return;
      // This has to be waited for: the hub is told of the change only after it, and the editing
      // page opens last.
      await this.reusableUtils.during(() => this.scorecardProvider.changeScrorecardState(scorecardId));
      this.tellHub();
    }
    this.edit.emit();
    await this.navigator.push('GuidlinesKpiList', { scorecardId });
  }

  /**
   * The popover answers whether to go on to the competency page; a falsy answer leaves the user
   * here. The page gets as its state a boolean, true from SUBMIT_REVIEW on, not the name of the
   * state.
   */
  protected async presentPopover(event: Event) {
    if (await this.navigator.openPopover('ScorecardActionsPopover', undefined, event))
      await this.navigator.push('competencyPage', { id: this.taskData().scorecardId, state: isInReview(this.taskData()) });
  }

  protected downloadButton() {
    const { scorecardId, reviewHistoryId } = this.taskData();
    // A qualitative scorecard is offered as PDF only.
    const formats: ReportFormat[] = this.isMeasured() ? ['PDF', 'EXCEL', 'TEAM_EXCEL'] : ['PDF'];
    return this.downloads.downloadReport(formats, format =>
      format === 'TEAM_EXCEL'
        ? this.competencyProvider.downloadTeamReportAsExcel('EXCEL', scorecardId, reviewHistoryId)
        : this.competencyProvider.downloadScorecardPDFOrExcel(format, scorecardId, reviewHistoryId),
    );
  }
}
