import { Component, computed, inject, signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { AssessmentCard } from '@ui/career/assessment-card';
import { pageParts } from '@ui/page/page-parts';
import { type Segment, SegmentBar } from '@ui/page/segment-bar';
import { AssessmentsProvider } from './assessments.provider';
import { type Group, groupOf, testOf } from './assessments.rules';

/** The assessments that outside services offer the user. */
@Component({
  selector: 'page-assessments',
  imports: [pageParts, AssessmentCard, SegmentBar],
  templateUrl: './assessments.page.html',
})
export class AssessmentsPage {
  protected readonly navigator = inject(Navigator);
  private readonly provider = inject(AssessmentsProvider);
  private readonly session = inject(Session);
  private readonly userId = () => this.session.employee()?.employeeId;
  private readonly returned = returns();
  private readonly technical = latest(this.userId, () => this.provider.getAsesments(), this.returned);
  private readonly behavioural = latest(this.userId, () => this.provider.getAssessmentsBehavioral(), this.returned);

  protected readonly testOf = testOf;
  protected readonly groups: Segment<Group>[] = [
    { value: 'available', label: 'assessmentsAvailable' },
    { value: 'invited', label: 'assessmentsInvited' },
  ];
  protected readonly group = signal<Group>('available');
  protected readonly shown = computed(() =>
    groupOf(this.group(), this.technical.value() ?? [], this.behavioural.value() ?? []),
  );
  /** One list that fails leaves the cards of the other standing. */
  protected readonly state = computed(() => {
    const states = [this.technical.state(), this.behavioural.state()];
    const { technical, behavioural } = this.shown();
    const pending = states.find(state => state === 'failed' || state === 'loading');
    return pending ?? (technical.length || behavioural.length ? 'ready' : 'empty');
  });

  protected reload() {
    void this.technical.reload();
    void this.behavioural.reload();
  }
}
