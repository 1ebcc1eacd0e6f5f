/*
 * Offers editing and deleting for one deck or attachment and hands the choice back to the page
 * that opened it, which carries it out.
 */
import { Component, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import { MenuEntries } from '@ui/page/menu-entries';

/** Closes with `edit` false for a delete that the user has confirmed. */
@Component({
  selector: 'more-actions',
  imports: [MenuEntries],
  template: '<menu-entries [entries]="entries" (chosen)="choose($event)" />',
})
export class MoreActions {
  readonly params = input.required<{ isFileUpload: boolean }>();
  readonly closeWith = closer<{ edit: boolean }>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly entries = [
    { text: 'edit', value: true },
    { text: 'taskDelete', value: false },
  ];

  protected async choose(edit: boolean) {
    const message = this.params().isFileUpload ? 'deleteAttachment' : 'deleteDeck';
    // Editing closes at once. Deleting asks first, and a refusal leaves the popover open without a
    // result, so the caller sees `edit` false just for a confirmed delete.
    if (edit || (await this.reusableUtils.confirm({ title: 'taskDelete', message, yes: 'yes', no: 'no' })))
      await this.closeWith({ edit });
  }
}
