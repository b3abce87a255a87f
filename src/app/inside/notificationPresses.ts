import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { type Href, usePathname, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { APP_TABS } from '@/app/tabs/tabList';
import { OPERATOR_PUSH_ROUTES } from '@/contracts/settings/limits';
import {
  coachingPushRoute,
  dismissRecoveryNudges,
  mealUnknownOf,
  registerNotificationButtons,
} from '@/domain/notifications/coachingPush';
import { MEAL_DELIVERY_TASK, mealRouteFromNotificationData } from '@/domain/notifications/mealNotification';
import { consumeMealNotificationResponseForSession } from '@/domain/notifications/mealNotificationStore';
import { isReminderNotification, reminderKindOf, reminderLabelOf } from '@/domain/notifications/reminderData';
import { type NotificationTap, useNotificationTaps } from '@/domain/notifications/useNotificationTaps';
import { mirrorNotificationRoute } from '@/domain/nudges/mirroredActivity';
import { askHowToReport, mealReportRoute } from '@/domain/reminders/mealReport';
import { reminderTap } from '@/domain/reminders/reminderCategories';
import { useHealthConsentEnabled } from '@/domain/walks/useAppleHealth';
import { useRunningWorkout } from '@/domain/workout/cache/useActiveWorkoutSession';
import { closeQuestions } from '@/platform/dialogs';
import { notifications } from '@/platform/notifications';
import { accountScope } from '@/session/accountScope';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { tellFailure } from '@/session/sending/tellFailure';
import { dispatchShell } from '@/session/shell/shellState';
import { showToast } from '@/session/shell/toasts';
import { type Session, useSession } from '@/session/useSession';
import { whenAppLanded } from '@/ui/chrome/appLanded';
import { closeSheets } from '@/ui/kit/sheets/sheetHost';

// While the app is open, too, every notification is heard and seen, but for those that only wake a watch.
notifications.showInApp((id) => !id.startsWith('watch-wake-'));

type Open = (href: Href) => void;

function partsOf(href: Href) {
  if (typeof href !== 'string') return { path: href.pathname, params: href.params };
  const [path, query] = href.split('?');
  return { path, params: Object.fromEntries(new URLSearchParams(query)) };
}

const reminderPress =
  (open: Open): NotificationTap =>
  async ({ data }) => {
    if (!isReminderNotification(data)) return null;
    const tap = reminderTap(reminderKindOf(data), reminderLabelOf(data));
    if ('href' in tap) return () => open(tap.href);
    return async () => {
      await whenAppLanded();
      const choice = await askHowToReport();
      if (choice) open(mealReportRoute(choice));
    };
  };

const mealPress =
  (
    open: Open,
    { sessionId, sessionGeneration, isSessionCurrent }: Session,
    client: QueryClient,
  ): NotificationTap =>
  async ({ id, data }) => {
    if (data.type !== 'meal_logged' || !sessionId) return null;
    const route = mealRouteFromNotificationData(data, sessionId);
    const isNew = route !== null && (await consumeMealNotificationResponseForSession(sessionId, id));
    return () => {
      if (!isNew || !isSessionCurrent(sessionGeneration)) return;
      happened(client, 'meal');
      open(route);
    };
  };

const coachingPress =
  (open: Open, { api }: Session): NotificationTap =>
  async ({ data, button }) => {
    const route = await coachingPushRoute(data, button);
    if (!route) return null;
    const unknown = mealUnknownOf(route);
    if (!unknown) return () => open(route as Href);
    return () => {
      sendAgain((signal) => api.coachingNotifications.markMealUnknown(unknown, { signal })).then(
        () => showToast(t('app:coachingPush.mealUnknownMarked')),
        (error: unknown) =>
          tellFailure('coaching-push', 'markMealUnknown', error, t('app:coachingPush.mealUnknownFailed')),
      );
      open('/nutrition');
    };
  };

const operatorPress =
  (open: Open): NotificationTap =>
  async ({ data }) => {
    const { operatorPushDataSchema } = await import('@/contracts/settings/operatorPush');
    const message = operatorPushDataSchema.safeParse(data).data;
    const route = message && OPERATOR_PUSH_ROUTES[message.destination];
    return route ? () => open(route) : null;
  };

/** Of a walk that another app has tracked, and that may go on here. */
const activityPress =
  (open: Open, isAllowed: boolean): NotificationTap =>
  async ({ data }) => {
    const isOwn = isAllowed && data.accountScope === accountScope.get();
    const params = isOwn ? mirrorNotificationRoute(data) : null;
    return params && (() => open({ pathname: '/walk', params }));
  };

/** Leads from a notification to where its matter is seen to. */
export function NotificationPresses(): null {
  const router = useRouter();
  const session = useSession();
  const queryClient = useQueryClient();
  const isHealthAllowed = useHealthConsentEnabled();
  const here = usePathname();
  const open: Open = (href) => {
    // A sheet may ask before it closes.
    closeQuestions();
    closeSheets();
    const { path, params } = partsOf(href);
    if (APP_TABS.some((tab) => tab.href === path)) {
      // It is about today, and the food page may still be on a past day.
      dispatchShell({ type: 'CLEAR_DATE' });
      // Over another page a tab would open with the other tabs a second time.
      router.dismissTo(href);
    } else if (path === '/walk' && here === path) {
      // There is one walk at a time, whatever page tells of it.
      router.setParams(params ?? {});
    } else router.push(href);
  };
  useNotificationTaps([
    reminderPress(open),
    mealPress(open, session, queryClient),
    coachingPress(open, session),
    operatorPress(open),
    activityPress(open, isHealthAllowed),
  ]);

  useEffect(() => {
    registerNotificationButtons();
    notifications.wakeTask(MEAL_DELIVERY_TASK).catch((error: unknown) => {
      console.warn('[notifications] background registration failed', error);
    });
  }, []);
  useEffect(() => notifications.onReceived(() => void happened(queryClient, 'meal')), [queryClient]);

  const isTraining = Boolean(useRunningWorkout());
  useEffect(() => {
    if (!isTraining) return;
    dismissRecoveryNudges().catch((error: unknown) => console.warn('[coaching-push] dismiss failed', error));
  }, [isTraining]);
  return null;
}
