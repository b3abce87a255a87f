import type { BackgroundTask } from '@/platform/backgroundTasks';

/**
 * What the system starts without drawing the app, by the name under which it remembers it. The code of each is fetched
 * when it is called for: no route has been read then, and no session is known.
 */
export const BACKGROUND_WORK: Record<string, () => Promise<BackgroundTask>> = {
  'zorvik-active-route': async () => (await import('@/domain/walks/routeTracker')).activityRouteTask,
  'meal-notification-delivery': async () =>
    (await import('@/domain/notifications/mealNotificationTask')).mealNotificationTask,
};
