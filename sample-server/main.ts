/*
 * Starts the sample server with the built app, on `PORT` or else 8100, and prints where it
 * listens.
 */
import { fileURLToPath } from 'node:url';
import { startSampleServer } from './server';

const { address } = await startSampleServer({
  port: Number(process.env['PORT'] ?? 8100),
  app: fileURLToPath(new URL('../dist/app', import.meta.url)),
  withControls: process.argv.includes('--controls'),
});
console.log(`
  ${address}

  Sign in as "employee", "manager" or "hr". The password is "secret".
`);
