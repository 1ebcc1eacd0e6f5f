import { Component, computed, inject, input } from '@angular/core';
import { cardDate, plainText } from '@core/display/display.rules';
import { Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { PictureGrid } from '@ui/media/picture-grid';
import { VideoFrame } from '@ui/media/video-frame';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { Markup } from '@ui/text/markup';
import { type AnnouncementData, type AnnouncementFile, missionOf, type Origin, withFiles } from '../announcement.records';
import { AttachmentStrip } from '../attachment-strip';
import { Posting } from '../posting';

@Component({
  selector: 'announcement-preview',
  imports: [pageParts, AttachmentStrip, Markup, PersonAvatar, PictureGrid, VideoFrame],
  templateUrl: './announcement-preview.page.html',
  styles: 'article { overflow-wrap: anywhere; }',
})
export class AnnouncementPreview {
  readonly params = input.required<{
    announcementData: AnnouncementData;
    filesAttached: AnnouncementFile[];
    payload: Origin;
  }>();

  private readonly navigator = inject(Navigator);
  private readonly posting = new Posting();
  private readonly session = inject(Session);
  private readonly texts = inject(Texts);

  protected readonly plainText = plainText;
  protected readonly currentDate = cardDate(Date.now());
  protected readonly author = computed(() => this.session.employee() ?? { displayName: this.texts.t('youAsAuthor') });
  protected readonly pictures = computed(() =>
    this.params().announcementData.attachmentList.map(({ document }) => `data:image/png;base64,${document}`),
  );

  protected readonly missionId = computed(() => missionOf(this.params().payload));

  protected makeAnnouncement() {
    const { filesAttached } = this.params();
    const announcementData = withFiles(this.params().announcementData, filesAttached);
    const missionId = this.missionId();
    if (missionId) return this.posting.intoMission(missionId, announcementData);
    return this.navigator.push('AnnouncementSelection', { announcementData, filesAttached, FromPreview: true });
  }
}
