import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { SplashGate } from '@/app/splash/splashGate';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { analytics } from '@/session/analytics/tracker';
import { t } from '@/session/i18n/t';
import { useSession } from '@/session/useSession';
import { Sealed } from '@/ui/kit/sealed';
import { followLaunch, type LaunchFailure, launchFailureProps, UNTROUBLED } from './launchFailure';
import { RetryScreen } from './retryScreen';

/** A phone that is connected to a line that carries nothing isn't told when it does again. */
const AGAIN_MS = 15_000;

type Bootstrap = {
  data?: unknown;
  isError: boolean;
  error: unknown;
  isFetching: boolean;
  refetch: () => Promise<unknown>;
};

interface LaunchBoundaryProps {
  bootstrap: Bootstrap;
  fontsReady: boolean;
  /** The app can be shown. */
  ready: boolean;
  /** This build may not run: there is nothing to recover. */
  blocked: boolean;
  children: ReactNode;
}

/** Keeps the splash over the app until it can be shown. While it can't be had, it tries again, and so can the trainee. */
export function LaunchBoundary({ bootstrap, fontsReady, ready, blocked, children }: LaunchBoundaryProps) {
  const { state, restoreFailure } = useSession();
  const [progress, setProgress] = useState(UNTROUBLED);
  const now = followLaunch(progress, { status: state.status, bootstrap });
  if (now !== progress) setProgress(now);

  const failure = blocked ? null : now.failure;
  useFailureReport(failure, failure === 'bootstrap' ? bootstrap.error : restoreFailure());

  const recovering = now.recovering && !blocked;
  const { retrying, retry } = useRetry(bootstrap);
  const goOn = useEffectEvent(() => void retry());
  useEffect(() => {
    if (!recovering) return;
    const again = setInterval(() => goOn(), AGAIN_MS);
    return () => clearInterval(again);
  }, [recovering]);

  return (
    <SplashGate ready={blocked || ready || (fontsReady && recovering)}>
      <Sealed when={recovering} testID="app-launch-content" className="flex-1">
        {children}
      </Sealed>
      {recovering && (
        <RetryScreen
          testID="app-launch-recovery"
          retryTestID="app-launch-retry"
          title={t('ui:queryState.errorTitle')}
          body={t('app:launchRecovery.body')}
          busy={retrying || bootstrap.isFetching}
          onRetry={retry}
        />
      )}
    </SplashGate>
  );
}

function useRetry({ refetch }: Bootstrap) {
  const { state, retryRestore } = useSession();
  const [retrying, setRetrying] = useState(false);
  // A second tap can come before the button shows that it is busy.
  const retry = useWhenIdle(async () => {
    setRetrying(true);
    await (state.status === 'authenticated' ? refetch() : retryRestore()).catch(() => {});
    setRetrying(false);
  });
  return { retrying, retry };
}

/** Told at once: the trainee may close an app that doesn't open. */
function useFailureReport(failure: LaunchFailure | null, error: unknown): void {
  const report = useEffectEvent((reason: LaunchFailure) => {
    analytics.track('launch_failed', launchFailureProps(reason, error));
    analytics.flush();
  });
  useEffect(() => {
    if (failure) report(failure);
  }, [failure]);
}
