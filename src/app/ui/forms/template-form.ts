import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  contentChildren,
  Directive,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  signal,
  TemplateRef,
} from '@angular/core';
import type { DayLimits, FormField } from '@core/records/form-field';
import { TextPipe } from '@core/texts/texts';
import { FormFieldControl } from './form-field';
import { isMissing, nameOf, problemOf, type Problems, valueOf } from './form.rules';
import { leadTo } from './lead-to';

/** `<ng-template row="ownerIds" let-field>`: a page shows the field of this name its own way. */
@Directive({ selector: 'ng-template[row]' })
export class FormRow {
  readonly row = input.required<string>();
  readonly template = inject<TemplateRef<{ $implicit: FormField }>>(TemplateRef);
}

/**
 * The form that a list of fields describes. What a person fills in goes into the draft, under the names of the fields: those
 * of its type, or any where the server names them and the draft says `[further: string]: unknown`. Before the page sends it,
 * it asks `isComplete`.
 */
@Component({
  selector: 'template-form',
  imports: [FormFieldControl, NgTemplateOutlet, TextPipe],
  host: { class: 'stack', '(focusout)': 'leave($event)' },
  template: `
    @for (field of described(); track nameOf(field)) {
      @let name = nameOf(field);
      @let problem = shownProblems()[name];
      @if (ownRows().get(name); as template) {
        <div class="field" [class.wrong]="problem" [attr.data-field]="name">
          <ng-container *ngTemplateOutlet="template; context: { $implicit: field }" />
          @if (problem) {
            <span class="hint" role="alert">{{ problem.text | t: problem.values }}</span>
          }
        </div>
      } @else {
        <form-field
          [attr.data-field]="name"
          [field]="field"
          [value]="valueOf(draft(), field)"
          [problem]="problem"
          [hasEye]="name === 'confirmPassword' || !hasConfirmation()"
          [(passwordVisible)]="passwordsVisible"
          (valueChange)="change(name, $event)"
        />
      }
    }
  `,
})
export class TemplateForm<D extends object> {
  readonly fields = input.required<FormField<Extract<keyof D, string>>[]>();
  readonly draft = model.required<D>();
  /** What the page finds wrong besides, such as an end before its start. */
  readonly check = input<(draft: D) => Problems<NoInfer<D>>>(() => ({}));
  /** What the draft began with. It may lie outside of today's limits, and is measured only once it is changed. */
  readonly stored = input<Partial<D>>();
  /** For all its dates; what a field says of itself comes first. */
  readonly days = input<DayLimits>({});
  /** Names of fields that speak up also when they are left empty. */
  readonly insistsOn = input<Extract<keyof D, string>[]>([]);

  private readonly rows = contentChildren(FormRow);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  protected readonly nameOf = nameOf;
  protected readonly valueOf = valueOf;
  protected readonly described = computed(() =>
    this.fields().map(field => (field.fieldType === 'date' ? { ...field, days: { ...this.days(), ...field.days } } : field)),
  );
  protected readonly passwordsVisible = signal(false);
  protected readonly hasConfirmation = computed(() => this.fields().some(field => nameOf(field) === 'confirmPassword'));
  protected readonly ownRows = computed(() => new Map(this.rows().map(({ row, template }) => [row(), template])));

  private readonly problems = computed((): Problems => {
    const own = this.described().map(field => {
      const value = valueOf(this.draft(), field);
      const isStored = !isMissing(value) && value === valueOf(this.stored() ?? {}, field);
      return [nameOf(field), isStored ? undefined : problemOf(field, value)] as const;
    });
    return { ...this.check()(this.draft()), ...Object.fromEntries(own.filter(([, problem]) => problem)) };
  });
  /** Nobody is told of a mistake while still making it: a field speaks up once it was left, all of them when sending. */
  private readonly left = signal<string[]>([]);
  private readonly sent = signal(false);
  protected readonly shownProblems = computed((): Problems => {
    if (this.sent()) return this.problems();
    const isFilled = (name: string) => !isMissing((this.draft() as Record<string, unknown>)[name]);
    const insistsOn: string[] = this.insistsOn();
    const speaks = (name: string) => isFilled(name) || insistsOn.includes(name);
    return Object.fromEntries(this.left().flatMap(name => (speaks(name) ? [[name, this.problems()[name]]] : [])));
  });

  /** Can the draft be sent? If not, the form says what is wrong and leads there. */
  isComplete(): boolean {
    this.sent.set(true);
    if (!Object.values(this.problems()).some(problem => problem)) return true;
    const find = () => leadTo(this.element.querySelector('.wrong'));
    afterNextRender({ read: find }, { injector: this.injector });
    return false;
  }

  /** For a form that starts again with a new draft: nothing is wrong with that yet. */
  startAgain() {
    this.sent.set(false);
    this.left.set([]);
  }

  protected change(name: string, value: unknown) {
    this.draft.update(draft => ({ ...draft, [name]: value }) as D);
  }

  protected leave({ target }: FocusEvent) {
    const name = (target as HTMLElement).closest<HTMLElement>('[data-field]')?.dataset['field'];
    if (name) this.left.update(names => [...new Set([...names, name])]);
  }
}
