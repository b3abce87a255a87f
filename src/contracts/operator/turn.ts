/*
 * Declares the conversation with the coach: a turn goes in as text, a picture or a recording, and
 * a reply comes out. `voice` extends the reply of `send` with the transcript, so both can be shown
 * by the same code.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { browserOutgoingMessageSchema, conversationMessageSchema } from '../chat/messages';
import { amount, text } from '../shared/terms';

/**
 * 10 × 1024 × 1024 is 10,485,760 bytes, and a picture of exactly that size still passes.
 */
export const IMAGE_MAX_BYTES = 10 * 1024 * 1024;
export const IMAGE_MIME_TYPES = ['image/jpeg', 'image/png', 'image/webp'] as const;

/**
 * Text and picture may come together, but one is needed. Blank text such as two spaces is refused
 * by its own rule and doesn't count as missing.
 */
export const turnSendInputSchema = z
  .object({
    text: text.optional(),
    image: z
      .file()
      .max(IMAGE_MAX_BYTES)
      .mime([...IMAGE_MIME_TYPES])
      .optional(),
  })
  .refine((turn) => turn.text !== undefined || turn.image !== undefined, 'text or image is required');
export type TurnSendInput = z.infer<typeof turnSendInputSchema>;

export const turnReplySchema = z.object({
  /** Null when the coach doesn't answer. */
  reply: browserOutgoingMessageSchema.nullable(),
});
export type TurnReply = z.infer<typeof turnReplySchema>;

/**
 * Travels as `reason` in the data of `VOICE_REJECTED`, so a client can tell the cases apart under
 * one status, 422.
 */
export const voiceRejectionReasonSchema = z.enum([
  'empty',
  'provider_error',
  'timeout',
  'too_large',
  'too_long',
  'unavailable',
  'unsupported_type',
  'unsupported_audio_duration',
]);
export type VoiceRejectionReason = z.infer<typeof voiceRejectionReasonSchema>;

/** A conversation with the coach, one turn at a time. */
export const turnContract = {
  send: oc.input(turnSendInputSchema).output(turnReplySchema),
  voice: oc
    .errors({
      VOICE_DISABLED: { status: 503 },
      VOICE_REJECTED: { status: 422, data: z.object({ reason: voiceRejectionReasonSchema }) },
    })
    .input(z.object({ audio: z.file(), durationMs: amount }))
    .output(turnReplySchema.extend({ transcript: z.string() })),
  history: oc.output(z.object({ messages: z.array(conversationMessageSchema), opener: z.string() })),
};
