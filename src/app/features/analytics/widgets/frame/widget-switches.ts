import { Component, computed, inject, input, signal } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { Catalogue } from '../../data/catalogue';
import type { filterConfig, LevelEntry } from '../../data/filter.records';
import { createMeasureFilterIfExists } from '../../data/section.rules';
import { WidgetParent } from '../widget-parent';
import { createSwitchAxes } from './switches.rules';

/** Turns a widget on its page to another measure or another dimension. */
@Component({
  selector: 'widget-switches',
  imports: [TextPipe],
  templateUrl: './widget-switches.html',
  host: { class: 'line', '[hidden]': '!isOffered()' },
})
export class WidgetSwitches {
  /** A grid can be turned to its drill levels and across too. */
  readonly isGrid = input(false);

  protected readonly widget = inject(WidgetParent);
  private readonly catalogue = inject(Catalogue);

  protected readonly measures = computed(() =>
    this.widget.config().measureFilter ? createMeasureFilterIfExists(this.widget.metadata(), this.catalogue.measures()) : [],
  );
  protected readonly measure = computed(() => String(this.widget.filter().sup_measures?.[0] ?? this.measures()[0]?.id));

  /** The choices stay those of the section as it first came. */
  private readonly axes = computed(() => createSwitchAxes(this.widget.metadata()));
  protected readonly groups = computed(() => {
    const { rows, drills, columns } = this.axes();
    const { switchAxis = rows[0]?.dimHierarchyLevelId, switchXAxis = columns[0]?.dimHierarchyLevelId } = this.widget.filter();
    const down = [
      ...this.options(rows, 'yAxis', switchAxis),
      ...this.options(this.isGrid() ? drills : [], 'drillAxis', switchAxis),
    ];
    return [
      { label: 'Select Dimension - (Rows)', options: down },
      { label: 'Select Dimension - (Columns)', options: this.options(this.isGrid() ? columns : [], 'xAxis', switchXAxis) },
    ].filter(({ options }) => options.length);
  });
  protected readonly hasDimensions = computed(() => this.groups().some(({ options }) => options.length > 1));
  private readonly lastChoice = signal<string | undefined>(undefined);
  protected readonly selectedDimension = computed(() => this.lastChoice() ?? this.groups()[0]?.options[0].value);

  protected readonly isOffered = computed(
    () => this.widget.isPage() && !this.widget.drillDownList() && (this.measures().length > 0 || this.hasDimensions()),
  );

  protected async onMeasureChanged(select: HTMLSelectElement) {
    if (!(await this.turn({ sup_measures: [Number(select.value)] }))) select.value = this.measure();
  }

  protected async onSwitchAxis(select: HTMLSelectElement) {
    const { value } = select;
    const [id, axis] = value.split('_');
    const { switchAxis = this.axes().rows[0]?.dimHierarchyLevelId } = this.widget.filter();
    const change = axis === 'xAxis' ? { switchAxis, switchXAxis: Number(id) } : { switchAxis: Number(id) };
    if (await this.turn(change)) this.lastChoice.set(value);
    else select.value = this.selectedDimension();
  }

  private turn(change: Partial<filterConfig>) {
    return this.widget.updateFilters(
      { ...this.widget.filter(), ...change },
      { isLinkedAnalysis: this.widget.linkedAnalysis() || this.widget.isFromAnalysis() || undefined },
    );
  }

  private options(levels: LevelEntry[], axis: string, chosen: number | undefined) {
    return levels.map(level => {
      const mark = this.isGrid() && level.dimHierarchyLevelId === chosen ? ' *' : '';
      const name = (axis === 'drillAxis' ? '↓ ' : '') + this.widget.getDimensionName(level) + mark;
      return { value: `${level.dimHierarchyLevelId}_${axis}`, name };
    });
  }
}
