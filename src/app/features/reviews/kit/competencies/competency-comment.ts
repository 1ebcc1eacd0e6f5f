/*
 * Shows one person's comment on a competency, or a field to write it in. The field appears when
 * save is given and either a draft is open or no text is stored; the pencil opens it by copying
 * the text into the draft. Leaving a blank field drops the draft, which brings a stored text back.
 * As draft is a model, the host can keep it and learns of each change.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { createOutline, send } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon } from '@core/ionic';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { PersonAvatar } from '@ui/people/person-avatar';

addIcons({ createOutline, send });

/** What one person says of a competency. With `save` it is the user's own, and can be written. */
@Component({
  selector: 'competency-comment',
  imports: [IonIcon, MixpanelListener, PersonAvatar, TextPipe],
  host: { class: 'line', '[hidden]': '!text() && !save()' },
  template: `
    <person-avatar [person]="person()" [size]="32" />
    @if (save() && (draft() !== undefined || !text())) {
      <div class="field grow">
        <textarea
          #area
          class="control"
          rows="1"
          [attr.aria-label]="'yourComment' | t"
          [placeholder]="'writeAComment' | t"
          [value]="draft() ?? ''"
          (input)="draft.set(area.value)"
          (blur)="area.value.trim() || draft.set(undefined)"
        ></textarea>
      </div>
      <button
        class="icon-button"
        type="button"
        name="Submit_Comment"
        mixpanellistener
        [attr.aria-label]="'send' | t"
        (click)="send()"
      >
        <ion-icon name="send" aria-hidden="true" />
      </button>
    } @else {
      <div class="grow">
        <p class="small strong">{{ name() }}</p>
        <p class="typed">{{ text() }}</p>
      </div>
      @if (save()) {
        <button class="icon-button" type="button" [attr.aria-label]="'editYourComment' | t" (click)="draft.set(text())">
          <ion-icon name="create-outline" aria-hidden="true" />
        </button>
      }
    }
  `,
  styles: `
    :host {
      align-items: flex-start;
    }
  `,
})
export class CompetencyComment {
  readonly person = input<Person>();
  readonly text = input<string>();
  /**
   * Its presence alone makes the comment writable. Without it and without text the whole element
   * is hidden.
   */
  readonly save = input<(text: string) => Promise<void>>();
  /** Stays until the server has it. */
  readonly draft = model<string>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly name = computed(() => plainText(this.person()?.displayName));

  /**
   * The exclamation mark on save holds because the button that calls this is rendered only when
   * save is given.
   */
  protected async send() {
    const text = this.draft()?.trim();
    // A draft of spaces counts as empty: it brings up a message and nothing is sent.
    if (!text) return this.reusableUtils.showToast('pleaseEnterComment');
    await this.reusableUtils.during(() => this.save()!(text), { one: this });
    // Runs only after the wait has succeeded, so a rejected save leaves the words in the field.
    this.draft.set(undefined);
  }
}
