import { buildTaggedComment, pickTag, tagKey } from './tag-composer.rules';

const finn = { id: 7, displayName: 'Finn Aas' };
const ida = { id: 8, displayName: 'Ida $& (Sales)' };
const link = (name: string) => `<a class='text-link'>${name}</a>`;

it.each([
  ['@', ''],
  ['Hi @fi', 'fi'],
  ['Hi\n@fi', 'fi'],
  ['Hi @fi ', undefined],
  ['me@work', undefined],
  ['', undefined],
])('while "%s" is typed, people are looked for by %j', (text, key) => {
  expect(tagKey(text)).toBe(key);
});

it('a picked name takes the place of the letters typed for it', () => {
  expect(pickTag('Hi @fi', 'Finn Aas')).toBe('Hi @Finn Aas ');
});

it.each([
  ['a tag behind other words', 'Hi @Finn Aas ', [finn], `Hi  ${link('Finn Aas')} `, [7]],
  ['a tag in front', '@Finn Aas thanks', [finn], ` ${link('Finn Aas')} thanks `, [7]],
  ['a tag alone', '@Finn Aas', [finn], ` ${link('Finn Aas')} `, [7]],
  ['a comma behind the name', 'Hi @Finn Aas, thanks', [finn], `Hi  ${link('Finn Aas')}, thanks`, [7]],
  [
    'two tags',
    'For @Finn Aas and @Ida $& (Sales) .',
    [ida, finn],
    `For  ${link('Finn Aas')} and  ${link(ida.displayName)} .`,
    [7, 8],
  ],
  ['a name that went on', 'Hi @Finn Aastrup ', [finn], 'Hi @Finn Aastrup ', []],
  ['a name that was deleted again', 'Hi all', [finn], 'Hi all', []],
  ['nobody picked', '@all me@@work @ x', [], '@all me@@work @ x', []],
  ['nothing but signs', '@ @', [], '', []],
  ['markup', '<b>1 < 2</b> &lt; <3 @Finn Aas ', [finn], `&lt;b>1 < 2&lt;/b> &amp;lt; <3  ${link('Finn Aas')} `, [7]],
])('%s', (_, text, picked, comment, ids) => {
  expect(buildTaggedComment({ text, picked })).toEqual({ comment, taggedUsersList: ids });
});
