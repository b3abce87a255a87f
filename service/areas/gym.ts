/*
 * Keeps what a trainee tells of the equipment at each location and resolves it to plain values.
 * Each fact is stored with a state; reading gives the stated value or, while it is unknown, the
 * usual one of that location, marked as assumed. Saving lays a patch over the stored facts, checks
 * the result as a whole and answers in the same form as reading.
 */
import type {
  GymLocation,
  MovementPattern,
  TraineeGymCapability,
  TraineeGymLocationCapability,
} from '@/contracts/exercises/gym';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';

type Resolved = TraineeGymLocationCapability['resolved'];
type Values = { [Fact in keyof Resolved]: Resolved[Fact]['value'] };

const UNKNOWN = { state: 'unknown' } as const;
const UNTOLD: TraineeGymCapability = {
  bars: UNKNOWN,
  smallestPlatePerSideKg: UNKNOWN,
  dumbbells: UNKNOWN,
  cableStepKg: UNKNOWN,
  cableAddOnKg: UNKNOWN,
  smithBarKg: UNKNOWN,
  machinePatterns: UNKNOWN,
  fixtures: UNKNOWN,
};

const MACHINES: MovementPattern[] = [
  'squat',
  'horizontal_push',
  'horizontal_pull',
  'vertical_pull',
  'knee_isolation',
  'hip_isolation',
  'calf',
];

/** What most places have. */
const USUAL: Record<GymLocation, Values> = {
  gym: {
    bars: ['olympic_20', 'ez'],
    smallestPlatePerSideKg: 1.25,
    dumbbells: {
      minKg: 1,
      maxKg: 40,
      bands: [
        { fromKg: 0, stepKg: 1 },
        { fromKg: 10, stepKg: 2 },
      ],
    },
    cableStepKg: 5,
    cableAddOnKg: null,
    smithBarKg: 15,
    machinePatterns: MACHINES,
    fixtures: ['bench', 'pull_up_bar', 'kettlebell', 'band', 'box', 'smith_machine'],
  },
  home: {
    bars: [],
    smallestPlatePerSideKg: null,
    dumbbells: { minKg: 2, maxKg: 12, bands: [{ fromKg: 0, stepKg: 2 }] },
    cableStepKg: null,
    cableAddOnKg: null,
    smithBarKg: null,
    machinePatterns: null,
    fixtures: ['band'],
  },
};

/**
 * These keys decide which facts are resolved, so a fact left out of UNTOLD would be missing from
 * every answer.
 */
const FACTS = Object.keys(UNTOLD) as (keyof TraineeGymCapability)[];

function locationOf({ gym }: Trainee, location: GymLocation): TraineeGymLocationCapability {
  const capability = gym[location] ?? UNTOLD;
  const resolved = FACTS.map((fact) => {
    const stated = capability[fact];
    if (stated.state === 'unknown') return [fact, { value: USUAL[location][fact], source: 'assumed' }];
    // What is stated to be absent must not fall back to the usual. A gym without cables resolves
    // cableStepKg to null as stated, not to 5 as assumed; bars become an empty list, as their
    // value is a list.
    const nothing = fact === 'bars' ? [] : null;
    return [fact, { value: stated.state === 'present' ? stated.value : nothing, source: 'stated' }];
  });
  return { location, capability, resolved: Object.fromEntries(resolved) };
}

/** Where the trainee said to train. */
function locationsOf({ answers }: Trainee): GymLocation[] {
  // Without an answer a gym is assumed. All places other than "gym" together make one "home",
  // however many there are, and an empty list gives no location.
  const places = answers.t01?.equipment ?? ['gym'];
  return [
    ...(places.includes('gym') ? ['gym' as const] : []),
    ...(places.some((place) => place !== 'gym') ? ['home' as const] : []),
  ];
}

const HEAVIEST_PLATE_KG = 25;

function isPossible({ dumbbells, smallestPlatePerSideKg }: TraineeGymCapability): boolean {
  // Only facts that are present are checked. Equal weights pass, so a single pair of dumbbells can
  // be told, and so does a plate of exactly 25 kg.
  if (dumbbells.state === 'present' && dumbbells.value.minKg > dumbbells.value.maxKg) return false;
  return smallestPlatePerSideKg.state !== 'present' || smallestPlatePerSideKg.value <= HEAVIEST_PLATE_KG;
}

export const gym = {
  get: signedIn.gym.get.handler(({ context: { trainee } }) => ({
    locations: locationsOf(trainee).map((location) => locationOf(trainee, location)),
  })),
  save: signedIn.gym.save.handler(({ input: { location, patch }, context: { trainee }, errors }) => {
    // The patch replaces whole facts: new dumbbells bring their own bands, and the old ones are
    // gone. Spreading also makes a new object, so UNTOLD stays unchanged, and a refused patch
    // leaves the stored facts as they were.
    const capability = { ...(trainee.gym[location] ?? UNTOLD), ...patch };
    if (!isPossible(capability)) throw errors.INVALID_GYM_CAPABILITY();
    trainee.gym[location] = capability;
    return locationOf(trainee, location);
  }),
};
