import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { careerSettings } from '@core/career/career-settings';
import { formatMoment } from '@core/dates/moments';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { InReach } from '@ui/lists/in-reach';
import { pageParts } from '@ui/page/page-parts';
import { type Segment, SegmentBar } from '@ui/page/segment-bar';
import { PersonRow } from '@ui/people/person-row';
import type { ApprovalTab } from '../skills.operations';
import { SkillsProvider } from '../skills.provider';
import { personOf, type ReviewParams } from './review.rules';

addIcons({ chevronForward });

/** Who in the team has sent skills for approval. */
@Component({
  selector: 'page-my-approvals',
  imports: [pageParts, InReach, PersonRow, SegmentBar],
  templateUrl: './my-approvals.page.html',
  styles: `
    .person {
      padding: 0;
    }
  `,
})
export class MyApprovalsPage {
  readonly params = input<{ section?: ApprovalTab }>();

  private readonly navigator = inject(Navigator);
  private readonly skillsProvider = inject(SkillsProvider);
  private readonly settings = careerSettings();

  protected readonly approvals = latest(this.params, () => this.skillsProvider.getApprovals(), returns());
  protected readonly section = linkedSignal(() => this.params()?.section ?? 'Pending');
  protected readonly sections = computed((): Segment<ApprovalTab>[] => [
    { value: 'Pending', label: 'Pending', count: this.approvals.value()?.Pending?.length },
    { value: 'Approved', label: 'Approved' },
  ]);
  protected readonly state = computed(() => {
    const requests = this.approvals.value();
    if (!this.settings()) return 'loading';
    return requests && !requests[this.section()] ? 'failed' : this.approvals.state();
  });
  protected readonly rows = computed(() => {
    const { team: myTeamList, ...requests } = this.approvals.value() ?? { team: [], Pending: [], Approved: [] };
    return (requests[this.section()] ?? []).map(employee => {
      const skillProficiencyScale = (this.settings()?.rangeLength ?? 1) - 1;
      const params = { employee, myTeamList, skillProficiencyScale };
      return { params, person: personOf(params), day: formatMoment(employee.RequestApprovalTime, 'MMM DD YYYY') };
    });
  });

  protected open(params: ReviewParams) {
    return this.navigator.push(this.section() === 'Pending' ? 'SelfAssessPage' : 'SelfAssessViewPage', params);
  }
}
