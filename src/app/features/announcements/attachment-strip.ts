import { Component, input, output } from '@angular/core';
import { closeCircle } from 'ionicons/icons';
import { addIcons, IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import type { AnnouncementFile } from './announcement.records';

addIcons({ closeCircle });

/** Pictures or documents side by side. */
@Component({
  selector: 'attachment-strip',
  imports: [IonIcon, TextPipe],
  host: { '[hidden]': '!files().length' },
  template: `
    @for (file of files(); track file) {
      @let isPicture = file.docType.startsWith('jp');
      @let name = isPicture ? ('pictureNumber' | t: { number: $index + 1 }) : file.docName;
      <figure>
        @if (isPicture) {
          <img class="picture" [alt]="name" [src]="'data:image/jpeg;base64,' + file.document" />
        } @else {
          <img alt="" [src]="'assets/imgs/' + file.docType + '.svg'" />
          <figcaption class="small centred one-line">{{ name }}</figcaption>
        }
        @if (canRemove()) {
          <button class="icon-button" type="button" [attr.aria-label]="'removeNamed' | t: { name }" (click)="remove.emit(file)">
            <ion-icon name="close-circle" aria-hidden="true" />
          </button>
        }
      </figure>
    }
  `,
  styleUrl: './attachment-strip.css',
})
export class AttachmentStrip {
  readonly files = input.required<AnnouncementFile[]>();
  readonly canRemove = input(false);
  readonly remove = output<AnnouncementFile>();
}
