/*
 * Runs whole launches through `followLaunch`, step by step, and checks what a failure is reported
 * with. The first table lists the session status and bootstrap state at each step beside the
 * expected outcome; the second pairs errors with the properties they give.
 */
import type { SessionState } from '@/session/controller';
import { followLaunch, launchFailureProps, UNTROUBLED } from './launchFailure';

type Status = SessionState['status'];
const asked = { isError: false };
const failed = { isError: true };
const answered = { data: {}, isError: false };

/** What has failed after each step, and "…" while a retry is still on its way. */
const follow = (steps: [Status, { data?: unknown; isError: boolean }][]) => {
  // Each result is handed to the next step, as the boundary does with its state: the same input
  // can mean "…" after a failure and nothing at the start.
  let progress = UNTROUBLED;
  return steps.map(([status, bootstrap]) => {
    progress = followLaunch(progress, { status, bootstrap });
    return progress.failure ?? (progress.recovering ? '…' : '');
  });
};

// In the bootstrap row the second step has no error, yet stays failed because no data has come;
// the last has an error, but data is there, so nothing is wrong. In the row below it, `revoked`
// isn't a pending status, which wipes the failure, and the next sign-in starts untroubled.
test.each<[string, [Status, { data?: unknown; isError: boolean }][], string[]]>([
  [
    'a good launch',
    [
      ['restoring', asked],
      ['authenticated', asked],
      ['authenticated', answered],
    ],
    ['', '', ''],
  ],
  [
    'a restore that fails twice, then succeeds',
    [
      ['restore-unavailable', asked],
      ['restoring', asked],
      ['restore-unavailable', asked],
      ['restoring', asked],
      ['authenticated', asked],
      ['authenticated', answered],
    ],
    ['session_restore', '…', 'session_restore', '…', '…', ''],
  ],
  [
    'a bootstrap that fails again is one failure, though the query forgets its error meanwhile',
    [
      ['authenticated', failed],
      ['authenticated', asked],
      ['authenticated', failed],
      ['authenticated', answered],
      ['authenticated', { ...answered, isError: true }],
    ],
    ['bootstrap', 'bootstrap', 'bootstrap', '', ''],
  ],
  [
    'a session that ends during the retry',
    [
      ['authenticated', failed],
      ['revoked', failed],
      ['authenticated', asked],
    ],
    ['bootstrap', '', ''],
  ],
])('%s', (_, steps, expected) => expect(follow(steps)).toEqual(expected));

// A status of 0.5 is no integer and is dropped while its code stays. A restore without an error
// gives the reason alone, not an unknown code.
test.each([
  ['session_restore' as const, null, {}],
  ['session_restore' as const, { code: 'http_503', status: 503 }, { code: 'http_503', status: 503 }],
  ['bootstrap' as const, { code: 'TIMEOUT', status: 0.5 }, { code: 'TIMEOUT' }],
  ['bootstrap' as const, 'gone', { code: 'unknown' }],
])('%s after %j tells %j', (reason, error, props) => {
  expect(launchFailureProps(reason, error)).toEqual({ reason, ...props });
});
