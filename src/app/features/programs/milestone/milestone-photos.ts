import { Component, computed, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { aside } from '@core/lists/latest';
import type { AttachmentOptions } from '@core/records/attachment';
import { isSame } from '@core/values/likeness';
import { AttachmentField } from '@ui/forms/attachment-field';
import { pageParts } from '@ui/page/page-parts';
import { ProgramProvider } from '../program.provider';

/** The files of the milestone itself. Each is sent or removed at once. */
@Component({
  selector: 'milestone-photos',
  imports: [pageParts, AttachmentField],
  host: { class: 'card stack', '[hidden]': "readOnly() && attList.state() === 'empty'" },
  template: `
    <h2>{{ 'attachedFiles' | t }}</h2>
    @if (attList.state() === 'failed') {
      <list-state state="failed" (retry)="attList.reload()" />
    } @else {
      <attachment-field [options]="options()" [readOnly]="readOnly()" [files]="attList.value() ?? []" />
    }
  `,
})
export class MilestonePhotos {
  readonly milestoneId = input.required<number>();
  readonly readOnly = input(false);

  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly attList = aside(this.milestoneId, id => this.programProvider.getAllMilestoneAttachments(id));
  protected readonly options = computed((): AttachmentOptions => {
    const milestoneId = this.milestoneId();
    return {
      from: ['library', 'camera'],
      most: 5,
      button: { label: 'addMilestonePhoto' },
      asksToRemove: 'none',
      load: file => this.programProvider.downloadMilestoneAttachment(milestoneId, file.id),
      canRemove: file => this.attList.value()?.find(({ id }) => isSame(id, file.id))?.canDelete !== false,
      now: {
        add: async files => {
          const uploads = files.map(file => this.programProvider.addMilestoneAttachment(milestoneId, [file]));
          // Those that arrive are listed, also when another fails.
          await Promise.allSettled(uploads).then(this.attList.reload);
          await Promise.all(uploads);
        },
        remove: async file => {
          await this.programProvider.deleteMilestoneAttachment(milestoneId, file.id).finally(this.attList.reload);
          this.reusableUtils.showToast('fileDeletedSuccessFully');
        },
      },
    };
  });
}
