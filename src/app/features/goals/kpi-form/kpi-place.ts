import { Component, computed, inject } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { Navigator } from '@core/navigation/navigator';
import { isQualitative } from '@core/records/scorecard';
import { TextPipe, Texts } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { placeOf } from './draft.rules';
import { FieldGroup } from './field-group';
import { choicesOf, KpiSelect, noChoice } from './kpi-select';

/** Where a KPI stands: its perspective, those that it supports, and its group. */
@Component({
  selector: 'kpi-place',
  imports: [KpiSelect, TextPipe],
  template: `
    @switch (field()) {
      @case ('perspective') {
        <kpi-select
          label="primaryPers"
          [controlId]="isNew() ? 'createKPIPersonNameTxt' : 'kpiPerspective'"
          [mandatory]="!!scorecard().isPrimaryStrategyMandatory"
          [choices]="perspectives()"
          [value]="draft().strategyId"
          [disabled]="locked() || form().isWaiting()"
          (chosen)="form().choosePerspective($event)"
        />
      }
      @case ('supporting') {
        @let id = form().context.mode + 'KpiSupporting';
        <div class="field">
          <label [for]="id">{{ 'supportingPers' | t }}</label>
          <button class="control stack tight" type="button" [id]="id" (click)="selectSecPerspective()">
            @for (option of supporting(); track option.id) {
              <span>{{ option.name }}</span>
            } @empty {
              <span>{{ 'select' | t }}</span>
            }
          </button>
        </div>
      }
      @case ('group') {
        <kpi-select
          controlId="createKPIGrpIdSelect"
          [label]="groupLabel()"
          [choices]="groups()"
          [value]="draft().groupId"
          [disabled]="locked()"
          (chosen)="form().chooseGroup($event)"
        />
      }
    }
  `,
  styles: 'button { justify-content: center; }',
})
export class KpiPlace extends FieldGroup {
  private readonly navigator = inject(Navigator);
  private readonly texts = inject(Texts);

  private readonly perspectiveList = computed(() => this.draft().perspectiveList ?? []);
  protected readonly perspectives = computed(() => [
    noChoice(this.texts.t('select')),
    ...this.perspectiveList().map(({ id, name, isDisabled }, place) => ({
      value: id,
      name,
      isDisabled,
      id: this.isNew() ? `createKPIPerspective_${id}` : `updateKpiPersptName_${place}`,
    })),
  ]);
  protected readonly supporting = computed(() =>
    this.perspectiveList().filter(({ id }) => this.draft().secStrategyList?.some(chosen => isSame(chosen, id))),
  );
  protected readonly groupLabel = computed(() => (this.isNew() && !isQualitative(this.scorecard()) ? 'groupKPI' : 'mainKPI'));
  protected readonly groups = computed(() => [
    noChoice(this.texts.t('select'), 'createKPISelectTxt'),
    ...choicesOf(this.draft().groupKpiList).map(group => ({
      ...group,
      name: plainText(group.name),
      id: `createKPIGrpKPIName_${group.value}`,
    })),
  ]);

  protected async selectSecPerspective() {
    const chosen = await this.navigator.openModal('MultipleSelectionPage', {
      selectionData: {
        title: this.texts.tv('myKPI'),
        header: 'supportingPers',
        options: this.perspectiveList(),
        selectedOption: (this.draft().secStrategyList ?? []).map(chosen => placeOf(this.draft(), chosen).strategyId ?? chosen),
      },
    });
    if (chosen) this.form().set({ secStrategyList: chosen.length ? chosen.map(Number) : null });
  }
}
