import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { attachOutline, documentTextOutline, trashOutline } from 'ionicons/icons';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { CareerSkill, StoredFile } from '@core/records/career';
import { ending } from '@core/server/file-name';
import { TextPipe } from '@core/texts/texts';
import { FileService } from '@device/file-service';
import { Downloads } from '@ui/files/downloads';
import { withEvidence } from '../skills.rules';

addIcons({ attachOutline, documentTextOutline, trashOutline });

const types = ['jpg', 'jpeg', 'pdf', 'docx', 'xls', 'xlsx'];

/** The one file that backs a level up. It is uploaded at once; the skill points to it from its next save on. */
@Component({
  selector: 'skill-evidence',
  imports: [IonIcon, TextPipe],
  host: { class: 'stack tight', '[hidden]': '!file() && !canEdit()' },
  template: `
    @if (file(); as file) {
      <div class="line">
        <button class="line grow" type="button" (click)="download(file)">
          <ion-icon name="document-text-outline" aria-hidden="true" />
          <span class="grow one-line">{{ file.fileName?.slice(0, 30) }}</span>
        </button>
        @if (canEdit()) {
          <button
            class="icon-button"
            type="button"
            [attr.aria-label]="'removeNamed' | t: { name: file.fileName }"
            (click)="keep([])"
          >
            <ion-icon name="trash-outline" aria-hidden="true" />
          </button>
        }
      </div>
    }
    @if (canEdit()) {
      <button class="line strong" type="button" (click)="upload()">
        <ion-icon name="attach-outline" aria-hidden="true" />
        {{ 'Attach File' | t }}
      </button>
    }
  `,
  styles: `
    button.line {
      min-height: var(--target);
      color: var(--accent-strong);
    }
  `,
})
export class SkillEvidence {
  readonly skill = input.required<CareerSkill>();
  readonly canEdit = input(false);
  readonly edited = output<Partial<CareerSkill>>();

  private readonly downloads = inject(Downloads);
  private readonly fileService = inject(FileService);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly file = computed((): Partial<StoredFile> | undefined => this.skill().attachFiles?.[0]);

  protected async upload() {
    const picked = await this.fileService.pick(types);
    if (!picked) return;
    const file = { docName: picked.name, docType: ending(picked.name), document: picked.document };
    this.keep(await this.reusableUtils.during(() => this.profileinfoProvider.saveFiles(file)));
  }

  protected keep(files: StoredFile[]) {
    this.edited.emit(withEvidence(files));
  }

  protected download({ fileName, fileUrl }: Partial<StoredFile>) {
    return this.downloads.download({ docName: fileName }, () => this.profileinfoProvider.fileAt(fileUrl));
  }
}
