// Rooms from the ground up: each may use itself and those before it.
const ROOMS = [
  'texts',
  'contracts',
  'platform',
  'session',
  'ui/kit',
  'ui/chrome',
  'features',
  'app',
  'routes',
];
/**
 * Neither of these may use any other room, not even one before it: 'contracts' comes after
 * 'texts', yet may not import it.
 */
const ALONE = ['texts', 'contracts'];

// The contracts' files of plain rules and limits.
const WITHOUT_SCHEMAS = [
  'client',
  'featureFlags',
  'goals',
  'hebrewUnits',
  'limits',
  'logicalDay',
  'mealConfidence',
  'nutrientScaling',
  'paths',
  'phoneNumbers',
  'ringTimes',
  'steps',
  'volumeZones',
  'weekProgress',
];

/**
 * The rooms that a room may not import. For 'session', at index 3, these are the five from
 * 'ui/kit' on; for 'contracts', all eight others; for 'routes', the last, none, so its rule is
 * filtered out below.
 */
const above = (room, index) =>
  ALONE.includes(room) ? ROOMS.filter((other) => other !== room) : ROOMS.slice(index + 1);

// `tsPreCompilationDeps` keeps imports of types in view, so that rules can tell them apart as
// 'type-only'. A circle counts only if none of its links is such an import. A contracts file that
// isn't in `WITHOUT_SCHEMAS` may be imported for its types alone, so a new one of plain rules must
// be added there by name.
module.exports = {
  forbidden: [
    {
      name: 'no-cycles',
      comment: 'These files import each other in a circle: move what they share into a file of its own.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } },
    },
    ...ROOMS.map((room, index) => ({
      name: `${room}-looks-down`,
      comment: `src/${room} may only use the rooms below it (ARCHITECTURE.md); take the rest in by props or registration.`,
      severity: 'error',
      from: { path: `^src/${room}/`, pathNot: '\\.test\\.tsx?$' },
      to: { path: above(room, index).map((other) => `^src/${other}/`) },
    })).filter((rule) => rule.to.path.length > 0),
    {
      name: 'no-schemas-at-launch',
      comment:
        'This file builds schemas, which the app never needs: take its types only, or a limit from limits.ts.',
      severity: 'error',
      from: { path: '^src/(session|ui|features|app|routes)/', pathNot: '\\.test\\.tsx?$' },
      to: {
        path: '^src/contracts/',
        pathNot: `/(${WITHOUT_SCHEMAS.join('|')})\\.ts$`,
        dependencyTypesNot: ['type-only'],
      },
    },
    {
      name: 'app-without-service',
      comment: 'The app knows the service by its contracts only.',
      severity: 'error',
      from: { path: '^src/', pathNot: '\\.test\\.tsx?$' },
      to: { path: '^(service|art|e2e)/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.js', '.json'] },
  },
};
