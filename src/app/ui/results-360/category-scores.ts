import { Component, computed, input, output } from '@angular/core';
import { chevronForward, radioButtonOff, radioButtonOn } from 'ionicons/icons';
import { showScore } from '@core/clients/competency.rules';
import { addIcons, IonIcon } from '@core/ionic';
import type { Competency360, ResultCategory } from '@core/records/feedback';
import { FigurePipe } from '../text/figure';
import { Markup } from '../text/markup';

addIcons({ chevronForward, radioButtonOff, radioButtonOn });

type CategoryIds = Partial<Record<'row' | 'name' | 'score', string>>;

/** The categories of a result as rows of a card, with their scores where the program shows them. */
@Component({
  selector: 'category-scores',
  imports: [FigurePipe, IonIcon, Markup],
  template: `
    @for (category of categories(); track $index) {
      @let id = ids()($index);
      <button
        class="row"
        type="button"
        [attr.id]="id.row"
        [attr.aria-pressed]="chosen() === undefined ? null : chosen() === $index"
        [class.active]="chosen() === $index"
        [disabled]="!canOpen()"
        (click)="open.emit({ category, index: $index })"
      >
        <span class="grow" [attr.id]="id.name" [markup]="category.categoryName"></span>
        @if (hasScores()) {
          <span class="title status" [attr.id]="id.score" [style.--status]="category.scoreColor">{{
            category.score | figure
          }}</span>
        }
        @if (chosen() !== undefined) {
          <ion-icon class="soft" aria-hidden="true" [name]="chosen() === $index ? 'radio-button-on' : 'radio-button-off'" />
        } @else if (canOpen()) {
          <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .grow {
      flex-basis: min-content;
    }
    .active {
      background: var(--accent-soft);
      font-weight: 700;
    }
  `,
})
export class CategoryScores {
  readonly result = input.required<Partial<Competency360>>();
  /** Place of the marked row, where a tap chooses instead of leading on. */
  readonly chosen = input<number>();
  readonly most = input<number>();
  readonly canOpen = input(true);
  /** Shows scores whatever the program says. */
  readonly isScored = input(false);
  readonly ids = input<(index: number) => CategoryIds>(() => ({}));
  readonly open = output<{ category: ResultCategory; index: number }>();

  protected readonly categories = computed(() => this.result().competencyChartDataList?.slice(0, this.most()) ?? []);
  protected readonly hasScores = computed(() => this.isScored() || showScore(this.result().showConfigForScoreCommentChart));
}
