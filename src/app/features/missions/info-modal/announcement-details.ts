import { Component, computed, inject, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { attachOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { openOutside } from '@device/open-outside';
import { type Announced, attachedTo } from '@ui/media/announced.rules';
import { PictureGrid } from '@ui/media/picture-grid';
import { VideoFrame } from '@ui/media/video-frame';
import { Markup } from '@ui/text/markup';
import type { MissionItem } from './info.records';

addIcons({ attachOutline });

@Component({
  selector: 'announcement-details',
  imports: [IonIcon, Markup, PictureGrid, TextPipe, VideoFrame],
  template: `
    <p class="title" [markup]="item().reference?.title ?? item().description"></p>
    <div class="written" [markup]="content().text"></div>
    @for (link of attached().videos; track $index) {
      <video-frame [link]="link" />
    }
    @for (link of attached().links; track $index) {
      <button class="link one-line" type="button" (click)="openOutside(link)">{{ link }}</button>
    }
    <picture-grid [pictures]="attached().pictures" />
    @if (attached().files.length) {
      <button class="button clear" type="button" (click)="openFilesAttachment()">
        <ion-icon name="attach-outline" aria-hidden="true" />
        {{ 'attachmentsCounted' | t: { count: attached().files.length } }}
      </button>
    }
  `,
  styles: `
    .link {
      min-height: var(--target);
      color: var(--accent-strong);
    }
  `,
  host: { class: 'stack' },
})
export class AnnouncementDetails {
  readonly item = input.required<MissionItem<Announced>>();

  private readonly navigator = inject(Navigator);

  protected readonly openOutside = openOutside;
  protected readonly content = computed(() => this.item().reference?.contentData ?? {});
  protected readonly attached = computed(() => attachedTo(this.content()));

  protected openFilesAttachment() {
    return this.navigator.openModal('AnnoucementAttachedFiles', { files: this.attached().files });
  }
}
