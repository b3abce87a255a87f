/*
 * Holds one trainee session for as long as it is mounted and hands its latest snapshot to
 * everything below through SessionContext.
 */
import { useQueryClient } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import type { SessionAdapter } from './adapter';
import { createDefaultSessionAdapter } from './defaultAdapter';
import { createTraineeSession, type SessionFeatures } from './traineeSession';
import { SessionContext } from './useSession';

/** Mounted once, inside the query provider. The adapter and the features are taken as they are at mount. */
export function SessionProvider({
  children,
  adapter,
  features = {},
}: {
  children: ReactNode;
  adapter?: SessionAdapter;
  features?: SessionFeatures;
}) {
  const queryClient = useQueryClient();
  const [trainee] = useState(() =>
    createTraineeSession(adapter ?? createDefaultSessionAdapter(), queryClient, features),
  );
  useEffect(() => trainee.start(), [trainee]);
  // Both functions are passed bare, so they must work without `this`, and getSession must return
  // the same object until something changes, or React would render without end.
  const session = useSyncExternalStore(trainee.subscribe, trainee.getSession);
  return <SessionContext value={session}>{children}</SessionContext>;
}
