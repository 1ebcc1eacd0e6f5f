// Makes the one flat file per locale that the app loads: English from the texts beside each feature, the others from
// the translations in src/texts. What is not translated yet, or not as the English now is, stays English. That and
// other work in progress is listed here, and stops only `npm test`. Each language's words for goal, review and the
// like stand in src/texts/words.
//
//   node tools/texts.mjs --missing ja_JP    prints what is still to be translated
//   node tools/texts.mjs --strict           stops on whatever is listed
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('../', import.meta.url));
const read = file => JSON.parse(readFileSync(file, 'utf8'));
const filesIn = folder => readdirSync(join(root, folder), { recursive: true }).map(file => join(root, folder, file));
const isCode = name => /\.(ts|html)$/.test(name) && !name.endsWith('.spec.ts');
const files = filesIn('src/app');
const toDo = new Set();

const english = {};
let hasClash = false;
for (const file of files.filter(name => name.endsWith('en_US.json')))
  for (const [key, text] of Object.entries(read(file))) {
    if ((english[key] ?? text) !== text) {
      hasClash = true;
      toDo.add(`"${key}" has two different texts, one in ${file}`);
    }
    english[key] = text;
  }

const isKey = text => !/\s/.test(text) && /[a-z]/i.test(text);
const uses = [
  /'([^'\n]+)'\s*\|\s*tv?\b/g,
  /\b(?:tv?|getTranslatedString|showToast|showToastWithOk|showResponseErrorToast)\(\s*'([^'\n]+)'/g,
];
for (const file of files.filter(isCode))
  for (const use of uses)
    for (const [, key] of readFileSync(file, 'utf8').matchAll(use))
      if (isKey(key) && !(key in english)) toDo.add(`"${key}" (${basename(file)}) has no text`);

// Servers name texts too: the fields of a form, the steps of a history. The sample server stands for them.
const ofOtherServers = ['YEARLY', 'monthly', 'quarterly', 'half-yearly', 'yearly'];
const code = [...files, ...filesIn('sample-server')]
  .filter(isCode)
  .map(file => readFileSync(file, 'utf8'))
  .join('\n');
const quotedOrProperty = /(?<=['"])[^'"\n]+(?=['"])|\b\w+(?=: )/g;
const named = new Set([...code.match(quotedOrProperty), ...ofOtherServers]);
/** Keys that are made of parts: `weekday.${name}` and 'weekday.' + name reach all that start with "weekday.". */
const built = [...code.matchAll(/`((?:[\w.]|\$\{[^}`]*\})+)`|'([\w.]+)' \+/g)]
  .map(([, template, start]) => (start ? [start, ''] : template.split(/\$\{[^}]*\}/)))
  .filter(parts => parts.join('').length > 3)
  .map(parts => new RegExp(`^${parts.join('.*')}$`));
const isReached = key => named.has(key) || built.some(pattern => pattern.test(key));
const withoutVariant = key => key.replace(/^\w+\./, '');
for (const key of Object.keys(english))
  if (!isReached(key) && !isReached(withoutVariant(key))) toDo.add(`"${key}" is shown nowhere: take it out of every language`);

/** What has to stand in a translation too: values and markup. */
const marks = text =>
  (text.match(/\{\{\s*\w+\s*\}\}|<\/?\w+>/g) ?? [])
    .map(mark => mark.replace(/\s/g, ''))
    .sort()
    .join();

const locales = { en_US: english };
const untranslated = {};
for (const file of readdirSync(join(root, 'src/texts')).filter(name => name.endsWith('.json'))) {
  const locale = basename(file, '.json');
  const translated = read(join(root, 'src/texts', file));
  for (const key of Object.keys(translated)) if (!(key in english)) toDo.add(`${locale}: "${key}" is used no more`);
  const fits = ([key, text]) => key in translated && marks(translated[key]) === marks(text);
  const missing = Object.entries(english).filter(entry => !fits(entry));
  for (const [key] of missing) (untranslated[key] ??= []).push(locale);
  locales[locale] = { ...translated, ...Object.fromEntries(missing) };
  if (process.argv[2] === '--missing' && process.argv[3] === locale)
    console.log(JSON.stringify(Object.fromEntries(missing), null, 1));
}
for (const [key, missing] of Object.entries(untranslated))
  toDo.add(`"${key}" is not translated, or with other values or markup than in English: ${missing.join(', ')}`);

if (toDo.size) console.error([...toDo].join('\n'));
if (hasClash || (toDo.size && process.argv[2] === '--strict')) process.exit(1);

mkdirSync(join(root, 'src/assets/i18n'), { recursive: true });
for (const [locale, texts] of Object.entries(locales)) {
  const file = join(root, `src/assets/i18n/${locale}.json`);
  const joined = JSON.stringify(Object.fromEntries(Object.entries(texts).sort(([a], [b]) => (a < b ? -1 : 1))));
  // A new file would have the app built anew.
  if (!existsSync(file) || readFileSync(file, 'utf8') !== joined) writeFileSync(file, joined);
}
