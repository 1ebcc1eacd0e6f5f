import type { Person } from '../../src/app/core/records/people';
import { mentions } from './lists';

export interface SamplePerson {
  id: number;
  username: string;
  email: string;
  displayName: string;
  designation: string;
  department: string;
  employeeCode: string;
  supervisorId?: number;
  secondarySupervisorIds?: number[];
  verifierId?: number;
  thirdLevelId?: number;
  joiningDate: string;
  localeName: string;
  /** What the person may do, as the menu tells it. */
  operations: string[];
  /** Own pictures and names, once somebody has set them. */
  picture?: string;
  hasPicture: boolean;
  accountExpired?: boolean;
  /** Has never been in the app. */
  firstLogin?: boolean;
  /** A demonstration account, and whether its user has asked for more. */
  isDemoUser?: boolean;
  isInterested?: boolean;
  password: string;
  signIn?: SignInTrait;
}

/** What is special about the way in of some people. */
export interface SignInTrait {
  /** Passwords that were turned down so far. */
  refusals?: number;
  /** Lives on the server that also wants a one-time password. */
  oneTimePassword?: boolean;
  /** Why no phone can be registered for this person. */
  phoneRefusal?: string;
  /** What the registration of a phone answers in place of a token. */
  phoneToken?: string;
}

/** A person as lists and cards show one. */
export const card = (person: SamplePerson): Person & { id: number; displayName: string } => ({
  id: person.id,
  employeeId: person.id,
  displayName: person.displayName,
  imageUrl: person.picture ?? (person.hasPicture ? `/epms/noAuth/picture/${person.id}` : null),
  designation: person.designation,
  empCode: person.employeeCode,
});

/** No more than a name and a picture. */
export function face(person: SamplePerson) {
  const { displayName, imageUrl } = card(person);
  return { displayName, imageUrl };
}

/** What a comment tells of whoever wrote it. */
export const authorOf = (person: SamplePerson) => {
  const { id, displayName, imageUrl } = card(person);
  return { id, displayName, imageUrl };
};

export const cardOrNull = (person?: SamplePerson) => (person ? card(person) : null);

export const byName = (a: SamplePerson, b: SamplePerson) => a.displayName.localeCompare(b.displayName);

/** Those with this text in their name, in the order of the alphabet. */
export const named = (people: SamplePerson[], text = '') =>
  people.filter(({ displayName }) => mentions(displayName, text)).sort(byName);
