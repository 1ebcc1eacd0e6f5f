// The app with reload on port 4200, the sample server behind it on 8100.
import { spawn } from 'node:child_process';
import { watch } from 'node:fs';
import { install, root, run } from './setup.mjs';

install();
run('node', 'tools/texts.mjs');
watch(`${root}src`, { recursive: true }, (_, file) => {
  if (file?.includes('texts')) spawn('node', ['tools/texts.mjs'], { cwd: root, stdio: 'inherit' });
});
const children = [
  spawn('npx', ['tsx', 'watch', 'sample-server/main.ts', '--controls'], { cwd: root, stdio: 'inherit' }),
  spawn('npx', ['ng', 'serve'], { cwd: root, stdio: 'inherit' }),
];
for (const child of children) child.on('exit', code => (children.forEach(other => other.kill()), process.exit(code ?? 0)));
