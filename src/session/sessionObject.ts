import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { type Session, useSession } from './useSession';

export type SessionTools = {
  api: TraineeApiClient;
  /** Names the session in records that are "owned". */
  sessionId: string | null;
  queryClient: QueryClient;
  /** Whether the session in which the object was made still goes on. */
  isCurrent: () => boolean;
  /** Another object of the same session. */
  objectOf: <Made extends object>(object: SessionObject<Made>) => Made;
  /** Hears what a store or the phone tells, for as long as the session goes on. */
  listen: <News extends unknown[]>(
    subscribe: (heed: (...news: News) => void) => () => void,
    heed: (...news: News) => void,
  ) => void;
};

/** Something that outlives screens, as a running workout or the reading of a meal: one for each signed-in session. */
export const sessionObject = <Made extends object>(make: (tools: SessionTools) => Made) => ({
  make,
  // Every session has a client of its own, so that stands for the session.
  made: new WeakMap<TraineeApiClient, Made>(),
});

export type SessionObject<Made extends object> = ReturnType<typeof sessionObject<Made>>;

/** The session's own; made when somebody first asks for it. */
export function objectOfSession<Made extends object>(
  { make, made }: SessionObject<Made>,
  session: Session,
  queryClient: QueryClient,
): Made {
  const { api, sessionId, sessionGeneration, isSessionCurrent } = session;
  const known = made.get(api);
  if (known) return known;
  const isCurrent = () => isSessionCurrent(sessionGeneration);
  const fresh = make({
    api,
    sessionId,
    queryClient,
    isCurrent,
    objectOf: (object) => objectOfSession(object, session, queryClient),
    listen(subscribe, heed) {
      const stop = subscribe((...news) => (isCurrent() ? heed(...news) : stop()));
    },
  });
  made.set(api, fresh);
  return fresh;
}

export const useSessionObject = <Made extends object>(object: SessionObject<Made>): Made =>
  objectOfSession(object, useSession(), useQueryClient());
