import { reportableCode } from '@/session/analytics/reportableCode';
import type { SessionState } from '@/session/controller';
import { errorStatus } from '@/session/failures';

export type LaunchFailure = 'session_restore' | 'bootstrap';

type LaunchProgress = {
  failure: LaunchFailure | null;
  /** From a failure until the launch has settled without one: a retry on its way doesn't take the screen back. */
  recovering: boolean;
};

export const UNTROUBLED: LaunchProgress = { failure: null, recovering: false };

type Launch = { status: SessionState['status']; bootstrap: { data?: unknown; isError: boolean } };

export function followLaunch(before: LaunchProgress, { status, bootstrap }: Launch): LaunchProgress {
  const waiting = status === 'authenticated' && bootstrap.data === undefined;
  const failure = failureOf(status, waiting && (bootstrap.isError || before.failure === 'bootstrap'));
  const pending = waiting || status === 'restoring' || status === 'restore-unavailable';
  const recovering = failure !== null || (before.recovering && pending);
  return failure === before.failure && recovering === before.recovering ? before : { failure, recovering };
}

/** A bootstrap that is asked for again counts as failed until it answers, though the query says otherwise. */
function failureOf(status: SessionState['status'], withoutBootstrap: boolean): LaunchFailure | null {
  if (status === 'restore-unavailable') return 'session_restore';
  return withoutBootstrap ? 'bootstrap' : null;
}

type FailureProps = { reason: LaunchFailure; code?: string; status?: number };

export function launchFailureProps(reason: LaunchFailure, error: unknown): FailureProps {
  if (reason === 'session_restore' && !error) return { reason };
  const code = reportableCode(error);
  const status = errorStatus(error);
  return status !== null && Number.isInteger(status) && status >= 0
    ? { reason, code, status }
    : { reason, code };
}
