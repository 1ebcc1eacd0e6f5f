/*
 * Prepares what the cards of a KPI form show and hands changes back to the form. The computed
 * signals read its draft, context and field states; the handlers write through its set method and
 * keep no copy of a value. Apart from the form there is one piece of state, the notice, which a
 * timer clears again.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { lockClosedOutline, lockOpenOutline } from 'ionicons/icons';
import { Timer } from '@core/dates/timer';
import { addIcons, IonIcon } from '@core/ionic';
import type { FormField } from '@core/records/form-field';
import { isQualitative } from '@core/records/scorecard';
import { TextPipe, Texts, VariantTextPipe } from '@core/texts/texts';
import { FormFieldControl } from '@ui/forms/form-field';
import { NumberInput } from '@ui/forms/number-input';
import { Markup } from '@ui/text/markup';
import type { Field } from './fields.rules';
import type { KpiForm } from './kpi-form';
import { KpiLink } from './kpi-link';
import { KpiPeriods } from './kpi-periods';
import { KpiPlace } from './kpi-place';
import { KpiRuler } from './kpi-ruler';
import { KpiTarget } from './kpi-target';

addIcons({ lockClosedOutline, lockOpenOutline });

const textMaxLength = 4000;
const noticeTime = 3000;

/** The fields of a KPI form, card by card. The form decides which of them are there, and which can be changed. */
@Component({
  selector: 'kpi-fields',
  imports: [
    FormFieldControl,
    IonIcon,
    KpiLink,
    KpiPeriods,
    KpiPlace,
    KpiRuler,
    KpiTarget,
    Markup,
    NumberInput,
    TextPipe,
    VariantTextPipe,
  ],
  host: { class: 'stack' },
  templateUrl: './kpi-fields.html',
  styleUrl: './kpi-fields.css',
})
export class KpiFields {
  readonly form = input.required<KpiForm>();
  readonly cards = input.required<Field[][]>();

  private readonly texts = inject(Texts);

  /**
   * A card whose fields are all hidden stays as an empty list, so the cards keep their places.
   */
  protected readonly shownCards = computed(() =>
    this.cards().map(card => card.filter(field => this.form().fields()[field] !== 'hidden')),
  );
  /** The child of a qualitative group is called a KRA. */
  protected readonly isKra = computed(() => !!this.form().context.isChildKPI && isQualitative(this.form().context.scorecard));
  /**
   * `??` keeps a limit of 0 from the scorecard, where `||` would turn a maximum of 0 into 100.
   */
  protected readonly limits = computed(() => {
    const { minWeightage, maxWeightage } = this.form().context.scorecard;
    return { minWeightage: minWeightage ?? 0, maxWeightage: maxWeightage ?? 100 };
  });
  /**
   * The signals are read inside this computed, so a new lock or a new list of mandatory fields
   * builds both descriptions again. The mode goes in front of the name: an update gives
   * 'updateKpiName'.
   */
  protected readonly textFields = computed(() => {
    const { context, draft, fields } = this.form();
    const area = (field: Field, name: string, title: string, isMandatory?: boolean): FormField => ({
      fieldName: `${context.mode}${name}`,
      fieldType: 'textarea',
      title: this.texts.tv(title),
      maxLength: textMaxLength,
      countsLast: 200,
      isDisabled: fields()[field] === 'locked',
      isMandatory,
    });
    return {
      name: area('name', 'KpiName', this.isKra() ? 'kraName' : 'kpiName', true),
      description: area('description', 'KpiDesc', 'kpiDesc', draft().mandatoryFields?.includes('KPI_DESCRIPTION')),
    };
  });
  /** The field that has just been changed, while it tells what that means. */
  protected readonly notice = signal<'privacy' | 'weightage' | undefined>(undefined);
  private readonly noticeTimer = new Timer();

  protected togglePrivacy() {
    // An undefined flag counts as off, so the first toggle makes the KPI private.
    this.form().set({ privateKpi: !this.form().draft().privateKpi });
    this.notify('privacy');
  }

  protected updateWeight(weightage: string) {
    const { context, draft } = this.form();
    this.form().set({ weightage });
    // Other modes and other kinds of KPI take the new weight without a notice.
    if (context.mode === 'update' && draft().cascadeType === 'Owned') this.notify('weightage');
  }

  /**
   * Both notices share one signal and one timer, so a second notice replaces the first.
   */
  private notify(field: 'privacy' | 'weightage') {
    this.notice.set(field);
    this.noticeTimer.start(noticeTime, () => this.notice.set(undefined));
  }
}
