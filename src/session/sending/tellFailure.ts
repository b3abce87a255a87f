import { errorCode, logRequestFailure, SESSION_CHANGED } from '@/session/failures';
import type { ToastAction } from '@/session/shell/reducer';
import { showToast } from '@/session/shell/toasts';
import { takeRefusal } from './refusals';

/**
 * For failures that a screen shows by itself, or that need no word: logs them in development. Answers false for one that
 * nobody is to hear of, because the trainee who began it is gone.
 */
export function heedFailure(area: string, operation: string, error: unknown): boolean {
  takeRefusal(error);
  if (errorCode(error) === SESSION_CHANGED) return false;
  logRequestFailure(area, operation, error);
  return true;
}

/** Tells the trainee in passing that something they did has failed. */
export function tellFailure(
  area: string,
  operation: string,
  error: unknown,
  text: string,
  action?: ToastAction,
): void {
  if (heedFailure(area, operation, error)) showToast(text, { tone: 'failure', action });
}
