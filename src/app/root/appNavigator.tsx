/*
 * Works out from the session, the intake and the fonts which branch of screens to mount, and hands
 * the result to the launch boundary and the screens. Each render runs one way: session state gives
 * a route, the route gives a branch, and both go into the launch stage. The only state kept here
 * is the branch mounted last, which is fed back into the next resolution.
 */
import { useState } from 'react';
import { AnalyticsLifecycle } from '@/app/launch/analyticsLifecycle';
import { AppBlocked } from '@/app/launch/appBlocked';
import { EntryPrefetch } from '@/app/launch/entryPrefetch';
import { LaunchBoundary } from '@/app/launch/launchBoundary';
import { LaunchPrefetch } from '@/app/launch/launchPrefetch';
import {
  type LaunchStage,
  resolveAuthedRoute,
  resolveLaunchStage,
  resolveNavBranch,
} from '@/app/launch/launchStage';
import { useOnboardingExitHeld } from '@/app/launch/onboardingHold';
import { useAppBlock } from '@/app/launch/useAppBlock';
import { useIntakeOver } from '@/domain/intake/intakeOver';
import { useAccountScope } from '@/session/accountScope';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import { AppScreens } from './appScreens';

/** Decides which half of the app is open. It never navigates: the router leaves a half that closes by itself. */
export function AppNavigator({ fontsReady }: { fontsReady: boolean }) {
  const block = useAppBlock();
  const { state } = useSession();
  const bootstrap = useBootstrap();
  useAccountScope(bootstrap.data?.verifiedPhone);

  const [mountedBranch, setMountedBranch] = useState<LaunchStage['branch']>(null);
  // Both hooks run as arguments on every render, so this call must not move behind a condition or
  // an early return.
  const route = resolveAuthedRoute(state, useIntakeOver(), useOnboardingExitHeld());
  const stage = resolveLaunchStage({
    fontsReady,
    route,
    branch: resolveNavBranch(state, route),
    mountedBranch,
  });
  // Setting state during render makes React render again at once, before the children. The
  // comparison ends the loop: with null stored and 'tabs' resolved it sets once, and the next pass
  // finds them equal if the stage still says 'tabs'.
  if (stage.branch !== mountedBranch) setMountedBranch(stage.branch);

  // The prefetches stand outside the boundary, so a block doesn't unmount them, while the screens
  // give way to the block message. A null branch mounts no screens at all.
  return (
    <>
      <AnalyticsLifecycle />
      {state.status === 'authenticated' && <LaunchPrefetch />}
      {stage.branch === 'onboarding' && <EntryPrefetch />}
      <LaunchBoundary
        bootstrap={bootstrap}
        fontsReady={fontsReady}
        ready={stage.ready}
        blocked={block.blocked}
      >
        {block.blocked ? (
          <AppBlocked message={block.message} />
        ) : (
          stage.branch && <AppScreens branch={stage.branch} ready={stage.ready} />
        )}
      </LaunchBoundary>
    </>
  );
}
