import type { MealUnknownOccasion } from '@/contracts/settings/coachingNotifications';
import {
  COACHING_PUSH_ACTION_IDS as ACTION,
  COACHING_PUSH_CATEGORY_IDS as CATEGORY,
  MEAL_UNKNOWN_OCCASIONS,
} from '@/contracts/settings/limits';
import { type NotificationButton, notifications } from '@/platform/notifications';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import type { TextKey } from '@/texts/texts';
import { BRIEF_ACTION_ID, BRIEF_CATEGORY_ID } from './reminderData';

// The coach's nudges, sent by the service or made on the phone: their buttons, and the pages they may lead to.

const BUTTONS: readonly [category: string, buttons: readonly [id: string, title: TextKey][]][] = [
  [
    CATEGORY.eveningRecoveryTomorrow,
    [
      [ACTION.short, 'app:coachingPush.short'],
      [ACTION.move, 'app:coachingPush.moveTomorrow'],
    ],
  ],
  [
    CATEGORY.eveningRecoveryOtherDay,
    [
      [ACTION.short, 'app:coachingPush.short'],
      [ACTION.move, 'app:coachingPush.moveOtherDay'],
    ],
  ],
  [CATEGORY.stepsGoal, [[ACTION.walk, 'app:coachingPush.walk']]],
  [
    CATEGORY.shortNight,
    [
      [ACTION.light, 'app:coachingPush.light'],
      [ACTION.asUsual, 'app:coachingPush.asUsual'],
    ],
  ],
  [BRIEF_CATEGORY_ID, [[BRIEF_ACTION_ID, 'app:morningBrief.open']]],
  [
    CATEGORY.mealUnknown,
    [
      [ACTION.photo, 'app:coachingPush.photo'],
      [ACTION.text, 'app:coachingPush.text'],
      [ACTION.skip, 'app:coachingPush.skip'],
    ],
  ],
];

const inTurn = oneAtATime();

/** Gives notifications their buttons. One set that fails doesn't keep the others away. */
export const registerNotificationButtons = (): Promise<void> =>
  inTurn(async () => {
    for (const [category, buttons] of BUTTONS) {
      const titled = buttons.map(
        ([id, title]): NotificationButton => ({ id, title: t(title), opensApp: id !== ACTION.asUsual }),
      );
      await notifications.setButtons(category, titled).catch((error: unknown) => {
        console.warn(`[coaching-push] category ${category} registration failed`, error);
      });
    }
  });

const DATE = '\\d{4}-\\d{2}-\\d{2}';

/** Whatever a push says, it leads nowhere else. */
const ALLOWED = [
  '/training',
  '/training\\?variant=(short|light|cardio)(&template=(steady|combo|incline_walk|low_impact))?',
  '/workout\\?session=\\d{1,2}&move=(tomorrow|pick)',
  '/nutrition',
  '/nutrition\\?mealRetry=text',
  `/nutrition\\?mealUnknown=(${MEAL_UNKNOWN_OCCASIONS.join('|')})&date=${DATE}`,
  '/meal-camera',
  '/walk\\?mode=walk',
  '/progress',
  `/chat\\?checkIn=short_night&date=${DATE}(&sleep=\\d{1,2})?`,
  `/chat\\?checkIn=(busy_evening|heavy_morning|return_after_break|return_follow_up)&date=${DATE}`,
].map((form) => new RegExp(`^${form}$`));

const dataOf = async (data: unknown) =>
  (await import('@/contracts/settings/coachingNotifications')).coachingPushDataSchema.safeParse(data).data;

/** The page that a press leads to; null when it is no nudge, or leads somewhere else. */
export async function coachingPushRoute(data: unknown, button: string | null): Promise<string | null> {
  const nudge = await dataOf(data);
  const path = button === null ? nudge?.tap : nudge?.actions[button];
  return path !== undefined && ALLOWED.some((form) => form.test(path)) ? path : null;
}

const MEAL_UNKNOWN = new RegExp(`^/nutrition\\?mealUnknown=([a-z]+)&date=(${DATE})$`);

/** What a path says instead of leading somewhere: the trainee won't tell of that meal. */
export function mealUnknownOf(path: string): { occasion: MealUnknownOccasion; localDate: string } | null {
  const [, said, localDate] = path.match(MEAL_UNKNOWN) ?? [];
  const occasion = MEAL_UNKNOWN_OCCASIONS.find((one) => one === said);
  return occasion && localDate ? { occasion, localDate } : null;
}

const RECOVERY = ['evening_recovery', 'heavy_morning', 'return_after_break'];

/** Whoever trains needs no word about getting back to it. */
export async function dismissRecoveryNudges(): Promise<void> {
  for (const { id, data } of await notifications.shown()) {
    const nudge = await dataOf(data);
    if (nudge && RECOVERY.includes(nudge.category)) await notifications.dismiss(id);
  }
}
