import { spawn } from 'node:child_process';
import { installPackages } from './install.mjs';
import { serviceSettings } from './localBuild.mjs';

const BUNDLER_PORT = '4101';

await installPackages();
const env = { ...process.env, EXPO_OFFLINE: '1', ...serviceSettings() };
const parts = [
  // Not by npx, which would end alone and leave it on its port.
  spawn('node_modules/.bin/expo', ['start', '--web', '--port', BUNDLER_PORT], {
    stdio: 'inherit',
    env: { ...env, BROWSER: 'none' },
  }),
  spawn(
    'node',
    ['--watch', '--import', 'tsx', 'service/main.ts', '--bundler', `http://localhost:${BUNDLER_PORT}`],
    {
      stdio: 'inherit',
      env,
    },
  ),
];
const stop = () => {
  for (const part of parts) part.kill();
};
for (const part of parts) part.on('exit', stop);
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop);
// npm, which started this, passes no signal on.
const { ppid } = process;
setInterval(() => process.ppid === ppid || stop(), 1000).unref();
