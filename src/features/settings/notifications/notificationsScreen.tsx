/*
 * Puts together the notifications settings page from the bootstrap query, the reminders query and
 * the phone's permission. The `QueryState` gates are nested: bootstrap holds back the whole body,
 * permission the device state and the reminders, and the reminders query just its own list. The
 * coaching and meal rows stand outside the two inner gates, so a failure to load reminders doesn't
 * hide them. A refresh refetches both queries but not the permission.
 */
import { View } from 'react-native';
import { useNotificationPermission } from '@/domain/notifications/useNotificationPermission';
import { useReminders } from '@/domain/reminders/useReminders';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { QueryState } from '@/ui/kit/queryState';
import { withReadingText } from '@/ui/kit/text/textScale';
import { ReminderList } from '../reminders/reminderList';
import { SettingsPage } from '../settingsPage';
import { CoachingNotificationRows } from './coachingNotificationRows';
import { DeviceNotificationState } from './deviceNotificationState';
import { MealNotificationDetailRow } from './mealNotificationDetailRow';

/** Everything that decides which notifications reach the trainee. */
export const NotificationsScreen = withReadingText(() => {
  const bootstrap = useBootstrap();
  // Hands on whether bootstrap has succeeded, so that the reminders depend on it.
  const reminders = useReminders(bootstrap.isSuccess);
  // `state` is null until it is known, which the gate below treats as pending; there is no error
  // case for it.
  const permission = useNotificationPermission();
  return (
    <SettingsPage
      title={t('app:profile.rowNotifications')}
      busy={bootstrap.isRefetching || reminders.isRefetching}
      onRefresh={() => Promise.all([bootstrap.refetch(), reminders.refetch()])}
    >
      <QueryState
        flush
        pending={bootstrap.isPending}
        error={bootstrap.isError}
        refetchError={bootstrap.isRefetchError}
        hasData={bootstrap.data !== undefined}
      >
        <View className="gap-6">
          <QueryState
            flush
            pending={permission.state === null}
            error={false}
            hasData={permission.state !== null}
          >
            <View className="gap-6">
              <DeviceNotificationState permission={permission} />
              <QueryState
                flush
                pending={reminders.isPending}
                error={reminders.isError}
                refetchError={reminders.isRefetchError}
                hasData={reminders.data !== undefined}
              >
                {reminders.data && <ReminderList settings={reminders.data} permission={permission} />}
              </QueryState>
            </View>
          </QueryState>
          <CoachingNotificationRows />
          <MealNotificationDetailRow />
        </View>
      </QueryState>
    </SettingsPage>
  );
});
