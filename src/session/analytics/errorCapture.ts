import { onUncaughtError, onUnhandledRejection } from '@/platform/uncaughtErrors';
import { reportableCode } from './reportableCode';
import { analytics } from './tracker';

/** After a fatal error the process ends: what is recorded is stored and sent at once. */
export function reportClientError(error: unknown, source: string, fatal: boolean): void {
  analytics.track('client_error', { source, fatal, code: reportableCode(error) });
  if (fatal) analytics.background();
}

let installed = false;

export function installErrorCapture(): void {
  if (installed) return;
  installed = true;
  onUncaughtError((error, fatal) => reportClientError(error, 'unhandled', fatal));
  onUnhandledRejection((reason) => reportClientError(reason, 'promise', false));
}
