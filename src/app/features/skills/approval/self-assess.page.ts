import { Component, computed, inject, input } from '@angular/core';
import { skillCatalogue } from '@core/career/career-settings';
import { sectionOf } from '@core/career/sections';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { freshRecord } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { CareerSkill } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { SkillCards } from '../skill-cards';
import { SkillsProvider, type Verdict } from '../skills.provider';
import { applyEdits, type Edit, entryOf, hasSkill, withEdit } from '../skills.rules';
import { begunOn } from './begun-on';
import {
  asSeen,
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
  /** Levels and comments of the supervisor's. */
  private readonly edits = begunOn<Edit>(this.waiting.value);
  protected readonly skills = computed(() => applyEdits(this.waiting.value(), this.edits()));
  protected readonly decisions = begunOn<Decision>(this.waiting.value);
  /** Why all were to go back, for another try. */
  private lastReason?: ReferBack;
  /** Reviews by skill that the employee has heard of. Another try has no news of them. */
  private readonly told = new Map<string, string | undefined>();
  /** Decisions that were sent, and no answer came. */
  private unanswered: CareerSkill[] = [];

  protected descriptionOf({ text }: CareerSkill) {
    return entryOf(this.catalogue(), text)?.skillDescription;
  }

  protected edit({ text }: CareerSkill, edit: Partial<CareerSkill>) {
    this.edits.update(edits => withEdit(edits, text, edit));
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
    const keptAs = `reason to send back the skills of ${this.params().employee.userID}`;
    const why = await this.navigator.openModal('ReferBackModalPage', { ...this.lastReason, keptAs });
    if (!why) return;
    this.lastReason = why;
    await this.decideAll('sendBackAllSkills', { managerReview: 'ReferredBack', ...why }, 'Sent back all skills successfully');
  }

  protected submit() {
    return this.sending(
      () => selectionOf(this.skills(), this.decisions()),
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
        const selection = skills.filter(({ text }) => this.decisions().has(text));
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
        const chosen = choose(applyEdits(asSeen(this.waiting.value(), shown), this.edits()));
        this.unanswered = chosen;
        if (!chosen.length) {
          this.reusableUtils.showToast(arrived.length ? 'Submitted successfully' : 'skillsChangedMeanwhile');
          return !!arrived.length && !this.waiting.value().length;
        }
        const waiting = await send(chosen);
        this.unanswered = [];
        this.lastReason = undefined;
        this.decisions.set(new Map());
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
