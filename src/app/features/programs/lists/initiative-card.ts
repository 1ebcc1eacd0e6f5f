import { Component, computed, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { ShareRing } from '@ui/measures/share-ring';
import { SharePipe } from '../display';
import type { Initiative } from '../program.records';
import { WorkHead } from './work-head';

@Component({
  selector: 'initiative-card',
  imports: [SharePipe, ShareRing, TextPipe, WorkHead],
  host: { class: 'stack' },
  template: `
    @let it = initiative();
    <span class="line">
      <span class="grow stack tight">
        <work-head [work]="it">{{ 'weightage' | t }} {{ it.weightage | share }}</work-head>
        <span class="line small">
          <span
            ><span class="soft">{{ 'overallPlanned' | t }}</span> <b>&ngsp;{{ it.overallPlanned | share: 'whole' }}</b></span
          >
          <span
            ><span class="soft">{{ 'overallActuals' | t }}</span> <b>&ngsp;{{ it.overallActual | share: 'whole' }}</b></span
          >
        </span>
      </span>
      <share-ring [shares]="shares()" [size]="80" />
    </span>
    <span class="legend">
      @for (share of shares(); track share.label) {
        @if (share.value) {
          <span class="chip" [class]="share.tone">{{ share.label | t }} {{ share.value | share: 'whole' }}</span>
        }
      }
    </span>
  `,
  styles: `
    .legend {
      display: flex;
      flex-wrap: wrap;
      gap: var(--step);
    }
    .legend:empty {
      display: none;
    }
  `,
})
export class InitiativeCard {
  readonly initiative = input.required<Initiative>();

  protected readonly shares = computed(() => {
    const { onTrack, delay, offTrack } = this.initiative();
    return [
      { label: 'shareOnTrack', value: onTrack, tone: 'good' },
      { label: 'shareDelayed', value: delay, tone: 'warning' },
      { label: 'shareOffTrack', value: offTrack, tone: 'bad' },
    ].map(share => ({ ...share, color: `var(--${share.tone})` }));
  });
}
