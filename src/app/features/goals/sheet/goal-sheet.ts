import { computed, inject, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { type Latest, latest } from '@core/lists/latest';
import { returns } from '@core/navigation/on-return';
import type { CompetencyCategory, Scorecard } from '@core/records/scorecard';
import { isWithdrawn } from '@core/server/failure';
import type { SkillChoice } from '@ui/kpi/competency-cards';
import { blocksOf } from '@ui/kpi/kpi-list.rules';
import { GoalSettingProvider } from '../goal-setting.provider';
import { isFull } from './skills.rules';

/** A goal sheet on a page: its KPIs on one tab, its skills on the other. Make it while the page is made. */
export class GoalSheet {
  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  readonly segments = signal<'scorecard' | 'competency'>('scorecard');
  readonly scorecard = computed(() => this.loaded.value());
  readonly hasKpis = computed(() => blocksOf(this.scorecard()?.perspectiveList).length > 0);
  /** The skills come before any decision, so their tab is the last stop. */
  readonly hasNextTab = computed(() => !!this.scorecard()?.competencyEnabled && this.segments() === 'scorecard');

  readonly skills = latest(
    () => (this.segments() === 'competency' ? this.scorecard()?.scorecardId : undefined),
    async id => (id === undefined ? undefined : (await this.readSkills(id))?.data),
    returns(),
  );

  /** The answer to a decision can have got lost: then the sheet does not wait for the user any more. */
  readonly isWithdrawn = computed(() => isWithdrawn(this.loaded.failure()));
  /** No decision can be taken before they are there, or have come after a failure. */
  readonly awaitsSkills = computed(() => ['loading', 'failed'].includes(this.skills.state()));

  constructor(
    readonly loaded: Latest<Scorecard>,
    private readonly readSkills: (scorecardId: number) => Promise<{ data?: CompetencyCategory } | null>,
  ) {}

  async addOrDelCompetency({ skill, type }: SkillChoice) {
    const scorecard = this.scorecard()!;
    if (!skill.applicable && isFull(this.skills.value(), scorecard, type)) {
      const most = { maxBehaviorSkill: scorecard.behaviourMaxCount, maxTechnicalSkill: scorecard.technicalMaxCount };
      return this.reusableUtils.showToastWithOk('maxSkillError', { values: most });
    }
    await this.reusableUtils.during(async () => {
      if (skill.applicable) await this.goalSettingProvider.removeCompetencySkill(skill.employeeCompetencyId);
      else await this.goalSettingProvider.addCompetencySkill(skill.employeeCompetencyId);
      await this.skills.reload();
    });
  }
}
