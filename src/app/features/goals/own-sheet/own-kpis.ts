import { Component, inject, input, output, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { add, chatbubbleOutline, createOutline, trashOutline } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { Kpi, Scorecard } from '@core/records/scorecard';
import { TextPipe, Texts, VariantTextPipe } from '@core/texts/texts';
import { KpiFacts } from '@ui/kpi/kpi-facts';
import { KpiList, type KpiListOptions, type KpiRow } from '@ui/kpi/kpi-list';
import { GoalSettingProvider } from '../goal-setting.provider';
import { KpiActions } from '../sheet/kpi-actions';
import { isGroupFull } from './own-sheet.rules';

addIcons({ add, chatbubbleOutline, createOutline, trashOutline });

/** The KPIs of one's own goal sheet, each with what can be done to it. */
@Component({
  selector: 'own-kpis',
  imports: [IonIcon, KpiFacts, KpiList, TextPipe, VariantTextPipe],
  templateUrl: './own-kpis.html',
  styleUrl: '../sheet/kpi-marks.css',
})
export class OwnKpis {
  readonly scorecard = input.required<Scorecard>();
  readonly threadGroupId = input<number>();
  /** It waits for somebody else: nothing can be changed but a KPI that was sent back. */
  readonly isLocked = input(false);
  readonly deleted = output();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly kpiActions = inject(KpiActions);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  /** Deleted, and still in the sheet until that has been read again. */
  private readonly gone = signal<number[]>([]);

  protected readonly plainText = plainText;
  protected readonly options: KpiListOptions = {
    meta: () => '',
    grows: true,
    headingIds: ({ id }) => ({ name: `updateKPIPerspectiveNameH3_${id}` }),
  };

  protected may(right: 'canEdit' | 'canDelete', kpi: Kpi) {
    const isOpen = !this.isLocked() || kpi.state === 'REJECTED';
    return isOpen && !this.gone().includes(kpi.kpiId) && (kpi[right] ?? !kpi.isSystemKpi);
  }

  protected about({ kpi }: KpiRow) {
    const canChange = this.may('canEdit', kpi) && this.may('canDelete', kpi);
    void this.navigator.push('AboutKpi', { kpi: kpi.kpiId, scorecard: this.scorecard(), canChange });
  }

  protected edit({ kpi: { kpiId }, isGroup, isChild }: KpiRow) {
    return isGroup
      ? this.kpiActions.updateGroupKpi(kpiId, this.scorecard())
      : this.kpiActions.updateKpi(kpiId, this.scorecard(), isChild);
  }

  protected async delete({ kpiId }: Kpi) {
    if (!(await this.kpiActions.deleteKpi(kpiId))) return;
    this.gone.update(ids => [...ids, kpiId]);
    this.deleted.emit();
  }

  protected addChild(group: Kpi) {
    if (isGroupFull(group)) return this.reusableUtils.showToast(this.texts.tv('createChildKpiError'));
    const sheet = { scorecard: this.scorecard(), threadGroupId: this.threadGroupId() };
    void this.navigator.push('CreateKPIStep1', { ...sheet, isChildKPI: true, groupKpiId: group.kpiId });
  }

  protected async kpiComments({ kpiId }: Kpi) {
    const answer = await this.reusableUtils.during(() => this.goalSettingProvider.rejectKpi(kpiId));
    await this.reusableUtils.alert('comments', plainText(answer?.data) || 'noComments');
  }
}
