// The earlier commit against which the start is measured.
import { execFileSync, spawnSync } from 'node:child_process';
import { copyFileSync, existsSync, mkdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { root } from './setup.mjs';

export const baseline = '6c8801d';

/** Builds it once, with today's packages, and gives its folder. Nothing where the history does not reach so far. */
export function buildBaseline() {
  const folder = `${root}.cache/${baseline}`;
  if (existsSync(`${folder}/built`)) return folder;
  const archive = spawnSync('git', ['archive', baseline], { cwd: root, maxBuffer: Infinity });
  if (archive.status !== 0) return undefined;

  console.log(`Building commit ${baseline} to compare with ...`);
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  execFileSync('tar', ['-x'], { cwd: folder, input: archive.stdout });
  symlinkSync(`${root}node_modules`, `${folder}/node_modules`);
  const config = `${folder}/src/app/core/config`;
  copyFileSync(`${config}/settings.example.ts`, `${config}/settings.ts`);
  execFileSync('npm', ['run', '--silent', 'build'], { cwd: folder, stdio: ['ignore', 'ignore', 'inherit'] });
  writeFileSync(`${folder}/built`, '');
  return folder;
}
