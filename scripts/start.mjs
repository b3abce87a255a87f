import { spawn } from 'node:child_process';
import { installPackages } from './install.mjs';
import { serviceSettings } from './localBuild.mjs';

await installPackages();
// The packages bring their own Node.js, newer than the machine's may be; only new processes run on it.
const service = spawn('node', ['--import', 'tsx', 'service/main.ts', ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: { ...process.env, ...serviceSettings() },
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => service.kill(signal));
service.on('exit', (code) => process.exit(code ?? 0));
