import { Component, computed, inject, input, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { TextPipe } from '@core/texts/texts';
import { TemplateForm } from '@ui/forms/template-form';
import { DeliverableFields } from '../create/deliverable-fields';
import type { WorkKind } from '../create/template.rules';
import type { WorkChanges } from '../program.records';
import { type AnyWork, canUpdate, changesOf, editFields } from './details.rules';
import { WorkFacts } from './work-facts';

/** Each sends, tells the user, and brings the page up to date or leaves it. */
export interface WorkActions {
  update(changes: WorkChanges): Promise<void>;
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
  imports: [DeliverableFields, TemplateForm, TextPipe, WorkFacts],
  host: { class: 'stack' },
  templateUrl: './work-details.html',
})
export class WorkDetails {
  readonly work = input.required<AnyWork>();
  readonly kind = input.required<WorkKind>();
  /** Without them it is only shown. */
  readonly actions = input<WorkActions>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly canUpdate = canUpdate;
  protected readonly editing = signal<WorkChanges | undefined>(undefined);
  protected readonly fields = computed(() => editFields(this.kind()));
  protected readonly deletion = computed(() => deletions[this.kind()]);

  protected edit() {
    this.editing.set(changesOf(this.work(), this.kind()));
  }

  protected change(change: Partial<WorkChanges>) {
    this.editing.update(changes => changes && { ...changes, ...change });
  }

  protected cancelEdit() {
    this.editing.set(undefined);
  }

  protected async update(form: TemplateForm<WorkChanges>, actions: WorkActions) {
    if (!form.isComplete()) return;
    const answer = await this.reusableUtils.answerTo({ title: 'keepTheseChanges', message: 'delete', yes: 'yes', no: 'no' });
    if (answer === undefined) return;
    if (answer) await this.reusableUtils.during(() => actions.update(form.draft()));
    this.cancelEdit();
  }

  protected async delete(actions: WorkActions) {
    if (await this.reusableUtils.areYouSure(this.deletion())) await this.reusableUtils.during(() => actions.delete());
  }
}
