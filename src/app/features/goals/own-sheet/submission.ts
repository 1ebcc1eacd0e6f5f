import { inject, Injectable } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { CompetencyCategory, Scorecard } from '@core/records/scorecard';
import { accepted, unlessArrived } from '@core/server/failure';
import { Texts } from '@core/texts/texts';
import { GoalSettingProvider } from '../goal-setting.provider';
import { areTooFew, areTooMany, chosenSkillIds } from '../sheet/skills.rules';
import { countWarning, refusalMessages } from './own-sheet.rules';

/** The way of a goal sheet to the supervisor, with every check and question on it. */
@Injectable({ providedIn: 'root' })
export class Submission {
  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  /** False when it stays with the user, who has been told why. */
  async mayGo(scorecard: Scorecard, skills: CompetencyCategory | undefined): Promise<boolean> {
    return (
      (await this.confirmCount(scorecard)) &&
      this.validateCompetencySkill(scorecard, skills) &&
      this.confirmSubmit(scorecard, skills)
    );
  }

  /** False when it stays with the user, who has been told what the server has against it. */
  async submitScorecard(scorecard: Scorecard): Promise<boolean> {
    const { scorecardId, state: before } = scorecard;
    // One that was with others before shows nothing.
    const isThere = async () =>
      before !== 'SUBMITTED' && (await this.goalSettingProvider.getScorecardWithScorecardId(scorecardId)).state === 'SUBMITTED';
    const verdict = await this.goalSettingProvider.submitScorecard(scorecardId).catch(unlessArrived(isThere));
    if (verdict === true || (verdict && accepted(verdict))) return true;
    const reasons = refusalMessages(verdict?.data, scorecard).map(({ key, values }) => this.texts.tv(key, values));
    // A toast for each would hide the page.
    this.reusableUtils.showResponseErrorToast(reasons.join(' ') || verdict?.errorMessage || 'pleaseTryAfterSometime');
    return false;
  }

  private async confirmCount(scorecard: Scorecard) {
    const warning = countWarning(scorecard);
    if (!warning) return true;
    const message = this.texts.tv(warning.key, warning.values);
    return this.reusableUtils.confirm({ title: this.texts.tv('scoreCard'), message, no: 'Cancel', yes: 'okay' });
  }

  private validateCompetencySkill(scorecard: Scorecard, skills: CompetencyCategory | undefined) {
    if (!scorecard.competencyEnabled) return true;
    const tell = (key: string, minBehaviorSkill?: number, minTechnicalSkill?: number) => {
      this.reusableUtils.showToastWithOk(key, { values: { minBehaviorSkill, minTechnicalSkill } });
      return false;
    };
    if (areTooMany(skills, scorecard))
      return tell('errorValidateCompetenySkillMax', scorecard.behaviourMaxCount, scorecard.technicalMaxCount);
    if (areTooFew(skills, scorecard))
      return tell('errorValidateCompetenySkillMin', scorecard.behaviourMinCount, scorecard.technicalMinCount);
    return true;
  }

  private async confirmSubmit({ scorecardId }: Scorecard, skills: CompetencyCategory | undefined) {
    const check = await this.reusableUtils.during(async () => {
      if (skills) await this.goalSettingProvider.saveCompetencySkill(scorecardId, (stored = skills) => chosenSkillIds(stored));
      return this.goalSettingProvider.checkBeforeSubmit(scorecardId);
    });
    return !!(await this.navigator.openModal('ConfirmSubmit1', { ...check }, { sheet: true }));
  }
}
