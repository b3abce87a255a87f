import { nativeModule } from '@/platform/nativeModule';
import type { SessionFeatures } from '@/session/traineeSession';
import { whenAppLanded } from '@/ui/chrome/appLanded';

/**
 * A launch without a trainee clears away what the last one may have left. The code for it would hold up the first
 * screen, which has nothing of it.
 */
async function onceLanded<Feature>(fetchFeature: () => Promise<Feature>): Promise<Feature> {
  await whenAppLanded();
  return fetchFeature();
}

/**
 * What the features do when a session begins or ends. Loaded with the first screen: a feature's own code is fetched
 * here by `import()`, when it is needed.
 */
export const SESSION_FEATURES: SessionFeatures = {
  endings: {
    programChanged: async () =>
      (await onceLanded(() => import('@/domain/program/programChanged'))).clearProgramChanged(),
    mealPhotoFlow: async () =>
      (await onceLanded(() => import('@/domain/meals/flow/mealPhotoFlow'))).closeMealPhotoFlow(),
  },
  purges: {
    erasedAccount: async () =>
      (await onceLanded(() => import('@/domain/settings/erasureAsked'))).forgetErasedAccount(),
    walk: async () => (await onceLanded(() => import('@/domain/walks/walkFlow'))).clearWalkFlow(),
    route: async (sessionId) =>
      (await onceLanded(() => import('@/domain/walks/routeTracker'))).clearActivityRoute(sessionId ?? null),
    async deviceTokens() {
      if (nativeModule('WidgetBridge'))
        await (await import('@/domain/widgets/deviceTokens')).forgetDeviceTokens();
    },
    mealPlates: async (sessionId) =>
      (await onceLanded(() => import('@/domain/meals/photos/keptPlates'))).purgeLoggedMealPhotoData(
        sessionId,
      ),
  },
  transitionMealNotificationSession: async (sessionId) =>
    (await import('@/domain/notifications/mealNotificationStore')).transitionMealNotificationSession(
      sessionId ?? null,
    ),
  prepareLoggedMealPhotoSession: async (session) =>
    (await import('@/domain/meals/underWay/prepareMealSession')).prepareMealSession(session),
};
