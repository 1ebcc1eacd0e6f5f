// What every command needs first: packages as the lock file names them, and this build's settings.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { copyFileSync, existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('../', import.meta.url));
const at = path => join(root, path);

/** Runs a line in the system's shell, without which Windows finds no npm, and answers whether it succeeded. */
export const succeeds = line => spawnSync(line, { cwd: root, stdio: 'inherit', shell: true }).status === 0;

/** The same, and stops here when it fails. */
export function run(line) {
  if (!succeeds(line)) process.exit(1);
}

const mark = name => at(`.cache/${name}`);
const isMarked = (name, value) => existsSync(mark(name)) && readFileSync(mark(name), 'utf8') === value;
function setMark(name, value) {
  mkdirSync(at('.cache'), { recursive: true });
  writeFileSync(mark(name), value);
}

export function install() {
  const settings = at('src/app/core/config/settings.ts');
  if (!existsSync(settings)) copyFileSync(settings.replace('.ts', '.example.ts'), settings);

  const wanted = createHash('sha256')
    .update(readFileSync(at('package-lock.json')))
    .digest('hex');
  if (existsSync(at('node_modules')) && isMarked('installed', wanted)) return;
  console.log('Installing packages ...');
  setMark('installed', 'in part');
  run('npm ci --no-audit --no-fund --loglevel error');
  setMark('installed', wanted);
}

/** Builds the app unless what is built is as new as its sources. */
export function build() {
  const sources = ['src', 'tools', 'angular.json', 'package-lock.json', 'tsconfig.json'];
  const newest = Math.max(...sources.flatMap(files).map(file => statSync(file).mtimeMs));
  if (existsSync(at('dist/app/index.html')) && isMarked('built', String(newest))) return;
  run('npm run --silent build');
  // The build writes the joined texts; they count as sources too.
  setMark('built', String(Math.max(...sources.flatMap(files).map(file => statSync(file).mtimeMs))));
}

const files = path =>
  statSync(at(path)).isDirectory()
    ? readdirSync(at(path), { recursive: true, withFileTypes: true })
        .filter(entry => entry.isFile())
        .map(entry => join(entry.parentPath, entry.name))
    : [at(path)];
