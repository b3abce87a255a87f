import { parseArgs } from 'node:util';
import { build } from '../scripts/build.mjs';
import { PEOPLE } from './seeds/people';
import { startServer } from './server';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4100' },
    /** A bundler that serves the app instead of a finished build. */
    bundler: { type: 'string' },
    /** The folder of a finished build, to serve that one instead of making one. */
    app: { type: 'string' },
  },
});

const people = Object.entries(PEOPLE)
  .map(([number, { who }]) => `  ${number}  ${who}`)
  .join('\n');

const app = values.bundler ? { bundler: values.bundler } : { folder: values.app ?? build('web') };
startServer({ port: Number(values.port), app }).then(
  () =>
    console.log(`
  The app in a phone frame   http://localhost:${values.port}/phone
  The app on a phone         http://localhost:${values.port}
  With development tools     http://app.localhost:${values.port}

  Sign in with 050-000-0001+1 and the code 123456. The number behind the "+", up to 50, tells who you are:
${people}
  Everybody else is new.
`),
  (error: NodeJS.ErrnoException) => {
    if (error.code !== 'EADDRINUSE') throw error;
    console.error(`Port ${values.port} is taken. Choose another one: npm start -- --port 4200`);
    process.exit(1);
  },
);
