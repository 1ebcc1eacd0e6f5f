import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { skillCatalogue } from '@core/career/career-settings';
import { levelNumber } from '@core/career/proficiency';
import { sectionOf } from '@core/career/sections';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { freshRecord } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { CareerSkill } from '@core/records/career';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { SkillCards } from '../skill-cards';
import { SkillsProvider, type Verdict } from '../skills.provider';
import { entryOf, hasSkill } from '../skills.rules';
import {
  asSeen,
  type Begun,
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

  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly skillCards = inject(SkillCards);
  private readonly skillsProvider = inject(SkillsProvider);
  private readonly catalogue = skillCatalogue();

  protected readonly person = computed(() => personOf(this.params()));
  protected readonly rangeLength = computed(() => rangeLengthOf(this.params()));
  private readonly waiting = freshRecord(
    () => sectionOf(this.params().employee, 'skills'),
    () => this.skillsProvider.getWaiting(this.params().employee, this.params().myTeamList),
    returns(),
  );
  /** Ends with a skill that waits no more, or waits with another level by now. */
  protected readonly begun = linkedSignal<CareerSkill[], Begun>({
    source: this.waiting.value,
    computation: (now, before) => {
      const names = asSeen(now, before?.source ?? []).map(({ text }) => text);
      return Object.fromEntries(Object.entries(before?.value ?? {}).filter(([name]) => names.includes(name)));
    },
  });
  protected readonly skills = computed(() => this.edited(this.waiting.value()));
  protected readonly hasDecided = computed(() => Object.values(this.begun()).some(({ decision }) => decision));
  /** Why all were to go back, for another try. */
  private lastReason?: ReferBack;
  /** Reviews by skill that the employee has heard of. Another try has no news of them. */
  private readonly told = new Map<string, string | undefined>();
  /** Decisions that were sent, and no answer came. */
  private unanswered: CareerSkill[] = [];

  constructor() {
    // What was begun on another level does not come back.
    const stored = () =>
      Object.fromEntries(this.waiting.value().map(({ text, score }) => [text, { edit: { score: levelNumber(score) } }]));
    inject(Drafts).keep(() => `skills of ${this.params().employee.userID}`, this.begun, stored);
  }

  protected descriptionOf({ text }: CareerSkill) {
    return entryOf(this.catalogue(), text)?.skillDescription;
  }

  protected edit({ text }: CareerSkill, edit: Partial<CareerSkill>) {
    this.begun.update(begun => ({ ...begun, [text]: { ...begun[text], edit: { ...begun[text]?.edit, ...edit } } }));
  }

  /** Without a decision, takes the one before back. */
  protected decide({ text }: CareerSkill, decision?: Decision) {
    const { [text]: before, ...others } = this.begun();
    const edit = before?.edit;
    this.begun.set(edit || decision ? { ...others, [text]: { edit, decision } } : others);
  }

  private edited(skills: CareerSkill[]): CareerSkill[] {
    return skills.map(skill => ({ ...skill, ...this.begun()[skill.text]?.edit }));
  }

  protected approveAll() {
    return this.decideAll('approveAllSkills', { managerReview: 'Approved' }, 'Approved all skills successfully');
  }

  protected async sendBackAll() {
    const keptAs = `reason to send back the skills of ${this.params().employee.userID}`;
    const why = await this.navigator.openModal('ReferBackModalPage', { ...this.lastReason, keptAs });
    if (!why) return;
    this.lastReason = why;
    await this.decideAll('sendBackAllSkills', { managerReview: 'ReferredBack', ...why }, 'Sent back all skills successfully');
  }

  protected submit() {
    return this.sending(
      () => selectionOf(this.skills(), this.begun()),
      async selection => {
        const waiting = await this.skillsProvider.decide('managerSubmitSkills', this.params().employee, selection);
        await this.tellEmployee(selection);
        if (waiting) this.reusableUtils.showToast('Submitted successfully');
        return waiting;
      },
    );
  }

  private decideAll(verdict: Verdict, decision: Decision, confirmation: string) {
    const { employee } = this.params();
    return this.sending(
      seen => seen.map(skill => decided(skill, decision)),
      async skills => {
        const stored = await this.skillsProvider.decide(verdict, employee, skills);
        await this.tellEmployee(stored ?? skills);
        if (stored) this.reusableUtils.showToast(confirmation);
        else if (verdict === 'approveAllSkills') return undefined;
        // All is decided and told by now: the submit only brings what the employee has sent meanwhile.
        const selection = skills.filter(({ text }) => this.begun()[text]?.decision);
        return this.skillsProvider.decide('managerSubmitSkills', employee, selection);
      },
    );
  }

  private async tellEmployee(skills: CareerSkill[]) {
    const news = skills.filter(({ text, managerReview }) => this.told.get(text) !== managerReview);
    for (const { text, managerReview } of news) this.told.set(text, managerReview);
    await this.skillCards.tellEmployee(this.params().employee, news);
  }

  /**
   * Decides on the skills as the employee has them now, and on none whose level the supervisor has not seen. Goes on with
   * those that still wait; what the supervisor has begun on them stays.
   */
  private sending(
    choose: (seen: CareerSkill[]) => CareerSkill[],
    send: (chosen: CareerSkill[]) => Promise<CareerSkill[] | undefined>,
  ) {
    return this.leave.after(
      async () => {
        const shown = this.waiting.value();
        await this.waiting.reload();
        if (this.waiting.failure()) return false;
        const arrived = await this.tellArrived();
        const chosen = choose(this.edited(asSeen(this.waiting.value(), shown)));
        this.unanswered = chosen;
        if (!chosen.length) {
          this.reusableUtils.showToast(arrived.length ? 'Submitted successfully' : 'skillsChangedMeanwhile');
          return !!arrived.length && !this.waiting.value().length;
        }
        const waiting = await send(chosen);
        this.unanswered = [];
        this.lastReason = undefined;
        for (const skill of this.waiting.value()) this.decide(skill);
        if (!waiting) {
          this.reusableUtils.showToast('skillDecisionsStored');
          return false;
        }
        this.told.clear();
        if (waiting.length) void this.waiting.reloadAfter(() => waiting);
        return !waiting.length;
      },
      { unanswered: () => this.waiting.reload().then(() => this.tellArrived()) },
    );
  }

  /** Of the decisions whose answer got lost. */
  private async tellArrived(): Promise<CareerSkill[]> {
    const arrived = this.unanswered.filter(({ text }) => !hasSkill(this.waiting.value(), text));
    if (arrived.length) await this.tellEmployee(arrived);
    return arrived;
  }
}
