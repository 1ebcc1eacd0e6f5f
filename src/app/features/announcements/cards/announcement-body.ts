import { Component, computed, inject, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { attachOutline, linkOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { TextPipe } from '@core/texts/texts';
import { openOutside } from '@device/open-outside';
import { PictureGrid } from '@ui/media/picture-grid';
import { VideoFrame } from '@ui/media/video-frame';
import { Markup } from '@ui/text/markup';
import { announcementOf } from './announcement.rules';

addIcons({ attachOutline, linkOutline });

/** An announcement with everything that came with it. */
@Component({
  selector: 'announcement-body',
  imports: [IonIcon, Markup, PictureGrid, TextPipe, VideoFrame],
  templateUrl: './announcement-body.html',
  styleUrl: './announcement-body.css',
})
export class AnnouncementBody {
  readonly thread = input.required<HubThread>();

  private readonly navigator = inject(Navigator);

  protected readonly announcement = computed(() => announcementOf(this.thread()));
  protected readonly restIds = computed(() =>
    ['EmpBtn', 'Length', 'EmpSpan'].map(part => `announcementHubViewMore${part}_${this.thread().id}`),
  );

  protected openFiles() {
    return this.navigator.openModal('AnnoucementAttachedFiles', { files: this.announcement().files });
  }

  protected follow(event: Event, address: string) {
    event.preventDefault();
    void openOutside(address);
  }
}
