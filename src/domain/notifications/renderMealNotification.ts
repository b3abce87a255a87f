import type { MealNotificationV2Response } from '@/contracts/settings/notifications';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';

export type MealNotificationAction =
  { kind: 'success'; mealId: string } | { kind: 'retry_photo' } | { kind: 'retry_text' };

interface Rendered {
  title: string;
  body: string;
  action: MealNotificationAction | null;
}

type Success = Extract<MealNotificationV2Response['result'], { kind: 'success' }>;

/** Phones cut what is longer. */
const MOST_CHARS = 512;
const SEPARATOR = ' · ';

/** With at most one digit behind the point. */
function amountOf(value: number): string {
  const rounded = Math.round(value * 10) / 10;
  return formatNumber(rounded, Number.isInteger(rounded) ? 0 : 1);
}

function remainingLine({ proteinG, calories }: Success['remaining']): string {
  if (proteinG !== null) return t('app:mealNotification.proteinLeft', { amount: amountOf(proteinG) });
  return calories === null ? '' : t('app:mealNotification.caloriesLeft', { amount: amountOf(calories) });
}

/** As much of it as fits: the meal, its protein, what is left of the day, and how the day stands. */
function detailsOf({ meal, remaining, standing }: Success): string {
  const head = t('app:mealNotification.saved', { name: meal.name.trim().replace(/\s+/g, ' ') });
  const protein =
    meal.proteinG === null
      ? ''
      : SEPARATOR + t('app:mealNotification.protein', { amount: amountOf(meal.proteinG) });
  const left = remainingLine(remaining);
  const stands = left && standing ? SEPARATOR + t(`app:mealNotification.standing.${standing}`) : '';
  const candidates = [
    `${head}${protein}.${left && `\n${left}${stands}`}`,
    `${head}${protein}.${left && `\n${left}`}`,
    `${head}${protein}.`,
    `${head}.`,
  ];
  return candidates.find(({ length }) => length <= MOST_CHARS) ?? t('app:mealNotification.openBody');
}

const savedQuietly = (mealId: string): Rendered => ({
  title: t('app:mealNotification.savedTitle'),
  body: t('app:mealNotification.openBody'),
  action: { kind: 'success', mealId },
});

/** What the phone says of a meal that was read in the background. The service's own words are never shown. */
export async function renderMealNotification(answer: unknown, showsDetails: boolean): Promise<Rendered> {
  const { mealNotificationLegacyResponseSchema, mealNotificationV2ResponseSchema } = await import(
    '@/contracts/settings/notifications'
  );
  const { data } = mealNotificationV2ResponseSchema.safeParse(answer);
  if (data?.result.kind === 'retry') {
    const { failureKind, inputKind } = data.result;
    const isPhoto = inputKind === 'photo';
    return {
      title: t(
        failureKind === 'no_food' ? 'app:mealNotification.noFoodTitle' : 'app:mealNotification.failedTitle',
      ),
      body: t(isPhoto ? 'app:mealNotification.retryPhotoBody' : 'app:mealNotification.retryTextBody'),
      action: { kind: isPhoto ? 'retry_photo' : 'retry_text' },
    };
  }
  if (data?.result.kind === 'success') {
    const { result } = data;
    if (!showsDetails) return savedQuietly(result.meal.id);
    return {
      title: t('app:mealNotification.detailTitle'),
      body: detailsOf(result),
      action: { kind: 'success', mealId: result.meal.id },
    };
  }
  const legacy = mealNotificationLegacyResponseSchema.safeParse(answer).data;
  if (legacy?.mealId) return savedQuietly(legacy.mealId);
  return {
    title: t('app:mealNotification.updateTitle'),
    body: t('app:mealNotification.updateBody'),
    action: null,
  };
}
