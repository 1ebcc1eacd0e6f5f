import { Component, computed, effect, type ElementRef, inject, input, viewChild } from '@angular/core';
import { UserUtils } from '@core/display/user-utils';
import { PersonAvatar } from '@ui/people/person-avatar';
import { Markup } from '@ui/text/markup';
import { cardCopy } from './card-copy';
import type { ShareParams } from './share.rules';

/** What is being shared, as the others will see it. */
@Component({
  selector: 'share-preview',
  imports: [Markup, PersonAvatar],
  template: `
    @if (params().cardTitle; as title) {
      <div class="line">
        @if (person(); as one) {
          <person-avatar [person]="one" />
        }
        <div class="grow">
          <p [markup]="title.cardMessageData" [decode]="true"></p>
          @if (title.cardDateData; as date) {
            <p class="small soft">
              <bdi>{{ date }}</bdi>
            </p>
          }
        </div>
      </div>
    }
    @if (params().imgSrc) {
      <img alt="" [src]="picture()" [style.height.px]="params().height" />
    } @else {
      <div #copy inert></div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: calc(3 * var(--step));
      padding: calc(3 * var(--step));
      border: 1px solid var(--line);
      border-radius: var(--corner-small);
      overflow-wrap: anywhere;
    }
    .line {
      align-items: flex-start;
    }
    img {
      width: 100%;
      object-fit: contain;
    }
  `,
})
export class SharePreview {
  readonly params = input.required<ShareParams>();

  private readonly userUtils = inject(UserUtils);
  private readonly copy = viewChild<ElementRef<HTMLElement>>('copy');

  /** Insights show a face only when they belong to somebody, and figures belong to nobody. */
  protected readonly person = computed(() => {
    const { cardTitle, employeeId, sectionData } = this.params();
    if (sectionData) return undefined;
    const imageUrl = cardTitle?.iconSrc;
    const isNobody = cardTitle?.defaultType && (!imageUrl || String(employeeId) === '-999');
    return isNobody ? undefined : { imageUrl };
  });
  protected readonly picture = computed(() => this.userUtils.getImagePath(this.params().imgSrc));

  constructor() {
    effect(() => this.copy()?.nativeElement.replaceChildren(cardCopy(this.params().htmlElement ?? '')));
  }
}
