import type {
  DumbbellLadder,
  GymBar,
  GymFixture,
  GymLocation,
  MovementPattern,
  TraineeGymCapability,
} from '@/contracts/exercises/gym';
import type { TraineeEquipment } from '@/contracts/intake/kyc';
import { CATALOGUE, type CatalogueExercise } from '../areas/exercises/catalogue';
import type { Equipment } from '../areas/exercises/exerciseFacts';

/** What the trainee has told of the places where they train. */
export type ToldPlaces = Partial<Record<GymLocation, TraineeGymCapability>>;

const EVERYWHERE: Equipment[] = ['bodyweight', 'mat'];
const USUAL: Record<TraineeEquipment, Equipment[]> = {
  gym: ['barbell', 'dumbbell', 'kettlebell', 'machine', 'cable', 'bench', 'pull_up_bar', 'dip_bar'],
  home_weights: ['dumbbell'],
  bands: ['band'],
  bodyweight: [],
};

/** Those that the exercises of the catalogue are done with. */
const LONG_BARS: Partial<Record<GymBar, number>> = { olympic_20: 20, womens_15: 15 };
const USUAL_BAR_KG = 20;

type Stated<Value> = { state: 'present'; value: Value } | { state: 'absent' | 'unknown' };

/** Null where the trainee hasn't told. */
function has<Value>(fact: Stated<Value>, isEnough: (value: Value) => boolean = () => true): boolean | null {
  if (fact.state === 'unknown') return null;
  return fact.state === 'present' && isEnough(fact.value);
}

const fixture =
  (one: GymFixture) =>
  ({ fixtures }: TraineeGymCapability) =>
    has(fixtures, (there) => there.includes(one));

const TOLD: Partial<
  Record<Equipment, (place: TraineeGymCapability, pattern: MovementPattern) => boolean | null>
> = {
  barbell: ({ bars }) => has(bars, (there) => there.some((bar) => bar in LONG_BARS)),
  dumbbell: ({ dumbbells }) => has(dumbbells),
  cable: ({ cableStepKg }) => has(cableStepKg),
  // Nobody is asked for those on which one walks or rides.
  machine: ({ machinePatterns }, pattern) =>
    pattern === 'locomotion' ? null : has(machinePatterns, (there) => there.includes(pattern)),
  bench: fixture('bench'),
  pull_up_bar: fixture('pull_up_bar'),
  kettlebell: fixture('kettlebell'),
  band: fixture('band'),
};

const toldOf = (told: ToldPlaces, place: TraineeEquipment) => told[place === 'gym' ? 'gym' : 'home'];

/** The exercises for which the trainee lacks something, by their keys. Places are taken to have what is usual there. */
export function outOfReach(places: readonly TraineeEquipment[], told: ToldPlaces = {}): string[] {
  const isAtHand = (one: Equipment, { pattern }: CatalogueExercise) =>
    EVERYWHERE.includes(one) ||
    places.some((place) => {
      const here = toldOf(told, place);
      return (here && TOLD[one]?.(here, pattern)) ?? USUAL[place].includes(one);
    });
  return CATALOGUE.filter((exercise) => !exercise.equipment.every((one) => isAtHand(one, exercise))).map(
    ({ nameEn }) => nameEn,
  );
}

/** Those of the place that has the heaviest. Undefined where nobody has told which there are. */
export function toldDumbbells(
  places: readonly TraineeEquipment[],
  told: ToldPlaces,
): DumbbellLadder | undefined {
  const all = places.map((place) => ({ place, stated: toldOf(told, place)?.dumbbells }));
  const isUntold = all.some(
    ({ place, stated }) => USUAL[place].includes('dumbbell') && (stated?.state ?? 'unknown') === 'unknown',
  );
  if (isUntold) return undefined;
  return all
    .flatMap(({ stated }) => (stated?.state === 'present' ? stated.value : []))
    .sort((one, other) => other.maxKg - one.maxKg)[0];
}

/** The lightest one, with which exercises begin. */
export function barWeight(places: readonly TraineeEquipment[], told: ToldPlaces): number {
  const bars = places.flatMap((place) => {
    const stated = toldOf(told, place)?.bars;
    return stated?.state === 'present' ? stated.value.flatMap((bar) => LONG_BARS[bar] ?? []) : [];
  });
  return bars.length > 0 ? Math.min(...bars) : USUAL_BAR_KG;
}
