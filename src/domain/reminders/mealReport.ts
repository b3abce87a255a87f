/*
 * Offers the trainee three ways to tell of a meal and turns the chosen one into the screen it
 * opens. Asking and routing stay apart: the dialog gives back a choice or null, and nothing here
 * navigates.
 */
import type { Href } from 'expo-router';
import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';

const MEAL_REPORT_CHOICES = ['text', 'photo', 'chat'] as const;
type MealReportChoice = (typeof MEAL_REPORT_CHOICES)[number];

const ROUTES: Record<MealReportChoice, Href> = {
  text: { pathname: '/nutrition', params: { mealRetry: 'text' } },
  photo: { pathname: '/meal-camera' },
  chat: { pathname: '/chat' },
};

export const mealReportRoute = (choice: MealReportChoice): Href => ROUTES[choice];

/** Asks how the trainee would like to tell of a meal; null when they would rather not. */
export async function askHowToReport(): Promise<MealReportChoice | null> {
  const chosen = await showDialog({
    title: t('app:mealReportChoice.title'),
    buttons: [
      ...MEAL_REPORT_CHOICES.map((id) => ({ id, label: t(`app:mealReportChoice.${id}`) })),
      { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
    ],
  });
  // The cancel id is none of the choices, so it ends as null.
  return MEAL_REPORT_CHOICES.find((choice) => choice === chosen) ?? null;
}
