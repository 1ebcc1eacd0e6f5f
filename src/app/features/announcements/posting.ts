import { inject, Injectable } from '@angular/core';
import { MissionPostsProvider } from '@core/clients/mission-posts.provider';
import { ReusableUtils, Told } from '@core/messages/reusable-utils';
import { hubChanges } from '@core/navigation/back-to-hub';
import { Navigator } from '@core/navigation/navigator';
import type { Failure } from '@core/server/failure';
import { AnnouncementProvider } from './announcement.provider';
import type { AnnouncementData } from './announcement.records';

/** The three ways on which an announcement leaves the phone. */
@Injectable({ providedIn: 'root' })
export class Posting {
  private readonly announcementProvider = inject(AnnouncementProvider);
  private readonly tellHub = hubChanges();
  private readonly missionPosts = inject(MissionPostsProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  now(data: AnnouncementData) {
    return this.reusableUtils.during(async () => {
      const answer = await this.sent(
        this.announcementProvider.postAnnouncementTrigger({ ...data, announcementStatus: 'POSTED' }),
      );
      if (answer?.pushEnabled) return this.navigator.setRoot('TabsPage');
      const reason = answer?.errorMessage || 'pleaseTryAfterSometime';
      this.reusableUtils.showErrorToastWithMessage(reason === 'SAVE_ATTACHMENT_INVALID_INPUT' ? 'invalidAtt' : reason);
    });
  }

  later(data: AnnouncementData) {
    const provider = this.announcementProvider;
    return this.reusableUtils.during(async () => {
      await (data.id === null ? provider.postAnnouncement(data) : provider.postAnnouncementStatus(data));
      await this.navigator.setRoot('TabsPage');
    });
  }

  /** Then leaves so many pages, which brings the mission back. */
  intoMission(missionId: number, data: AnnouncementData, pages: number) {
    return this.reusableUtils.during(async () => {
      await this.sent(this.missionPosts.postMissionAnnouncement(missionId, data));
      this.tellHub();
      await this.navigator.pop(pages);
    });
  }

  private async sent<T>(request: Promise<T>): Promise<T> {
    try {
      return await request;
    } catch (failure) {
      if (!(failure as Failure).status) throw failure;
      this.reusableUtils.showToast('pleaseTryAfterSometime');
      throw new Told(String(failure));
    }
  }
}
