/** Months from this one: -3 is a quarter ago. */
export type Span = [first: number, last: number];

/** `pace` is how much of its plan a milestone achieves; without one it has not been started. */
export type SampleMilestone = [name: string, description: string, weightage: number, span: Span, pace?: number];

/**
 * The weightages of the initiatives in one program count together: `publish` in steps.ts demands a
 * sum of exactly 100. Customer self-service has 60 + 40 and can stand as published, while
 * Leadership academy has a lone 40 and could not be. An initiative has no span of its own here;
 * its milestones carry theirs.
 */
interface SampleInitiative {
  name: string;
  description: string;
  /**
   * A share of the program in percent. `weightageBeside` in steps.ts takes whole numbers from 0 to
   * 100, so a fraction would be refused there.
   */
  weightage: number;
  /**
   * Names, whereas the steps look people up by id. `newPlan` refuses a plan without an owner, so
   * keep at least one.
   */
  owners: string[];
  /**
   * The same person can be a member here and an owner elsewhere, as happens between the two
   * initiatives of Customer self-service.
   */
  members: string[];
  /**
   * May be empty, as for Curriculum. Where there are milestones, their weightages add up to 100 in
   * these samples, such as 20 + 50 + 30 for Customer portal. Keep their spans inside that of the
   * program, because `newWork` refuses dates outside the parent's: [-6, -4], [-3, 1] and [0, 5]
   * all fit into [-6, 6].
   */
  milestones: SampleMilestone[];
}

export interface SampleProgram {
  name: string;
  description: string;
  objective: string;
  /**
   * What may go wrong comes first, the answer to it second. Both are strings, so a swapped pair
   * would still compile.
   */
  risk: [description: string, mitigationPlan: string];
  /**
   * Both ends count: [1, 12] is a full year that begins next month. As the months are relative,
   * [-20, -13] lies in the past on whichever day the samples are used, and [-4, 8] is under way.
   */
  span: Span;
  /** Of each of the two budgets, for a quarter. */
  budget: number;
  owners: string[];
  /**
   * A kept program tells these cases apart with two flags. A draft has `isDraft` without
   * `wasPublished`, a published one has `wasPublished` alone, and a reworked one has both, which
   * is why `programOf` can show it differently to different people.
   */
  stage: 'draft' | 'published' | 'reworked';
  initiatives: SampleInitiative[];
}

/**
 * Between them the samples show a program that is over, some that are running, one that is being
 * reworked and a draft that has yet to begin. Paces differ too: 1 keeps up with the plan, 0.55
 * lags behind it, and Open to everybody has none although its span begins this month, so it is due
 * but not started.
 */
export const samplePrograms: SampleProgram[] = [
  {
    name: 'Move to Pier Street',
    description: 'Two offices become one, without a day of lost work.',
    objective: 'One home for the whole company',
    risk: ['The fit-out runs late', 'Keep the old lease for one more month'],
    span: [-20, -13],
    budget: 90_000,
    owners: ['Ingrid Solheim', 'Helena Brandt'],
    stage: 'published',
    initiatives: [
      {
        name: 'Fit-out and move',
        description: 'From the floor plan to the last box.',
        weightage: 100,
        owners: ['Bruno Keller'],
        members: ['Jonas Felber', 'Maren Oduya', 'Noah Bennett'],
        milestones: [
          ['Floors fitted out', 'Walls, network and furniture are in.', 70, [-20, -16], 1],
          ['Everybody moved', 'All teams work from the new office.', 30, [-15, -13], 1],
        ],
      },
    ],
  },
  {
    name: 'Partner network',
    description: 'Resellers bring us to the markets that we cannot serve ourselves.',
    objective: 'A fifth of new revenue through partners',
    risk: ['Partners compete with our own sales', 'Agree on territories in every contract'],
    span: [-4, 8],
    budget: 30_000,
    owners: ['Rafael Costa'],
    stage: 'published',
    initiatives: [
      {
        name: 'First ten partners',
        description: 'Find, sign and train them.',
        weightage: 100,
        owners: ['Marko Jović'],
        members: ['Ines Moreau', 'Maren Oduya'],
        milestones: [
          ['Contracts signed', 'Ten resellers in four countries.', 60, [-4, 3], 0.55],
          ['Partners trained', 'Each has two certified people.', 40, [2, 8]],
        ],
      },
    ],
  },
  {
    name: 'Accessible by default',
    description: 'Every product can be used with a keyboard and a screen reader.',
    objective: 'Qualify for public tenders',
    risk: ['Old screens cost more than planned', 'Replace them instead of mending them'],
    span: [-2, 9],
    budget: 18_000,
    owners: ['Maren Oduya'],
    stage: 'reworked',
    initiatives: [
      {
        name: 'Audit and mend',
        description: 'Test every screen with those who depend on it.',
        weightage: 100,
        owners: ['Nurul Hassan'],
        members: ['Jonas Felber', 'Aiko Morita'],
        milestones: [['Main screens pass', 'The twenty most used screens pass the audit.', 100, [-2, 7], 1]],
      },
    ],
  },
  {
    name: 'Leadership academy',
    description: 'A year of training and coaching for everybody who leads people for the first time.',
    objective: 'Fill most lead positions from within',
    risk: ['Leads find no time for it', 'Half days, planned a quarter ahead'],
    span: [1, 12],
    budget: 12_000,
    owners: ['Helena Brandt'],
    stage: 'draft',
    initiatives: [
      {
        name: 'Curriculum',
        description: 'Six modules, written with our own leads.',
        weightage: 40,
        owners: ['Wei Zhang'],
        members: ['Omar Khalil'],
        milestones: [],
      },
    ],
  },
  {
    name: 'Customer self-service',
    description: 'Customers find answers, change their plan and pay without writing to us.',
    objective: 'Halve the support requests per customer',
    risk: ['The billing system cannot be changed in time', 'Start with invoices that are only read'],
    span: [-6, 6],
    budget: 48_000,
    owners: ['Maren Oduya', 'Helena Brandt', 'Ingrid Solheim', 'Rafael Costa'],
    stage: 'published',
    initiatives: [
      {
        name: 'Customer portal',
        description: 'One place for plan, users and invoices.',
        weightage: 60,
        owners: ['Jonas Felber', 'Priya Raman'],
        members: ['Kofi Mensah', 'Sanna Virtanen', 'Lena Okafor', 'Arjun Mehta'],
        milestones: [
          ['Design tested with customers', 'Twelve customers have tried the prototype.', 20, [-6, -4], 1],
          ['Portal in beta', 'Fifty customers manage their own account.', 50, [-3, 1], 0.8],
          ['Open to everybody', 'Every customer has been invited.', 30, [0, 5]],
        ],
      },
      {
        name: 'Help centre',
        description: 'The answers to the hundred most asked questions.',
        weightage: 40,
        owners: ['Fatima Zahra'],
        members: ['Aiko Morita', 'Jonas Felber'],
        milestones: [
          ['Articles written', 'Reviewed by support and by product.', 70, [-5, 2], 1],
          ['Search that understands typos', 'Nine of ten searches end at an article.', 30, [-4, 3], 0.4],
        ],
      },
    ],
  },
];
