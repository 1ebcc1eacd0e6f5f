/** A format by its name, or with the value or values that its control offers. `false` is the plain one. */
export type Tool = string | Record<string, string | number | (string | number | false)[]>;

const colours = 'white black red blue green lightblue orange pink yellow purple grey lightgreen lightyellow magenta'.split(' ');

/** The usual ones first: the others are reached by pushing the row sideways. */
export const everyTool: Tool[] = [
  'bold',
  'italic',
  { list: 'bullet' },
  { list: 'ordered' },
  'link',
  'underline',
  { header: 1 },
  { header: 2 },
  { size: ['small', false, 'large', 'huge'] },
  { color: colours },
  { background: colours },
  { align: [false, 'center', 'right', 'justify'] },
  { list: 'check' },
  'blockquote',
  'strike',
  'formula',
  'code-block',
];

export const formatOf = (tool: Tool) => (typeof tool === 'string' ? tool : Object.keys(tool)[0]);

/** The library draws its controls without names, or with English ones. */
export function nameTools(editor: HTMLElement, formats: string[], t: (key: string) => string) {
  const nameOf = (choice = 'normal') => (Number(choice) ? choice : t(`tool.${choice}`));
  for (const format of formats)
    for (const control of editor.querySelectorAll<HTMLElement>(`.ql-toolbar .ql-${format}`)) {
      const value = control.getAttribute('value');
      control.title = t(`tool.${format}`);
      // Of a tool with choices, it is the label that takes the focus.
      const face = control.querySelector<HTMLElement>('.ql-picker-label') ?? control;
      face.ariaLabel = value ? `${control.title}: ${nameOf(value)}` : control.title;
      for (const choice of control.querySelectorAll<HTMLElement>('.ql-picker-item'))
        choice.ariaLabel = choice.dataset['label'] = nameOf(choice.dataset['value']);
      face.dataset['label'] = nameOf();
    }
  // The box for links and formulas takes its words from the styles.
  for (const word of ['save', 'edit', 'remove']) editor.style.setProperty(`--word-${word}`, JSON.stringify(t(word)));
  for (const word of ['link', 'formula']) editor.style.setProperty(`--word-${word}`, JSON.stringify(t(`tool.${word}`)));
}
