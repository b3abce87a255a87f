import type { TraineeEquipment, TraineeKycAnswers } from '@/contracts/intake/kyc';
import { programBodyRegionSchema } from '@/contracts/training/rationale';
import { CATALOGUE } from '../areas/exercises/catalogue';
import { buildProgram } from './buildProgram';
import { programRequest } from './programRequest';

const body = { weightKg: 70, sex: 'f' } as const;

const build = (changes: TraineeKycAnswers, demand = 0) => {
  const answers: TraineeKycAnswers = {
    b01: { goals: { fat_loss: true, strength: false, fitness: false, energy: false } },
    t01: { equipment: ['gym'], trainingLevel: 'beginner', trainingBackground: 'none', sessionLength: '45' },
    t02: { sessionsPerWeek: 3, preferredDays: [] },
    ...changes,
  };
  const request = programRequest(answers, { split: null, demand });
  const built = request && buildProgram(request, body);
  if (!built) throw new Error('no programme');
  const names = built.program.sessions.flatMap(({ exercises }) => exercises.map(({ name }) => name));
  return { ...built, exercises: CATALOGUE.filter(({ nameHe }) => names.includes(nameHe)) };
};

const t01 = (place: TraineeEquipment, minutes: number) => ({
  equipment: [place],
  trainingLevel: 'intermediate' as const,
  trainingBackground: 'regular' as const,
  sessionLength: String(minutes),
});

describe.each(programBodyRegionSchema.options)('with an injured %s', (region) => {
  const b05 = { safety: 'injury' as const, injury: { regions: [region], avoid: [] } };

  test.each<TraineeEquipment>(['gym', 'home_weights', 'bands', 'bodyweight'])(
    'every week with %s spares it and keeps to the time',
    (place) => {
      for (const sessionsPerWeek of [1, 2, 3, 4, 5, 6, 7]) {
        for (const minutes of [20, 45, 90]) {
          const t02 = { sessionsPerWeek, preferredDays: [] };
          const built = build({ b05, t01: t01(place, minutes), t02 });
          expect(built.program.sessions).toHaveLength(sessionsPerWeek);
          expect(built.longestSessionMinutes).toBeLessThanOrEqual(minutes + 2);
          expect(built.exercises.filter(({ strains }) => strains.includes(region))).toEqual([]);
        }
      }
    },
  );
});

test('who can strain nothing isn’t left with rows', () => {
  const b05 = { safety: 'injury' as const, injury: { regions: programBodyRegionSchema.options, avoid: [] } };
  const equipment: TraineeEquipment[] = ['gym', 'home_weights', 'bands'];
  expect(() => build({ b05, t01: { ...t01('gym', 45), equipment } })).toThrow('no programme');
});

test('nobody is sent to equipment that they lack', () => {
  const needed = (place: TraineeEquipment) => [
    ...new Set(build({ t01: t01(place, 90) }).exercises.flatMap(({ equipment }) => equipment)),
  ];
  expect(needed('bodyweight').sort()).toEqual(['bodyweight', 'mat']);
  expect(needed('home_weights').sort()).toEqual(['bodyweight', 'dumbbell', 'mat']);
});

test.each<[string, TraineeKycAnswers['b05']]>([
  [
    'asked to avoid heavy lifting',
    { safety: 'injury', injury: { regions: [], avoid: ['avoid_heavy_lifting'] } },
  ],
  ['an injury without details', { safety: 'injury' }],
  ['a medical condition', { safety: 'medical' }],
])('%s: no heavy barbells', (_, b05) => {
  const lifts = { t01: t01('gym', 60), t02: { sessionsPerWeek: 4, preferredDays: [] } };
  const usesBarbell = ({ exercises }: ReturnType<typeof build>) =>
    exercises.some(({ equipment }) => equipment.includes('barbell'));
  expect(usesBarbell(build(lifts))).toBe(true);
  expect(usesBarbell(build({ ...lifts, b05 }))).toBe(false);
});

test('the goal sets the repetitions, and those who want to get fit walk at the end', () => {
  const sessionFor = (goal: 'strength' | 'fitness') => {
    const goals = { fat_loss: false, strength: false, fitness: false, energy: false, [goal]: true };
    const working = build({ b01: { goals } }).program.sessions[0]?.exercises.filter(
      ({ prescribed }) => prescribed?.setKind === 'working',
    );
    return { first: working?.[0]?.prescribed?.repRange, last: working?.at(-1)?.metadata?.category };
  };
  expect(sessionFor('strength')).toEqual({ first: { min: 6, max: 8 }, last: 'strength' });
  expect(sessionFor('fitness')).toEqual({ first: { min: 10, max: 12 }, last: 'cardio' });
});

test.each([0, 2])('no session has more sets than one may plan by oneself, at a demand of %i', (demand) => {
  const most = [1, 3].flatMap((sessionsPerWeek) => {
    const t02 = { sessionsPerWeek, preferredDays: [] };
    return build({ t01: t01('bands', 120), t02 }, demand).program.sessions.map(({ exercises }) =>
      exercises.reduce(
        (sum, { prescribed }) => sum + (prescribed?.setKind === 'working' ? prescribed.sets : 0),
        0,
      ),
    );
  });
  expect(most).toEqual([30, 30, 30, 30]);
});

test('more demand means more sets and more time, not other exercises', () => {
  const usual = build({ t01: t01('gym', 60) });
  const harder = build({ t01: t01('gym', 60) }, 2);
  expect(harder.exercises).toEqual(usual.exercises);
  expect(harder.longestSessionMinutes).toBeGreaterThan(usual.longestSessionMinutes);
});
