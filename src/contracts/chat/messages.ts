import { z } from 'zod';
import { exerciseMediaAssetSchema } from '../exercises/media';
import { workoutSetKindSchema } from '../exercises/prescription';
import { localDateSchema } from '../shared/common';
import { count, idText, instant, positiveCount, uuid } from '../shared/terms';
import { sessionCompletionStateSchema } from '../training/records';
import { programmingValidatorCodeSchema } from '../training/validatorCodes';
import {
  attachedMemorySchema,
  liveWorkoutCardioCardSchema,
  liveWorkoutCardSchema,
  weeklyReviewCardSchema,
} from './cards';

/** A chip under a message. */
export const replyOptionSchema = z.object({
  id: z.string(),
  label: z.string(),
  description: z.string().optional(),
  /** What the app opens once the option was taken. */
  opens: z.enum(['training']).optional(),
});
export type ReplyOption = z.infer<typeof replyOptionSchema>;

export const replyCtaUrlSchema = z.object({ label: z.string(), url: z.string() });
export type ReplyCtaUrl = z.infer<typeof replyCtaUrlSchema>;

export const outgoingInteractiveSchema = z.object({
  bodyText: z.string(),
  buttons: z.array(z.object({ id: z.string(), title: z.string() })),
});
export type OutgoingInteractive = z.infer<typeof outgoingInteractiveSchema>;

export const browserAttachmentSchema = z.object({
  kind: z.enum(['image', 'document']),
  url: z.string(),
  filename: z.string().optional(),
});
export type BrowserAttachment = z.infer<typeof browserAttachmentSchema>;

/** The coach's reply as a turn gives it back. */
export const browserOutgoingMessageSchema = z.object({
  text: z.string(),
  /** The same reply in the parts in which it is delivered. */
  textParts: z.array(z.string()).optional(),
  attachments: z.array(browserAttachmentSchema).optional(),
  interactive: outgoingInteractiveSchema.optional(),
  options: z.array(replyOptionSchema).optional(),
  ctaUrl: replyCtaUrlSchema.optional(),
});
export type BrowserOutgoingMessage = z.infer<typeof browserOutgoingMessageSchema>;

export const attachedWorkoutSchema = z.discriminatedUnion('kind', [
  z.object({
    kind: z.literal('exercise'),
    nameHe: z.string().nullable(),
    nameEn: z.string(),
    primaryMuscles: z.array(z.string()),
    secondaryMuscles: z.array(z.string()),
    steps: z.array(z.string()),
    /** Key of a picture that the app carries with it. */
    card: z.string().nullable(),
    cardImage: exerciseMediaAssetSchema.nullish(),
  }),
  z.object({
    kind: z.literal('session'),
    title: z.string(),
    focus: z.string(),
    estimatedMinutes: z.number().nullable(),
    state: sessionCompletionStateSchema,
    exercises: z.array(
      z.object({
        name: z.string(),
        /** In words, for when the numbers don't make a line. */
        prescription: z.string(),
        setKind: workoutSetKindSchema.nullable(),
        primaryMuscles: z.array(z.string()),
        substitutionGroup: z.string().nullable(),
        sets: z.number().nullable(),
        repMin: z.number().nullable(),
        repMax: z.number().nullable(),
        holdSeconds: z.number().nullable(),
      }),
    ),
  }),
  /** A lift record. */
  z.object({
    kind: z.literal('progress'),
    name: z.string(),
    loadKg: z.number(),
    reps: z.number(),
    previousLoadKg: z.number().nullable(),
    localDate: z.string(),
  }),
]);
export type AttachedWorkout = z.infer<typeof attachedWorkoutSchema>;

/** How today's session becomes shorter ("minutes") or lighter ("sets"). */
export const todayChangeFiguresSchema = z.object({
  sessionName: z.string().nullable(),
  unit: z.enum(['minutes', 'sets']),
  after: z.number(),
  before: z.number().nullable(),
  /** Less than `after` when the trainee's wish can't be met in full. */
  requestedMinutes: z.number().nullable(),
  oneSetLessEach: z.boolean(),
});
export type TodayChangeFigures = z.infer<typeof todayChangeFiguresSchema>;

/** A change to the programme that waits for the trainee's word. */
export const workoutProposalCardSchema = z.object({
  status: z.enum(['pending', 'applied', 'rejected', 'kept', 'stale', 'expired']),
  scope: z.enum(['today_only', 'from_now_on']),
  summaryHe: idText,
  beforeHe: idText,
  afterHe: idText,
  advisories: z.array(programmingValidatorCodeSchema),
  expiresAt: instant,
  today: todayChangeFiguresSchema.nullable().default(null),
  why: z.string().nullable().default(null),
});
export type WorkoutProposalCard = z.infer<typeof workoutProposalCardSchema>;

/** The water and the steps of a day. */
export const dayCardSchema = z.object({
  day: localDateSchema,
  isToday: z.boolean(),
  loggedWaterMl: count,
  waterEntries: count,
  steps: z.object({ value: count, source: z.enum(['user', 'device']).nullable() }).nullable(),
  /** The water that this message wrote down. */
  logged: z.object({ amountMl: positiveCount }).nullable(),
});
export type DayCard = z.infer<typeof dayCardSchema>;

export const conversationMessageSchema = z.object({
  id: z.string(),
  /** "in" is the trainee's, "out" the coach's. */
  direction: z.enum(['in', 'out']),
  /** Markdown. */
  content: z.string(),
  contentType: z.string(),
  createdAt: instant,
  /** Given by the client that sent it. */
  sendId: z.string().nullable().default(null),
  attachedRecipe: z
    .object({
      recipeId: uuid,
      recipeVersionId: uuid,
      nameHe: z.string(),
      imageUrl: z.string().nullable(),
      imageBlurhash: z.string().nullable(),
    })
    .nullable()
    .default(null),
  attachedMeal: z
    .object({
      mealId: uuid,
      title: z.string(),
      calories: z.number().nullable(),
      proteinG: z.number().nullable(),
      loggedAt: instant,
      imageUrl: z.string().nullable(),
      imageBlurhash: z.string().nullable(),
    })
    .nullable()
    .default(null),
  attachedWorkout: attachedWorkoutSchema.nullable().default(null),
  attachedMemory: attachedMemorySchema.nullable().default(null),
  workoutProposal: workoutProposalCardSchema.nullable().default(null),
  dayCard: dayCardSchema.nullable().default(null),
  liveWorkoutCard: liveWorkoutCardSchema.nullable().default(null),
  cardioOffer: liveWorkoutCardioCardSchema.nullable().default(null),
  weeklyReview: weeklyReviewCardSchema.nullable().default(null),
  replyOptions: z.array(replyOptionSchema).nullable().default(null),
  reaction: z.string().nullable().default(null),
});
export type ConversationMessage = z.infer<typeof conversationMessageSchema>;
