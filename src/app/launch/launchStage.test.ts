import type { SessionState } from '@/session/controller';
import { type LaunchStage, resolveAuthedRoute, resolveLaunchStage, resolveNavBranch } from './launchStage';

type Status = SessionState['status'];

const stage = (
  status: Status,
  launch: { kycStep?: string; held?: boolean; mounted?: LaunchStage['branch']; fontsReady?: boolean },
) => {
  const { kycStep, held, mounted = null, fontsReady = true } = launch;
  const route = resolveAuthedRoute({ status }, { data: kycStep ? { kycStep } : undefined }, held);
  const branch = resolveNavBranch({ status }, route);
  return resolveLaunchStage({ fontsReady, route, branch, mountedBranch: mounted });
};

test.each<[string, Parameters<typeof stage>, LaunchStage]>([
  ['nothing is open while the session is restored', ['restoring', {}], { branch: null, ready: false }],
  ['signed out', ['anonymous', { held: true }], { branch: 'onboarding', ready: true }],
  ['revoked in the tabs', ['revoked', { mounted: 'tabs' }], { branch: 'onboarding', ready: true }],
  ['intake under way', ['authenticated', { kycStep: 'handoff' }], { branch: 'onboarding', ready: true }],
  ['intake complete', ['authenticated', { kycStep: 'complete' }], { branch: 'tabs', ready: true }],
  [
    'intake complete, its last screens still on show',
    ['authenticated', { kycStep: 'complete', held: true }],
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
    ['authenticated', { kycStep: 'complete', fontsReady: false }],
    { branch: 'tabs', ready: false },
  ],
])('%s', (_, launch, expected) => expect(stage(...launch)).toEqual(expected));
