import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmarkCircle, clipboardOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { skillCatalogue } from '@core/career/career-settings';
import { sameName } from '@core/career/career.rules';
import { mayView } from '@core/career/may-view';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { LearningSkill } from '@core/records/career';
import { isMarked } from '@core/values/likeness';
import { pageParts } from '@ui/page/page-parts';
import { entryOf } from '../skills.rules';

addIcons({ checkmarkCircle, clipboardOutline });

/** What a skill means, and the ways to prove or learn it. Open it as a sheet. */
@Component({
  selector: 'page-skill-description',
  imports: [pageParts],
  templateUrl: './skill-description.modal.html',
  styles: '.button.learning { border-color: var(--good-text); background: var(--good-text); }',
})
export class SkillDescriptionPage {
  readonly params = input<{ skill?: string; learnSkill?: LearningSkill }>();

  protected readonly isMarked = isMarked;
  protected readonly navigator = inject(Navigator);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly store = inject(CareerProfileStore);
  private readonly catalogue = skillCatalogue();

  protected readonly name = computed(() => this.params()?.skill ?? this.params()?.learnSkill?.skillName);
  protected readonly description = computed(() => entryOf(this.catalogue(), this.name())?.skillDescription);
  protected readonly mayAssess = mayView('ASSESSMENTS');
  protected readonly mayLearn = mayView('LEARNINGS');

  private readonly tests = latest(this.mayAssess, async may =>
    may ? this.profileinfoProvider.ask('getAsesments', {}) : undefined,
  );
  protected readonly takeAssBtn = computed(() =>
    this.tests.value()?.assessments?.some(({ skillName }) => !this.name() || sameName(skillName, this.name())),
  );

  private readonly learnings = latest(this.params, async params =>
    params?.learnSkill
      ? [params.learnSkill]
      : this.profileinfoProvider.getCoursesDetailsTenantType(['futureRole', 'currentRole']),
  );
  protected readonly isKnown = computed(() => this.learnings.state() !== 'loading');
  protected readonly learnSkill = linkedSignal((): LearningSkill | undefined => {
    const skillName = this.name();
    const known = (this.learnings.value() || []).find(one => sameName(one.skillName, skillName));
    return known ?? (skillName ? { skillName, roleType: 'otherRole', recommendedLevel: 0, myLevel: 0 } : undefined);
  });

  protected async addToLearningPlan(learnSkill: LearningSkill) {
    const { skillName, recommendedLevel, myLevel, roleType } = learnSkill;
    const entry = { skillName, recommendedLevel, myLevel, roleType, addedToLearn: true };
    await this.reusableUtils.during(() => this.profileinfoProvider.saveLearningCourses(entry));
    this.learnSkill.set({ ...learnSkill, ...entry });
    this.store.touch();
    this.reusableUtils.showToast('Added to Learning Plan');
  }
}
