import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { skillCatalogue } from '@core/career/career-settings';
import { sectionOf } from '@core/career/sections';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { CareerSkill } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { SkillCards } from '../skill-cards';
import { SkillsProvider, type Verdict } from '../skills.provider';
import { entryOf } from '../skills.rules';
import {
  decided,
  type Decision,
  personOf,
  rangeLengthOf,
  type ReferBack,
  type ReviewParams,
  selectionOf,
} from './review.rules';
import { ReviewedSkill } from './reviewed-skill';

/** A supervisor decides on the skills that one employee has sent. */
@Component({
  selector: 'page-self-assess',
  imports: [pageParts, PersonRow, ReviewedSkill],
  templateUrl: './self-assess.page.html',
})
export class SelfAssessPage {
  readonly params = input.required<ReviewParams>();

  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly skillCards = inject(SkillCards);
  private readonly skillsProvider = inject(SkillsProvider);
  private readonly catalogue = skillCatalogue();

  protected readonly person = computed(() => personOf(this.params()));
  protected readonly rangeLength = computed(() => rangeLengthOf(this.params()));
  protected readonly skills = linkedSignal(() => sectionOf(this.params().employee, 'skills'));
  protected readonly decisions = signal<ReadonlyMap<string, Decision>>(new Map());
  /** Why all were to go back, for another try. */
  private lastReason?: ReferBack;
  /** Reviews by skill that the employee has heard of. Another try has no news of them. */
  private readonly told = new Map<string, string | undefined>();

  protected descriptionOf({ text }: CareerSkill) {
    return entryOf(this.catalogue(), text)?.skillDescription;
  }

  protected replace(changed: CareerSkill) {
    this.skills.update(skills => skills.map(skill => (skill.text === changed.text ? changed : skill)));
  }

  /** Without a decision, takes the one before back. */
  protected decide({ text }: CareerSkill, decision?: Decision) {
    const decisions = new Map(this.decisions());
    decisions.delete(text);
    this.decisions.set(decision ? decisions.set(text, decision) : decisions);
  }

  protected approveAll() {
    return this.decideAll('approveAllSkills', { managerReview: 'Approved' }, 'Approved all skills successfully');
  }

  protected async sendBackAll() {
    const why = await this.navigator.openModal('ReferBackModalPage', this.lastReason);
    if (!why) return;
    this.lastReason = why;
    await this.decideAll('sendBackAllSkills', { managerReview: 'ReferredBack', ...why }, 'Sent back all skills successfully');
    this.lastReason = undefined;
  }

  protected submit() {
    const { employee } = this.params();
    const selection = selectionOf(this.skills(), this.decisions());
    return this.sending(async () => {
      const waiting = await this.skillsProvider.decide('managerSubmitSkills', employee, selection);
      await this.tellEmployee(selection);
      if (waiting) this.reusableUtils.showToast('Submitted successfully');
      return waiting;
    });
  }

  private async decideAll(verdict: Verdict, decision: Decision, confirmation: string) {
    const { employee } = this.params();
    const skills = this.skills().map(skill => decided(skill, decision));
    await this.sending(async () => {
      const stored = await this.skillsProvider.decide(verdict, employee, skills);
      await this.tellEmployee(stored ?? skills);
      if (stored) this.reusableUtils.showToast(confirmation);
      else if (verdict === 'approveAllSkills') return undefined;
      // All is decided and told by now: the submit only brings what the employee has sent meanwhile.
      const selection = skills.filter(({ text }) => this.decisions().has(text));
      return this.skillsProvider.decide('managerSubmitSkills', employee, selection);
    });
  }

  private async tellEmployee(skills: CareerSkill[]) {
    const news = skills.filter(({ text, managerReview }) => this.told.get(text) !== managerReview);
    for (const { text, managerReview } of news) this.told.set(text, managerReview);
    await this.skillCards.tellEmployee(this.params().employee, news);
  }

  /** Goes on with the skills that still wait. What the supervisor has begun on them stays. */
  private async sending(send: () => Promise<CareerSkill[] | undefined>) {
    const waiting = await this.reusableUtils.during(send, { one: this });
    this.decisions.set(new Map());
    if (!waiting) return this.reusableUtils.showToast('skillDecisionsStored');
    this.told.clear();
    this.skills.update(begun => waiting.map(skill => begun.find(({ text }) => text === skill.text) ?? skill));
    if (!waiting.length) await this.navigator.pop();
  }
}
