/*
 * Prepares a meeting or call log for one template that serves both. Whether the thread is a call
 * decides the intro and the start of the ids, while the log rules read the details, pictures and
 * words. Everything follows from the thread, but isCut can be set as well.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { callOutline, cubeOutline, listOutline, locateOutline, personOutline } from 'ionicons/icons';
import { edition } from '@core/config/build-config';
import type { HubThread } from '@core/records/hub';
import { TextPipe } from '@core/texts/texts';
import { addIcons, IonIcon } from '@core/ionic';
import { Cards } from '@ui/cards/cards';
import { referenceOf } from '@ui/cards/thread.rules';
import { PictureGrid } from '@ui/media/picture-grid';
import { Markup } from '@ui/text/markup';
import { type CallLog, isCall, isLong, logAuthor, logDetails, logPictures, type MeetingLog, ownWords } from './log.rules';

addIcons({ callOutline, cubeOutline, listOutline, locateOutline, personOutline });

/** What somebody noted about a meeting or a call. */
@Component({
  selector: 'log-body',
  imports: [IonIcon, Markup, PictureGrid, TextPipe],
  templateUrl: './log-body.html',
  styleUrl: './log-body.css',
})
export class LogBody {
  readonly thread = input.required<HubThread>();

  private readonly cards = inject(Cards);

  /**
   * The type joins both kinds of log, so a field that belongs to the other kind can be undefined.
   */
  private readonly log = computed(() => referenceOf<MeetingLog & CallLog>(this.thread()));
  /** Two editions show of a meeting only where it was and its pictures. */
  protected readonly hasText = computed(() => isCall(this.thread()) || !edition('PYLON', 'PYLON_UAE'));
  /**
   * The same beginnings are used for the ids that logDetails gives to its lines.
   */
  protected readonly idStart = computed(() => (isCall(this.thread()) ? 'callIn' : 'meetIn'));
  protected readonly intro = computed(() => {
    const { clientName, contactName } = this.log();
    const key = isCall(this.thread()) ? 'callLogDesc' : 'meetingLogDesc';
    return this.cards.tools().text(key, { supervisor: logAuthor(this.thread()), clientName, contactName });
  });
  protected readonly details = computed(() => logDetails(this.thread()));
  protected readonly pictures = computed(() => logPictures(this.thread()));
  protected readonly words = computed(() => ownWords(this.thread()));
  protected readonly isLong = computed(() => isLong(this.words()));
  /**
   * Starts as true for a text of 58 letters or more. It can be set to false to show the whole
   * text, and follows isLong again when that changes.
   */
  protected readonly isCut = linkedSignal(() => this.isLong());
}
