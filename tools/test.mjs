// Everything that must hold before a change lands: texts, form, lint, types, unit tests, journeys.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { findBrowser } from './browser.mjs';
import { build, install, root } from './setup.mjs';

install();
process.env.CHROMIUM = findBrowser();
rmSync(`${root}test-results`, { recursive: true, force: true });
mkdirSync(`${root}test-results`);

let passed = 0;
let failed = 0;
function step(name, command, ...args) {
  const started = Date.now();
  console.log(`\n${name}`);
  const { status } = spawnSync(command, args, { cwd: root, stdio: 'inherit' });
  console.log(`${name}: ${status ? 'failed' : 'done'} in ${Math.round((Date.now() - started) / 1000)} s`);
  return status === 0;
}
/** Without counts of its own a step is one check. */
function check(...words) {
  if (step(...words)) passed++;
  else failed++;
}
function count(file, read, ...words) {
  const ok = step(...words);
  const counts = existsSync(`${root}${file}`) ? read(JSON.parse(readFileSync(`${root}${file}`, 'utf8'))) : [0, 0];
  passed += counts[0];
  failed += counts[1] || (ok ? 0 : 1);
}

build();
check('Texts', 'node', 'tools/texts.mjs', '--strict');
check('Format', 'npx', 'prettier', '--check', '--log-level', 'warn', '.');
check('Lint', 'npx', 'eslint', '.', '--max-warnings', '0');
check('Types of server and journeys', 'npx', 'tsc', '-p', 'tsconfig.node.json');
count(
  'test-results/unit.json',
  result => [result.numPassedTests, result.numFailedTests],
  'Unit tests',
  ...['npx', 'ng', 'test', '--no-watch'],
);
count(
  'test-results/journeys.json',
  ({ stats }) => [stats.expected + stats.flaky, stats.unexpected],
  'Journeys',
  'npx',
  'playwright',
  'test',
);

console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
