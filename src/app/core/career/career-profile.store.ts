import { inject, Injectable, signal } from '@angular/core';
import type {
  ProfileChanges,
  ProfileOperations,
  UsersDetails,
  WholeProfileOperations,
} from '../clients/profileinfo.operations';
import { careerOperations, exactOperations, ProfileinfoProvider } from '../clients/profileinfo.provider';
import { usersDetails } from '../clients/profileinfo.rules';
import { AppEvents } from '../events/app-events';
import type { CareerProfile, ProfileSection, RoleTitle, WorkExperience } from '../records/career';
import { Dropped, Failure, unlessArrived, unlessEmpty } from '../server/failure';
import { Session } from '../server/session';
import { holds } from '../values/likeness';
import type { CareerSettings } from './career-settings';
import { currentJob, needsApproval, renewedRole, sameName } from './career.rules';
import { isReadable, readPaths, type Section, sectionOf, sectionPaths, type Sections } from './sections';

/** Whose profile a page shows. Without a key it is the user's own. */
interface Whose {
  employeeKey?: string;
  isViewOnly?: boolean;
}

/** The one reader and writer of career profiles. It keeps no copy, and writes to the user's own only. */
@Injectable({ providedIn: 'root' })
export class CareerProfileStore {
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly session = inject(Session);
  private readonly ask = careerOperations<ProfileOperations>('postToRead');
  private readonly askWhole = exactOperations<WholeProfileOperations>('postToRead');
  private readonly write = careerOperations<ProfileChanges>('post');
  private readonly writes = signal(0);
  private lastChange: Promise<unknown> = Promise.resolve();

  /** Moves with every write, and when an answer got lost: as `again` of `latest` it keeps a page up to date. */
  readonly changed = this.writes.asReadonly();

  constructor() {
    inject(AppEvents).on('answerLost', () => this.touch());
  }

  /** The whole profile. `details` name somebody else, or add what is known of the user. */
  async whole(details: Partial<UsersDetails> = {}): Promise<CareerProfile> {
    const { employeeUniqueKey, displayName: fullName, email, employeeCode, tenantUniqueKey } = await this.session.user();
    const known = this.isOwn(details.userID) ? { fullName, email, employeeCode } : {};
    const userID = details.userID || employeeUniqueKey;
    const body = usersDetails({ ...known, tenantUniqueKey, ...details, userID });
    return asProfile(await this.askWhole('getUsersPost', body));
  }

  /** The profile of somebody who is considered for a job. */
  async ofCandidate(candidate: Pick<UsersDetails, 'userID' | 'fullName' | 'email' | 'tenantUniqueKey'>) {
    return asProfile(await this.askWhole('getUsersPostOtherUsers', usersDetails(candidate)));
  }

  async read<S extends Section>(section: S, employeeKey?: string): Promise<Sections[S]> {
    const path = readPaths[section];
    const operation = this.isOwn(employeeKey) ? 'getUsers' : 'getUsersSelected';
    const profile = path
      ? asProfile(await this.ask(operation, { path, userID: employeeKey }))
      : await this.whole({ userID: employeeKey });
    if (!isReadable(profile, section)) throw new Failure(200);
    return sectionOf(profile, section);
  }

  /**
   * Reads a section, changes it and writes it back; gives what was written. A failed read stops the write, and so does
   * whatever `change` throws. When it gives back the very list that it got, nothing is written. Changes take turns.
   */
  change<S extends Section>(section: S, change: (stored: Sections[S]) => Sections[S]): Promise<Sections[S]> {
    const done = Promise.all([this.session.user(), this.lastChange]).then(async ([{ employeeUniqueKey: userID }]) => {
      if (!this.isOwn(userID)) throw new Dropped();
      const stored = await this.read(section);
      const value = change(stored);
      if (value === stored) return stored;
      // Whatever comes back, be it nothing: it is stored.
      const isThere = async () => holds(await this.read(section), value);
      await this.write('updateResume', { path: sectionPaths[section], value, userID })
        .catch(unlessArrived(isThere))
        .finally(() => this.touch());
      return value;
    });
    this.lastChange = done.catch(() => undefined);
    return done;
  }

  /** For whoever has had the service change the profile in another way. */
  touch() {
    this.writes.update(count => count + 1);
  }

  /**
   * Makes the present job the current role, with the levels of the user's skills. How they have ranked themselves in it
   * stays until they save their skills again. Nothing when there is no such job or role.
   */
  async storeCurrentRole(experience: WorkExperience[], { keepsRanking = true } = {}): Promise<RoleTitle[] | undefined> {
    const job = currentJob(experience);
    if (!job) return undefined;
    const [answer, skills] = await Promise.all([
      this.profileinfoProvider.ask('getRoleStrength', { aspiring_titles: [job.title] }),
      this.read('skills'),
    ]);
    const [role, ...others] = answer?.titles ?? [];
    if (!role) return undefined;
    const { startDate, endDate } = job;
    return this.change('currentRoles', stored => {
      const before = stored.find(({ title }) => sameName(title, role.title));
      return [{ ...renewedRole(role, before, skills, keepsRanking), startDate, endDate }, ...others];
    });
  }

  /** How well somebody fills their current role, from 0 to 1, if the service can say. */
  async currentRoleStrength(employeeKey?: string): Promise<number | undefined> {
    const operation = needsApproval(await this.session.user()) ? 'getRoleStrengthGapB2B' : 'getRoleStrengthGap';
    return (await this.profileinfoProvider.ask(operation, { userID: employeeKey }))?.currentRoleStrength ?? undefined;
  }

  isOwn(employeeKey?: string): boolean {
    return !employeeKey || employeeKey === this.session.employee()?.employeeUniqueKey;
  }

  /** Not before the settings are known, and never somebody else's. */
  canEdit(section: ProfileSection, settings: CareerSettings | undefined, { employeeKey, isViewOnly }: Whose = {}): boolean {
    return !!settings && !settings.locks[section] && !isViewOnly && this.isOwn(employeeKey);
  }
}

/** An answer that is no record must not pass for an empty profile: that would be written back. */
function asProfile(answer: CareerProfile): CareerProfile {
  if (typeof answer !== 'object' || Array.isArray(answer)) throw new Failure(200);
  return unlessEmpty(answer);
}
