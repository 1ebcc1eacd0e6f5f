import { Component, computed, inject, input } from '@angular/core';
import { KudosProvider } from '@core/clients/kudos.provider';
import { namedIn } from '@core/clients/praise';
import { escapeValues } from '@core/display/escape';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { CardHead } from '@ui/cards/card-head';
import type { CardHead as Head } from '@ui/cards/card-rows';
import { KudosPanel } from '@ui/kudos/kudos-panel';
import { ListState } from '@ui/lists/list-state';
import type { MissionItem } from './info.records';
import { kudosHeader } from './info.rules';

@Component({
  selector: 'kudos-details',
  imports: [CardHead, KudosPanel, ListState],
  template: `
    <card-head [head]="head()" (showOthers)="showOther()" />
    <list-state [state]="kudos.state()" (retry)="kudos.reload()" />
    @if (kudos.value(); as it) {
      <kudos-panel [kudos]="it" />
    }
  `,
  host: { class: 'stack' },
})
export class KudosDetails {
  readonly item = input.required<MissionItem>();

  private readonly kudosProvider = inject(KudosProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly texts = inject(Texts);

  protected readonly kudos = latest(
    () => this.item().id,
    id => this.kudosProvider.getKudosByThreadId(id),
  );
  protected readonly head = computed((): Head => {
    const { employee: person, createdOn: date } = this.item();
    const kudos = this.kudos.value();
    if (!kudos) return { message: '', person, date };
    const { key, values } = kudosHeader(kudos, this.session.employee()?.employeeId);
    const others = Math.max(0, (kudos.count ?? 1) - 1);
    const message = this.texts.t(key, escapeValues(values));
    return { message: others ? `${message} ${this.texts.t('andTo')}` : message, person, date, others, reason: kudos.reason };
  });

  protected async showOther() {
    const kudos = this.kudos.value()!;
    const empMap = await this.reusableUtils.during(() => this.kudosProvider.getEmployeesByThreadId(kudos.id));
    const currentEmpId = namedIn(kudos, this.session.employee()?.employeeId)?.id;
    await this.navigator.openModal('EmployeeList', { empMap, currentEmpId });
  }
}
