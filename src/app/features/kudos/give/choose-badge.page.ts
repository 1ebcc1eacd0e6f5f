import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { KudosProvider } from '@core/clients/kudos.provider';
import { aside, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { KudosBadge } from '@core/records/kudos';
import { BadgePicture } from '@ui/kudos/badge-picture';
import { KudosPanel } from '@ui/kudos/kudos-panel';
import { pageParts } from '@ui/page/page-parts';
import type { WithAudience } from './kudos-steps';

@Component({
  selector: 'choose-badge-page',
  imports: [pageParts, BadgePicture, KudosPanel],
  templateUrl: './choose-badge.page.html',
  styles: `
    .badges {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--step);
    }
    .badges label {
      align-items: center;
      padding: calc(2 * var(--step));
      border-radius: var(--corner);
    }
    .badges label:has(:checked) {
      background: var(--accent-soft);
    }
  `,
})
export class ChooseBadgePage {
  readonly params = input.required<WithAudience>();

  private readonly kudosProvider = inject(KudosProvider);
  private readonly navigator = inject(Navigator);

  protected readonly offer = latest(this.params, async ({ kudosType }) => {
    const [badges, banners] = await Promise.all([
      this.kudosProvider.getBadgeList(kudosType),
      this.kudosProvider.getBannerList(),
    ]);
    return badges?.length && banners?.length ? { badges, banners } : undefined;
  });
  /** Kudos do without one, so nobody has to wait for these. */
  protected readonly competencies = aside(
    () => this.params().competencyFlag,
    async isAsked => (isAsked ? this.kudosProvider.getKudosCompetency() : []),
  );
  protected readonly selectedBadge = signal<KudosBadge | undefined>(undefined);
  protected readonly selectedBanner = linkedSignal(() => this.offer.value()?.banners[0]);
  /** Place of the chosen competency. */
  protected readonly myIndex = signal(-1);

  protected next() {
    return this.navigator.push('KudosPostPage', {
      ...this.params(),
      badge: this.selectedBadge()!,
      banner: this.selectedBanner()!,
      kudosCompetency: this.competencies.value()?.[this.myIndex()],
      type: this.params().kudosType,
    });
  }
}
