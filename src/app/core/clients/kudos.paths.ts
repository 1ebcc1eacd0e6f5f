import type { Group } from '../records/groups';
import type { Kudos, KudosBadge, KudosConfig, KudosToPost } from '../records/kudos';
import type { Person } from '../records/people';
import { path, type Something } from '../server/path';

interface People {
  content: Person[];
  totalPages?: number;
  last?: boolean;
}
/** Who gets the kudos sees them anyway, and is not offered as audience. */
interface Recipients {
  employeeIds: number[];
}

export const kudosPaths = {
  employees: path<People>('/v1/mobileApp/kudos/employees'),
  myTeam: path<People>('/v1/mobileApp/kudos/myTeam'),
  groups: path<Group[]>('/v1/mobileApp/kudos/groupSearch'),
  missionEmployees: path<People>('/v1/mission/:missionId/employees'),
  badges: path<KudosBadge[]>('/v1/mobileApp/kudos/badges/:type'),
  banners: path<{ id: number; code: string }[]>('/v1/mobileApp/kudos/banners'),
  config: path<KudosConfig | null>('/v1/mobileApp/kudos/config'),
  competencies: path<{ id: number; title: string }[]>('/v1/mobileApp/kudos/kudosCompetency'),
  post: path<Something, KudosToPost>('/v1/mobileApp/kudos', 'answer'),
  ofThread: path<Kudos>('/v1/mobileApp/kudos/loadKudosByThreadId/:threadId'),
  picture: path<{ document: string }>('/v1/mobileApp/kudos/downloadReportByThreadId/threadId/:threadId'),
  recipients: path<People>('/v1/mobileApp/kudos/kudosEmployees/:kudosId'),
  organisation: path<People | null, Recipients>('/v1/mobileApp/kudos/organisation'),
  allOrganisation: path<Person[] | null, Recipients>('/v1/mobileApp/kudos/allOrganisation'),
  myTeamAudience: path<Person[] | null, Recipients>('/v1/mobileApp/kudos/myTeamAudience'),
} as const;
