import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  contentChild,
  inject,
  input,
  linkedSignal,
  output,
  type TemplateRef,
  untracked,
} from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronDown, chevronForward } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import type { Kpi, ScorecardPerspective } from '@core/records/scorecard';
import { TextPipe, Texts } from '@core/texts/texts';
import { InReach } from '../lists/in-reach';
import { ProgressBar } from '../measures/progress-bar';
import { FigurePipe } from '../text/figure';
import { Markup } from '../text/markup';
import { blocksOf, firstRows, type KpiBlock } from './kpi-list.rules';
import { KpiScore } from './kpi-score';
import { childrenOf, getGroupKpiMeta, getKpiMeta, isGroup } from './kpi.rules';

addIcons({ chevronDown, chevronForward });

/** A KPI, and where it stands in the list. */
export interface KpiRow<K = Kpi> {
  kpi: K;
  perspective: ScorecardPerspective<K>;
  isGroup: boolean;
  isChild: boolean;
  isInTheme: boolean;
}

export interface KpiListOptions<K = Kpi> {
  /** The line below a name, where it is not the usual one. */
  meta?(kpi: K, t: (key: string) => string): string;
  /** How groups start; "fixed" ones cannot be folded. Default: open. */
  groups?: 'open' | 'closed' | 'closedInThemes' | 'fixed';
  /** "full": a theme has its perspective in front of its name. "none": no headings at all. Default: full. */
  headings?: 'full' | 'name' | 'none';
  /** Whether the themes of this perspective have a heading. Default: all have. */
  headsThemes?(perspective: ScorecardPerspective<K>): boolean;
  /** A perspective or theme without KPIs shows its heading alone. */
  keepsEmpty?: boolean;
  /** A tap on a KPI leads to its page: an arrow says so. */
  leads?: boolean;
  /** The rows are drawn as they come near. Not where they have fields: a form has to know all of them. */
  grows?: boolean;
  /** The pill with the achievement, and the bar below it. */
  score?: boolean;
  bar?: boolean;
  /** The bar is there for "DNA" and below 0 too. */
  barWithoutFigure?: boolean;
  perspectiveScore?: 'above0' | 'from0';
  /** Themes show the score of their perspective. */
  themeScore?: boolean;
  /** Which KPIs without weight are tinted. Groups and their children never are. */
  zeroWeightMark?: 'all' | 'inThemes' | 'outsideThemes';
  /** Shades a row, unless it is tinted. */
  isHighlighted?(row: KpiRow<K>): boolean;
  ids?(row: KpiRow<K>): Partial<Record<'name' | 'meta' | 'score' | 'dna' | 'bar', string>>;
  headingIds?(perspective: ScorecardPerspective<K>): Partial<Record<'name' | 'score', string>>;
}

/**
 * The KPIs of a scorecard by perspective and theme, a card for each. What a page adds to each row goes inside, as
 * `<ng-template #rowEnd let-kpi let-row="row">` beside the name and `<ng-template #below ...>` under it.
 */
@Component({
  selector: 'kpi-list',
  imports: [FigurePipe, InReach, IonIcon, KpiScore, Markup, NgTemplateOutlet, ProgressBar, TextPipe],
  host: { class: 'stack' },
  templateUrl: './kpi-list.html',
  styleUrl: './kpi-list.css',
})
export class KpiList<K extends Kpi> {
  readonly groups = input.required<ScorecardPerspective<K>[] | null | undefined>();
  readonly options = input<KpiListOptions<K>>({});
  /** So many rows at the most, children not counted. */
  readonly most = input(Infinity);
  /** KPIs that the user is led to: each new search opens the groups around them. */
  readonly sought = input<(kpi: K) => boolean>();
  /** A tap on the name of anything but a group. */
  readonly open = output<KpiRow<K>>();

  private readonly texts = inject(Texts);

  /** Drawn at a time. The rows are tall, and each block has its own first ones. */
  protected readonly helping = computed(() =>
    this.options().grows ? { blocks: 1, rows: 4 } : { blocks: Infinity, rows: Infinity },
  );
  protected readonly rowEnd = contentChild<TemplateRef<unknown>>('rowEnd');
  protected readonly below = contentChild<TemplateRef<unknown>>('below');
  /** Whether a group is open, where that is no longer as it started. */
  private readonly opened = linkedSignal<((kpi: K) => boolean) | undefined, Record<number, boolean>>({
    source: this.sought,
    computation: (isSought, before) => ({ ...before?.value, ...(isSought && this.around(isSought)) }),
  });

  protected readonly blocks = computed(() =>
    firstRows(blocksOf(this.groups(), this.options().keepsEmpty), this.most()).map(block => ({
      ...this.heading(block),
      rows: block.kpis.flatMap(kpi => this.rowsOf(kpi, block)).map(row => this.shown(row)),
    })),
  );

  protected tap(row: KpiRow<K>) {
    if (!row.isGroup) return this.open.emit(row);
    this.opened.update(opened => ({ ...opened, [row.kpi.kpiId]: !this.isOpen(row) }));
  }

  private heading({ perspective, theme }: KpiBlock<K>) {
    const { headings = 'full', headsThemes, perspectiveScore, themeScore, headingIds } = this.options();
    const name = perspective.name?.includes('KPI') ? this.texts.tv('KPIs') : plainText(perspective.name);
    const { score, scoreColor } = perspective;
    const figure = parseFloat(String(score));
    const isHighEnough = perspectiveScore === 'from0' ? figure >= 0 : figure > 0;
    const hasScore = theme ? themeScore && !isNaN(figure) : perspectiveScore && isHighEnough;
    const isBare = headings === 'none' || (theme && headsThemes?.(perspective) === false);
    return {
      names: isBare ? [] : !theme ? [name] : [...(headings === 'full' ? [name] : []), plainText(theme.name)],
      score: hasScore ? { score, scoreColor } : undefined,
      ids: headingIds?.(perspective) ?? {},
    };
  }

  private rowsOf(kpi: K, { perspective, theme }: KpiBlock<K>): KpiRow<K>[] {
    const row = { kpi, perspective, isGroup: isGroup(kpi), isChild: false, isInTheme: !!theme };
    const children = row.isGroup && this.isOpen(row) ? childrenOf(kpi) : [];
    return [row, ...children.map(child => ({ ...row, kpi: child, isGroup: false, isChild: true }))];
  }

  private around(isSought: (kpi: K) => boolean): Record<number, boolean> {
    const kpis = blocksOf(untracked(this.groups)).flatMap(block => block.kpis);
    return Object.fromEntries(kpis.filter(kpi => childrenOf(kpi).some(isSought)).map(({ kpiId }) => [kpiId, true]));
  }

  private isOpen({ kpi, isInTheme }: KpiRow<K>) {
    const { groups } = this.options();
    const startsClosed = groups === 'closed' || (groups === 'closedInThemes' && isInTheme);
    return groups === 'fixed' || (this.opened()[kpi.kpiId] ?? !startsClosed);
  }

  private shown(row: KpiRow<K>) {
    const { kpi } = row;
    const { meta, groups, bar, barWithoutFigure, zeroWeightMark, isHighlighted, ids } = this.options();
    const isMarkable =
      !row.isGroup &&
      !row.isChild &&
      (zeroWeightMark === 'all' || zeroWeightMark === (row.isInTheme ? 'inThemes' : 'outsideThemes'));
    const isWeightless = isMarkable && kpi.isZeroWeightageKpi;
    return {
      row,
      kpi,
      meta: plainText((meta ?? (row.isGroup ? getGroupKpiMeta : getKpiMeta))(kpi, key => this.texts.tv(key))),
      isOpen: row.isGroup && groups !== 'fixed' ? this.isOpen(row) : undefined,
      isWeightless,
      isHighlighted: !isWeightless && isHighlighted?.(row),
      hasBar: bar && (barWithoutFigure ? Number(kpi.currAchievement ?? 0) !== 0 : parseFloat(String(kpi.currAchievement)) > 0),
      ids: ids?.(row) ?? {},
      context: { $implicit: kpi, row },
    };
  }
}
