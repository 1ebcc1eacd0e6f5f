import type { KudosToPost } from '../records/kudos';
import { path, type Something } from '../server/path';

export const missionPostPaths = {
  kudos: path<Something, KudosToPost>('/v1/mission/:missionId/kudos', 'answer'),
  announcement: path<unknown, object>('/v1/mission/:missionId/announcement'),
};
