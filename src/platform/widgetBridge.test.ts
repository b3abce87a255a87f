/**
 * Loads widgetBridge over a missing, an empty and a failing native module, and checks that its
 * calls answer null or an empty list, or do nothing, instead of throwing.
 */
let mockModule: object | null = null;
jest.mock('./nativeModule', () => ({ nativeModule: () => mockModule }));

function openWith(module: object | null): typeof import('./widgetBridge') {
  mockModule = module;
  let bridge = {};
  // The bridge asks for its native module once, while it loads, so every case needs a fresh copy,
  // loaded after mockModule is set.
  jest.isolateModules(() => {
    bridge = require('./widgetBridge');
  });
  return bridge as typeof import('./widgetBridge');
}
const broken = () => {
  throw new Error('No watch');
};
const account = { apiOrigin: 'https://api.test', sessionId: 'dana' };

test.each<[string, object | null, number]>([
  ['without widgets', null, 0],
  ['that knows nothing', {}, 0],
  [
    'whose module fails',
    { readWatchRest: broken, readWatchLive: broken, setWatchAccountScope: broken, write: broken },
    4,
  ],
])('a build %s carries on', (_, module, warnings) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const { widgetBridge, widgetBridgeAvailable } = openWith(module);
  expect(widgetBridgeAvailable).toBe(module !== null);
  widgetBridge.write('{}');
  widgetBridge.setCredentials(null);
  widgetBridge.onWatchLive(() => {})();
  expect(widgetBridge.readWatchLive('dana')).toEqual([]);
  expect([
    widgetBridge.hasCredentials(),
    widgetBridge.readWatchRest(),
    widgetBridge.setWatchAccountScope(account),
    widgetBridge.setWatchAccountScope(null),
  ]).toEqual([null, null, null, null]);
  // The four are write, readWatchLive, readWatchRest and setWatchAccountScope with an account.
  // Methods that the module lacks are skipped without a warning.
  expect(warn).toHaveBeenCalledTimes(warnings);
  warn.mockRestore();
});
