/*
 * Turns the loaded summary of a coaching talk into lines of text and a grid of pictures. Both are
 * read from its data, and an empty record stands in when there is none, so such a talk shows no
 * lines.
 */
import { Component, computed, input } from '@angular/core';
import type { HubThread } from '@core/records/hub';
import type { CoachInSummary } from '@core/records/coach-in';
import { TextPipe } from '@core/texts/texts';
import { PictureGrid } from '@ui/media/picture-grid';
import { Markup } from '@ui/text/markup';
import { picturesOf } from './coach-in.rules';

/** What was said in a coaching talk, and the pictures taken there. */
@Component({
  selector: 'coach-in-notes',
  imports: [Markup, PictureGrid, TextPipe],
  template: `
    @for (line of lines(); track $index) {
      <div [id]="'coachinHubDesc_' + thread().id" [class.strong]="!$index && coachIn().title">
        @if (line.label) {
          <p class="small strong">{{ line.label | t }}</p>
        }
        <div [markup]="line.text"></div>
      </div>
    }
    <picture-grid [id]="'coachIn' + thread().id + '_capture'" [pictures]="pictures()" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: calc(2 * var(--step));
      overflow-wrap: anywhere;
    }
  `,
})
export class CoachInNotes {
  readonly thread = input.required<HubThread>();
  readonly loaded = input.required<CoachInSummary>();

  protected readonly coachIn = computed(() => this.loaded().data ?? {});
  /**
   * The order here is the order on the page. An empty field drops out together with its label.
   * Without a title the description moves up to place 0, which is why the template also asks for a
   * title before it makes the first line strong.
   */
  protected readonly lines = computed(() => {
    const { title, description, objective, challenges, nextAction, willAndWay } = this.coachIn();
    return [
      { text: title },
      { text: description },
      { text: objective, label: 'objective' },
      { text: challenges, label: 'challenges' },
      { text: nextAction, label: 'nextAction' },
      { text: willAndWay },
    ].filter(({ text }) => text);
  });
  /**
   * The content can be a record or its text; picturesOf reads either.
   */
  protected readonly pictures = computed(() => picturesOf(this.coachIn().contentData));
}
