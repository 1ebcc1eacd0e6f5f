import { afterNextRender, Component, computed, inject, Injector, model } from '@angular/core';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { wireDay } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { always, latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { DateField } from '@ui/forms/date-field';
import { DashboardMetaService } from '../data/dashboard-meta.service';
import { dateFormat, dayNumber, toDay } from '../data/date-utils';
import type { CalendarDay, filterConfig } from '../data/filter.records';
import { FiltersService } from '../data/filters.service';

const lastFutureDay = '2030-12-31';

/** The period of a filter: a named one that ends on a day, or the time between two days. */
@Component({
  selector: 'period-choice',
  imports: [DateField, MixpanelListener, TextPipe],
  host: { class: 'stack' },
  template: `
    <h2 id="filterPeriod">{{ filter().label || ('period' | t) }}</h2>
    @if (filter().ranges?.length) {
      <div class="card flush" role="radiogroup" aria-labelledby="filterPeriod">
        @for (range of filter().ranges; track range.key) {
          <label class="row">
            <span class="grow">{{ range.value | t }}</span>
            <input
              type="radio"
              name="range"
              [id]="range.key"
              [value]="range.key"
              [checked]="range.key === filter().range"
              (change)="setRange(range.key)"
            />
          </label>
        }
      </div>
    }
    <div class="line">
      @if (filter().range === 'custom') {
        <div class="field grow">
          <label for="filterStartDate">{{ 'startDate' | t }}</label>
          <date-field
            id="filterStartDate"
            [whole]="true"
            [max]="maxDate()"
            [value]="startDate()"
            (valueChange)="changeDate($event, 'start')"
          />
        </div>
      }
      <div class="field grow" name="Click End Data" mixpanellistener>
        <label for="filterEndDate">{{ 'enddate' | t }}</label>
        <date-field
          id="filterEndDate"
          [whole]="true"
          [max]="maxDate()"
          [value]="endDate()"
          (valueChange)="changeDate($event, 'end')"
        />
      </div>
    </div>
  `,
  styles: `
    /* Where two days in words have no room in a row, each gets its own. */
    .line .field {
      flex-basis: max-content;
    }
  `,
})
export class PeriodChoice {
  readonly filter = model.required<filterConfig>();

  private readonly filtersService = inject(FiltersService);
  private readonly injector = inject(Injector);
  private readonly metaService = inject(DashboardMetaService);
  private readonly mixPanelService = inject(MixPanelService);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly validDates = latest(always, () => this.metaService.sysDataVersions()).value;
  private readonly newest = computed(() =>
    toDay(this.validDates()?.at(-1) ?? this.filtersService.currentDashboard()?.dataVersion),
  );

  protected readonly startDate = computed(() => dateFormat(this.filter().startdate ?? this.filter().enddate, wireDay));
  protected readonly endDate = computed(() => dateFormat(this.filter().enddate, wireDay));
  protected readonly maxDate = computed(() =>
    this.filter().enableFutureDates ? lastFutureDay : dateFormat(this.newest(), wireDay),
  );

  protected setRange(range: string) {
    this.filter.update(filter => ({
      ...filter,
      range,
      startdate: filter.startdate ?? (range === 'custom' ? filter.enddate : undefined),
    }));
  }

  protected changeDate(picked: string, kind: 'start' | 'end') {
    if (kind === 'end') this.mixPanelService.logEvent('Click_End_Date');
    const set = (day: CalendarDay | undefined) => this.filter.update(filter => ({ ...filter, [`${kind}date`]: day }));
    const [day, before] = [toDay(picked), this.filter().enddate];
    set(day);
    if (day && this.hasData(day)) return;
    this.reusableUtils.showToastWithOk(kind === 'end' ? 'invalidEndDate' : 'invalidStartDate');
    // Only after the field has shown the wrong day does it notice the right one.
    afterNextRender(() => set(this.newest() ?? before), { injector: this.injector });
  }

  private hasData(day: CalendarDay) {
    const known = this.validDates() ?? [];
    return this.filter().enableFutureDates || !known.length || known.map(Number).includes(dayNumber(day));
  }
}
