import type { QueryClient } from '@tanstack/react-query';
import { onAppReturn } from '@/platform/appState';
import { createTraineeClient, createTraineeTransportClient } from '@/session/transport/clients';
import { fetchAvatar, type SessionAccess } from '@/session/transport/sessionFetch';
import type { SessionAdapter } from './adapter';
import { collectUrlFrom } from './analytics/postBatch';
import { connectAnalytics } from './analytics/tracker';
import { type CleanupTarget, createSessionController, type SessionState } from './controller';
import { withStartupDeadline } from './failures';
import { createPrivacyCleanup, type SessionCleanups } from './privacyCleanup';
import { clearServerState } from './query/queryClient';
import { onReconnect } from './sending/onReconnect';
import { publishSession } from './sessionScope';
import { trackCodeRequest, trackCodeVerify, trackDevelopmentLogin, trackSignOut } from './signInEvents';
import { stopAll } from './stopAll';
import type { Session } from './useSession';

/** What the features do when the session changes; the app hands in those that it has. */
export type SessionFeatures = SessionCleanups & {
  /** Makes what is scheduled on the device this session's, or nobody's. */
  transitionMealNotificationSession?: (sessionId?: string) => Promise<void>;
  prepareLoggedMealPhotoSession?: (session: {
    sessionId: string;
    sessionGeneration: number;
    isSessionCurrent: (generation: number) => boolean;
  }) => Promise<void>;
};

const isSignedOut = ({ status }: SessionState): boolean => status === 'anonymous' || status === 'revoked';

/** The session of the app: its clients, its state, and what follows from every change of it. */
export function createTraineeSession(
  adapter: SessionAdapter,
  queryClient: QueryClient,
  features: SessionFeatures,
) {
  let accessToken: string | null = null;
  const getAccessToken = () => accessToken;
  const transport = createTraineeTransportClient(adapter, getAccessToken);
  const controller = createSessionController(adapter, transport.auth);
  const access: SessionAccess = {
    getAccessToken,
    getSessionGeneration: controller.getGeneration,
    getAccessTokenExpiresAt() {
      const state = controller.getState();
      return state.status === 'authenticated' ? state.expiresAt : null;
    },
    refresh: controller.refresh,
    clear: () => controller.clear(),
    revoke: () => controller.revoke(),
  };
  const privacyCleanup = createPrivacyCleanup(features);

  /** Each session has a client of its own: whoever still holds that of an ended one can send nothing with it. */
  let client = { generation: -1, api: createTraineeClient(adapter, access) };
  function apiOf(generation: number) {
    if (client.generation !== generation) {
      client = { generation, api: createTraineeClient(adapter, { ...access, boundTo: generation }) };
    }
    return client.api;
  }

  const actions = {
    isSessionCurrent: (generation) => generation === controller.getGeneration(),
    retryRestore: controller.restore,
    restoreFailure: controller.getRestoreFailure,
    requestCode: (phone) => trackCodeRequest(() => controller.requestCode(phone)),
    verifyCode: (phone, code) => trackCodeVerify(() => controller.verifyCode(phone, code)),
    loginForDevelopment: (phone, proof) =>
      trackDevelopmentLogin(() => controller.loginForDevelopment(phone, proof)),
    async leaveSignIn() {
      if (isSignedOut(controller.getState())) await controller.dropSignIn();
      else await trackSignOut(signOut);
    },
    async createDevelopmentTester(proof) {
      const { phone } = await transport.auth.createDevelopmentTester({ developmentLogin: { proof } });
      return phone;
    },
    logout: () => trackSignOut(signOut),
    fetchAvatar: () => fetchAvatar(adapter, access),
  } satisfies Partial<Session>;

  const look = (): Session => ({
    ...actions,
    api: apiOf(controller.getGeneration()),
    state: controller.getState(),
    sessionId: controller.getSessionId(),
    sessionGeneration: controller.getGeneration(),
  });
  let session = look();
  const listeners = new Set<() => void>();

  async function signOut(): Promise<boolean> {
    // The state changes before anything is waited for, so this sign-out's clean-up is among those we ask about.
    const service = controller.logout();
    const generation = controller.getGeneration();
    const steps = [privacyCleanup.finished(), service].map((step) => withStartupDeadline(() => step));
    const outcomes = await Promise.allSettled(steps);
    // What comes now would concern whoever has signed in meanwhile.
    if (controller.getGeneration() !== generation || !isSignedOut(controller.getState())) return false;
    for (const outcome of outcomes) if (outcome.status === 'rejected') throw outcome.reason;
    return true;
  }

  /** Runs inside every change of state, before any screen learns of it. */
  function follow(state: SessionState) {
    const previous = session;
    session = look();
    const { sessionId, sessionGeneration, isSessionCurrent } = session;
    accessToken = state.status === 'authenticated' ? state.accessToken : null;
    publishSession(sessionId);

    // A restore that failed is neither: the credentials stay, and with them the reminders of an offline trainee.
    const signedIn = state.status === 'authenticated';
    const signedOut = isSignedOut(state);

    const replaced = signedIn && sessionGeneration !== previous.sessionGeneration;
    // Again at the next sign-in: work that the last trainee left under way may have written something since.
    if (signedOut || replaced || isSignedOut(previous.state)) clearServerState(queryClient);

    const moveNotifications = async () =>
      features.transitionMealNotificationSession?.(sessionId ?? undefined);
    if (signedOut || replaced) {
      const target: CleanupTarget = previous.sessionId
        ? { kind: 'session', sessionId: previous.sessionId }
        : controller.getCleanupTarget();
      privacyCleanup.begin(target, moveNotifications);
    } else if (signedIn && sessionId !== previous.sessionId) {
      moveNotifications().catch((error) => console.error('[notifications] session transition failed', error));
    }
    if (sessionId && sessionId !== previous.sessionId) {
      features.prepareLoggedMealPhotoSession?.({ sessionId, sessionGeneration, isSessionCurrent });
    }
    for (const listener of listeners) listener();
  }

  return {
    getSession: () => session,

    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },

    /** Restores what is stored. An app that couldn't tries again when the trainee or the connection comes back. */
    start() {
      const tryAgain = () => {
        if (controller.getState().status === 'restore-unavailable') controller.restore();
      };
      const stop = stopAll([controller.subscribe(follow), onAppReturn(tryAgain), onReconnect(tryAgain)]);
      controller.restore();
      connectAnalytics({ collectUrl: collectUrlFrom(adapter.rpcUrl), getAccessToken });
      return stop;
    },
  };
}
