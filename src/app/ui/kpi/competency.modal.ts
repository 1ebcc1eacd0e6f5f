/*
 * Shows one skill in a modal, together with the remarks of the employee and the supervisor, which
 * are derived from the skill passed in.
 */
import { Component, computed, input } from '@angular/core';
import type { CompetencySkill } from '@core/records/scorecard';
import { pageParts } from '../page/page-parts';
import { Markup } from '../text/markup';
import { KpiDocument } from './kpi-document';

/** One skill: what it means, and what a review has said of it. */
@Component({
  selector: 'competency-modal',
  imports: [pageParts, KpiDocument, Markup],
  templateUrl: './competency.modal.html',
})
export class CompetencyModal {
  readonly params = input.required<{ data: CompetencySkill }>();

  /**
   * The employee comes first. A side with neither rating nor comment is dropped, and a rating of 0
   * counts as none; a comment alone is enough to keep it.
   */
  protected readonly verdicts = computed(() => {
    const skill = this.params().data;
    return [
      { label: 'skillByEmployee', rating: skill.employeeRating, comment: skill.userComments },
      { label: 'skillBySupervisor', rating: skill.supervisorRating, comment: skill.superVisorComments },
    ].filter(({ rating, comment }) => rating || comment);
  });
}
