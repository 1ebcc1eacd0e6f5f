import type Katex from 'katex';
import Quill from 'quill';
import Embed from 'quill/blots/embed';

let katex: typeof Katex | undefined;

/** Lazy loading: formulas are rare and their library is heavy. */
export async function loadFormulas() {
  katex ??= (await import('katex')).default;
}

/** A formula as MathML: whoever reads it later needs neither the library nor its fonts. */
class Formula extends Embed {
  static override blotName = 'formula';
  static override className = 'ql-formula';
  static override tagName = 'SPAN';

  static override create(source: string) {
    const element = super.create() as HTMLElement;
    element.dataset['value'] = element.textContent = source;
    katex?.render(source, element, { output: 'mathml', throwOnError: false });
    element.querySelector('annotation')?.remove();
    return element;
  }

  static override value(element: HTMLElement) {
    return element.dataset['value'];
  }

  html() {
    const copy = this.domNode.cloneNode() as HTMLElement;
    copy.append(...this.contentNode.cloneNode(true).childNodes);
    return copy.outerHTML;
  }
}

Quill.register(Formula, true);

let styles: Promise<unknown> | undefined;

/** The editor's styles are a file of their own (see angular.json), which only those fetch who write. */
export function loadStyles() {
  return (styles ??= new Promise((resolve, reject) => {
    const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href: 'quill.css', onload: resolve });
    link.onerror = error => {
      styles = undefined;
      link.remove();
      reject(error);
    };
    document.head.prepend(link);
  }));
}

export { Quill };
