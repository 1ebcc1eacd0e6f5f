import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { careerSettings } from '@core/career/career-settings';
import { hasSupervisor, needsApproval, sameName } from '@core/career/career.rules';
import { levelNumber } from '@core/career/proficiency';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import type { CareerSkill } from '@core/records/career';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import { LevelSlider } from '../parts/level-slider';
import { SkillEvidence } from '../parts/skill-evidence';
import { applyEdits, type Edits, hasSkill, newSkill, rated, withEdit, withOtherLevel, withoutReview } from '../skills.rules';

/** Rates the skills that finished courses have taught. */
@Component({
  selector: 'page-skill-self-assess',
  imports: [pageParts, LevelSlider, SkillEvidence],
  templateUrl: './skill-self-assess.page.html',
  styleUrl: '../parts/skill-card.css',
})
export class SkillSelfAssessPage {
  readonly params = input.required<{ skills: CareerSkill[] }>();

  protected readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly store = inject(CareerProfileStore);
  /** As they were given, and after saving as they are stored. */
  private readonly saved = linkedSignal(() => this.params().skills);
  private readonly edits = signal<Edits>({});
  private readonly settings = careerSettings();

  protected readonly rated = rated;
  protected readonly skills = computed(() => applyEdits(this.saved(), this.edits()));
  /** Whoever has the highest level already does not lose it here. */
  protected readonly rangeLength = computed(() => {
    const top = this.settings()?.rangeLength;
    return top && Math.max(top, ...this.saved().map(({ score }) => levelNumber(score) ?? 0));
  });

  protected edit({ text }: CareerSkill, edit: Partial<CareerSkill>) {
    this.edits.update(edits => withEdit(edits, text, edit));
  }

  protected async updateSkills() {
    const isLed = hasSupervisor(this.session.employee()!);
    const merge = (stored: CareerSkill[]) =>
      this.skills().reduce(
        (all, skill) =>
          hasSkill(all, skill.text)
            ? all
            : [...all, { ...newSkill(skill.text, skill.score, isLed, skill), ...skill, isSkillNew: undefined }],
        this.rate(stored),
      );
    const stored = await this.reusableUtils.during(() => this.store.change('skills', merge));
    this.saved.update(skills => skills.flatMap(({ text }) => stored.filter(one => sameName(one.text, text))));
    this.edits.set({});
    this.reusableUtils.showToast('Skills Updated Successfully');
  }

  private rate(stored: CareerSkill[]): CareerSkill[] {
    const skills = applyEdits(stored, this.edits());
    if (!needsApproval(this.session.employee()!)) return skills;
    const names = withOtherLevel(stored, skills).map(({ text }) => text);
    return withoutReview(skills, names);
  }
}
