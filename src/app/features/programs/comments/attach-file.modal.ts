import { Component, computed, inject, input, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import { AttachmentField } from '@ui/forms/attachment-field';
import { pageParts } from '@ui/page/page-parts';
import { ProgramProvider } from '../program.provider';
import type { Milestone, YearMonth } from '../program.records';
import { chosenMonth, MonthChoice } from './month-choice';
import { areTooLarge, withSizes } from './uploads.rules';

@Component({
  selector: 'attach-file-page',
  imports: [pageParts, AttachmentField, MonthChoice],
  template: `
    <page-header title="attachFiles"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <div class="card stack">
          <month-choice [milestone]="params().milestone" [(value)]="month" />
          <p class="small" [class]="isTooLarge() ? 'note' : 'soft'">{{ 'milestoneFilesHint' | t }}</p>
          <attachment-field [options]="options" [(files)]="attachments" />
        </div>
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="closeWith()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="postAttachments()">{{ 'uploadMilestoneFiles' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class AttachFilePage {
  readonly params = input.required<{ milestone: Milestone; month?: YearMonth }>();
  readonly closeWith = closer<YearMonth>();

  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly options: AttachmentOptions = {
    from: ['library', 'camera', 'document'],
    most: 10,
    asksToRemove: 'all',
    whenFull: { text: 'attachmentUploadLimit' },
    texts: { remove: 'delete' },
    documentsNeedNetwork: true,
  };
  protected readonly month = chosenMonth(this.params);
  protected readonly attachments = signal<Attachment[]>([]);
  protected readonly isTooLarge = computed(() => areTooLarge(this.attachments()));

  protected async postAttachments() {
    const [month, files] = [this.month(), withSizes(this.attachments())];
    if (!month || !files.length) return this.reusableUtils.showToast('milestoneFileMissing');
    if (this.isTooLarge()) return this.reusableUtils.showResponseErrorToast('milestoneFilesTooLarge');
    const send = () => this.programProvider.postMilestoneAttachments(this.params().milestone.id, month, files);
    await this.closeWith.after(send, {}, month);
  }
}
