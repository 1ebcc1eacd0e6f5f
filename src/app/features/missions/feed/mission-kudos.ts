import { Component, computed, inject, input } from '@angular/core';
import { KudosProvider } from '@core/clients/kudos.provider';
import { escapeValues } from '@core/display/escape';
import { latest } from '@core/lists/latest';
import type { HubThread } from '@core/records/hub';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { Markup } from '@ui/text/markup';
import { kudosHeader } from '../info-modal/info.rules';

/** Who thanked whom, and for what. */
@Component({
  selector: 'mission-kudos',
  imports: [Markup, TextPipe],
  template: `
    @if (line(); as it) {
      <span [markup]="it.key | t: it.values"></span>
      @if (it.reason) {
        <span>&ngsp;{{ 'forReason' | t: { reason: it.reason } }}</span>
      }
    } @else {
      {{ 'kudos' | t }}
    }
  `,
})
export class MissionKudos {
  readonly taskData = input.required<HubThread>();

  private readonly kudosProvider = inject(KudosProvider);
  private readonly session = inject(Session);
  private readonly kudos = latest(
    () => this.taskData().id,
    id => this.kudosProvider.getKudosByThreadId(id),
  );

  protected readonly line = computed(() => {
    const kudos = this.kudos.value();
    if (!kudos) return undefined;
    const { key, values } = kudosHeader(kudos, this.session.employee()?.employeeId);
    const others = (kudos.count ?? 1) - 1;
    return {
      key: others > 0 ? `${key}AndMore` : key,
      values: { ...escapeValues(values), others },
      reason: kudos.reason,
    };
  });
}
