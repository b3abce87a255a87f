/*
 * Tests the contracts for generated programmes, previews, plan edits and cardio by parsing small
 * literals. Where a schema should refuse something, the test looks only at `success`, not at the
 * error raised. A proposal and a previewed week share their time fields, which are spread into
 * both from one constant.
 */
import { sampleProgram } from '@/testing/sampleTraining';
import { cardioOptionsOutcomeSchema, cardioSwapStartOutcomeSchema } from './cardio';
import { programGenerationOutcomeSchema, programPreviewSchema } from './generation';
import { planEditSchema } from './planEdit';

const sessionTime = {
  requestFingerprint: '0123456789abcdef0123456789abcdef',
  requestedMinutes: 45,
  demandBudgetMinutes: 50,
  sessionMinutes: 60,
};

test('a proposed programme is named by the fingerprint of its request', () => {
  // The argument stands after the spread so that it replaces the fingerprint in `sessionTime`; the
  // other way round, each call would test the same valid value.
  const accepts = (requestFingerprint: string) =>
    programGenerationOutcomeSchema.safeParse({
      status: 'proposed',
      sourcePlanId: null,
      ...sessionTime,
      requestFingerprint,
    }).success;

  // The 32 lowercase hex digits pass; the same digits in capitals fail, and so does a 33rd.
  expect(accepts(sessionTime.requestFingerprint)).toBe(true);
  expect(accepts(sessionTime.requestFingerprint.toUpperCase())).toBe(false);
  expect(accepts(`${sessionTime.requestFingerprint}0`)).toBe(false);
});

test('a preview is read whole', () => {
  const readout = {
    mostRir: { min: 2, max: 3 },
    heavyRir: null,
    primarySets: 3,
    sessionMinutes: 60,
    supersetsPerSession: 1,
  };
  const preview = {
    sessionsPerWeek: 3,
    currentSplit: null,
    storedDemand: 0,
    presets: [{ split: 'full_body_2_4', fit: 'fits' }],
    week: {
      ...sessionTime,
      split: 'full_body_2_4',
      demand: -2,
      program: sampleProgram(),
      readout,
      baseReadout: readout,
    },
  };
  // Equality with the input shows that parsing strips no key and adds no default.
  expect(programPreviewSchema.parse(preview)).toEqual(preview);
});

test('an edit of the programme carries only what its kind needs', () => {
  const place = { sessionIndex: 0, exerciseIndex: 1 };
  const accepts = (edit: object) => planEditSchema.safeParse(edit).success;

  // Pairing takes a partner, but the same partner makes an unpairing fail. A blank exercise key
  // and an empty order are refused too.
  expect(accepts({ kind: 'pair_exercises', ...place, partnerExerciseIndex: 2 })).toBe(true);
  expect(accepts({ kind: 'unpair_exercises', ...place, partnerExerciseIndex: 2 })).toBe(false);
  expect(accepts({ kind: 'swap_exercise', ...place, exerciseKey: ' ' })).toBe(false);
  expect(accepts({ kind: 'reorder_exercises', sessionIndex: 0, order: [] })).toBe(false);
});

test('cardio that can replace nothing says only why', () => {
  expect(cardioOptionsOutcomeSchema.safeParse({ status: 'held' }).success).toBe(true);
  // Even an empty list is too much beside `held`.
  expect(cardioOptionsOutcomeSchema.safeParse({ status: 'held', options: [] }).success).toBe(false);
  expect(cardioOptionsOutcomeSchema.safeParse({ status: 'not_offered' }).success).toBe(false);
  expect(cardioSwapStartOutcomeSchema.safeParse({ status: 'not_offered' }).success).toBe(true);
});
