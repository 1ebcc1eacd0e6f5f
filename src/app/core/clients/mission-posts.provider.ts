import { inject, Injectable } from '@angular/core';
import type { KudosToPost } from '../records/kudos';
import { DataAccess } from '../server/data-access';
import { missionPostPaths as paths } from './mission-posts.paths';

/** What other features put into the feed of a mission. */
@Injectable({ providedIn: 'root' })
export class MissionPostsProvider {
  private readonly dataAccess = inject(DataAccess);

  postMissionKudos(missionId: number, kudos: KudosToPost) {
    return this.dataAccess.post(paths.kudos, kudos, { missionId });
  }

  postMissionAnnouncement(missionId: number, announcement: object) {
    return this.dataAccess.post(paths.announcement, announcement, { missionId });
  }
}
