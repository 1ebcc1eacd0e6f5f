import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { freshList } from '@core/lists/fresh-list';
import { freshRecord } from '@core/lists/latest';
import { informationCircleOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { emptyPicture } from '../display';
import { BudgetPanel } from '../panels/budget-panel';
import { ProgressPanel } from '../panels/progress-panel';
import { ProgramProvider } from '../program.provider';
import type { Initiative, Program, Visit } from '../program.records';
import { InitiativeCard } from './initiative-card';
import { listed, withDrafts } from './lists.rules';

addIcons({ informationCircleOutline });

/** One program: its initiatives, its budget and its progress. */
@Component({
  selector: 'all-initiatives-page',
  imports: [pageParts, BudgetPanel, InitiativeCard, ProgressPanel, SegmentBar],
  templateUrl: './all-initiatives.page.html',
})
export class AllInitiativesPage {
  readonly params = input.required<{ program: Program } & Visit>();

  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly emptyPicture = emptyPicture;
  protected readonly initiativeSegments = [
    { value: 'initiatives', label: 'programInitiatives' },
    { value: 'budget', label: 'budget' },
    { value: 'progress', label: 'programProgress' },
  ];
  protected readonly selectedSegment = signal('initiatives');
  protected readonly canManage = computed(() => this.params().isAdmin && !this.params().readOnly);
  protected readonly program = freshRecord(
    () => this.params().program,
    ({ id }) => this.programProvider.getProgramById(id),
    returns(),
  );
  protected readonly initiatives = freshList(
    page =>
      this.programProvider.getAllInitiativesOfProgram(this.program.value().id, page, withDrafts(listed, this.params().isAdmin)),
    returns(),
    { id: row => row.id },
  );

  protected showDetails() {
    return this.navigator.push('ProgramDetailsPage', { ...this.params(), program: this.program.value() });
  }

  protected open(initiative: Initiative) {
    return this.navigator.push('AllMilestonesPage', { ...this.params(), program: this.program.value(), initiative });
  }

  protected async createInitiative() {
    const template = await this.reusableUtils.during(() => this.programProvider.getInitiativeTemplate());
    await this.navigator.push('CreateInitiativeStepOnePage', { template, program: this.program.value() });
  }

  protected async publishProgram() {
    await this.changeStatus(id => this.programProvider.publishProgram(id));
    this.reusableUtils.showToast('programPublished');
  }

  protected async moveProgramToDraft() {
    if (!(await this.reusableUtils.yesOrNo('draftModeAlert', 'warning'))) return;
    if (await this.reusableUtils.confirm({ title: 'warning', message: 'publishAlert' }))
      await this.changeStatus(id => this.programProvider.moveProgramToDraft(id));
  }

  private async changeStatus(send: (programId: number) => Promise<unknown>) {
    const reload = () => Promise.all([this.program.reload(), this.initiatives.reload()]);
    const change = () => send(this.program.value().id).then(reload);
    await this.reusableUtils.during(change);
  }
}
