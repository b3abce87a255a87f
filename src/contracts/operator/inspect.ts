/*
 * Declares what an operator can read about the coach's answers, and lets a comment be added to
 * them. The path leads from `users` to the `traces` of one user, and from one trace to its
 * `comments`. A trace holds its spans inside it, so a single call brings the whole course of an
 * answer. Optional input fields may be missing, while the nullable fields of the views must be
 * present.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { idText, instant } from '../shared/terms';

/**
 * A closed list: one span of a type that isn't here makes the output check fail for the whole
 * `traces` answer, not just for that span. A new type therefore has to be added here before
 * anything records it.
 */
export const spanTypeSchema = z.enum([
  'step.identity',
  'step.safety',
  'step.abuse',
  'step.context',
  'step.stage',
  'step.route',
  'step.persist',
  'step.equipment',
  'step.safety_hold_persist_failed',
  'turn.contract',
  'turn.signals',
  'turn.allowed_facts',
  'turn.lane_selection',
  'turn.remaining_render',
  'turn.meal_engine',
  'message.inbound',
  'message.outbound',
  'rag.memory',
  'rag.knowledge',
  'turn.linked_page',
  'professional_skill.selection',
  'professional_skill.retrieval',
  'professional_skill.workout_policy',
  'professional_skill.meal_policy',
  'model.call',
  'tool.call',
  'backend.db',
  'debug.prompt',
  'fail.model_error',
  'fail.empty',
  'fail.humiliation',
  'fail.fake_action',
  'fail.safety_block',
  'fail.safety_hold_unpersisted',
  'fail.safety_flag_unpersisted',
  'fail.tool_error',
]);

/**
 * `durMs` and `ok` may be missing, so a reader must not take a missing `ok` for a failure. The
 * values in `data` are `unknown` and need a check of their own before use, since their shape isn't
 * tied to `type` here.
 */
export const traceSpanSchema = z.object({
  seq: z.int(),
  type: spanTypeSchema,
  at: z.number(),
  durMs: z.number().optional(),
  ok: z.boolean().optional(),
  data: z.record(z.string(), z.unknown()),
});

/** One answer of the coach, with what went into it. */
export const turnTraceViewSchema = z.object({
  id: z.string(),
  createdAt: instant,
  route: z.string().nullable(),
  intent: z.string().nullable(),
  safetyVerdict: z.string(),
  status: z.string(),
  hadImage: z.boolean(),
  imagePreviewData: z.string().nullable(),
  imagePreviewMimeType: z.string().nullable(),
  provider: z.string().nullable(),
  model: z.string().nullable(),
  promptVersion: z.string().nullable(),
  promptHash: z.string().nullable(),
  inputTokens: z.number().nullable(),
  outputTokens: z.number().nullable(),
  cachedInputTokens: z.number().nullable(),
  costUsd: z.number().nullable(),
  modelLatencyMs: z.number().nullable(),
  totalLatencyMs: z.number().nullable(),
  spans: z.array(traceSpanSchema),
  inboundText: z.string().nullable(),
  outboundText: z.string().nullable(),
});

/**
 * `traceId` is null for a comment that belongs to no trace, and `messageSnapshot` is null when no
 * message was kept with it.
 */
export const turnCommentViewSchema = z.object({
  id: z.string(),
  traceId: z.string().nullable(),
  author: z.string(),
  body: z.string(),
  messageSnapshot: z.string().nullable(),
  createdAt: instant,
});

export const rosterUserViewSchema = z.object({
  id: z.string(),
  phone: z.string(),
  displayName: z.string().nullable(),
  status: z.string(),
  createdAt: instant,
});

/**
 * `comments.add` takes a missing or a null `traceId` and `messageSnapshot`, but the comment it
 * returns allows only null there. Its handler has to turn a missing value into null, or the output
 * check fails. `whoami` answers with a null `userId` instead of an error when there is no user.
 */
export const inspectContract = {
  whoami: oc.output(z.object({ userId: z.string().nullable() })),
  users: oc.output(z.object({ users: z.array(rosterUserViewSchema) })),
  traces: oc
    .input(z.object({ userId: idText, limit: z.int().optional(), errorsOnly: z.boolean().optional() }))
    .output(z.object({ traces: z.array(turnTraceViewSchema) })),
  comments: {
    list: oc
      .input(z.object({ traceId: idText }))
      .output(z.object({ comments: z.array(turnCommentViewSchema) })),
    add: oc
      .errors({ COMMENT_ADD_FAILED: { status: 500 } })
      .input(
        z.object({
          userId: idText,
          traceId: z.string().nullish(),
          body: idText,
          messageSnapshot: z.string().nullish(),
        }),
      )
      .output(z.object({ comment: turnCommentViewSchema })),
  },
};
