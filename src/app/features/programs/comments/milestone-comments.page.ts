import { Component, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { attachOutline, createOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { aside } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { AttachmentRows } from '@ui/files/attachment-rows';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { ProgramProvider } from '../program.provider';
import type { Milestone, MilestoneAttachment } from '../program.records';
import { CommentList } from './comment-list';
import { chosenMonth, MonthChoice } from './month-choice';

addIcons({ attachOutline, createOutline });

/** What has been said and attached about a milestone, a month at a time. Each of the two has its own month. */
@Component({
  selector: 'milestone-comments-page',
  imports: [pageParts, AttachmentRows, CommentList, MonthChoice, SegmentBar],
  templateUrl: './milestone-comments.page.html',
})
export class MilestoneCommentsPage {
  readonly params = input.required<{ milestone: Milestone; readOnly?: boolean }>();

  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly segments = [
    { value: 'comments', label: 'comments' },
    { value: 'attachments', label: 'files' },
  ];
  protected readonly selectedSegment = signal('comments');
  protected readonly commentMonth = chosenMonth(this.params);
  protected readonly attachmentMonth = chosenMonth(this.params);
  private readonly returned = returns();
  protected readonly comments = aside(
    this.commentMonth,
    async month => month && this.programProvider.getMilestoneComments(this.id, month),
    this.returned,
  );
  protected readonly attachments = aside(
    this.attachmentMonth,
    async month => month && this.programProvider.getMilestoneAttachments(this.id, month),
    this.returned,
  );

  protected readonly downloadFile = (file: MilestoneAttachment) =>
    this.programProvider.downloadMilestoneAttachment(this.id, file.id);
  protected readonly canDownload = (file: MilestoneAttachment) => !!file.canDownload;
  protected readonly canDelete = (file: MilestoneAttachment) => !!file.canDelete && !this.params().readOnly;

  private get id() {
    return this.params().milestone.id;
  }

  protected async postCommentModal() {
    const posted = await this.navigator.openModal('PostACommentPage', {
      milestone: this.params().milestone,
      month: this.commentMonth(),
    });
    if (posted) this.commentMonth.set({ ...posted });
    else await this.comments.reload();
  }

  protected async postAttachmentModal() {
    const posted = await this.navigator.openModal('AttachFilePage', {
      milestone: this.params().milestone,
      month: this.attachmentMonth(),
    });
    if (posted) this.attachmentMonth.set({ ...posted });
    else await this.attachments.reload();
  }

  protected async deleteAttachment(file: MilestoneAttachment) {
    if (!(await this.reusableUtils.areYouSure(this.reusableUtils.getTranslatedString('removeNamed', { name: file.docName }))))
      return;
    await this.reusableUtils.during(() => this.programProvider.deleteMilestoneAttachment(this.id, file.id));
    this.reusableUtils.showToast('fileDeletedSuccessFully');
    await this.attachments.reloadAfter(files => files && files.filter(({ id }) => id !== file.id));
  }
}
