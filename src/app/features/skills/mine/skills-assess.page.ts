import { concat, defer, EMPTY, of } from 'rxjs';
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, createOutline, funnel, funnelOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { careerSettings, skillCatalogue, skillTypes } from '@core/career/career-settings';
import { needsApproval } from '@core/career/career.rules';
import { sectionOf } from '@core/career/sections';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { CareerProfile, CareerSkill, WorkExperience } from '@core/records/career';
import { Session } from '@core/server/session';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import { SkillCards } from '../skill-cards';
import { SkillsProvider } from '../skills.provider';
import {
  applyEdits,
  byScore,
  canBeSent,
  type Edits,
  hasSkill,
  ofTypes,
  withEdit,
  withOtherLevel,
  withoutReview,
} from '../skills.rules';
import { OwnSkill } from './own-skill';

addIcons({ add, createOutline, funnel, funnelOutline });

interface Params {
  skills?: CareerSkill[];
  workExperience?: WorkExperience[];
  isViewOnly?: boolean;
  fromJobPage?: boolean;
}

/** The skills of a career profile: the user's own to keep and send for approval, anybody else's to look at. */
@Component({
  selector: 'page-skills-assess',
  imports: [pageParts, OwnSkill],
  templateUrl: './skills-assess.page.html',
})
export class SkillsAssessPage {
  readonly params = input<Params>();

  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly skillCards = inject(SkillCards);
  private readonly skillsProvider = inject(SkillsProvider);
  private readonly store = inject(CareerProfileStore);
  private readonly skillTypes = skillTypes();

  protected readonly settings = careerSettings();
  protected readonly catalogue = skillCatalogue();
  /** The user's own is read in any case: what their profile showed may be old by now. */
  protected readonly profile = latest(
    this.params,
    ({ skills, workExperience: professionalExperience = [], ...whose }: Params = {}) => {
      const given: CareerProfile = { professionalQualification: { skills }, professionalExperience };
      const isOwn = !whose.isViewOnly && !whose.fromJobPage;
      return concat(skills ? of(given) : EMPTY, isOwn || !skills ? defer(() => this.store.whole()) : EMPTY);
    },
    returns(),
  );

  private readonly saved = linkedSignal(() => byScore(sectionOf(this.profile.value(), 'skills')));
  /** Added on this visit: until they have been sent once, a new level of theirs is not sent by itself. */
  private readonly added: CareerSkill[] = [];
  /** Names of those whose new level is stored, and has not reached the supervisor. */
  private unsent: string[] = [];
  protected readonly isEditing = signal(false);
  private readonly edits = signal<Edits>({});
  protected readonly selectedFilters = signal<string[]>([]);
  protected readonly skills = computed(() => ofTypes(applyEdits(this.saved(), this.edits()), this.selectedFilters()));
  protected readonly state = computed(() =>
    this.profile.state() === 'ready' && !this.skills().length ? 'empty' : this.profile.state(),
  );

  protected readonly isOwn = computed(
    () => !this.params()?.isViewOnly && !this.params()?.fromJobPage && !!this.profile.value(),
  );
  protected readonly isLocked = computed(() => !this.store.canEdit('mySkills', this.settings()));
  protected readonly goesForApproval = computed(() => {
    const user = this.session.employee();
    return this.isOwn() && !!user && needsApproval(user);
  });
  protected readonly canBeSent = canBeSent;

  constructor() {
    // Only what is edited here: a decision of the supervisor's is no newer comment.
    const own = ({ score, userComments, attachFiles }: CareerSkill) => ({ score, userComments, attachFiles });
    const stored = () => Object.fromEntries(this.saved().map(skill => [skill.text, own(skill)]));
    inject(Drafts).keep(() => (this.isEditing() ? 'own skills' : undefined), this.edits, stored);
    this.navigator.onBack(async () => {
      const mayLeave =
        !Object.keys(this.edits()).length ||
        (await this.reusableUtils.confirm({ title: 'cancelConfirmation', message: 'skillsNotSaved' }));
      if (mayLeave) await this.leave();
    });
  }

  protected edit({ text }: CareerSkill, edit: Partial<CareerSkill> | 'removed') {
    this.edits.update(edits => withEdit(edits, text, edit));
  }

  protected async addSkill() {
    const skills = await this.navigator.openModal('AddSkillPage', { skills: this.saved() });
    // One whose answer got lost may be there.
    if (!skills) return this.profile.reload();
    this.added.push(...skills.filter(({ text }) => !hasSkill(this.saved(), text)));
    this.saved.set(skills);
  }

  protected async openFilter() {
    const params = { payload: this.selectedFilters(), skillTypes: this.skillTypes() };
    const types = await this.navigator.openModal('FilterSkillsModalPage', params);
    if (types) this.selectedFilters.set(types);
  }

  protected async saveSkills() {
    const edits = this.edits();
    const hasRemoved = Object.values(edits).includes('removed');
    const goesForApproval = this.goesForApproval();
    await this.reusableUtils.during(async () => {
      let changed: string[] = [];
      const written = await this.store.change('skills', stored => {
        const skills = applyEdits(stored, edits);
        const rated = withOtherLevel(stored, skills);
        changed = rated.filter(skill => skill.userReviewStatus || !hasSkill(this.added, skill.text)).map(({ text }) => text);
        // When no answer comes, they may be stored all the same, and are to be sent at the next try.
        this.unsent.push(...changed);
        return goesForApproval ? withoutReview(skills, changed) : skills;
      });
      this.saved.set(byScore(await this.store.read('skills').catch(() => written)));
      this.edits.set({});
      this.isEditing.set(false);
      this.added.length = 0;
      const experience = sectionOf(this.profile.value(), 'experience');
      void this.store.storeCurrentRole(experience, { keepsRanking: false }).catch(console.error);

      if (!goesForApproval)
        return this.reusableUtils.showToast(hasRemoved ? 'Skills Deleted Successfully!' : 'skills Saved Successfully');
      await this.sendAgain(changed);
      this.reusableUtils.showToast(hasRemoved ? 'deleteSkills' : 'saveSkills');
    });
  }

  /** Sends new levels, and those whose sending failed at the last save. */
  private async sendAgain(changed: string[]) {
    const isDue = (skill: CareerSkill) =>
      changed.includes(skill.text) || (this.unsent.includes(skill.text) && canBeSent(skill));
    const due = this.saved().filter(isDue);
    this.unsent = due.map(({ text }) => text);
    if (due.length) await this.afterSending(await this.skillsProvider.sendUserRequestSkillBySkill(due));
    else await this.skillCards.closeAnswered(this.saved());
    this.unsent = [];
  }

  protected submitAllForApproval() {
    const unsent = this.skills().filter(({ userReviewStatus }) => !userReviewStatus);
    if (unsent.length) void this.submitForApproval(unsent, 'skillsSubmittedForApproval');
    else this.reusableUtils.showToast('noSkillsForApproval');
  }

  protected async submitForApproval(skills: CareerSkill[], confirmation: string) {
    await this.reusableUtils.during(async () => this.afterSending(await this.skillsProvider.submitForApproval(skills)));
    this.reusableUtils.showToast(confirmation);
  }

  private async afterSending(sent: CareerSkill[] | undefined) {
    const skills = sent?.length ? sent : await this.store.read('skills').catch(() => this.saved());
    this.saved.set(byScore(skills));
    await Promise.all([this.skillCards.askSupervisor(), this.skillCards.closeAnswered(skills)]);
  }
}
