import { useEffect, useState } from 'react';
import { createUmoApiClient } from '@/contracts/client';
import { appBuild } from '@/platform/device';
import { httpFetch } from '@/platform/http';
import { APP_STATUS_ORIGIN } from '@/session/buildSettings';
import { t } from '@/session/i18n/t';
import { type AppBlockDecision, NOT_BLOCKED, nativeBuildNumber, readAppBlock } from './appBlock';

/** Asks with a client that knows no session: a build that may not run mustn't depend on one. */
const askAppStatus = (signal: AbortSignal) =>
  createUmoApiClient({ url: `${APP_STATUS_ORIGIN}/rpc`, fetch: httpFetch }).trainee.appStatus.current(
    undefined,
    { signal },
  );

/** Whether this build may still run, asked once. The app is open until the answer says otherwise. */
export function useAppBlock(): AppBlockDecision {
  const [decision, decide] = useState(NOT_BLOCKED);

  useEffect(() => {
    let mounted = true;
    const messages = { blocked: t('app:appBlock.blockedBody'), outdated: t('app:appBlock.outdatedBody') };
    readAppBlock(askAppStatus, nativeBuildNumber(appBuild), messages).then((answer) => {
      if (mounted) decide(answer);
    });
    return () => {
      mounted = false;
    };
  }, []);

  return decision;
}
