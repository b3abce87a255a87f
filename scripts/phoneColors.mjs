export { interpolate } from '../node_modules/culori/src/interpolate/interpolate.js';
export * from './colors.mjs';
