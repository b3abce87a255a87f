/*
 * Describes how the app reports its use: events go up in batches, and the answer counts those
 * accepted and those dropped.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { count, instant, uuid } from '../shared/terms';
import { APP_ACTIVITY_BATCH_LIMIT, APP_ACTIVITY_EVENT_KINDS, APP_ACTIVITY_ROUTE_MAX } from './limits';

export const appActivityEventSchema = z.strictObject({
  kind: z.enum(APP_ACTIVITY_EVENT_KINDS),
  route: z.string().max(APP_ACTIVITY_ROUTE_MAX).nullable(),
  /** One run of the app. */
  sessionKey: uuid,
  occurredAt: instant,
});
export type AppActivityEvent = z.infer<typeof appActivityEventSchema>;

/**
 * Between 1 and 50 events. One malformed event, or one unknown field in it, fails the whole batch.
 */
export const appActivityRecordInputSchema = z.strictObject({
  events: z.array(appActivityEventSchema).min(1).max(APP_ACTIVITY_BATCH_LIMIT),
});

export const appActivityRecordResultSchema = z.object({ accepted: count, dropped: count });

export const traineeActivityContract = {
  record: oc.input(appActivityRecordInputSchema).output(appActivityRecordResultSchema),
};
