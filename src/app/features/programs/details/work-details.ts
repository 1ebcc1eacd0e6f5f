import { Component, computed, inject, input, signal, type TemplateRef, viewChild } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { draftFrom } from '@core/records/stored-record';
import { TextPipe } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { TemplateForm } from '@ui/forms/template-form';
import { PageFooter } from '@ui/page/page-footer';
import { DeliverableFields } from '../create/deliverable-fields';
import { named, type WorkKind } from '../create/template.rules';
import { ProgramProvider } from '../program.provider';
import type { WorkChanges } from '../program.records';
import { type AnyWork, type Asks, canUpdate, changesOf, editFields } from './details.rules';
import { WorkFacts } from './work-facts';

/** Each sends, tells the user, and brings the page up to date or leaves it. */
export interface WorkActions {
  update(change: (stored: AnyWork) => WorkChanges): Promise<void>;
  delete(): Promise<void>;
}

const deletions: Record<WorkKind, string> = {
  program: 'deleteProgram',
  initiative: 'deleteInitiative',
  milestone: 'deleteMilestone',
};

/** The facts of a program, an initiative or a milestone, and in their place the form that changes them. */
@Component({
  selector: 'work-details',
  imports: [DeliverableFields, PageFooter, TemplateForm, TextPipe, WorkFacts],
  host: { class: 'stack' },
  templateUrl: './work-details.html',
})
export class WorkDetails {
  readonly work = input.required<AnyWork>();
  readonly kind = input.required<WorkKind>();
  /** Without them it is only shown. */
  readonly actions = input<WorkActions>();
  /** The foot of the page while the form is open. */
  readonly foot = viewChild<TemplateRef<unknown>>('foot');

  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly asForm = (work: AnyWork) => changesOf(work, this.kind());
  protected readonly draft = draftFrom(this.work, this.asForm);
  protected readonly isEditing = signal(false);
  private readonly templates = {
    program: () => this.programProvider.getProgramTemplate(),
    initiative: () => this.programProvider.getInitiativeTemplate(),
    milestone: () => this.programProvider.getMilestoneTemplate(),
  };
  /** Until the company's template is there, it asks for everything. */
  private readonly template = latest(
    () => (this.isEditing() ? this.kind() : undefined),
    async kind => kind && this.templates[kind](),
  );
  protected readonly asks = computed((): Asks => {
    const template = this.template.value();
    return fieldName => !template || named(template).some(field => field.fieldName === fieldName);
  });
  protected readonly fields = computed(() => editFields(this.kind(), this.asks(), this.draft.opened()));
  protected readonly canUpdate = computed(() => canUpdate(this.draft(), this.asks()));
  protected readonly deletion = computed(() => deletions[this.kind()]);

  constructor() {
    const name = () => (this.isEditing() ? `${this.kind()} ${this.work().id}` : undefined);
    inject(Drafts).keep(name, this.draft, this.draft.opened);
  }

  protected close() {
    this.draft.set(this.draft.opened());
    this.isEditing.set(false);
  }

  protected change(change: Partial<WorkChanges>) {
    this.draft.update(draft => ({ ...draft, ...change }));
  }

  protected async update(form: TemplateForm<WorkChanges>, actions: WorkActions) {
    if (!form.isComplete()) return;
    const answer = await this.reusableUtils.answerTo({ title: 'keepTheseChanges', message: 'delete', yes: 'yes', no: 'no' });
    if (answer === undefined) return;
    if (answer) await this.reusableUtils.during(() => actions.update(this.draft.over));
    this.close();
  }

  protected async delete(actions: WorkActions) {
    if (await this.reusableUtils.areYouSure(this.deletion())) await actions.delete();
  }
}
