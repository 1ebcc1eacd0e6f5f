import { Component, computed, ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { toDoCard } from '@core/career/career.rules';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { Identity } from '@core/clients/profileinfo.rules';
import { freshRecord } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import { endTyping } from '@core/navigation/page-marks';
import type { FormField } from '@core/records/form-field';
import type { JobDetails, JobStatus } from '@core/records/jobs';
import { draftFrom } from '@core/records/stored-record';
import { knowTypes } from '@core/records/type-codes';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { rebased } from '@core/values/rebased';
import { Drafts } from '@ui/forms/drafts';
import { isEmail } from '@ui/forms/form.rules';
import { SuggestField } from '@ui/forms/suggest-field';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { TextInput } from '@ui/forms/text-input';
import { PillList } from '@ui/lists/pill-list';
import { pageParts } from '@ui/page/page-parts';
import type { JobBody, ParsedJob, StoredJob } from '../jobs.operations';
import { JobsProvider } from '../jobs.provider';
import { jobTypes, skillNames, skillsOf } from '../jobs.rules';
import { draftOf, isSalaryUpsideDown, jobBody, type JobDraft, ownerMail, parsedFields, withSkills } from './job-form.rules';
import { JobParser } from './job-parser';

addIcons({ add });

/** Those without a title are rows of the page's own. */
const fieldsOf = (texts: Texts): (FormField<keyof JobDraft> & { needs?: string[] })[] => [
  { fieldName: 'jobDescription', fieldType: 'textarea', title: 'jobDescription', isMandatory: true },
  { fieldName: 'parser', fieldType: 'text' },
  { fieldName: 'jobTitle', fieldType: 'text', isMandatory: true },
  { fieldName: 'companyName', fieldType: 'text', isMandatory: true },
  { fieldName: 'companyURL', fieldType: 'text', title: 'companyURL' },
  {
    fieldName: 'jobType',
    fieldType: 'list',
    title: 'JobType',
    isMandatory: true,
    menu: jobTypes.map(value => ({ name: texts.t(value), value })),
  },
  { fieldName: 'emailId', fieldType: 'text' },
  { fieldName: 'featured', fieldType: 'checkbox', title: 'featured', needs: ['JOBS_POST_FEATURED'] },
  { fieldName: 'YOEmin', fieldType: 'number', takesDecimals: true, title: 'leastExperience' },
  { fieldName: 'YOEmax', fieldType: 'number', takesDecimals: true, title: 'mostExperience' },
  { fieldName: 'min', fieldType: 'number', takesDecimals: true, title: 'leastSalary' },
  { fieldName: 'max', fieldType: 'number', takesDecimals: true, title: 'mostSalary' },
  { fieldName: 'location', fieldType: 'text', isMandatory: true },
  { fieldName: 'owners', fieldType: 'text' },
  { fieldName: 'skills', fieldType: 'text' },
  { fieldName: 'assessmentslist', fieldType: 'text', needs: ['ASSESSMENTS_JOBS', 'ASSESSMENTS'] },
];

/** Writes a new job, or changes one. */
@Component({
  selector: 'page-create-job',
  imports: [pageParts, FormRow, JobParser, PillList, SuggestField, TemplateForm, TextInput],
  templateUrl: './create-job.page.html',
  styles: `
    .adds {
      align-self: start;
    }
    page-footer .button {
      padding-inline: calc(3 * var(--step));
    }
  `,
})
export class CreateJobPage {
  readonly params = input<{ jobDetails?: JobDetails }>();

  protected readonly leave = leaver();
  private readonly element: Element = inject(ElementRef).nativeElement;
  private readonly jobsProvider = inject(JobsProvider);
  private readonly navigator = inject(Navigator);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly texts = inject(Texts);
  private readonly form = viewChild.required(TemplateForm);

  protected readonly user = this.profileinfoProvider.known;
  private readonly asForm = (job: JobDetails | undefined): JobDraft => draftOf(job, this.user().email);
  private readonly job = freshRecord(
    () => this.params()?.jobDetails,
    ({ _id }) => this.jobsProvider.getJobDeatails(_id),
  ).value;
  protected readonly draft = draftFrom(this.job, this.asForm);
  /** What the page itself has put into the fields. */
  private readonly given = linkedSignal<Partial<JobDraft>>(() => this.asForm(this.job()));
  protected readonly fields = computed(() =>
    fieldsOf(this.texts).filter(({ needs = [] }) =>
      needs.every(operation => this.session.can(operation, { withModules: true })),
    ),
  );
  protected readonly names = computed(() => {
    const { owners, skills, suggestedSkills, assessmentslist } = this.draft();
    return {
      owners: owners.map(({ displayName }) => displayName ?? ''),
      skills: skillNames(skills),
      suggested: suggestedSkills.map(({ skill }) => skill),
      assessments: assessmentslist.map(({ name }) => name),
    };
  });

  protected readonly suggested = (
    [
      ['jobTitle', 'getSuggestedroles'],
      ['companyName', 'getSuggestedCompanies'],
      ['location', 'getSuggestedPlaces'],
    ] as const
  ).map(([name, operation]) => ({
    name,
    suggest: (searchText: string) => this.profileinfoProvider.ask(operation, { searchText }),
    set: (text = '') => this.set({ [name]: text }),
  }));

  constructor() {
    inject(Drafts).keep(() => `job ${this.params()?.jobDetails?._id ?? ''}`, this.draft, this.draft.opened);
  }

  protected set(change: Partial<JobDraft>) {
    this.draft.update(draft => ({ ...draft, ...change }));
  }

  protected fillIn(parsed: ParsedJob) {
    const fields = parsedFields(parsed, this.draft(), this.given());
    const skills = parsed.requiredSkills?.length ? parsed.requiredSkills : this.given().skills;
    this.given.update(given => ({ ...given, ...fields, skills }));
    this.set(fields);
  }

  protected remove(list: 'emails' | 'owners' | 'skills' | 'suggestedSkills' | 'assessmentslist', position: number) {
    this.set({ [list]: this.draft()[list].toSpliced(position, 1) });
  }

  /** Gives whether the field is clear again. */
  protected addEmail(): boolean {
    const { emailId, emails } = this.draft();
    const address = emailId.trim();
    const isAddress = address === this.user().email || isEmail(address);
    if (!isAddress) this.reusableUtils.showToast('InValidEmailId');
    else if (emails.includes(address)) this.reusableUtils.showToast('emailIdAlreadyExists');
    if (isAddress) this.set({ emailId: '', emails: [...new Set([...emails, address])] });
    return isAddress;
  }

  protected async addOwners() {
    const { userID: presentEmpID } = await this.profileinfoProvider.user();
    const result = await this.navigator.openModal('SelectOwnerPage', { selectedEmployees: this.draft().owners, presentEmpID });
    if (result) this.set({ owners: result.selectedEmployees.map(owner => ({ ...owner, checked: true })) });
  }

  protected async addSkills() {
    const names = await this.navigator.openModal('AddskillsCreateJobPage', { skills: this.names().skills });
    if (names) this.set({ skills: withSkills(this.draft().skills, skillsOf(names)) });
  }

  protected addSkilltoSkills(position: number) {
    this.set({ skills: withSkills(this.draft().skills, skillsOf([this.names().suggested[position]])) });
    this.remove('suggestedSkills', position);
  }

  protected async addAssessments() {
    const result = await this.navigator.openModal('AddJobsAssessmentsPage', { assessments: this.draft().assessmentslist });
    if (result) this.set({ assessmentslist: result.assessmentsList.filter(({ isChecked }) => isChecked) });
  }

  protected async store(status: 'Saved' | 'Active') {
    if (!this.form().isComplete()) return;
    if (this.draft().emailId.trim() && !this.addEmail()) return;
    if (isSalaryUpsideDown(this.draft())) return this.reusableUtils.showToast('maxMustBeGreater');
    const { jobDetails } = this.params() ?? {};
    const change = (user: Identity) => (stored?: JobDetails) => {
      // Whoever edits a posted job does not post it again when a colleague has taken it down meanwhile.
      const asStored = rebased<JobStatus | undefined>(stored?.status, jobDetails?.status, status)!;
      return jobBody(this.draft.over(stored), asStored, stored ?? user, new Date());
    };
    const send = async () => {
      const user = await this.profileinfoProvider.user();
      const stored = await this.reusableUtils.during(() => this.jobsProvider.postingJob(jobDetails?._id, change(user)));
      endTyping(this.element);
      const isPosted = stored.status === 'Active';
      if (isPosted) this.tellOwners(stored, user);
      await this.reusableUtils.alert('', isPosted ? 'Job Posted' : 'Job Saved', 'Okay');
    };
    await this.leave.after(send, { indicator: false });
  }

  /** The job is posted whether or not they hear of it. */
  private tellOwners({ _id, ID = _id, jobTitle, selectedOwners = [], emailIds = [] }: JobBody & StoredJob, user: Identity) {
    const description = `${this.reusableUtils.getTranslatedString('ownerInfoTK')}||${_id}`;
    const keys = selectedOwners.flatMap(({ employeeUniqueKey }) => employeeUniqueKey || []);
    const card = toDoCard({ actionType: 'INFO', description, type: knowTypes.CAREER_MATCHMAKER_OWNER_INFO }, keys, user.userID);
    const { body, subject } = ownerMail(jobTitle);
    this.profileinfoProvider.change('createToDoCard', card).catch(console.error);
    this.jobsProvider.change('sendEmail', { body, from: user.email, id: ID, subject, bcc: emailIds }).catch(console.error);
  }
}
