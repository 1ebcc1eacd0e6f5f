import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chatbubblesOutline } from 'ionicons/icons';
import { plainText, withSigns } from '@core/display/display.rules';
import type { Attachment } from '@core/records/attachment';
import { TextPipe } from '@core/texts/texts';
import { AttachmentRows } from '@ui/files/attachment-rows';
import type { Problem } from '@ui/forms/form.rules';
import { StarBar } from '@ui/lists/star-bar';
import { Markup } from '@ui/text/markup';
import { CheckInProvider } from '../check-in.provider';
import type { StoredAttachment } from '../check-in.records';
import { filesOf } from './answers.rules';

addIcons({ chatbubblesOutline });

/** Stars under their question. What belongs below them goes inside. */
@Component({
  selector: 'rating-card',
  imports: [StarBar, TextPipe],
  host: { class: 'card stack', role: 'group', '[attr.aria-label]': 'heading()' },
  template: `
    <p class="strong" [attr.id]="headingId()" [class.mandatory]="isMandatory()">{{ heading() }}</p>
    <star-bar
      [question]="heading()"
      [rate]="rate()"
      [rangeLength]="of()"
      [canEdit]="canEdit()"
      (rateChange)="rateChange.emit($event)"
    />
    <ng-content />
    @if (problem(); as problem) {
      <p class="small bad centred" role="alert">{{ problem.text | t: problem.values }}</p>
    }
  `,
})
export class RatingCard {
  readonly heading = input.required<string>();
  readonly headingId = input<string>();
  readonly isMandatory = input(true);
  readonly rate = input<number | null>();
  readonly of = input(5);
  readonly canEdit = input(false);
  readonly problem = input<Problem>();
  readonly rateChange = output<number>();
}

@Component({
  selector: 'comment-card',
  imports: [IonIcon, Markup, TextPipe],
  host: { class: 'card stack tight' },
  template: `
    <p class="line strong"><ion-icon name="chatbubbles-outline" aria-hidden="true" />{{ 'comment' | t }}</p>
    @if (comment(); as comment) {
      <p class="strong">* {{ name() }}</p>
      <div id="checkInInfoComments" class="typed" [markup]="withSigns(comment)"></div>
    }
  `,
})
export class CommentCard {
  readonly by = input<string>();
  readonly comment = input<string | null>();

  protected readonly name = computed(() => plainText(this.by()));
  protected readonly withSigns = withSigns;
}

@Component({
  selector: 'files-card',
  imports: [AttachmentRows, TextPipe],
  host: { class: 'card stack tight', '[hidden]': '!files().length' },
  template: `
    <p class="strong">{{ 'taskFileAttachment' | t }}</p>
    <attachment-rows [files]="files()" [load]="viewFile" [canDownload]="false" />
  `,
})
export class FilesCard {
  readonly entries = input<StoredAttachment[] | null>();

  private readonly checkInProvider = inject(CheckInProvider);

  protected readonly files = computed(() => filesOf(this.entries()));
  /** Some come with their content. */
  protected readonly viewFile = async (file: Attachment) => (file.document ? file : this.checkInProvider.getAttachment(file));
}
