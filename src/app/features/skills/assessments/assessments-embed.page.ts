import { afterNextRender, Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { Capacitor } from '@capacitor/core';
import { addIcons } from '@core/ionic';
import { openOutline } from 'ionicons/icons';
import { BuildConfig } from '@core/config/build-config';
import { address } from '@core/server/address';
import { openOutside } from '@device/open-outside';
import { pageParts } from '@ui/page/page-parts';

addIcons({ openOutline });

/**
 * The outside service's test. A frame cannot tell that it was refused, so the way to the browser is always there. On an iPhone
 * it is the only one: there every frame can call the phone's plug-ins, and with them read and change what the app stores.
 */
@Component({
  selector: 'page-assessments-embed',
  imports: [pageParts],
  template: `
    <page-header title="TakeAssessment">
      @if (!opensOutside) {
        <button class="icon-button" type="button" [attr.aria-label]="'openTestInBrowser' | t" (click)="openOutside(address())">
          <ion-icon name="open-outline" aria-hidden="true" />
        </button>
      }
    </page-header>
    @if (opensOutside) {
      <ion-content>
        <div class="page">
          <button class="button full" type="button" (click)="openOutside(address())">{{ 'openTestInBrowser' | t }}</button>
        </div>
      </ion-content>
    } @else {
      <iframe
        sandbox="allow-forms allow-same-origin allow-scripts"
        referrerpolicy="no-referrer"
        [title]="'TakeAssessment' | t"
        [src]="source()"
      ></iframe>
    }
  `,
  styles: 'iframe { flex: 1; border: 0; background: var(--surface); }',
})
export class AssessmentsEmbedPage {
  readonly params = input.required<{ slug: string; hash: string; apikey: string }>();

  private readonly sanitizer = inject(DomSanitizer);

  protected readonly opensOutside = Capacitor.getPlatform() === 'ios';
  protected readonly openOutside = openOutside;
  protected readonly address = computed(() => {
    const { slug, hash, apikey } = this.params();
    return address(`${BuildConfig.assessmentLink}/:slug`, { slug, hash, key: apikey });
  });
  protected readonly source = computed(() => this.sanitizer.bypassSecurityTrustResourceUrl(this.address()));

  constructor() {
    if (this.opensOutside) afterNextRender(() => openOutside(this.address()));
  }
}
