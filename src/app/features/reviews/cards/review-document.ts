/*
 * Shows a thread whose review is a document and saves that document on the device on request. What
 * the template shows is computed from the thread input, so it follows when another thread is set.
 * The download goes through ReviewDocumentProvider to the server and then through FileService to
 * the device.
 */
import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { HubThread } from '@core/records/hub';
import { TextPipe, Texts } from '@core/texts/texts';
import { FileService } from '@device/file-service';
import { CardTile } from '@ui/cards/card-tile';
import { headingIdOf } from '@ui/cards/head.rules';
import { isShare, referenceOf } from '@ui/cards/thread.rules';
import { FigurePipe } from '@ui/text/figure';
import { ReviewDocumentProvider } from './review-document.provider';

interface Review {
  programName?: string;
  /** Whose review it is; told when it was shared. */
  empCodeProgram?: string;
  startDate?: string;
  endDate?: string;
  reviewScore?: string | number;
  reviewScoreColor?: string;
}

/** A review that was uploaded as a document: its score, and the way to the document. */
@Component({
  selector: 'review-document',
  imports: [CardTile, FigurePipe, TextPipe],
  host: { class: 'stack' },
  templateUrl: './review-document.html',
  styleUrl: './review-document.css',
})
export class ReviewDocument {
  readonly thread = input.required<HubThread>();

  private readonly fileService = inject(FileService);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly reviewDocumentProvider = inject(ReviewDocumentProvider);
  private readonly texts = inject(Texts);

  /**
   * A template reaches only members of its component, so imported functions need a field here.
   */
  protected readonly headingIdOf = headingIdOf;
  protected readonly plainText = plainText;
  protected readonly review = computed(() => referenceOf<Review>(this.thread()));
  protected readonly isShared = computed(() => isShare(this.thread()));

  /**
   * The id is built from programId, not from the id of the thread, like the ids that the row of
   * this card sets.
   */
  protected readonly tile = computed(() => ({
    picture: 'assets/imgs/btn-imgs/Document.svg',
    text: this.texts.t('clickHereToView'),
    id: `reviewPdfHubPdfClick_${this.thread().programId}`,
  }));

  protected async downloadFile() {
    // The request is passed as a function, so that it starts inside during and not before it. If
    // the await throws, save is not reached.
    const { data, fileName } = await this.reusableUtils.during(() => this.reviewDocumentProvider.getDocument(this.thread().id));
    await this.fileService.save({ name: fileName, type: data.type, data });
  }
}
