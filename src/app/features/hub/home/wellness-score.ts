import { Component, computed, inject, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { leafOutline } from 'ionicons/icons';
import { HubProvider } from '@core/clients/hub.provider';
import { always, latest } from '@core/lists/latest';
import { address } from '@core/server/address';
import { TextPipe } from '@core/texts/texts';
import { openOutside } from '@device/open-outside';
import { scoreParts } from './wellness.rules';

addIcons({ leafOutline });

/** Today's score of the wellness service; a tap leads there. Without an answer it shows no score, and nobody is told. */
@Component({
  selector: 'wellness-score',
  imports: [IonIcon, TextPipe],
  template: `
    <button
      type="button"
      [attr.aria-label]="('wellnessScore' | t) + ' ' + (score.value()?.join('.') ?? '')"
      [disabled]="!access.value()"
      (click)="goToVimoPage()"
    >
      <ion-icon name="leaf-outline" aria-hidden="true" />
      @if (score.value(); as parts) {
        <span dir="ltr">
          <span class="whole">{{ parts[0] }}.</span><span class="decimal">{{ parts[1] }}</span>
        </span>
      }
    </button>
  `,
  styleUrl: './wellness-score.css',
})
export class WellnessScore {
  /** Another value asks again. */
  readonly round = input<unknown>();

  private readonly hubProvider = inject(HubProvider);

  protected readonly access = latest(always, () => this.hubProvider.getVimoDetails(), this.round);
  protected readonly score = latest(
    always,
    async () => {
      const access = this.access.value();
      if (!access) return undefined;
      const score = scoreParts(await this.hubProvider.getVimoScoreUsingToken(access.token));
      void this.hubProvider.saveVimoScore({ jid: access.jid, score }).catch(() => undefined);
      return score;
    },
    this.access.value,
  );
  private readonly vimoIframeUrl = computed(() => {
    const access = this.access.value();
    return access && address(access.iframeUrl, { token: access.token });
  });

  protected goToVimoPage() {
    void openOutside(this.vimoIframeUrl()!);
  }
}
