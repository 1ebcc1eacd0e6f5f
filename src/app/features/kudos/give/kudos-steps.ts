import type { WritableSignal } from '@angular/core';
import type { PageName } from '@core/navigation/page-register';
import type { Way } from '@core/navigation/way-back';
import type { Group } from '@core/records/groups';
import type { KudosBadge, KudosToPost } from '@core/records/kudos';
import type { Person } from '@core/records/people';
import { idsOf } from '@core/values/lists';

// Each page hands on what it got, and its own choice with it.

const steps: PageName[] = [
  'KudosSelectTypePage',
  'ChooseRecipientPage',
  'ChooseAudiencePage',
  'ChooseBadgePage',
  'KudosPostPage',
];

/** Leaves all of them: for the mission in which they began, or for the hub. */
export const outOfKudos = (missionId?: number): Way => ({ with: steps, tab: missionId ? undefined : 'home' });

export interface KudosStart {
  kudosType: KudosToPost['type'];
  competencyFlag?: boolean;
  reasonFlag?: boolean;
  /** Only for kudos inside a mission. */
  missionId?: number;
}

export interface KudosWords {
  content: string;
  reason: string;
}

export const noWords: KudosWords = { content: '', reason: '' };

export interface WithRecipients extends KudosStart {
  selectedEmployees: Person[];
  selectedGroups: Group[];
  /** Stay while the recipients or the badge are chosen anew. */
  words: WritableSignal<KudosWords>;
}

export interface WithAudience extends WithRecipients {
  audienceIds: number[];
}

export interface WithBadge extends WithAudience {
  type: KudosToPost['type'];
  badge: KudosBadge;
  banner: { id: number; code: string };
  kudosCompetency?: { id: number; title: string };
}

/** Words for one are not for another. */
export const draftName = ({ selectedEmployees, selectedGroups }: WithRecipients) =>
  `kudos for ${idsOf(selectedEmployees)} and groups ${idsOf(selectedGroups)}`;

export const rowIds = (_: Person, index: number) => ({
  name: `shareModalEmpName_${index}`,
  tick: `shareModalEmpCheck_${index}`,
});

export const kudosData = ({ words, ...chosen }: WithBadge): KudosToPost => ({
  ...words(),
  badgeId: chosen.badge.id,
  bannerId: chosen.banner.id,
  type: chosen.type,
  employeeIds: idsOf(chosen.selectedEmployees),
  userGroupIds: idsOf(chosen.selectedGroups),
  competencyId: chosen.kudosCompetency?.id || null,
  competencyTitle: chosen.kudosCompetency?.title || '',
  audienceIds: chosen.audienceIds,
});
