import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { isQualitative } from '@core/records/scorecard';
import { Session } from '@core/server/session';
import { TextPipe, Texts, VariantTextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { KpiScore } from '@ui/kpi/kpi-score';
import { getKpiMeta } from '@ui/kpi/kpi.rules';
import { ProgressBar } from '@ui/measures/progress-bar';
import { FigurePipe } from '@ui/text/figure';
import { Markup } from '@ui/text/markup';
import { commentFields, formOf, ownActualOf } from './entry.rules';
import { TeamActuals } from './team-actuals';
import type { Desk } from './writers.rules';

const authors = { comments: 'employeeComment', supComments: 'supervisorComment', verifierComments: 'verifierComment' };

/** Where a KPI of a review stands, and what the others have said of it. */
@Component({
  selector: 'kpi-so-far',
  imports: [FigurePipe, KpiScore, Markup, ProgressBar, TeamActuals, TextPipe, VariantTextPipe],
  host: { class: 'stack' },
  templateUrl: './kpi-so-far.html',
})
export class KpiSoFar {
  readonly desk = input.required<Desk>();
  readonly ids = input.required<{ score?: string; bar?: string }>();

  private readonly session = inject(Session);
  private readonly texts = inject(Texts);

  protected readonly form = computed(() => formOf(this.desk()));
  protected readonly shown = computed(() => {
    const { kpi, review, role } = this.desk();
    const isOwn = role === 'employee';
    const { PRIMARY_SUPERVISOR, SECONDARY_SUPERVISOR, VERIFIER } = review.reportingHierarchy ?? {};
    const hasSay = [PRIMARY_SUPERVISOR, SECONDARY_SUPERVISOR, VERIFIER].some(
      people => people?.[0] && isSame(people[0].id, this.session.employee()?.employeeId),
    );
    return {
      isOwn,
      isMeasured: !isQualitative(review),
      meta: plainText(getKpiMeta({ ...kpi, actual: undefined }, key => this.texts.tv(key))),
      ownActual: ownActualOf(this.desk()) ?? this.texts.t('(no update)'),
      team: (isOwn ? !kpi.isTextKpi : hasSay) ? kpi.aggregateTeamScore : undefined,
      said: (Object.keys(authors) as (keyof typeof authors)[])
        .filter(field => kpi[field] && (field !== commentFields[role] || !this.form().hasComment))
        .map(field => ({ label: authors[field], text: kpi[field] })),
    };
  });
}
