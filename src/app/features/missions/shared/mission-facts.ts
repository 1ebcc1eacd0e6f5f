import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import type { Mission } from '../mission.records';
import { dayText, periodText } from '../mission.rules';
import { MissionPicture } from './mission-picture';
import { StatusChip } from './status-chip';

const namedOwners = 2;

/** What a mission is about, whom it wants and what it offers. */
@Component({
  selector: 'mission-facts',
  imports: [MissionPicture, StatusChip, TextPipe],
  host: { class: 'stack' },
  templateUrl: './mission-facts.html',
})
export class MissionFacts {
  readonly mission = input.required<Mission>();

  private readonly navigator = inject(Navigator);
  private readonly owners = computed(() => this.mission().owners ?? []);

  protected readonly period = computed(() => periodText(this.mission()));
  protected readonly due = computed(() => dayText(this.mission().applicationDueDate));
  protected readonly names = computed(() =>
    this.owners()
      .slice(0, namedOwners)
      .map(({ displayName }) => plainText(displayName)),
  );
  protected readonly others = computed(() => this.owners().length - namedOwners);

  protected showOwners() {
    return this.navigator.openModal('ShowMoreOwnerModalPage', { data: this.owners() });
  }
}
