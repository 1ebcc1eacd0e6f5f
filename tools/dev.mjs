// The app with reload on port 4200, the sample server behind it on 8100.
import { spawn } from 'node:child_process';
import { watch } from 'node:fs';
import { install, root, run } from './setup.mjs';

install();
run('node tools/texts.mjs');
watch(`${root}src`, { recursive: true }, (_, file) => {
  if (file?.includes('texts')) start('tools/texts.mjs');
});
// Without npx between: to end that would leave them running.
const children = [
  start('node_modules/tsx/dist/cli.mjs', 'watch', 'sample-server/main.ts', '--controls'),
  start('node_modules/@angular/cli/bin/ng.js', 'serve'),
];
for (const child of children) child.on('exit', code => (children.forEach(other => other.kill()), process.exit(code ?? 0)));

function start(...script) {
  return spawn('node', script, { cwd: root, stdio: 'inherit' });
}
