import type { ToastAction, ToastTone } from './reducer';
import { dispatchShell } from './shellState';

/** How long a toast stays; an action gets more time. */
export const toastLifetimeMs = (hasAction: boolean): number => (hasAction ? 8000 : 5000);

/** Says something in passing, from any screen or from none; it takes the place of what was said before. */
export const showToast = (
  msg: string,
  { tone = 'receipt', action }: { tone?: ToastTone; action?: ToastAction } = {},
): void => dispatchShell({ type: 'TOAST', msg, tone, action });

export const clearToast = (): void => dispatchShell({ type: 'CLEAR_TOAST' });
