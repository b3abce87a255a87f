import { nativeModule } from '@/platform/nativeModule';
import type { SessionFeatures } from '@/session/traineeSession';

/**
 * What the features do when a session begins or ends. Loaded with the first screen: a feature's own code is fetched
 * here by `import()`, when it is needed.
 */
export const SESSION_FEATURES: SessionFeatures = {
  endings: {
    programChanged: async () => (await import('@/domain/program/programChanged')).clearProgramChanged(),
    mealPhotoFlow: async () => (await import('@/domain/meals/flow/mealPhotoFlow')).closeMealPhotoFlow(),
  },
  purges: {
    walk: async () => (await import('@/domain/walks/walkFlow')).clearWalkFlow(),
    route: async (sessionId) =>
      (await import('@/domain/walks/routeTracker')).clearActivityRoute(sessionId ?? null),
    async deviceTokens() {
      if (nativeModule('WidgetBridge'))
        await (await import('@/domain/widgets/deviceTokens')).forgetDeviceTokens();
    },
    mealPlates: async (sessionId) =>
      (await import('@/domain/meals/photos/keptPlates')).purgeLoggedMealPhotoData(sessionId),
  },
  transitionMealNotificationSession: async (sessionId) =>
    (await import('@/domain/notifications/mealNotificationStore')).transitionMealNotificationSession(
      sessionId ?? null,
    ),
  prepareLoggedMealPhotoSession: async (session) =>
    (await import('@/domain/meals/underWay/prepareMealSession')).prepareMealSession(session),
};
