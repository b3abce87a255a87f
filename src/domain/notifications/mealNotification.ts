import type { Href } from 'expo-router';
import { isRecord } from '@/session/isRecord';
import type { MealNotificationAction } from './renderMealNotification';

// What a meal's notification carries, and where a press on it leads.

/** By this name the system remembers what to wake when a meal has been read. */
export const MEAL_DELIVERY_TASK = 'meal-notification-delivery';

const UUID = /^[\da-f]{8}-[\da-f]{4}-[1-8][\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/i;
export const isUuid = (value: unknown): value is string => typeof value === 'string' && UUID.test(value);

export const mealNotificationData = (
  sessionId: string,
  jobId: string,
  action: MealNotificationAction | null,
) => ({ type: 'meal_logged', sessionId, jobId, ...(action && { action }) });

/** Null for another session's notification, and for one that only told something. */
export function mealRouteFromNotificationData(data: Record<string, unknown>, sessionId: string): Href | null {
  const { type, jobId, action } = data;
  const isOwn = type === 'meal_logged' && data.sessionId === sessionId && isUuid(sessionId) && isUuid(jobId);
  if (!isOwn || !isRecord(action)) return null;
  const { kind, mealId, ...others } = action;
  if (Object.keys(others).length > 0) return null;
  if (kind === 'success' && isUuid(mealId)) {
    return { pathname: '/logged-meal', params: { mealId, notification: '1' } };
  }
  if (mealId !== undefined) return null;
  if (kind === 'retry_photo') return '/meal-camera';
  return kind === 'retry_text' ? { pathname: '/nutrition', params: { mealRetry: 'text' } } : null;
}
