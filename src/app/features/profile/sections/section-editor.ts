import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, createOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { currentJob, sameName } from '@core/career/career.rules';
import { careerSettings } from '@core/career/career-settings';
import type { Sections } from '@core/career/sections';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { readTheSame } from '@core/values/likeness';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import type { Editor } from './editors';
import type { EntryKind, Lists, ListSection } from './entry-kind';
import { EntryRow } from './entry-row';
import { isCurrent } from './experience.rules';
import { laidOver } from './laid-over';

addIcons({ add, createOutline });

export interface SectionParams {
  /** Lists to look at. Without them the page reads the user's own, so that it can never store somebody else's. */
  viewed?: Lists;
}

/** A section of the career profile. Nothing reaches the server before it is saved, and then its lists do whole. */
@Component({
  selector: 'section-editor',
  imports: [pageParts, EntryRow],
  templateUrl: './section-editor.html',
  styles: ':host { display: contents; }',
})
export class SectionEditor {
  readonly editor = input.required<Editor>();
  readonly viewed = input<Lists>();

  protected readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly store = inject(CareerProfileStore);
  private readonly settings = careerSettings();

  protected readonly stored = latest(this.viewed, async viewed => viewed ?? this.read());
  protected readonly lists = linkedSignal(() => this.stored.value() ?? {});
  /** What is said once the changes are stored. */
  private toastMsg = '';

  protected readonly isEditing = computed(() => !this.viewed() && this.stored.state() === 'ready');
  protected readonly unlocked = computed(() =>
    this.editor().kinds.filter(({ lock }) => this.isEditing() && this.store.canEdit(lock, this.settings())),
  );
  protected readonly state = computed(() => {
    const isEmpty = this.editor().kinds.every(({ section }) => !this.lists()[section]?.length);
    return this.stored.state() === 'ready' && isEmpty ? 'empty' : this.stored.state();
  });

  constructor() {
    const name = () => (this.isEditing() ? this.editor().modal : undefined);
    inject(Drafts).keep(name, this.lists, this.stored.value);
    // An entry that was added looks as if it were stored.
    askToLeave();
  }

  protected async openModal(index: number, kinds: EntryKind[]) {
    const params = { kinds, lists: this.lists(), index };
    const result = await this.navigator.openModal(this.editor().modal, params);
    if (!result) return;
    this.lists.update(lists => ({ ...lists, ...result.pageData }));
    this.toastMsg = result.alertMessage;
  }

  protected save() {
    const send = async () => {
      for (const kind of this.unlocked()) await this.write(kind);
    };
    return this.leave.after(send, { toast: this.toastMsg });
  }

  private async write(kind: EntryKind) {
    const { section } = kind;
    const [opened, edited] = [this.stored.value(), this.lists()].map(lists => lists?.[section] ?? []);
    const change = (stored: object[]) => laidOver(kind, stored, opened, edited) as Sections[ListSection];
    const written = await this.store.change(section, change);
    if (section === 'experience') await this.followJob(opened as Sections['experience'], written as Sections['experience']);
  }

  /** The current role follows the current job, and ends with it. The list is stored, whatever becomes of the role. */
  private async followJob(opened: Sections['experience'], jobs: Sections['experience']) {
    const [before, now] = [currentJob(opened), currentJob(jobs)];
    // Without a job at present, `now` is the one that was left last: perhaps years before the role began.
    const isOfRole = jobs.some(isCurrent) || (opened.some(isCurrent) && sameName(before?.title, now?.title));
    if (isOfRole && !readTheSame(before, now)) await this.store.storeCurrentRole(jobs).catch(console.error);
  }

  private async read(): Promise<Lists> {
    const reads = this.editor().kinds.map(async ({ section }) => [section, await this.store.read(section)]);
    return Object.fromEntries(await Promise.all(reads));
  }
}
