import { Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import { Drafts } from '@ui/forms/drafts';
import type { Problems } from '@ui/forms/form.rules';
import { SuggestField } from '@ui/forms/suggest-field';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { type EntryKind, isFilledIn, type Lists, tooShort, withDraft } from './entry-kind';
import { LanguageSlider } from './language-slider';
import { suggestions } from './suggestions';

type Draft = Record<string, unknown>;

/** Adds an entry to a list of the career profile, or changes or removes one. It answers with a copy of that list. */
@Component({
  selector: 'page-entry-modal',
  imports: [pageParts, FormRow, LanguageSlider, SegmentBar, SuggestField, TemplateForm],
  templateUrl: './entry.modal.html',
})
export class EntryModal {
  /** The index is -1 for a new entry, which may be of any of the kinds. */
  readonly params = input.required<{ kinds: EntryKind[]; lists: Lists; index: number }>();
  readonly closeWith = closer<{ pageData: Lists; alertMessage: string }>();

  private readonly reusableUtils = inject(ReusableUtils);
  private readonly form = viewChild.required(TemplateForm);

  protected readonly suggestions = suggestions();
  protected readonly isNew = computed(() => this.params().index < 0);
  protected readonly segments = computed(() => this.params().kinds.map(value => ({ value, label: value.texts.name })));
  protected readonly kind = linkedSignal(() => this.params().kinds[0]);
  private readonly list = computed(() => this.params().lists[this.kind().section] ?? []);

  /** One for each kind, so that a look at the other form costs nothing of what was typed. */
  private readonly stored = computed((): Record<string, Draft> => {
    const { kinds, lists, index } = this.params();
    return Object.fromEntries(kinds.map(kind => [kind.section, kind.draftOf(lists[kind.section]?.[index]) as Draft]));
  });
  private readonly drafts = linkedSignal(this.stored);
  protected readonly draft = computed(() => this.drafts()[this.kind().section]);
  protected readonly fields = computed(() => this.kind().fields(this.draft(), today()));
  protected readonly names = computed(() => this.fields().map(({ fieldName }) => fieldName));
  protected readonly isValid = computed(() => isFilledIn(this.fields(), this.draft()));

  protected readonly check = (draft: Draft): Problems =>
    Object.fromEntries(
      tooShort(this.fields(), draft).map(({ fieldName, minLength }) => [
        fieldName,
        { text: 'entryTooShort', values: { minLength } },
      ]),
    );

  constructor() {
    const name = () => ['entry', ...Object.keys(this.stored()), this.params().index].join(' ');
    inject(Drafts).keep(name, this.drafts, this.stored);
  }

  protected async change(values: Draft) {
    const { single } = this.kind();
    const isTicked = single && !!values[single.field] && !this.draft()[single.field];
    const draft = { ...this.draft(), ...values, ...(isTicked && { isMarked: true }) };
    this.drafts.update(drafts => ({ ...drafts, [this.kind().section]: draft }));

    if (!isTicked || !this.others().some(single.has)) return;
    if (!(await this.reusableUtils.confirm({ message: single.question }))) await this.set(single.field, false);
  }

  protected set(name: string, value: unknown): Promise<void> {
    return this.change({ [name]: value });
  }

  protected async save() {
    if (!this.form().isComplete()) return;
    const [kind, { index }] = [this.kind(), this.params()];
    const refusal = kind.refusal(this.draft(), this.list(), index);
    if (refusal) return this.reusableUtils.showToast(refusal);
    const list = withDraft(kind, this.list(), index, this.draft());
    await this.answer(list, this.isNew() ? kind.texts.added : kind.texts.saved);
  }

  protected remove() {
    return this.answer(this.others(), this.kind().texts.deleted);
  }

  private others() {
    return this.list().filter((_, place) => place !== this.params().index);
  }

  private answer(list: object[], alertMessage: string) {
    return this.closeWith({ pageData: { [this.kind().section]: list }, alertMessage });
  }
}
