import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { downloadOutline, informationCircleOutline, menuOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { careerSettings, defaultRangeLength } from '@core/career/career-settings';
import { levelName } from '@core/career/proficiency';
import { sectionOf } from '@core/career/sections';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { ProfileSection } from '@core/records/career';
import type { EmployeeInfo } from '@core/records/employee';
import type { JobCandidate } from '@core/records/jobs';
import { Session } from '@core/server/session';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { LevelBar } from '@ui/career/level-bar';
import { Downloads } from '@ui/files/downloads';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import { EmployeeCard } from '../employee-card';
import { ResumeProvider } from '../resume.provider';
import { EntryRow } from '../sections/entry-row';
import { bestSkills, isLong, listsOf, previewsOf } from './preview.rules';
import { ProfileSectionCard } from './profile-section';
import { ProfileStrengthCard } from './profile-strength';
import { ResumeUpload } from './resume-upload';
import type { Door } from './strength.rules';

addIcons({ downloadOutline, informationCircleOutline, menuOutline });

interface Params {
  /** The unique key of another employee, with what is known of them. */
  empId?: string;
  user?: EmployeeInfo;
  isViewOnly?: boolean;
  /** A candidate for a job. */
  from?: 'jobs';
  profile?: JobCandidate;
}

/** A career profile, section by section: the user's own to fill in, anybody else's to look at. */
@Component({
  selector: 'page-profile-home',
  imports: [
    pageParts,
    EmployeeCard,
    EntryRow,
    LevelBar,
    Markup,
    MixpanelListener,
    NgTemplateOutlet,
    ProfileSectionCard,
    ProfileStrengthCard,
    ResumeUpload,
  ],
  templateUrl: './profile-home.page.html',
  styleUrl: './profile-home.page.css',
})
export class ProfileHomePage {
  readonly params = input<Params>({});

  protected readonly navigator = inject(Navigator);
  private readonly downloads = inject(Downloads);
  private readonly resumeProvider = inject(ResumeProvider);
  private readonly session = inject(Session);
  private readonly store = inject(CareerProfileStore);
  protected readonly settings = careerSettings();

  protected readonly candidate = computed(() => (this.params().from === 'jobs' ? this.params().profile : undefined));
  private readonly employeeKey = computed(() => this.candidate()?.userID ?? this.params().empId);
  protected readonly isOwn = computed(() => !this.candidate() && this.store.isOwn(this.employeeKey()));
  protected readonly isViewOnly = computed(() => !this.isOwn() || !!this.params().isViewOnly);
  protected readonly user = computed(() => (this.isOwn() ? this.session.employee() : this.params().user));

  private readonly returned = returns();
  private readonly again = computed(() => [this.returned(), this.store.changed()]);
  protected readonly users = latest(this.employeeKey, () => this.getUsers(), this.again);
  protected readonly strength = latest(
    this.employeeKey,
    async userID => (this.candidate() ? undefined : this.resumeProvider.ask('getProfileStrength', { userID })),
    this.again,
  );

  protected readonly person = computed(() => {
    const { fullName = this.users.value()?.profile?.fullName, emailId, imageUrl } = this.candidate() ?? {};
    return this.user() ?? { displayName: fullName, email: emailId, imageUrl };
  });
  protected readonly currentRoleStatus = computed(() => sectionOf(this.users.value(), 'currentRoles').at(0)?.title);
  protected readonly aboutMeText = computed(() => sectionOf(this.users.value(), 'summary'));
  protected readonly canCollapse = computed(() => isLong(this.aboutMeText()));
  /** Only the first lines of that text are shown, and of long ones in the sections below. */
  protected readonly isOn = signal(true);
  protected readonly skills = computed(() => bestSkills(sectionOf(this.users.value(), 'skills')));
  protected readonly previews = computed(() => previewsOf(this.users.value(), this.canEdit));

  protected readonly canEdit = (section: ProfileSection) => !this.isViewOnly() && this.store.canEdit(section, this.settings());
  protected readonly levelName = (score: number) => levelName(score, this.settings()?.rangeLength ?? defaultRangeLength);

  protected open(door: Door) {
    const profile = this.users.value();
    if (door === 'AboutMeModalPage') return this.navigator.openModal(door, { AboutMeModalData: this.aboutMeText() });
    if (door !== 'SkillsAssessPage')
      return this.navigator.push(door, { viewed: this.isViewOnly() ? listsOf(profile) : undefined });
    return this.navigator.push(door, {
      skills: sectionOf(profile, 'skills'),
      workExperience: sectionOf(profile, 'experience'),
      isViewOnly: this.isViewOnly(),
      fromJobPage: !!this.candidate(),
    });
  }

  protected downloadProfile() {
    return this.downloads.keep({ docName: 'resume', docType: 'pdf' }, () =>
      this.resumeProvider.downloadProfile(this.employeeKey()),
    );
  }

  protected reload() {
    return Promise.all([this.users.reload(), this.strength.reload()]);
  }

  private getUsers() {
    const candidate = this.candidate();
    if (candidate) {
      const { userID, fullName = '', emailId: email = '', tenantUniqueKey = '' } = candidate;
      return this.store.ofCandidate({ userID, fullName, email, tenantUniqueKey });
    }
    const {
      displayName: fullName = '',
      email = '',
      designation: jobTitle = '',
      employeeCode = '',
      tenantType = '',
    } = this.user() ?? {};
    return this.store.whole({ userID: this.employeeKey(), fullName, email, jobTitle, employeeCode, tenantType });
  }
}
