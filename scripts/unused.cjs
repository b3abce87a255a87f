// Names what only tests use, and texts that nobody reads. What `knip` finds by itself has no test either.
const { spawnSync } = require('node:child_process');
const { readFileSync } = require('node:fs');
const { sources } = require('./sources.cjs');

/** Files, and what others export, that no page of this build needs; each group with the reason why it stays. */
const DORMANT = {
  "This phone's health store tells nothing of sleep, nor of steps and workouts as they come, and asks by itself":
    [
      'src/domain/nudges/stepsGoal.ts',
      'runShortNight',
      'sessionStillAheadToday',
      'mirrorableActivity',
      'rememberMirrored',
      'mirrorNotificationContent',
      'healthExtrasOf',
      'requestHealthPreAsk',
      'healthPreAskDeclined',
      'forgetHealthPreAskDecline',
    ],
  'A build whose phone tracks walks by itself ends them with these': [
    'shouldFinishWalkSession',
    'endWalkSession',
    'discardWalkSession',
    'isWalkSessionCancelledError',
    'readPedometerSince',
    'recordPhoneWalkCompletion',
  ],
  'Notifications from afar will need it, once this phone is registered for them': [
    'ensureMealNotificationSecretForSession',
  ],
  'The interview goes on where it was left; a page that welcomes back first is ready': [
    'src/features/onboarding/resume/checklist.ts',
    'src/features/onboarding/resume/resumeStep.tsx',
    'kycResumeSummary',
  ],
  'Agreed rules of exercises and workouts that the pages can do without so far': [
    'src/domain/workout/focus/liveSessionPosition.ts',
    'contextsFor',
    'initialWorkoutTimer',
    'mechanicFor',
    'openingLane',
    'reopenedRowKey',
    'restShape',
    'slotConstraintLabel',
    'stationsDone',
    'stationsSettled',
    'summariseTodayWorkouts',
  ],
  'They complete a set of formats, colours or doors to shared state, of which the app uses the others': [
    'delta',
    'isDevPreviewEnabled',
    'schemeCssVariables',
    'setThemePref',
    'toHexColor',
    'todayDayPhase',
    'usePersonalZone',
    'waterProgressLabel',
    'weekdayInTimezone',
  ],
};

/**
 * Asks knip what is left without a user once tests don't count. An entry's name is either a file's
 * path or one export or type, so DORMANT can list both kinds.
 */
function usedByTestsOnly() {
  const options = ['--production', '--include=files,exports,types', '--no-config-hints', '--reporter=json'];
  const { stdout, stderr } = spawnSync('npx', ['--no-install', 'knip', ...options], { encoding: 'utf8' });
  // knip also exits with an error when it merely finds something, so its exit status settles
  // nothing. Empty output is what counts as a failed run.
  if (!stdout) throw new Error(stderr);
  // A file unused as a whole gives one entry under its own path; otherwise each of its exports and
  // types gives one.
  return JSON.parse(stdout).issues.flatMap(({ file, files, exports, types }) =>
    files.length > 0 ? [{ name: file, file }] : [...exports, ...types].map(({ name }) => ({ name, file })),
  );
}

/** Keys are named whole, or made of a beginning and what fills the rest; "Named" and such may end a whole one. */
function unreadTexts() {
  const isText = (file) => /\/src\/texts\//.test(file);
  const files = sources('test');
  // The text files are left out of the code that is searched: a key would otherwise count as read
  // where it is defined.
  const code = files.flatMap((file) => (isText(file) ? [] : readFileSync(file, 'utf8'))).join('\n');
  const named = new Set([...code.matchAll(/'([a-z]+:[^'\n]+)'/g)].map(([, key]) => key));
  // A template such as `${key}Named` gives the ending "Named".
  const endings = [...code.matchAll(/`\$\{\w+\}([A-Z]\w+)`/g)].map(([, ending]) => ending);
  // Each hole becomes "anything without a dot": `area:page.${name}.title` covers
  // area:page.first.title, but not area:page.first.second.title.
  const made = [...code.matchAll(/`([a-z]+:[\w.]+\$\{[^`]+)`/g)].map(([, key]) =>
    key.replace(/\$\{[^}]*\}/g, '[^.]*'),
  );
  const isMade = new RegExp(`^(?:${made.join('|')})$`);
  // A key with an ending is read if the rest of it is named: area:helloNamed needs 'area:hello'
  // and a template that ends in Named.
  const isRead = (key) =>
    named.has(key) ||
    isMade.test(key) ||
    endings.some((ending) => key.endsWith(ending) && named.has(key.slice(0, -ending.length)));
  // The plural endings _one and _two are cut off, as the code names the key without them. One key
  // can so come up several times, which the Set below evens out.
  return files
    .filter(isText)
    .flatMap((file) =>
      [...readFileSync(file, 'utf8').matchAll(/^ +'([a-z]+:.+?)(?:_one|_two)?':/gm)]
        .map(([, key]) => key)
        .filter((key) => !isRead(key)),
    );
}

const dormant = Object.values(DORMANT).flat();
const found = usedByTestsOnly();
/**
 * The list is held to both sides: what is found must be on it, and what is on it must still be
 * found, or the entry has to go.
 */
const complaints = [
  ...found
    .filter(({ name }) => !dormant.includes(name))
    .map(({ name, file }) => `${file}: only tests use ${name === file ? 'it' : name}`),
  ...dormant
    .filter((name) => !found.some((one) => one.name === name))
    .map((name) => `scripts/unused.cjs: ${name} is no longer dormant`),
  ...[...new Set(unreadTexts())].map((key) => `src/texts: nobody reads ${key}`),
];
for (const complaint of complaints) console.log(complaint);
process.exitCode = complaints.length > 0 ? 1 : 0;
