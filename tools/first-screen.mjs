// The compiler cuts a script for every set of pages that share some code, and a signed-in start would fetch ninety of
// them. This joins those into one and names it in the head of the page. Stops the build when that is too much.
// What many pages share becomes one script too, or each of them would fetch up to thirty at its first tap.
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { gzipSync } from 'node:zlib';
import { rolldown } from 'rolldown';
import { root } from './setup.mjs';

const limit = 250_000;
/** From so many pages on, what they share counts as common. */
const manyPages = 10;
/** Whatever `main.ts` goes on to load before a card can be shown. */
const needed = [
  'src/app/start.ts',
  '/tabs.page.ts',
  '/home.page.ts',
  'src/app/cards.ts',
  ...['app', 'device', 'network', 'preferences'].map(plugin => `@capacitor/${plugin}/dist/esm/web.js`),
];

const app = `${root}dist/app`;
const { outputs } = JSON.parse(readFileSync(`${app}/stats.json`, 'utf8'));
// A phone would carry it along.
rmSync(`${app}/stats.json`);

const main = scriptOf('src/main.ts');
/** Stays apart, so that the database opens while the rest is still being read. */
const atOnce = withImports([main]);
const joined = [...withImports(needed.map(scriptOf))].filter(file => !atOnce.has(file));
const common = sharedByManyPages().filter(file => !atOnce.has(file) && !joined.includes(file));
if ([...joined, ...common].flatMap(sourcesOf).some(source => /node_modules\/(echarts|zrender)\//.test(source)))
  throw new Error('The signed-in start, or what all pages share, carries the chart library');

const scripts = await cutAnew();
const entry = scripts.find(({ isEntry }) => isEntry);
const start = scripts.find(({ name }) => name === 'start');
const page = readFileSync(`${app}/index.html`, 'utf8')
  .replace(/<link rel="modulepreload"[^>]*>/g, '')
  .replace(main, entry.fileName)
  .replace(
    '</head>',
    `${[entry, start].map(({ fileName }) => `<link rel="modulepreload" href="${fileName}">`).join('')}</head>`,
  );
writeFileSync(`${app}/index.html`, page);

const weight = gzipSync(entry.code).length + gzipSync(start.code).length;
console.log(`Script until the first stored card: ${Math.round(weight / 1000)} kB compressed, of ${limit / 1000} kB`);
if (weight > limit) {
  const sources = joined.flatMap(file => Object.entries(outputs[file].inputs));
  for (const [source, { bytesInOutput }] of sources.sort(([, a], [, b]) => b.bytesInOutput - a.bytesInOutput).slice(0, 20))
    console.error(`  ${Math.round(bytesInOutput / 1000)} kB before compression  ${source}`);
  process.exit(1);
}

function scriptOf(source) {
  const file = Object.keys(outputs).find(file => outputs[file].entryPoint?.endsWith(source));
  if (!file) throw new Error(`No script begins at ${source}`);
  return file;
}

function sourcesOf(file) {
  return Object.keys(outputs[file].inputs);
}

function withImports(files) {
  const all = new Set(files);
  for (const file of all)
    for (const { kind, path } of outputs[file].imports) if (kind === 'import-statement' && outputs[path]) all.add(path);
  return all;
}

function sharedByManyPages() {
  const pages = Object.keys(outputs).filter(file => /\.(page|modal)\.ts$/.test(outputs[file].entryPoint ?? ''));
  const needs = pages.map(page => withImports([page]));
  return Object.keys(outputs).filter(file => needs.filter(files => files.has(file)).length >= manyPages);
}

/** Writes the app's scripts again, since all of them point into the joined one. */
async function cutAnew() {
  const bundle = await rolldown({ input: `${app}/${main}`, treeshake: false, preserveEntrySignatures: false });
  const { output } = await bundle.write({
    dir: app,
    minify: { compress: false },
    entryFileNames: 'main-[hash].js',
    chunkFileNames: ({ name }) => (['start', 'common'].includes(name) ? '[name]-[hash].js' : 'chunk-[hash].js'),
    // Chromium then compiles all of it beside the page, not each function in the page's way when it is first called.
    postBanner: ({ name }) => (name === 'start' ? '//# allFunctionsCalledOnLoad' : ''),
    codeSplitting: {
      includeDependenciesRecursively: false,
      groups: [
        { name: 'start', test: file => joined.includes(basename(file)) },
        { name: 'common', test: file => common.includes(basename(file)) },
      ],
    },
  });
  for (const file of await bundle.watchFiles) rmSync(file);
  return output;
}
