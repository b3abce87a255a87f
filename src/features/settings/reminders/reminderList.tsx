/*
 * Lists the reminders under their categories, with a main switch above and a row for adding below.
 * `useReminderChanges` holds the state of editing and saving: a pressed row or the add row calls
 * `edit`, and the one `ReminderSheet` at the end takes its editor, its callbacks and any problem
 * from there. The permission affects the switch, its hint and the error texts, but the reminders
 * stay visible and can be opened without it. Groups come in the order of `REMINDER_CATEGORIES`,
 * and empty ones are left out.
 */
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { View } from 'react-native';
import type { Reminder, ReminderKind, Reminders } from '@/contracts/settings/reminders';
import type { NotificationPermission } from '@/domain/notifications/useNotificationPermission';
import { categoryName, categoryOf, REMINDER_CATEGORIES } from '@/domain/reminders/reminderCategories';
import { remindersAreOn } from '@/domain/reminders/reminderDraft';
import { repeatExtra, repeatSummary, SEPARATOR, shortDayName } from '@/domain/reminders/repeatTexts';
import { isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { Section } from '@/ui/chrome/section';
import { CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { ActionRow } from '@/ui/kit/press/actionRow';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { SettingsSwitchRow } from '../settingsRow';
import { ReminderSheet } from './reminderSheet';
import { useReminderChanges } from './useReminderChanges';

interface ReminderListProps {
  settings: Reminders;
  permission: NotificationPermission;
}

/**
 * Read once, when the module loads. There is no entry for a null state, so the switch falls back
 * on the `granted` hint.
 */
const HINTS = {
  granted: t('app:settings.remindersEnabledHint'),
  askable: t('app:settings.remindersPermissionNeeded'),
  blocked: t('app:settings.remindersBlocked'),
  unavailable: t('app:settings.deviceNotificationsUnavailableNote'),
};

/** The trainee's reminders, by what they are about. */
export function ReminderList({ settings, permission }: ReminderListProps) {
  const { state } = permission;
  // `changes` is what remains, of which `isSaving` and `problem` are used below.
  const { editor, isBusy, edit, close, turn, save, remove, ...changes } = useReminderChanges(permission);
  const suffix = useAddressSuffix();
  // On means that the stored setting is on and the system doesn't stand in the way. With 'askable'
  // the switch shows off even if the setting is on, yet can be pressed, so that turning it on can
  // lead to the system's question. With 'unavailable' it shows the stored setting but is disabled.
  const isOn = remindersAreOn(settings) && state !== 'askable' && state !== 'blocked';

  // Keyed by `problem`. The permission and unavailable texts also depend on the present state, so
  // such a message disappears from the sheet once the permission is granted, without the problem
  // being reset.
  const messages = {
    failed: t('app:settings.reminderSaveFailed'),
    permission: state === 'granted' ? undefined : t('app:settings.reminderPermissionRequired'),
    unavailable:
      state === 'unavailable' ? t(`app:settings.deviceNotificationsStillUnavailable${suffix}`) : undefined,
  };

  return (
    <Section title={t('app:settings.reminders')}>
      <SettingsSwitchRow
        testID="reminders-enabled"
        label={t('app:settings.remindersEnabled')}
        note={HINTS[state ?? 'granted']}
        checked={isOn}
        disabled={isBusy || state === null || state === 'blocked' || state === 'unavailable'}
        onCheckedChange={turn}
      />
      <CardSeparator />
      {settings.reminders.length === 0 && (
        <Text testID="reminders-empty" className="px-4 pt-3.5 text-muted-foreground text-sm">
          {t('app:settings.noReminders')}
        </Text>
      )}
      {groupByCategory(settings.reminders).map(({ kind, reminders }) => (
        <View key={kind} testID={`reminder-group-${kind}`} className="pt-3">
          <Text role="heading" aria-level={3} className="px-4 font-sans-medium text-muted-foreground text-xs">
            {categoryName(kind)}
          </Text>
          {reminders.map((reminder) => (
            <ReminderRow key={reminder.id} reminder={reminder} isOn={isOn} onPress={() => edit(reminder)} />
          ))}
        </View>
      ))}
      <View className="px-4 py-1">
        <ActionRow
          testID="reminder-add"
          icon={<Icon as={PlusIcon} size={20} weight="bold" />}
          label={t('app:settings.addReminder')}
          onPress={() => edit(null)}
        />
      </View>
      <ReminderSheet
        editor={editor}
        saving={changes.isSaving}
        busy={isBusy}
        errorMessage={changes.problem ? messages[changes.problem] : undefined}
        onSave={save}
        onDelete={remove}
        onClose={close}
      />
    </Section>
  );
}

interface ReminderRowProps {
  reminder: Reminder;
  /**
   * Only mutes the first line; a silenced reminder can still be opened and changed.
   */
  isOn: boolean;
  onPress: () => void;
}

function ReminderRow({ reminder, isOn, onPress }: ReminderRowProps) {
  const { id, kind, label, localTime, daysOfWeek } = reminder;
  // One without a name goes by its kind, which stands over it.
  const name = label?.trim();
  const extra = repeatExtra(reminder);
  // The first part that isn't empty becomes the title, the rest the line below. A reminder named
  // "Tea" has its name above and 09:00 with the days beneath; one without a name has 09:00 above
  // and the days beneath. The time is isolated as left-to-right so that it keeps its order within
  // right-to-left text.
  const [first, ...rest] = [name, isolateLtr(localTime), ...daysOfWeek.map(shortDayName), extra].filter(
    Boolean,
  );
  // Spoken apart from what is drawn: the category comes first, since the heading above isn't part
  // of the row, and a summary of the days replaces their short names. The time is the plain
  // string, without the isolation used on screen. Empty parts are dropped before joining, so no
  // stray commas are read.
  const spoken = [categoryName(kind), name, localTime, repeatSummary(daysOfWeek), extra];
  return (
    <PressRow
      testID={`reminder-row-${id}`}
      accessibilityLabel={spoken.filter(Boolean).join(', ')}
      className="px-4 py-2.5"
      onPress={onPress}
    >
      <Text className={cn('text-base', !isOn && 'text-muted-foreground')}>{first}</Text>
      <Text className="text-muted-foreground text-row-subtitle">{rest.join(SEPARATOR)}</Text>
    </PressRow>
  );
}

/** In the order in which they are chosen, without those that have none. */
export const groupByCategory = (
  reminders: readonly Reminder[],
): { kind: ReminderKind; reminders: Reminder[] }[] =>
  REMINDER_CATEGORIES.map(({ kind }) => ({
    kind,
    reminders: reminders.filter((reminder) => categoryOf(reminder.kind).kind === kind),
  })).filter((group) => group.reminders.length > 0);
