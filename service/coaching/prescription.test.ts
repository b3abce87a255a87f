/*
 * Checks how doses are told in Hebrew and which starting loads a recalculated program suggests.
 * The load tests go through the signed-in client: they change the trainee's answers, have the
 * program recalculated and read suggestedStartKg back from the current program. Loads are compared
 * with one another and with the told weights, not with fixed kilograms.
 */
import type { DumbbellLadder } from '@/contracts/exercises/gym';
import type { TraineeEquipment } from '@/contracts/intake/kyc';
import { signedInWith } from '../clientForTests';
import { prescriptionText } from './prescription';

test.each([
  [{ sets: 3, repRange: { min: 8, max: 12 }, holdSeconds: null }, '3 סטים של 8 עד 12 חזרות'],
  [{ sets: 3, repRange: { min: 12, max: 12 }, holdSeconds: null }, '3 סטים של 12 חזרות'],
  [{ sets: 5, repRange: { min: 1, max: 1 }, holdSeconds: null }, '5 סטים של חזרה אחת'],
  [{ sets: 3, repRange: null, holdSeconds: 60 }, '3 סטים של 60 שניות'],
  [{ sets: 1, repRange: null, holdSeconds: 300 }, '5 דקות'],
])('%j is told in words', (numbers, words) => {
  expect(prescriptionText(numbers)).toBe(words);
});

type Range = Pick<DumbbellLadder, 'minKg' | 'maxKg'>;

// A null in the last place means that the told dumbbells leave the loads as they were, here
// because the trainee has a gym as well.
test.each<[string, TraineeEquipment[], Range, stepKg: number, there: number[] | null]>([
  ['weigh up to 5 kg', ['home_weights'], { minKg: 1, maxKg: 5 }, 1, [1, 2, 3, 4, 5]],
  ['weigh 5 and 10 kg', ['home_weights'], { minKg: 5, maxKg: 10 }, 5, [5, 10]],
  ['aren’t all that there are', ['gym', 'home_weights'], { minKg: 1, maxKg: 5 }, 1, null],
])('whose dumbbells %s begins with what is there', async (_, equipment, range, stepKg, there) => {
  const { api, trainee } = signedInWith('joined');
  const { t01 } = trainee.answers;
  trainee.answers.t01 = t01 && { ...t01, equipment };
  const loads = async () => {
    const { program } = await api.training.current({});
    const lines = program?.sessions.flatMap(({ exercises }) => exercises) ?? [];
    return lines.flatMap(({ prescribed, metadata }) =>
      metadata?.equipment.includes('dumbbell') ? (prescribed?.suggestedStartKg ?? []) : [],
    );
  };
  // Recalculated before any dumbbells are told, so that usual holds the loads that this equipment
  // gives without a ladder.
  await api.training.recalculateProgram({});
  const usual = await loads();
  // One band from 0 kg up keeps a single step over the whole range: 5 to 10 kg by 5 leaves just 5
  // and 10.
  const value = { ...range, bands: [{ fromKg: 0, stepKg }] };
  await api.gym.save({ location: 'home', patch: { dumbbells: { state: 'present', value } } });
  // Read before the next recalculation, because saving the dumbbells has to show in the current
  // program by itself.
  const told = await loads();
  await api.training.recalculateProgram({});
  for (const now of [told, await loads()]) {
    // An empty list would pass the comparison below, so it is ruled out first.
    expect(now).not.toHaveLength(0);
    expect(now).toEqual(there ? now.filter((kg) => there.includes(kg)) : usual);
  }
});

test('loads to begin with don’t grow with fat', async () => {
  const loadsAt = async (weightKg: number) => {
    const { api, trainee } = signedInWith('joined');
    Object.assign(trainee.answers, { b03: { ...trainee.answers.b03, weightKg } });
    await api.training.recalculateProgram({});
    const { program } = await api.training.current({});
    return program?.sessions.flatMap(({ exercises }) =>
      exercises.map(({ prescribed }) => prescribed?.suggestedStartKg),
    );
  };
  // Equal loads at 150 and 100 kg show that body weight stops counting from some point up; the
  // other loads at 60 kg show that it still counts below it.
  expect(await loadsAt(150)).toEqual(await loadsAt(100));
  expect(await loadsAt(100)).not.toEqual(await loadsAt(60));
});
