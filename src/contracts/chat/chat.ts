/*
 * Declares the trainee chat API as an oRPC contract: schemas for what each procedure takes and
 * returns, gathered at the end into one router object. The types are inferred from the schemas, so
 * a changed schema changes the types of its users as well. Sending exists in two forms with the
 * same input and the same final reply, one of them streaming events on the way. Cards, check-ins
 * and messages bring their own schemas from neighbouring modules.
 */
import { eventIterator, oc } from '@orpc/contract';
import { z } from 'zod';
import { turnReplySchema } from '../operator/turn';
import { idText, textUpTo, uuid, withinLength } from '../shared/terms';
import { programmingValidatorCodeSchema } from '../training/validatorCodes';
import {
  chatCorrectMemoryInputSchema,
  chatForgetMemoryInputSchema,
  chatMemoryActionResultSchema,
  traineeChatChooseWeeklyReviewOptionInputSchema,
  traineeChatChooseWeeklyReviewOptionResultSchema,
} from './cards';
import {
  chatAnswerCheckInInputSchema,
  chatCheckInResultSchema,
  chatStartCheckInInputSchema,
} from './checkIns';
import { CHAT_REACTIONS, CHAT_STREAM_STATUSES, TRAINEE_CHAT_MAX_CHARS } from './limits';
import { conversationMessageSchema, workoutProposalCardSchema } from './messages';

/**
 * The defaults are filled in before the refine runs, so an attachment left out arrives there as
 * null and comparing with null is enough. Without them it would be undefined, which the check
 * would count as attached. With both a recipe and a meal, the error lands on meal.
 */
export const traineeChatSendInputSchema = z
  .object({
    conversationId: uuid,
    text: textUpTo(TRAINEE_CHAT_MAX_CHARS),
    recipe: z.object({ recipeId: uuid, recipeVersionId: uuid }).nullable().default(null),
    meal: z.object({ mealId: uuid }).nullable().default(null),
    /** New for a new message; the same when a message is sent again. */
    sendId: uuid.optional(),
  })
  .refine(({ recipe, meal }) => recipe === null || meal === null, {
    error: 'a message carries at most one attachment',
    path: ['meal'],
  });
/**
 * The input side of the schema, where recipe and meal may be left out. z.infer would give the
 * parsed side, in which both are required keys, and callers would have to write the nulls
 * themselves.
 */
export type TraineeChatSendInput = z.input<typeof traineeChatSendInputSchema>;

export const traineeChatConversationInputSchema = z.object({ conversationId: uuid });
export type TraineeChatConversationInput = z.infer<typeof traineeChatConversationInputSchema>;

/**
 * The reaction is nullable but not optional: taking one back needs an explicit null, and an input
 * without the key is refused.
 */
export const traineeChatReactInputSchema = z.object({
  conversationId: uuid,
  messageId: uuid,
  /** Null takes the reaction back. */
  reaction: z.enum(CHAT_REACTIONS).nullable(),
});
export type TraineeChatReactInput = z.infer<typeof traineeChatReactInputSchema>;

/**
 * The dates here are plain strings, so their format isn't checked at this point.
 */
export const traineeConversationSchema = z.object({
  id: uuid,
  /** "daily" belongs to a day, "manual" was opened by the trainee. */
  kind: z.enum(['daily', 'manual', 'legacy']),
  title: z.string(),
  /** Of a daily conversation. */
  localDate: z.string().nullable(),
  createdAt: z.string(),
  lastMessageAt: z.string(),
  hasMessages: z.boolean(),
});
export type TraineeConversation = z.infer<typeof traineeConversationSchema>;

export const traineeChatHistorySchema = z.object({
  conversation: traineeConversationSchema,
  /** Oldest first. */
  messages: z.array(conversationMessageSchema),
  /** The coach's line in an empty conversation; may be empty. */
  opener: z.string(),
});
export type TraineeChatHistory = z.infer<typeof traineeChatHistorySchema>;

/**
 * Each field but the url may be null, yet its key must be present. A null in place of the whole
 * preview is allowed by the linkPreview procedure, not here.
 */
export const traineeChatLinkPreviewSchema = z.object({
  url: z.string(),
  title: z.string().nullable(),
  description: z.string().nullable(),
  imageUrl: z.string().nullable(),
  siteName: z.string().nullable(),
});
export type TraineeChatLinkPreview = z.infer<typeof traineeChatLinkPreviewSchema>;

/**
 * Both bounds apply to the trimmed text and count UTF-16 units: a lone "?" has length 1 and fails,
 * and 30 emoji of two units each just reach 60.
 */
const opening = textUpTo(60).refine(({ length }) => length >= 2);

/** Suggested first messages, each in a few wordings. */
export const chatOpeningsSchema = z.discriminatedUnion('status', [
  z.object({
    status: z.literal('ready'),
    openings: z.array(z.array(opening).min(1).max(3)).min(1).max(4),
  }),
  z.object({ status: z.enum(['unavailable', 'suppressed']), openings: z.null() }),
]);
/**
 * Checking the status narrows openings: "ready" has one to four groups of one to three wordings,
 * the other two statuses have null. A ready answer with null or with an empty group doesn't parse.
 */
export type ChatOpenings = z.infer<typeof chatOpeningsSchema>;

/**
 * These are only the events on the way. The finished reply isn't among them: it is the return
 * value of the iterator in sendStream. Since each text event holds the whole reply so far, a
 * reader must replace what it shows; appending "Hel" and then "Hello" would give "HelHello".
 */
export const chatStreamEventSchema = z.discriminatedUnion('type', [
  /** The whole reply so far, in place of the text before. */
  z.object({ type: z.literal('text'), text: z.string().refine(withinLength(32_000)) }),
  z.object({ type: z.literal('status'), status: z.enum(CHAT_STREAM_STATUSES) }),
  /** Only a sign of life. */
  z.object({ type: z.literal('beat') }),
]);
export type ChatStreamEvent = z.infer<typeof chatStreamEventSchema>;

/**
 * Shared by applying and keeping a proposal: the id of the message is all that either call sends.
 */
export const traineeChatApplyWorkoutProposalInputSchema = z.object({ messageId: uuid });
export type TraineeChatApplyWorkoutProposalInput = z.infer<typeof traineeChatApplyWorkoutProposalInputSchema>;

/**
 * A refusal is an ordinary result with its own sentence, not a thrown error, so callers have to
 * look at the status.
 */
export const traineeChatApplyWorkoutProposalResultSchema = z.object({
  status: z.enum(['applied', 'refused']),
  sentenceHe: idText,
  advisories: z.array(programmingValidatorCodeSchema),
});
export type TraineeChatApplyWorkoutProposalResult = z.infer<
  typeof traineeChatApplyWorkoutProposalResultSchema
>;

/**
 * Taken from the card, so a status added there is accepted here too. The result can be any of the
 * card's statuses, not just "kept".
 */
export const traineeChatKeepWorkoutProposalResultSchema = workoutProposalCardSchema.pick({ status: true });
export type TraineeChatKeepWorkoutProposalResult = z.infer<typeof traineeChatKeepWorkoutProposalResultSchema>;

/**
 * Only true is valid, so a failure can't be told through this value and has to reach the caller as
 * an error.
 */
const done = z.object({ ok: z.literal(true) });

/**
 * The keys become the path of a call, so renaming one breaks clients built with the old name.
 * Procedures without an input schema, such as daily and list, declare nothing to send.
 */
export const traineeChatContract = {
  send: oc.input(traineeChatSendInputSchema).output(turnReplySchema),
  sendStream: oc
    .input(traineeChatSendInputSchema)
    .output(eventIterator(chatStreamEventSchema, turnReplySchema)),
  history: oc.input(traineeChatConversationInputSchema).output(traineeChatHistorySchema),
  /** The conversation of the current day. */
  daily: oc.output(traineeConversationSchema),
  create: oc.output(traineeConversationSchema),
  list: oc.output(z.array(traineeConversationSchema)),
  react: oc.input(traineeChatReactInputSchema).output(done),
  remove: oc.input(traineeChatConversationInputSchema).output(done),
  removeMessage: oc
    .input(z.object({ conversationId: uuid, messageId: uuid }))
    .output(z.object({ removed: z.boolean() })),
  linkPreview: oc.input(z.object({ url: z.url().max(2000) })).output(traineeChatLinkPreviewSchema.nullable()),
  openings: oc.output(chatOpeningsSchema),
  applyWorkoutProposal: oc
    .input(traineeChatApplyWorkoutProposalInputSchema)
    .output(traineeChatApplyWorkoutProposalResultSchema),
  keepWorkoutProposal: oc
    .input(traineeChatApplyWorkoutProposalInputSchema)
    .output(traineeChatKeepWorkoutProposalResultSchema),
  startCheckIn: oc.input(chatStartCheckInInputSchema).output(chatCheckInResultSchema),
  answerCheckIn: oc.input(chatAnswerCheckInInputSchema).output(chatCheckInResultSchema),
  chooseWeeklyReviewOption: oc
    .input(traineeChatChooseWeeklyReviewOptionInputSchema)
    .output(traineeChatChooseWeeklyReviewOptionResultSchema),
  forgetMemory: oc.input(chatForgetMemoryInputSchema).output(chatMemoryActionResultSchema),
  correctMemory: oc.input(chatCorrectMemoryInputSchema).output(chatMemoryActionResultSchema),
};
