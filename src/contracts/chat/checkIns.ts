import { z } from 'zod';
import { count, dateText, uuid } from '../shared/terms';
import { CHAT_CHECK_IN_KINDS } from './limits';

export const chatCheckInKindSchema = z.enum(CHAT_CHECK_IN_KINDS);
export type ChatCheckInKind = z.infer<typeof chatCheckInKindSchema>;

export const chatStartCheckInInputSchema = z.object({
  kind: chatCheckInKindSchema,
  localDate: dateText,
  /** Of the night before. */
  sleepHalfHours: count.max(48).nullish(),
  via: z.enum(['notification', 'app']).optional(),
});
export type ChatStartCheckInInput = z.infer<typeof chatStartCheckInInputSchema>;

export const chatAnswerCheckInInputSchema = z.object({
  /** The message whose reply options are answered. */
  messageId: uuid,
  optionId: z.string().regex(/^[a-z_]{1,32}$/),
});
export type ChatAnswerCheckInInput = z.infer<typeof chatAnswerCheckInInputSchema>;

export const chatCheckInResultSchema = z.object({
  /** The conversation to open. */
  conversationId: uuid.nullable(),
  /** Why an answer came too late. */
  stale: z.enum(['answered', 'closed']).nullable().default(null),
});
export type ChatCheckInResult = z.infer<typeof chatCheckInResultSchema>;
