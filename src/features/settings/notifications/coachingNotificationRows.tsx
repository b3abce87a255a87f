/*
 * Renders a switch for each coaching category, checked by the preferences that
 * `useCoachingNotifications` gives. A change is saved straight away through an object tied to the
 * session, and the row itself holds no copy of the value. The one piece of local state is the
 * category whose last save failed, which puts a message on that row.
 */
import { useState } from 'react';
import type { CoachingNotificationCategory } from '@/contracts/settings/coachingNotifications';
import {
  notificationSwitches,
  useCoachingNotifications,
} from '@/domain/notifications/useCoachingNotifications';
import { isAppleHealthAvailable } from '@/domain/walks/healthStore';
import { useIsShown } from '@/platform/useIsShown';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { Section } from '@/ui/chrome/section';
import { SettingsSwitchRow } from '../settingsRow';

/**
 * `ROWS` must have an entry for each category of the contract, so a category added there fails the
 * type check until it gets its texts and test ID here.
 */
interface CategoryRow {
  label: string;
  note: string;
  testID: string;
  /** It goes by what the phone's health store tells. */
  needsHealthStore?: true;
}

/** In the order of the page. */
const ROWS: Record<CoachingNotificationCategory, CategoryRow> = {
  morning_brief: {
    label: t('app:settings.coachingMorningBrief'),
    note: t('app:settings.coachingMorningBriefNote'),
    testID: 'coaching-morning-brief-switch',
  },
  meal_unknown: {
    label: t('app:settings.coachingMealUnknown'),
    note: t('app:settings.coachingMealUnknownNote'),
    testID: 'coaching-meal-unknown-switch',
  },
  evening_recovery: {
    label: t('app:settings.coachingEveningRecovery'),
    note: t('app:settings.coachingEveningRecoveryNote'),
    testID: 'coaching-evening-recovery-switch',
  },
  steps_goal: {
    label: t('app:settings.coachingStepsGoal'),
    note: t('app:settings.coachingStepsGoalNote'),
    testID: 'coaching-steps-goal-switch',
  },
  scale_weigh_in: {
    label: t('app:settings.coachingScaleWeighIn'),
    note: t('app:settings.coachingScaleWeighInNote'),
    testID: 'coaching-scale-weigh-in-switch',
    needsHealthStore: true,
  },
  heavy_morning: {
    label: t('app:settings.coachingHeavyMorning'),
    note: t('app:settings.coachingHeavyMorningNote'),
    testID: 'coaching-heavy-morning-switch',
  },
  return_after_break: {
    label: t('app:settings.coachingReturnAfterBreak'),
    note: t('app:settings.coachingReturnAfterBreakNote'),
    testID: 'coaching-return-after-break-switch',
  },
  short_night: {
    label: t('app:settings.coachingShortNight'),
    note: t('app:settings.coachingShortNightNote'),
    testID: 'coaching-short-night-switch',
    needsHealthStore: true,
  },
};
/**
 * `Object.entries` keeps the order in which the string keys were written, so moving an entry in
 * `ROWS` moves its switch on the page. The cast is needed because the keys are typed as plain
 * strings.
 */
const CATEGORIES = Object.entries(ROWS) as [CoachingNotificationCategory, CategoryRow][];

/** The nudges that the service may send, each with a switch. */
export function CoachingNotificationRows() {
  const { data } = useCoachingNotifications();
  // Holds one category at most: if two saves fail one after the other, the message moves to the
  // later one.
  const [failed, setFailed] = useState<CoachingNotificationCategory | null>(null);
  const save = useSessionObject(notificationSwitches);
  const isShown = useIsShown();
  // Without preferences there is no true position to show, so the whole section is left out rather
  // than shown with its switches off.
  if (!data) return null;
  // Rows that depend on the health store, such as `short_night`, appear only where Apple Health is
  // available; the others are shown on each device.
  return (
    <Section title={t('app:settings.coaching')}>
      {CATEGORIES.filter(([, row]) => !row.needsHealthStore || isAppleHealthAvailable()).map(
        ([category, { label, note, testID }]) => (
          <SettingsSwitchRow
            key={category}
            testID={testID}
            label={label}
            note={note}
            failure={category === failed ? t('app:settings.coachingPreferenceFailed') : undefined}
            checked={data.preferences[category]}
            onCheckedChange={(enabled) => {
              // Clears only this row's own message. After a failure on `steps_goal`, switching
              // `short_night` leaves that message standing, while switching `steps_goal` again
              // removes it.
              setFailed((last) => (last === category ? null : last));
              save({ category, enabled }).catch((error: unknown) => {
                // The order counts: once the page is no longer shown, `heedFailure` isn't asked at
                // all. Otherwise its answer decides whether the row shows the failure.
                if (isShown() && heedFailure('settings', category, error)) setFailed(category);
              });
            }}
          />
        ),
      )}
    </Section>
  );
}
