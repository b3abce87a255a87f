import { serviceSettings } from '../scripts/localBuild.mjs';

// Import this first: the contracts read their settings as they load.
Object.assign(process.env, serviceSettings());
