import { Component, computed, ElementRef, inject, signal } from '@angular/core';
import { informationCircleOutline, shareSocialOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { addIcons, IonIcon } from '@core/ionic';
import { Catalogue } from '../../data/catalogue';
import { WidgetParent } from '../widget-parent';
import { notesOf } from './notes.rules';

addIcons({ informationCircleOutline, shareSocialOutline });

/** The strip under a widget. In the hub it shows the notes; elsewhere they open on a tap, beside the way to share. */
@Component({
  selector: 'share-widget',
  imports: [IonIcon, TextPipe],
  template: `
    @if (widget.hideShareIcon() || showsInfo()) {
      @for (note of notes(); track $index) {
        <p class="small soft">{{ note }}</p>
      }
    }
    @if (canShare()) {
      <div class="actions" name="Share_Widget">
        @if (notes().length) {
          <button
            class="icon-button"
            type="button"
            [attr.aria-label]="widget.named('aboutWidget' | t)"
            [attr.aria-expanded]="showsInfo()"
            (click)="toggleInfo()"
          >
            <ion-icon name="information-circle-outline" />
          </button>
        }
        <button
          class="share small strong soft"
          type="button"
          [attr.aria-label]="widget.named('share' | t)"
          (click)="shareWidget()"
        >
          <ion-icon name="share-social-outline" />{{ 'share' | t }}
        </button>
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .actions {
      display: flex;
      margin: calc(-2 * var(--step)) calc(-2.5 * var(--step)) calc(-3 * var(--step));
    }
    .share {
      display: flex;
      align-items: center;
      gap: calc(1.5 * var(--step));
      min-height: var(--target);
      margin-inline-start: auto;
      padding-inline: calc(2.5 * var(--step));
    }
    .share ion-icon {
      font-size: 1.125rem;
    }
  `,
})
export class ShareWidget {
  protected readonly widget = inject(WidgetParent);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly catalogue = inject(Catalogue);
  private readonly navigator = inject(Navigator);
  private readonly session = inject(Session);

  protected readonly showsInfo = signal(false);
  protected readonly notes = computed(() => notesOf(this.widget.section(), this.catalogue.measureMap()));
  protected readonly canShare = computed(() => {
    const { hideShareIcon, isInsight, section } = this.widget;
    return Number(this.session.employee()?.canShare) === 1 && !hideShareIcon() && !isInsight() && !section().isVirtual;
  });

  protected toggleInfo() {
    this.showsInfo.update(shows => !shows);
  }

  /** Whoever shares it sees it as it stands here. */
  protected shareWidget() {
    void this.navigator.openModal('ShareModal', {
      sectionData: this.widget.toShare(),
      cardTitle: { cardMessageData: this.widget.header() },
      htmlElement: this.element.closest('widget-frame')?.querySelector('.body')?.innerHTML,
    });
  }
}
