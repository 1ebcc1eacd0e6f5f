/** A format by its name, or with the value or values that its control offers. `false` is the plain one. */
export type Tool = string | Record<string, string | number | (string | number | false)[]>;

const colours = 'white black red blue green lightblue orange pink yellow purple grey lightgreen lightyellow magenta'.split(' ');

export const everyTool: Tool[] = [
  'bold',
  'italic',
  'underline',
  { list: 'ordered' },
  { list: 'bullet' },
  { list: 'check' },
  { header: 1 },
  { header: 2 },
  'blockquote',
  'formula',
  'link',
  'code-block',
  { color: colours },
  { background: colours },
  { size: ['small', false, 'large', 'huge'] },
  { align: [false, 'center', 'right', 'justify'] },
  'strike',
];

export const formatOf = (tool: Tool) => (typeof tool === 'string' ? tool : Object.keys(tool)[0]);
