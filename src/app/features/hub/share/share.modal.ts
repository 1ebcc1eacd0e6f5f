import { Component, computed, inject, input, signal } from '@angular/core';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer, Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import { ChosenPeople } from '@ui/people/chosen-people';
import { PeopleList } from '@ui/people/people-list';
import { chosenOf, nobody } from '@ui/people/selection.rules';
import { Markup } from '@ui/text/markup';
import { recipients } from './recipients';
import { SharePreview } from './share-preview';
import { ShareProvider } from './share.provider';
import { type ShareParams, shareRequest } from './share.rules';

/** Shares a card of the hub, or the picture of a widget: first with whom, then what to say about it. */
@Component({
  selector: 'share-modal',
  imports: [pageParts, ChosenPeople, Markup, MixpanelListener, PeopleList, SharePreview, TextInput],
  templateUrl: './share.modal.html',
})
export class ShareModal {
  readonly params = input<ShareParams>({});

  private readonly events = inject(AppEvents);
  readonly closeWith = closer<true>();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly shareProvider = inject(ShareProvider);

  protected readonly sources = recipients();
  protected readonly selection = signal(nobody);
  protected readonly message = signal('');
  protected readonly share = signal<'PAGE1' | 'PAGE2'>('PAGE1');

  protected readonly title = computed(() => {
    const chosen = chosenOf(this.selection(), this.sources());
    const people = chosen.filter(({ isGroup }) => !isGroup);
    const [first] = people;
    const name = first?.whole ? this.reusableUtils.getTranslatedString(first.whole.allLabel!) : first?.row?.displayName;
    return this.shareProvider.getShareTitle(this.session.employee() ?? {}, people.length, name, chosen.length - people.length);
  });

  constructor() {
    inject(Navigator).onBack(() => this.back() || this.closeWith());
  }

  protected shareNext() {
    if (chosenOf(this.selection(), this.sources()).length) this.share.set('PAGE2');
    else this.reusableUtils.showToast('kindlySelectPersonOrGroupToShare');
  }

  /** To the first step; from there the modal closes. */
  protected back(): boolean {
    const wasSecond = this.share() === 'PAGE2';
    this.share.set('PAGE1');
    return wasSecond;
  }

  protected shareWidget() {
    const request = shareRequest(this.selection(), this.message(), this.params());
    const send = async () => {
      await this.shareProvider.shareWidgetOrInsight(request);
      if (request.threadId) this.events.publish('refreshData', { threadId: request.threadId });
    };
    return this.closeWith.after(send, { tellHub: true, toast: 'sharedNow' }, true);
  }
}
