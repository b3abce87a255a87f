/*
 * Defines the answers of each intake step and the calls that save and read them. The small schemas
 * at the top are built into one schema per step, and these are put together twice: as a union told
 * apart by step for saving, and as a record of optional steps for reading back. Where a step once
 * had another form, a stored schema accepts it and transforms it, so code behind the schemas sees
 * only the current form. Rules that span two fields are refinements on the step's object.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { textUpTo } from '../shared/terms';
import { programBodyRegionSchema } from '../training/rationale';
import { goalSetFromGoals, goalSetIsEmpty, TRAINEE_GOALS } from './goals';
import {
  ADULT_AGE_MIN,
  AVOIDABLE_MOVEMENTS,
  EXCLUSIONS,
  isSessionLength,
  TRAINEE_EQUIPMENT,
  TRAINING_BACKGROUNDS,
  TRAINING_LEVELS,
  WEEKDAYS,
} from './limits';
import { KYC_STEPS } from './steps';

export const traineeSafetyFlagSchema = z.enum(['injury', 'medical', 'none']);
export type TraineeSafetyFlag = z.infer<typeof traineeSafetyFlagSchema>;

/** The staple foods that everybody's food list starts from. */
export const traineeFoodKeySchema = z.enum([
  'chicken',
  'beef',
  'turkey',
  'fish',
  'tuna',
  'eggs',
  'cheese',
  'yogurt',
  'rice',
  'potatoes',
  'pasta',
  'bread',
  'oats',
  'legumes',
  'nuts',
  'vegetables',
  'fruit',
]);
export type TraineeFoodKey = z.infer<typeof traineeFoodKeySchema>;

export const traineeExclusionSchema = z.enum(EXCLUSIONS);
export type TraineeExclusion = z.infer<typeof traineeExclusionSchema>;

export const traineeEquipmentSchema = z.enum(TRAINEE_EQUIPMENT);
export type TraineeEquipment = z.infer<typeof traineeEquipmentSchema>;

export const traineeTrainingLevelSchema = z.enum(TRAINING_LEVELS);
export const traineeTrainingBackgroundSchema = z.enum(TRAINING_BACKGROUNDS);

export const traineeWeekdaySchema = z.enum(WEEKDAYS);
export type TraineeWeekday = z.infer<typeof traineeWeekdaySchema>;

/** Outside training. The app offers "sedentary", "moderate" and "very". */
export const traineeActivityLevelSchema = z.enum(['sedentary', 'light', 'moderate', 'very', 'extra']);
export type TraineeActivityLevel = z.infer<typeof traineeActivityLevelSchema>;

export const traineeTargetPaceSchema = z.enum(['gentle', 'standard', 'controlled_aggressive']);
export type TraineeTargetPace = z.infer<typeof traineeTargetPaceSchema>;

/** A food or an exclusion in the trainee's own words. */
export const traineeCustomFoodSchema = textUpTo(24);

/**
 * The value stays a string and is not normalised: "045" passes and is kept as "045", while "47" is
 * refused for not being a multiple of 5.
 */
export const traineeSessionLengthSchema = z
  .string()
  .refine(isSessionLength, 'session length must be 20-120 minutes in 5-minute steps');

/**
 * Each list can be as long as its set of options. An empty list is valid, and repeated entries are
 * not checked for.
 */
export const traineeInjuryAnswersSchema = z.strictObject({
  regions: z.array(programBodyRegionSchema).max(programBodyRegionSchema.options.length),
  avoid: z.array(z.enum(AVOIDABLE_MOVEMENTS)).max(AVOIDABLE_MOVEMENTS.length),
});
export type TraineeInjuryAnswers = z.infer<typeof traineeInjuryAnswersSchema>;

export const traineeGoalSchema = z.enum(TRAINEE_GOALS);

/**
 * Kept without the "at least one goal" rule so that the saving and the stored schema can both
 * build on it. The object is strict, so a goal added to TRAINEE_GOALS needs its flag here too.
 */
const goalSetSchema = z.strictObject({
  fat_loss: z.boolean(),
  strength: z.boolean(),
  fitness: z.boolean(),
  energy: z.boolean(),
});

/**
 * Applies to what is saved: a set with all four flags false is refused.
 */
export const traineeGoalSetSchema = goalSetSchema.refine(
  (goals) => !goalSetIsEmpty(goals),
  'at least one goal must be selected',
);

/** Goals as read back: older answers hold a list. */
export const traineeGoalSetStoredSchema = z.union([
  goalSetSchema,
  z.array(traineeGoalSchema).min(1).max(TRAINEE_GOALS.length).transform(goalSetFromGoals),
]);

// The answers, one record a step.

export const traineeB01AnswersSchema = z.strictObject({ goals: traineeGoalSetSchema });
export type TraineeB01Answers = z.infer<typeof traineeB01AnswersSchema>;

/**
 * Differs from the saving schema in two ways: it takes the older list of goals, and it lets a set
 * with every flag false through.
 */
export const traineeB01StoredAnswersSchema = z.strictObject({ goals: traineeGoalSetStoredSchema });

/**
 * Zero is refused for weight and height, and the upper bounds are inclusive: 400 kg passes and
 * 400.1 does not. Fractions are fine there, but the age has to be a whole number.
 */
export const traineeB03AnswersSchema = z.strictObject({
  weightKg: z.number().positive().max(400),
  heightCm: z.number().positive().max(260),
  age: z.int().min(ADULT_AGE_MIN).max(120),
  activityLevel: traineeActivityLevelSchema,
});
export type TraineeB03Answers = z.infer<typeof traineeB03AnswersSchema>;

/**
 * The pace may be null but not left out, so a trainee who was not asked for it still needs the
 * key.
 */
export const traineeB04AnswersSchema = z.strictObject({
  targetWeightKg: z.number().positive().max(400),
  /** Asked only of those who are to lose weight. */
  pace: traineeTargetPaceSchema.nullable(),
});
export type TraineeB04Answers = z.infer<typeof traineeB04AnswersSchema>;

/**
 * The rule works in one direction. Details without the injury answer are refused, but an injury
 * without details is valid, so readers have to expect injury to be undefined even then.
 */
export const traineeB05AnswersSchema = z
  .strictObject({
    safety: traineeSafetyFlagSchema,
    injury: traineeInjuryAnswersSchema.optional(),
  })
  .refine(
    ({ safety, injury }) => safety === 'injury' || injury === undefined,
    'injury details require the injury answer',
  );
export type TraineeB05Answers = z.infer<typeof traineeB05AnswersSchema>;

/**
 * Answers stored without mealsPerDay are read as null through the default, so the key is always
 * there after parsing. Custom foods and custom exclusions are limited to 10 each, separately.
 */
export const traineeN01AnswersSchema = z.strictObject({
  mealsPerDay: z.int().min(1).max(12).nullable().default(null),
  /** Every other staple counts as eaten. */
  removedFoods: z.array(traineeFoodKeySchema).max(traineeFoodKeySchema.options.length),
  customFoods: z.array(traineeCustomFoodSchema).max(10),
  exclusions: z.array(traineeExclusionSchema).max(traineeExclusionSchema.options.length),
  customExclusions: z.array(traineeCustomFoodSchema).max(10),
});
export type TraineeN01Answers = z.infer<typeof traineeN01AnswersSchema>;

/**
 * A background of "none" forces the level "beginner", but not the other way round: a beginner may
 * have any background.
 */
export const traineeT01AnswersSchema = z
  .strictObject({
    equipment: z.array(traineeEquipmentSchema).max(4),
    trainingLevel: traineeTrainingLevelSchema,
    trainingBackground: traineeTrainingBackgroundSchema,
    sessionLength: traineeSessionLengthSchema,
  })
  .refine(
    ({ trainingLevel, trainingBackground }) => trainingBackground !== 'none' || trainingLevel === 'beginner',
    'a trainee who has never trained is a beginner',
  );
export type TraineeT01Answers = z.infer<typeof traineeT01AnswersSchema>;

/**
 * Splits the single older answer into level and background; "regular", for example, becomes
 * intermediate and regular. The transform's result is not checked against the refinement above, so
 * each row has to keep its rule itself, as "beginner" does by pairing "none" with the level
 * "beginner". The const assertion keeps the literal types that TraineeT01Answers asks for.
 */
const HISTORY_OF_STRENGTH_EXPERIENCE = {
  beginner: { trainingLevel: 'beginner', trainingBackground: 'none' },
  returning: { trainingLevel: 'beginner', trainingBackground: 'returning' },
  regular: { trainingLevel: 'intermediate', trainingBackground: 'regular' },
} as const;

/** Takes the older answers too, which asked for the level and the background in one question. */
export const traineeT01StoredAnswersSchema = z.union([
  traineeT01AnswersSchema,
  z
    .strictObject({
      equipment: z.array(traineeEquipmentSchema).max(4),
      strengthExperience: z.enum(['beginner', 'returning', 'regular']),
      sessionLength: traineeSessionLengthSchema,
    })
    .transform(
      ({ equipment, strengthExperience, sessionLength }): TraineeT01Answers => ({
        equipment,
        ...HISTORY_OF_STRENGTH_EXPERIENCE[strengthExperience],
        sessionLength,
      }),
    ),
]);

/**
 * The two fields are not compared: seven sessions with no preferred days are valid, and so are
 * more days than sessions.
 */
export const traineeT02AnswersSchema = z.strictObject({
  sessionsPerWeek: z.int().min(1).max(7),
  preferredDays: z.array(traineeWeekdaySchema).max(7),
});
export type TraineeT02Answers = z.infer<typeof traineeT02AnswersSchema>;

/**
 * The step picks the one schema that the answers are checked against, so an unknown step such as
 * "b02" fails before its answers are looked at. Training history is also taken in its older form
 * here and comes out in the current one, whereas goals have to be sent as a set of flags, not as a
 * list.
 */
export const traineeKycAnswersSaveInputSchema = z.discriminatedUnion('step', [
  z.strictObject({ step: z.literal('b01'), answers: traineeB01AnswersSchema }),
  z.strictObject({ step: z.literal('b03'), answers: traineeB03AnswersSchema }),
  z.strictObject({ step: z.literal('b05'), answers: traineeB05AnswersSchema }),
  z.strictObject({ step: z.literal('n01'), answers: traineeN01AnswersSchema }),
  z.strictObject({ step: z.literal('t01'), answers: traineeT01StoredAnswersSchema }),
  z.strictObject({ step: z.literal('t02'), answers: traineeT02AnswersSchema }),
  z.strictObject({ step: z.literal('b04'), answers: traineeB04AnswersSchema }),
]);
/**
 * This is the type before parsing, as a caller sends it: mealsPerDay may be left out, and t01 may
 * have either form. The types made with z.infer describe the result after defaults and transforms.
 */
export type TraineeKycAnswersSaveInput = z.input<typeof traineeKycAnswersSaveInputSchema>;

/** A step without answers is absent. */
export const traineeKycAnswersSchema = z.strictObject({
  b01: traineeB01StoredAnswersSchema.optional(),
  b03: traineeB03AnswersSchema.optional(),
  b05: traineeB05AnswersSchema.optional(),
  n01: traineeN01AnswersSchema.optional(),
  t01: traineeT01StoredAnswersSchema.optional(),
  t02: traineeT02AnswersSchema.optional(),
  b04: traineeB04AnswersSchema.optional(),
});
/**
 * The type after parsing, so goals are always a set of flags here and t01 always has a separate
 * level and background.
 */
export type TraineeKycAnswers = z.infer<typeof traineeKycAnswersSchema>;

/**
 * Saving takes one step at a time, while get returns all of them together in the reading schema,
 * where steps without answers are missing keys.
 */
export const traineeKycAnswersContract = {
  save: oc
    .errors({ INVALID_ANSWERS: { status: 400 }, KYC_STEP_OUT_OF_ORDER: { status: 409 } })
    .input(traineeKycAnswersSaveInputSchema)
    .output(z.strictObject({ ok: z.literal(true) })),
  get: oc.output(z.strictObject({ answers: traineeKycAnswersSchema })),
};

/**
 * Completing the review tells the caller where to go next, either to the handoff or straight to
 * the end. Reopening returns one of KYC_STEPS, and unlike the review it declares no out-of-order
 * error.
 */
export const traineeKycContract = {
  answers: traineeKycAnswersContract,
  review: {
    complete: oc
      .errors({ KYC_STEP_OUT_OF_ORDER: { status: 409 } })
      .input(z.strictObject({}))
      .output(z.strictObject({ next: z.enum(['handoff', 'complete']) })),
  },
  reopen: {
    start: oc.input(z.strictObject({})).output(z.strictObject({ step: z.enum(KYC_STEPS) })),
  },
};
