import { describe, expect, it } from 'vitest';
import type { Identity } from '@core/clients/profileinfo.rules';
import type { JobApplication, JobCandidate, JobDetails } from '@core/records/jobs';
import { canApply, descriptionMarkup, ownApplication, profileOf, skillNames, skillsOf } from './jobs.rules';
import { byMatch, notApplied, offerThread, withCandidates } from './managing/candidates.rules';
import { entrySegment, filterOptions, wholeSegment } from './marketplace/marketplace.rules';
import {
  assessmentChoices,
  draftOf,
  isPortalLink,
  isSalaryUpsideDown,
  jobBody,
  type JobDraft,
  oneMonthLater,
  ownerMail,
  parsedFields,
} from './posting/job-form.rules';

const job = (fields: Partial<JobDetails>) => ({ _id: 'j1', jobTitle: 'Pilot', ...fields }) as JobDetails;
const person = (userID: string, fields: Partial<JobApplication> = {}) => ({ userID, ...fields }) as JobApplication;

describe('jobs', () => {
  it.each([
    ['<p>One</p>n<p>Two\\nThree</p>\n', '<p>One</p><p>Two<br>Three</p>\n'],
    ['One\r\n\nTwo <b>bold</b>', 'One<br><br>Two <b>bold</b>'],
  ])('shows the paragraphs of %j', (stored, markup) => expect(descriptionMarkup(stored)).toBe(markup));

  it.each([
    [[person('other', { emailId: 'me@x.io' }), person('me')], 'me'],
    [[person('other'), person('old', { emailId: 'me@x.io' })], 'old'],
    [[person('other', { emailId: 'other@x.io' })], undefined],
  ])('finds the own application by key, then by address, else none', (usersApplied, found) => {
    expect(ownApplication(job({ usersApplied }), { userID: 'me', email: 'me@x.io' })?.userID).toBe(found);
  });

  it.each([
    [undefined, true],
    [{}, false],
    [{ profileStatus: '' }, false],
    [{ profileStatus: 'select' }, false],
    [{ profileStatus: 'reject' }, true],
    [{ profileStatus: 'withdrawn' }, true],
  ] as const)('with the application %j somebody can apply: %s', (application, may) => {
    expect(canApply(application && person('me', application))).toBe(may);
  });

  it.each([
    [undefined, ['JOBS_POST', 'JOBS_APPLY'], 'my_jobs'],
    [undefined, ['JOBS_MATCH', 'JOBS_POST'], 'my_posted_jobs'],
    [undefined, ['JOBS_MATCH'], 'all_posted_jobs'],
    [undefined, [], 'my_jobs'],
    ['allPostedJobs', ['JOBS_APPLY'], 'all_posted_jobs'],
  ])('opens with set %s and rights %j in %s', (set, rights: string[], segment) => {
    expect(entrySegment(set, operation => rights.includes(operation))).toBe(segment);
  });

  it('names a skill in each way that the service has', () => {
    expect(skillNames([{ skillName: 'Rowing' }, { skill: 'Sailing' }, 'Diving', null])).toEqual([
      'Rowing',
      'Sailing',
      'Diving',
      '',
    ]);
  });

  it('offers each source once, and never "others"', () => {
    const options = filterOptions(['MCF', 'OTHERS', 'MCF'], { ...wholeSegment('my_jobs'), sourceType: ['MCF'] });
    expect(options.slice(6)).toEqual([{ val: 'MCF', value: 'MCF', type: 'sourceType', isChecked: true }]);
  });
});

describe('the job form', () => {
  it.each([
    [900, 1000, false],
    [100, 50, true],
    [100, undefined, true],
    [undefined, 50, false],
    [undefined, undefined, false],
  ])('a salary from %s to %s is refused: %s', (min, max, isRefused) => {
    expect(isSalaryUpsideDown({ min, max })).toBe(isRefused);
  });

  it('lets 31 January run over into March', () => {
    expect(oneMonthLater(new Date(2027, 0, 31, 9))).toEqual(new Date(2027, 2, 3, 9));
  });

  it('carries over what an edit does not touch', () => {
    const kept = {
      userID: 'poster',
      salary: { min: 0, max: 9, currency: 'SGD' },
      yearsOfExperience: { min: 2, max: '' as const },
    };
    const edited = job({ ...kept, emailIds: ['first@x.io'], featured: false });
    const body = jobBody(draftOf(edited, 'me@x.io'), 'Active', edited, new Date());
    expect(body).toMatchObject({ ...kept, ID: 'j1', emailId: 'first@x.io', emailIds: ['first@x.io'], featured: false });
  });

  it.each([
    ['One\\nTwo', 'One\nTwo'],
    ['<p>One</p>n<p>Two\\nThree</p>', '<p>One</p><p>Two<br>Three</p>'],
  ])('shows the line breaks of %j, and sends them back as they came', (JobDescription, shown) => {
    const edited = job({ JobDescription });
    const draft = draftOf(edited);
    expect(draft.jobDescription).toBe(shown);
    expect(jobBody(draft, 'Active', edited, new Date()).JobDescription).toBe(JobDescription);
    const changed = { ...draft, jobDescription: 'Three' };
    expect(jobBody(changed, 'Active', edited, new Date()).JobDescription).toBe('Three');
  });

  it('leaves a job that nobody has featured as it is', () => {
    expect([draftOf(job({})).featured, draftOf(undefined).featured]).toEqual([false, true]);
  });

  it('sends every field of a job', () => {
    const user = { userID: 'me', tenantUniqueKey: 'tenant', tenantName: 'Harbour' } as Identity;
    const draft: JobDraft = {
      ...draftOf(undefined, 'me@x.io'),
      jobTitle: 'Pilot',
      companyName: 'Harbour',
      location: 'Oslo',
      jobType: 'Gig',
      jobDescription: 'One\nTwo',
      max: 9,
    };
    const told = {
      jobTitle: 'Pilot',
      companyName: 'Harbour',
      location: 'Oslo',
      companyURL: '',
      jobDescription: '',
      jobType: 'Gig',
      skills: [],
      userID: 'me',
      tenantUniqueKey: 'tenant',
      tenantName: 'Harbour',
      applicants: 0,
      salary: { min: '', max: 9, currency: '' },
      yearsOfExperience: { min: '', max: '' },
      emailId: 'me@x.io',
      emailIds: ['me@x.io'],
      selectedOwners: [],
      featured: true,
      JobDescription: 'One\nTwo',
      postedOn: '2027-01-05T09:00:00.000Z',
      closedOn: '2027-02-05T09:00:00.000Z',
      status: 'Active',
      postedJob: true,
      assessments: [],
      assessmentMandatory: '',
    };
    expect(JSON.stringify(jobBody(draft, 'Active', user, new Date('2027-01-05T09:00:00Z')))).toBe(JSON.stringify(told));
  });

  it('is filled in from a document only where nobody has typed', () => {
    const given = draftOf(job({ location: 'Oslo', skills: [{ skillName: 'Rowing' }] }));
    const skills = skillsOf(['Rowing', 'Cooking']);
    const draft = { ...given, jobTitle: 'Harbour pilot', jobDescription: ' ', skills };
    const parsed = {
      job_titles: 'Pilot',
      location: [{ city: 'Bergen' }],
      jobDescription: 'Words',
      requiredSkills: skillsOf(['cooking', 'Sailing']),
    };
    expect(parsedFields(parsed, draft, given)).toEqual({
      location: 'Bergen',
      jobDescription: 'Words',
      skills: skillsOf(['Cooking', 'Sailing']),
      suggestedSkills: [],
    });
    expect(parsedFields({ location: [] }, draft, given)).toEqual({ skills, suggestedSkills: [] });
  });

  it.each([
    ['https://jobs.example/7', true],
    ['https://www.jobs.example/7', true],
    ['http://jobs.example/7', false],
    ['https://otherjobs.example/7', false],
    ['https://evil.example/?jobs.example', false],
    ['', false],
  ])('%s is a link to the portal: %s', (link, is) => {
    expect(isPortalLink(link, 'jobs.example')).toBe(is);
  });

  it('keeps a chosen assessment that is not offered any more', () => {
    const test = (name: string) => ({ name, slug: name, duration: 5 });
    const choices = assessmentChoices([test('Qorv Pemb - Logic'), test('Maths')], [test('Logic'), test('Latin')]);
    expect(choices.map(({ val, isChecked }) => `${val} ${isChecked}`)).toEqual(['Logic true', 'Maths false', 'Latin true']);
  });

  it('lets no title put markup into the mail', () => {
    expect(ownerMail('<img src=x>').body).toContain('<li>&lt;img src=x&gt;</li>');
  });
});

describe('candidates', () => {
  const keys = (people: JobCandidate[] = []) => people.map(({ userID }) => userID);

  it('stand by their match, those without one last', () => {
    const people = [undefined, 0.5, 0, 0.9].map(match => person(String(match), { jobMatchPercentage: match }));
    expect(keys(byMatch(people))).toEqual(['0.9', '0.5', '0', 'undefined']);
  });

  it('and applicants are known to the profile page by their whole name and their tenant', () => {
    const applicant = person('a', { emailId: 'ana@x.io', firstName: 'Ana', lastName: 'Diaz' });
    const known = { userID: 'a', emailId: 'ana@x.io', fullName: 'Ana Diaz', tenantUniqueKey: 'oak' };
    expect(profileOf(applicant, { tenantUniqueKey: 'oak' })).toMatchObject(known);
  });

  it('join a job once', () => {
    const before = job({ invitedUsers: ['a'], usersApplied: [person('a')] });
    expect(withCandidates(before, 'invite', [person('b'), person('a')]).invitedUsers).toEqual(['a', 'b']);
    expect(keys(withCandidates(before, 'apply', [person('b'), person('a')]).usersApplied)).toEqual(['a', 'b']);
    const empty = job({ usersApplied: null!, invitedUsers: null! });
    expect(keys(withCandidates(empty, 'apply', [person('b')]).usersApplied)).toEqual(['b']);
  });

  it.each(['withdrawn', 'reject'] as const)('are put forward again after "%s", with what they wrote', profileStatus => {
    const closed = ['a', 'b'].map(key => person(key, { profileStatus, consentText: `I am ${key}` }));
    const before = job({ usersApplied: [...closed, person('c')] });
    expect(keys(notApplied(before, [person('a'), person('c'), person('d')]))).toEqual(['a', 'd']);
    const { usersApplied } = withCandidates(before, 'apply', [person('a')]);
    expect(usersApplied).toEqual([closed[1], person('c'), { userID: 'a', profileStatus: '', consentText: 'I am a' }]);
  });

  it('get a card whose job id no title can break', () => {
    expect(offerThread('invite', job({ jobTitle: 'A|||B' })).description.split('||')[1]).toBe('j1');
  });
});
