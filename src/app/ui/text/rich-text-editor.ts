import {
  Component,
  effect,
  type ElementRef,
  inject,
  input,
  model,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import type Quill from 'quill';
import { always, latest } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Texts } from '@core/texts/texts';
import { ListState } from '../lists/list-state';
import type * as Library from './quill';
import { everyTool, formatOf, nameTools } from './toolbar';

/** Text that somebody formats themselves, as HTML. Show it with `[markup]` in an element of the class `written`. */
@Component({
  selector: 'rich-text-editor',
  imports: [ListState],
  template: `
    <div #paper></div>
    <list-state [state]="editor.state()" (retry)="editor.reload()" />
  `,
  styleUrl: './rich-text-editor.css',
  // The library makes the elements inside, which carry no mark of this component.
  encapsulation: ViewEncapsulation.None,
})
export class RichTextEditor {
  /** Empty while nothing but blanks is written. */
  readonly value = model.required<string>();
  /** Text key of what it is for. */
  readonly label = input.required<string>();
  /** What is pasted keeps these formats and loses all else. */
  readonly tools = input(everyTool);

  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly paper = viewChild.required<ElementRef<HTMLElement>>('paper');
  private written = '';

  protected readonly editor = latest(always, async () => {
    const library = await import('./quill');
    await Promise.all([library.loadStyles(), this.value().includes('ql-formula') && library.loadFormulas()]);
    return this.start(library);
  });

  constructor() {
    effect(() => {
      const [quill, html] = [this.editor.value(), this.value()];
      if (!quill || html === this.written) return;
      this.written = html;
      untracked(() => quill.setContents(quill.clipboard.convert({ html }), 'silent'));
    });
  }

  private start({ Quill, loadFormulas }: typeof Library): Quill {
    const paper = this.paper().nativeElement;
    const formats = this.tools().map(formatOf);
    // An indicator would take the focus, and the box for the formula closes without that.
    const formula = async () => {
      await this.reusableUtils.during(loadFormulas, { online: false, indicator: false });
      (quill.theme as unknown as { tooltip: { edit(mode: string): void } }).tooltip.edit('formula');
    };
    const toolbar = { container: [this.tools()], handlers: { formula } };
    const quill: Quill = new Quill(paper, { theme: 'snow', bounds: paper, formats, modules: { toolbar } });
    // The library would write a tab, and leave no way to the next field.
    delete quill.keyboard.bindings['Tab'];

    Object.assign(quill.root, { role: 'textbox', ariaMultiLine: 'true', ariaLabel: this.texts.t(this.label()) });
    nameTools(paper.parentElement!, formats, key => this.texts.t(key));
    // Pasted, it would run nowhere, but stand there as text.
    quill.clipboard.addMatcher('script', (_, pasted) => pasted.slice(0, 0));
    quill.on('text-change', () => this.value.set((this.written = htmlOf(quill))));
    return quill;
  }
}

function htmlOf(quill: Quill): string {
  const isBlank = quill.getContents().ops.every(({ insert }) => typeof insert === 'string' && !insert.trim());
  // The library writes every blank as one that does not break, and an empty line as a paragraph without height.
  return isBlank
    ? ''
    : quill
        .getSemanticHTML()
        .replace(/&nbsp;(?!&nbsp;)/g, ' ')
        .replaceAll('<p></p>', '<p><br></p>');
}
