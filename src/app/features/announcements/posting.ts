import { inject } from '@angular/core';
import { MissionPostsProvider } from '@core/clients/mission-posts.provider';
import { ReusableUtils, Told } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import type { PageName } from '@core/navigation/page-register';
import type { Failure } from '@core/server/failure';
import { AnnouncementProvider } from './announcement.provider';
import type { AnnouncementData } from './announcement.records';

const steps: PageName[] = ['MakeAnnouncement', 'AnnouncementPreview', 'AnnouncementSelection'];

/** The three ways on which an announcement leaves the phone, and its pages with it. */
export class Posting {
  private readonly announcementProvider = inject(AnnouncementProvider);
  private readonly leave = leaver();
  private readonly missionPosts = inject(MissionPostsProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  now(data: AnnouncementData) {
    const send = async () => {
      const answer = await this.sent(
        this.announcementProvider.postAnnouncementTrigger({ ...data, announcementStatus: 'POSTED' }),
      );
      if (answer?.pushEnabled) return true;
      const reason = answer?.errorMessage || 'pleaseTryAfterSometime';
      this.reusableUtils.showResponseErrorToast(reason === 'SAVE_ATTACHMENT_INVALID_INPUT' ? 'invalidAtt' : reason);
      return false;
    };
    return this.leave.after(send, { toast: 'announcementPostedSuccessfully' }, { with: steps, tab: 'home' });
  }

  later(data: AnnouncementData) {
    const provider = this.announcementProvider;
    const send = () => (data.id === null ? provider.postAnnouncement(data) : provider.postAnnouncementStatus(data));
    return this.leave.after(send, { toast: 'announcementScheduled' }, { with: steps, tab: 'home' });
  }

  intoMission(missionId: number, data: AnnouncementData, toast?: string) {
    const send = () => this.sent(this.missionPosts.postMissionAnnouncement(missionId, data));
    return this.leave.after(send, { tellHub: true, toast }, { with: steps });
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
