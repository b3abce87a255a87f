/*
 * Checks the three resolvers as one chain, from session status and intake to the branch that is
 * open and whether the splash may go. Each row names only what differs from a launch with fonts
 * ready, intake unknown and no branch mounted.
 */
import type { SessionState } from '@/session/controller';
import { type LaunchStage, resolveAuthedRoute, resolveLaunchStage, resolveNavBranch } from './launchStage';

type Status = SessionState['status'];

const stage = (
  status: Status,
  launch: { over?: boolean; held?: boolean; mounted?: LaunchStage['branch']; fontsReady?: boolean },
) => {
  // `held` has no default here, so leaving it out also tries the resolver's own, false.
  const { over = null, held, mounted = null, fontsReady = true } = launch;
  const route = resolveAuthedRoute({ status }, over, held);
  const branch = resolveNavBranch({ status }, route);
  return resolveLaunchStage({ fontsReady, route, branch, mountedBranch: mounted });
};

// The lost connection shows why the route is looked at as well: `resolveNavBranch` answers
// `onboarding` for it, but the route is `loading`, so the mounted tabs stay.
test.each<[string, Parameters<typeof stage>, LaunchStage]>([
  ['nothing is open while the session is restored', ['restoring', {}], { branch: null, ready: false }],
  ['signed out', ['anonymous', { held: true }], { branch: 'onboarding', ready: true }],
  ['revoked in the tabs', ['revoked', { mounted: 'tabs' }], { branch: 'onboarding', ready: true }],
  ['intake under way', ['authenticated', { over: false }], { branch: 'onboarding', ready: true }],
  ['intake complete', ['authenticated', { over: true }], { branch: 'tabs', ready: true }],
  [
    'intake complete, its last screens still on show',
    ['authenticated', { over: true, held: true }],
    { branch: 'onboarding', ready: true },
  ],
  ['first launch, no bootstrap yet', ['authenticated', {}], { branch: null, ready: false }],
  [
    'just signed in, no bootstrap yet',
    ['authenticated', { mounted: 'onboarding' }],
    { branch: 'onboarding', ready: false },
  ],
  [
    'a lost connection leaves the tabs open',
    ['restore-unavailable', { mounted: 'tabs' }],
    { branch: 'tabs', ready: false },
  ],
  [
    'settled before the fonts',
    ['authenticated', { over: true, fontsReady: false }],
    { branch: 'tabs', ready: false },
  ],
])('%s', (_, launch, expected) => expect(stage(...launch)).toEqual(expected));
