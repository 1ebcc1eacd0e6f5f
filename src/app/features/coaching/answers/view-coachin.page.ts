/*
 * Loads the details of one coach-in and passes on the viewer's answer. Accepting and tentative are
 * sent from here and the page is left afterwards. Declining goes through a modal that gets the
 * sending function, and the page is left only if that modal closes with a reason.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmarkCircle, closeCircle, peopleOutline } from 'ionicons/icons';
import { latest } from '@core/lists/latest';
import { backToHub } from '@core/navigation/back-to-hub';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { InviteeAction } from '@core/records/coach-in';
import type { HubTask, HubThread } from '@core/records/hub';
import { todoTypes } from '@core/records/type-codes';
import { PictureGrid } from '@ui/media/picture-grid';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { Markup } from '@ui/text/markup';
import { CoachinProvider } from '../coachin.provider';
import { notesOf, picturesIn, whenOf } from './talk.rules';

addIcons({ checkmarkCircle, closeCircle, peopleOutline });

/** One coach-in: for whoever is invited with the three answers, for whoever invited with the way to the answers given. */
@Component({
  selector: 'view-coachin',
  imports: [pageParts, Markup, PersonRow, PictureGrid],
  templateUrl: './view-coachin.page.html',
  styleUrl: './view-coachin.page.css',
})
export class ViewCoachin {
  readonly params = input.required<{ task: HubTask | HubThread; coachInType?: string; type?: string }>();

  private readonly coachinProvider = inject(CoachinProvider);
  private readonly leave = backToHub();
  protected readonly navigator = inject(Navigator);

  protected readonly coachinDetails = latest(
    () => this.params().task.coachInId!,
    id => this.coachinProvider.getCoachinDetailsById(id),
    returns(),
  );
  /**
   * A template reaches only members of its class, so the imported functions are put on it.
   */
  protected readonly notesOf = notesOf;
  protected readonly picturesIn = picturesIn;
  protected readonly whenOf = whenOf;
  /**
   * The page opens from a task that waits for an answer and also from news about answers given;
   * this tells the first from the second.
   */
  protected readonly isAsked = computed(() => this.params().task.type === todoTypes.COACH_IN_TODO);
  protected readonly actions: InviteeAction[] = ['ACCEPT', 'DECLINED', 'TENTATIVE'];
  protected readonly selectedAction = signal<InviteeAction | undefined>(undefined);

  protected async submit(action: InviteeAction) {
    // The id of the task steps in while the details are not there yet.
    const id = this.coachinDetails.value()?.id ?? this.params().task.coachInId!;
    const send = (reason?: string) => this.coachinProvider.saveInviteeResponse(id, action, reason);
    if (action !== 'DECLINED') return this.leave.after(() => send());
    // The id is part of the key, so reasons for two coach-ins stay apart.
    const keptAs = `reason to decline coach-in ${id}`;
    // Cancelling closes the modal with nothing, and the page stays open.
    if (await this.navigator.openModal('DeclineCoachinModalPage', { send, keptAs })) await this.leave();
  }
}
