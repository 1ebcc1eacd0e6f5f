import { Component, computed, inject, input, signal } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { careerSettings, skillCatalogue } from '@core/career/career-settings';
import { hasSupervisor } from '@core/career/career.rules';
import { levelDescription, lowestLevel } from '@core/career/proficiency';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { CareerSkill } from '@core/records/career';
import { Session } from '@core/server/session';
import { Drafts } from '@ui/forms/drafts';
import { SuggestField } from '@ui/forms/suggest-field';
import { pageParts } from '@ui/page/page-parts';
import { InfoButton } from '../parts/info-button';
import { LevelSlider } from '../parts/level-slider';
import { SkillComment } from '../parts/skill-comment';
import { SkillsProvider } from '../skills.provider';
import { byScore, entryOf, hasSkill, newSkill, suggestions } from '../skills.rules';

/** Adds one skill to the user's profile, and closes with all of them. */
@Component({
  selector: 'page-add-skill',
  imports: [pageParts, InfoButton, LevelSlider, SkillComment, SuggestField],
  templateUrl: './add-skill.modal.html',
  styleUrl: '../parts/skill-card.css',
})
export class AddSkillPage {
  /** The skills to look for a duplicate in; else the stored ones. */
  readonly params = input<{ skills?: CareerSkill[] }>();
  readonly closeWith = closer<CareerSkill[]>();

  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly skillsProvider = inject(SkillsProvider);
  private readonly store = inject(CareerProfileStore);
  private readonly catalogue = skillCatalogue();
  /** When the answer got lost, it may be stored: another try takes its place, and is no duplicate. */
  private sent?: string;

  protected readonly settings = careerSettings();
  /** Only a suggestion that was tapped is a name; typing on takes it back. */
  protected readonly draft = signal({ typed: '', name: '', score: lowestLevel, comment: '' });
  protected readonly levelText = computed(() =>
    levelDescription(entryOf(this.catalogue(), this.draft().name), this.draft().score),
  );
  protected readonly canAdd = computed(() => !!this.draft().name && this.store.canEdit('mySkills', this.settings()));

  protected readonly suggest = (searchText: string) =>
    suggestions(searchText, this.settings()?.skillRecommendation, this.catalogue(), () =>
      this.profileinfoProvider.ask('getSuggestedskills', { searchText }),
    );

  constructor() {
    inject(Drafts).keep(() => 'skill', this.draft);
  }

  protected change(values: Partial<ReturnType<typeof this.draft>>) {
    this.draft.update(draft => ({ ...draft, ...values }));
  }

  protected async addSkill() {
    const { name } = this.draft();
    const skills = await this.reusableUtils.during(() => this.add(name));
    if (!skills) return this.reusableUtils.showToast('skillExistAlertMsg', { skill: name });
    this.reusableUtils.showToast('saveSkills');
    await this.closeWith(byScore(skills));
  }

  /** Nothing when the profile has that skill already. */
  private async add(skillName: string): Promise<CareerSkill[] | undefined> {
    const others = (all: CareerSkill[]) => (this.sent === skillName ? all.filter(({ text }) => text !== skillName) : all);
    const skills = others(this.params()?.skills ?? (await this.store.read('skills')));
    const { duplicate, ...known } = (await this.skillsProvider.ask('profileSkillsDuplication', { skillName, skills })) || {};
    if (duplicate) return undefined;
    const { score, comment: userComments } = this.draft();
    const skill = newSkill(skillName, score, hasSupervisor(await this.session.user()), { ...known, userComments });
    const written = await this.store.change('skills', stored => {
      if (hasSkill(others(stored), skillName)) return stored;
      const added = [skill, ...others(stored)];
      this.sent = skillName;
      return added;
    });
    return written.includes(skill) ? this.store.read('skills').catch(() => written) : undefined;
  }
}
