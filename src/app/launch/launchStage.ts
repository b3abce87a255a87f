import type { SessionState } from '@/session/controller';

export type LaunchRoute = 'loading' | 'onboarding' | 'tabs';
export type NavBranch = 'tabs' | 'onboarding' | 'auth-resolving';
/** `branch` is the half of the app that is open, null before the first one; `ready` lets the splash go. */
export type LaunchStage = { branch: 'tabs' | 'onboarding' | null; ready: boolean };

type Session = Pick<SessionState, 'status'>;

/**
 * Where the trainee belongs; `intakeOver` is null until that is known. A hold keeps a trainee in onboarding until its last
 * screens are over.
 */
export function resolveAuthedRoute(session: Session, intakeOver: boolean | null, held = false): LaunchRoute {
  if (session.status === 'restoring' || session.status === 'restore-unavailable') return 'loading';
  if (session.status !== 'authenticated' || held) return 'onboarding';
  if (intakeOver === null) return 'loading';
  return intakeOver ? 'tabs' : 'onboarding';
}

export function resolveNavBranch(session: Session, route: LaunchRoute): NavBranch {
  if (route === 'tabs') return 'tabs';
  return session.status === 'authenticated' && route === 'loading' ? 'auth-resolving' : 'onboarding';
}

/** While the launch is unsettled, the branch of the previous render stays open with its screens. */
export function resolveLaunchStage(launch: {
  fontsReady: boolean;
  route: LaunchRoute;
  branch: NavBranch;
  mountedBranch: LaunchStage['branch'];
}): LaunchStage {
  const { fontsReady, route, mountedBranch } = launch;
  const branch = launch.branch === 'auth-resolving' || route === 'loading' ? mountedBranch : launch.branch;
  return { branch, ready: fontsReady && route !== 'loading' && branch !== null };
}
