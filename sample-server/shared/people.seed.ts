import { type SamplePerson, type SignInTrait } from './people';

export const everyone = [
  'CHECKIN',
  'COACH_IN',
  'CALL_LOGS',
  'MEETING_LOGS',
  'KUDOS',
  'MISSION_USER',
  'MISSION_KUDOS',
  'MISSION_ANNOUNCEMENT',
  'FLEXI_PAY',
  'VIMO',
  'JOBS_APPLY',
  'LEARNINGS',
];

const recruiting = ['JOBS_POST_FEATURED', 'JOBS_MATCH', 'ASSESSMENTS_JOBS'];

const departments: [name: string, lead: string, title: string, team: [name: string, title: string][]][] = [
  [
    'Product',
    'Maren Oduya',
    'Head of Product',
    [
      ['Jonas Felber', 'Product Designer'],
      ['Priya Raman', 'Product Manager'],
      ['Tomasz Wilk', 'Research Lead'],
      ['Aiko Morita', 'UX Writer'],
      ['Lena Okafor', 'Data Analyst'],
      ['Mateo Ruiz', 'Product Manager'],
      ['Sanna Virtanen', 'Service Designer'],
      ['Kofi Mensah', 'Prototype Engineer'],
      ['Nurul Hassan', 'Accessibility Lead'],
    ],
  ],
  [
    'People',
    'Helena Brandt',
    'Head of People',
    [
      ['Omar Khalil', 'HR Partner'],
      ['Grace Lindqvist', 'Talent Acquisition'],
      ['Wei Zhang', 'Learning Manager'],
      ['Camille Perrin', 'Payroll Specialist'],
    ],
  ],
  [
    'Sales',
    'Rafael Costa',
    'Head of Sales',
    [
      ['Ines Moreau', 'Account Executive'],
      ['Daniel Kim', 'Account Executive'],
      ['Zanele Dube', 'Sales Engineer'],
      ['Marko Jović', 'Partner Manager'],
      ['Siti Rahayu', 'Inside Sales'],
      ['Paul Weaver', 'Key Account Manager'],
    ],
  ],
  [
    'Operations',
    'Ingrid Solheim',
    'Head of Operations',
    [
      ['Arjun Mehta', 'Site Reliability Engineer'],
      ['Fatima Zahra', 'Support Lead'],
      ['Bruno Keller', 'Facilities'],
      ['Chanya Suk', 'Logistics Planner'],
      ['Elif Demir', 'Quality Manager'],
      ['Noah Bennett', 'Network Engineer'],
    ],
  ],
];

/** The three that the README names. Each keeps a place in the company of their own. */
const signIns: Record<string, string> = { 'Jonas Felber': 'employee', 'Maren Oduya': 'manager', 'Helena Brandt': 'hr' };

/** Who verifies the goals and reviews of a department, and who has the last word. Both leads who sign in get to do both. */
const reviewers: Record<string, [verifier: string, thirdLevel: string]> = {
  Product: ['Helena Brandt', 'Astrid Nakamura'],
  People: ['Maren Oduya', 'Astrid Nakamura'],
  Sales: ['Maren Oduya', 'Helena Brandt'],
  Operations: ['Helena Brandt', 'Maren Oduya'],
};

const secondarySupervisors: Record<string, string[]> = {
  'Jonas Felber': ['Rafael Costa'],
  'Kofi Mensah': ['Ingrid Solheim'],
  'Fatima Zahra': ['Maren Oduya'],
  'Daniel Kim': ['Maren Oduya'],
  'Bruno Keller': ['Helena Brandt'],
};

/** One person for each road that a sign-in can take. */
const specialSignIns: Record<string, SignInTrait & { accountExpired?: boolean }> = {
  'Priya Raman': { refusals: 8 },
  'Lena Okafor': { refusals: 9 },
  'Arjun Mehta': { oneTimePassword: true },
  'Noah Bennett': { phoneRefusal: 'You already use the app on two phones. Please ask IT to remove one.' },
  'Bruno Keller': { phoneToken: 'null' },
  'Zanele Dube': { accountExpired: true },
};

const plain = (name: string) =>
  name
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/[^a-z ]/gi, '')
    .toLowerCase()
    .replace(/ /g, '.');

/** Harbour & Vale, a software company of about thirty. */
export function seedPeople(): SamplePerson[] {
  const people: SamplePerson[] = [];
  const add = (displayName: string, designation: string, department: string, operations: string[], supervisorId?: number) => {
    const id = 1001 + people.length;
    const { accountExpired, ...signIn } = specialSignIns[displayName] ?? {};
    people.push({
      id,
      username: signIns[displayName] ?? plain(displayName),
      email: `${plain(displayName)}@harbourvale.example`,
      displayName,
      designation,
      department,
      employeeCode: `HV${id}`,
      supervisorId,
      joiningDate: `${2014 + (id % 10)}-0${1 + (id % 9)}-1${id % 9}`,
      localeName: 'en_US',
      operations,
      hasPicture: id % 4 !== 0,
      accountExpired,
      password: 'secret',
      signIn,
    });
    return id;
  };
  const chief = add('Astrid Nakamura', 'Chief Executive', 'Board', [...everyone, 'MY_TEAM']);
  for (const [department, lead, title, team] of departments) {
    const more =
      department === 'People' ? ['MISSION_ADMIN', 'PROGRAM_ADMIN', 'SWITCH_USER', ...recruiting, 'USER_ANNOUNCEMENT'] : [];
    const leads = add(lead, title, department, [...everyone, 'MY_TEAM', 'USER_ANNOUNCEMENT', 'JOBS_POST', ...more], chief);
    for (const [name, job] of team) add(name, job, department, [...everyone], leads);
  }
  nameReviewers(people);
  return people;
}

function nameReviewers(people: SamplePerson[]) {
  const idOf = (name?: string) => people.find(({ displayName }) => displayName === name)?.id;
  for (const person of people) {
    const [verifier, thirdLevel] = reviewers[person.department] ?? [];
    person.verifierId = idOf(verifier);
    person.thirdLevelId = idOf(thirdLevel);
    person.secondarySupervisorIds = secondarySupervisors[person.displayName]?.map(name => idOf(name)!);
  }
}
