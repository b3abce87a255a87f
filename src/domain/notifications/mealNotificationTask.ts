/*
 * Turns a push about a meal into a local notification. The payload is checked first; then the
 * session's stored secret goes to the service together with the push's token, and the answer is
 * rendered and scheduled. The store checks the session anew whenever it is asked, so one that ends
 * on the way gets nothing shown. The exported task translates the outcome into a wake result and
 * reports whatever was thrown as failed.
 */
import { TRAINEE_NATIVE_TRANSPORT, TRAINEE_TRANSPORT_HEADER } from '@/contracts/client';
import type { BackgroundTask } from '@/platform/backgroundTasks';
import { httpFetch } from '@/platform/http';
import { WAKE_RESULT } from '@/platform/notifications';
import { createDefaultSessionAdapter } from '@/session/defaultAdapter';
import { errorCode, failure } from '@/session/failures';
import { isRecord } from '@/session/isRecord';
import { isUuid, mealNotificationData } from './mealNotification';
import {
  mealNotificationDetailForSession,
  mealNotificationSecretForSession,
  scheduleMealNotificationForSession,
} from './mealNotificationStore';
import { renderMealNotification } from './renderMealNotification';

/**
 * Ends that are no failure; failures are thrown instead. Only "presented" counts as new data, and
 * "superseded" means that the session changed before the notification was in place.
 */
type Outcome = 'invalid_payload' | 'no_current_session' | 'not_redeemable' | 'presented' | 'superseded';

interface Wake {
  sessionId: string;
  jobId: string;
  deliveryToken: string;
}

const fieldsOf = (value: unknown): Record<string, unknown> => (isRecord(value) ? value : {});

/** What the push carries; a press on a notification, which may wake the task as well, carries nothing. */
function wakeOf(payload: unknown): Wake | null {
  const event = fieldsOf(payload);
  if ('actionIdentifier' in event) return null;
  let data = fieldsOf(event.data);
  // Text in dataString takes the place of the surrounding data. Broken JSON ends here, while valid
  // JSON that is no record, such as 5, becomes an empty record and fails the check of the type
  // below.
  if (typeof data.dataString === 'string') {
    try {
      data = fieldsOf(JSON.parse(data.dataString));
    } catch {
      return null;
    }
  }
  const { type, sessionId, jobId, deliveryToken } = data;
  const isWake = type === 'meal_logged' && isUuid(sessionId) && isUuid(jobId) && isUuid(deliveryToken);
  return isWake ? { sessionId, jobId, deliveryToken } : null;
}

async function redeem(wake: Wake, notificationSecret: string): Promise<Response> {
  const { origin } = new URL(createDefaultSessionAdapter().rpcUrl);
  const { sessionId, jobId, deliveryToken } = wake;
  return httpFetch(`${origin}/trainee/meal-notification`, {
    method: 'POST',
    headers: {
      'content-type': 'application/json',
      [TRAINEE_TRANSPORT_HEADER]: TRAINEE_NATIVE_TRANSPORT,
    },
    body: JSON.stringify({ sessionId, jobId, deliveryToken, notificationSecret }),
  });
}

/** Shows what became of a meal that was read in the background. */
async function deliver(payload: unknown): Promise<Outcome> {
  const wake = wakeOf(payload);
  if (!wake) return 'invalid_payload';
  const { sessionId, jobId } = wake;
  const secret = await mealNotificationSecretForSession(sessionId);
  if (!secret) return 'no_current_session';
  const response = await redeem(wake, secret);
  // Has to come before the check of ok, which would throw for a 404 and make the wake a failed
  // one.
  if (response.status === 404) return 'not_redeemable';
  if (!response.ok) throw failure('meal notification resolution failed', `HTTP_${response.status}`);
  // Read after the service has answered, so a choice that the trainee changed in the meantime
  // still counts.
  const showsDetails = await mealNotificationDetailForSession(sessionId);
  const { title, body, action } = await renderMealNotification(await response.json(), showsDetails);
  const isShown = await scheduleMealNotificationForSession(sessionId, jobId, {
    title,
    body,
    sound: true,
    data: mealNotificationData(sessionId, jobId, action),
  });
  return isShown ? 'presented' : 'superseded';
}

/** Nothing of the request may reach a log. */
const redactedError = (error: unknown) => {
  // The message is left out, as it could quote the request. A thrown value that is no Error is
  // named by its type, such as "string".
  const code = errorCode(error);
  return { name: error instanceof Error ? error.name : typeof error, ...(code !== null && { code }) };
};

export const mealNotificationTask: BackgroundTask = async ({ data, error }) => {
  if (error) return WAKE_RESULT.Failed;
  try {
    const outcome = await deliver(data);
    console.info('[notifications] background meal wake', { outcome });
    return outcome === 'presented' ? WAKE_RESULT.NewData : WAKE_RESULT.NoData;
  } catch (failed) {
    console.warn('[notifications] secure meal resolution failed', redactedError(failed));
    return WAKE_RESULT.Failed;
  }
};
