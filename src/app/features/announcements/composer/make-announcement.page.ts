import { Component, computed, ElementRef, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { documentOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { Drafts } from '@ui/forms/drafts';
import { leadTo } from '@ui/forms/lead-to';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import { RichTextEditor } from '@ui/text/rich-text-editor';
import { AnnouncementProvider } from '../announcement.provider';
import { type AnnouncementData, missionOf, newAnnouncement, type Origin, withFiles } from '../announcement.records';
import { AttachmentStrip } from '../attachment-strip';
import { Posting } from '../posting';
import { Attachments } from './attachments';
import { problemOf } from './composer.rules';

addIcons({ documentOutline });

@Component({
  selector: 'make-announcement',
  imports: [pageParts, AttachmentStrip, RichTextEditor, TextInput],
  templateUrl: './make-announcement.page.html',
})
export class MakeAnnouncement {
  readonly params = input<Origin>();

  private readonly announcementProvider = inject(AnnouncementProvider);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly navigator = inject(Navigator);
  private readonly posting = new Posting();
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly missionId = computed(() => missionOf(this.params() ?? {}));
  protected readonly written = signal({ title: '', text: '', link: '' });
  protected readonly attached = new Attachments();
  protected readonly pinFlag = signal(false);
  protected readonly isAdmin = signal(false);

  constructor() {
    inject(Drafts).keep(() => `announcement ${this.missionId() ?? ''}`, this.written);
    askToLeave();
    this.announcementProvider
      .validateIsAdmin()
      .then(rights => this.isAdmin.set((rights || []).some(({ operation }) => operation === 'ANNOUNCEMENT_ADMIN')))
      .catch(failure => this.reusableUtils.showHttpError(failure));
  }

  protected write(part: Partial<ReturnType<typeof this.written>>) {
    this.written.update(written => ({ ...written, ...part }));
  }

  protected async previewAnnouncement() {
    const announcementData = this.checked();
    if (!announcementData) return;
    const missionId = this.missionId();
    const payload = missionId ? { pageInfo: 'missionHub', missionId } : {};
    await this.navigator.push('AnnouncementPreview', { announcementData, payload, filesAttached: this.attached.files() });
  }

  protected async makeAnnouncement() {
    const announcementData = this.checked();
    if (!announcementData) return;
    const [missionId, filesAttached] = [this.missionId(), this.attached.files()];
    if (!missionId)
      return this.navigator.push('AnnouncementSelection', { announcementData, filesAttached, FromPreview: false });
    await this.posting.intoMission(missionId, withFiles(announcementData, filesAttached), 'announcementPostedSuccessfully');
  }

  /** For a mission only: any other announcement is scheduled once it has its audience. */
  protected async schedule() {
    const announcementData = this.checked();
    if (!announcementData) return;
    const filesAttached = this.attached.files();
    await this.navigator.push('AnnouncementSchedule', { announcementData, payload: this.params(), filesAttached });
  }

  /** The record, as yet without its files; nothing when the user had to be told what is wrong. */
  private checked(): AnnouncementData | undefined {
    const { title, text } = this.written();
    const link = this.written().link.trim();
    const problem = problemOf({ title, text, link, attached: this.attached.all().length });
    if (problem) {
      this.reusableUtils.showToast(problem);
      leadTo(this.element.querySelector('.field:has(:invalid)'));
      return undefined;
    }
    return {
      ...newAnnouncement,
      title,
      videoURL: link ? [link] : [],
      attachmentList: this.attached.pictures(),
      textContent: text || null,
      isPinned: this.pinFlag(),
    };
  }
}
