import type { SkillManagementEntry } from '../../../src/app/core/records/career';
import { mentions } from '../lists';

const technical = {
  'User research': 'Learning from the people who use a product, by asking and by watching.',
  'Interaction design': 'Shaping how a product answers to what people do with it.',
  Prototyping: 'Making an idea real enough to be tried before it is built.',
  'Data analysis': 'Getting answers out of figures, and knowing how far to trust them.',
  'Technical writing': 'Explaining a product so that people can act on it.',
  'Road mapping': 'Deciding what is built in which order, and saying why.',
  Interviewing: 'Finding out fairly whether somebody suits a job.',
  'Labour law': 'Knowing the rights and duties of employer and employee.',
  Payroll: 'Paying everybody correctly and on time.',
  Negotiation: 'Reaching agreements that both sides keep.',
  'Account planning': 'Knowing a customer well enough to plan years ahead.',
  'Incident response': 'Bringing a service back, and learning why it went.',
  Networking: 'Planning and running computer networks.',
  Logistics: 'Having goods where they are needed, when they are needed.',
  'C++': 'Writing fast and safe programs in C++.',
};
const behavioural = {
  Communication: 'Listening well, and saying things so that they are understood.',
  Teamwork: 'Making the work of others easier.',
  Leadership: 'Giving people a direction and the room to follow it.',
  'Time management': 'Doing the important things first, and keeping dates.',
  Coaching: 'Helping others to find their own answers.',
};
const meanings = { ...technical, ...behavioural };

export const skillTypes = ['Technical', 'Behavioral Skills'];
export const skillNames = Object.keys(meanings);
export const skillType = (name: string) => skillTypes[Object.hasOwn(behavioural, name) ? 1 : 0];

export const skillManagement = Object.entries(meanings).map(([skillName, skillDescription]): SkillManagementEntry => ({
  skillName,
  skillDescription,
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

export const companies = ['Harbour & Vale', 'Northwind Works', 'Bluefin Studio', 'Kestrel Partners', 'Oak & Tide'];
export const places = ['Berlin', 'Hamburg', 'Lisbon', 'Nairobi', 'Oslo', 'Remote', 'Singapore', 'Warsaw'];

/** Suggests nothing to whoever has typed nothing. */
export const holding = (all: string[], searchText = '') =>
  searchText.trim() ? all.filter(text => mentions(text, searchText)) : [];
