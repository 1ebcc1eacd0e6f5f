/*
 * Provides the fixed vocabulary of the career samples: skills with their types and level texts,
 * what each role asks for, companies, places and a text search over such lists. Skills are linked
 * by their exact names, so a name spelled differently in roles and in a profile counts as a skill
 * the person lacks. The order of some lists matters as well, since other code picks entries by
 * position.
 */
import type { SkillManagementEntry } from '../../src/app/core/records/career';

const technical = [
  'User research',
  'Interaction design',
  'Prototyping',
  'Data analysis',
  'Technical writing',
  'Road mapping',
  'Interviewing',
  'Labour law',
  'Payroll',
  'Negotiation',
  'Account planning',
  'Incident response',
  'Networking',
  'Logistics',
  'C++',
];
/**
 * A name in this list is what makes a skill behavioural; skillType looks nowhere else.
 */
const behavioural = ['Communication', 'Teamwork', 'Leadership', 'Time management', 'Coaching'];

/**
 * skillType picks by position, so the technical type has to stay first.
 */
export const skillTypes = ['Technical', 'Behavioral Skills'];
export const skillNames = [...technical, ...behavioural];
/**
 * A name in neither list counts as technical too.
 */
export const skillType = (name: string) => skillTypes[behavioural.includes(name) ? 1 : 0];

/**
 * One entry per skill, with the same level texts for each.
 */
export const skillManagement = skillNames.map((skillName): SkillManagementEntry => ({
  skillName,
  skillDescription: `What our company means by ${skillName}.`,
  basicLevelDesc: 'Knows the terms and works with help.',
  proficientLevelDesc: 'Works alone on usual tasks.',
  advanceLevelDesc: 'Solves what is new, and helps others.',
  expertLevelDesc: 'Sets the standard for the team.',
  masterLevelDesc: 'Is asked by other companies.',
}));

/** What each role asks for, with the level from 1 to 5. */
export const roles: Record<string, Record<string, number>> = {
  'Product Designer': { 'Interaction design': 4, Prototyping: 4, 'User research': 3, Communication: 3 },
  'Senior Product Designer': { 'Interaction design': 5, Prototyping: 4, 'User research': 4, Coaching: 3, Communication: 4 },
  'Service Designer': { 'User research': 4, 'Interaction design': 4, Communication: 4, 'Road mapping': 3 },
  'Research Lead': { 'User research': 5, 'Data analysis': 4, Leadership: 4, Communication: 4 },
  'Product Manager': { 'Road mapping': 4, 'Data analysis': 3, Negotiation: 3, Communication: 4 },
  'Head of Product': { 'Road mapping': 5, Leadership: 5, Negotiation: 4, Coaching: 4 },
  'UX Writer': { 'Technical writing': 4, 'User research': 3, Communication: 4 },
  'Data Analyst': { 'Data analysis': 5, 'Technical writing': 3, Communication: 3 },
  'Prototype Engineer': { Prototyping: 5, 'C++': 4, 'Interaction design': 3, Teamwork: 3 },
  'HR Partner': { Interviewing: 4, 'Labour law': 4, Coaching: 3, Communication: 4 },
  'Head of People': { 'Labour law': 5, Leadership: 5, Coaching: 5, Interviewing: 4 },
  'Account Executive': { Negotiation: 4, 'Account planning': 4, Communication: 4 },
  'Head of Sales': { Negotiation: 5, 'Account planning': 5, Leadership: 5 },
  'Site Reliability Engineer': { 'Incident response': 5, Networking: 4, 'C++': 3, Teamwork: 4 },
  'Head of Operations': { 'Incident response': 4, Logistics: 4, Leadership: 5, 'Time management': 5 },
};

/** A role that the catalogue does not have asks for what every job does. */
export const askedBy = (title: string): Record<string, number> =>
  Object.entries(roles).find(([known]) => known.toLowerCase() === title.toLowerCase())?.[1] ?? {
    Communication: 4,
    Teamwork: 3,
    'Time management': 3,
  };

/**
 * seedProfile reads places 1 to 4 for earlier employers, so fewer than five entries would leave
 * some people without one.
 */
export const companies = ['Harbour & Vale', 'Northwind Works', 'Bluefin Studio', 'Kestrel Partners', 'Oak & Tide'];
/**
 * Picked by id modulo the length, so this list may grow or shrink, but a change moves people to
 * other places.
 */
export const places = ['Berlin', 'Hamburg', 'Lisbon', 'Nairobi', 'Oslo', 'Remote', 'Singapore', 'Warsaw'];

/**
 * Case and blanks around the search do not matter. A search of blanks only is trimmed to nothing
 * and matches every entry. The result is a new array.
 */
export const holding = (all: string[], searchText = '') =>
  all.filter(text => text.toLowerCase().includes(searchText.trim().toLowerCase()));
