import { accountTexts } from './account';
import { chatTexts } from './chat';
import { chatCardsTexts } from './chatCards';
import { commonTexts } from './common';
import { dinnerTexts } from './dinner';
import { flowTexts } from './flow';
import { foundationTexts } from './foundation';
import { gymTexts } from './gym';
import { intakeTexts } from './intake';
import { kitTexts } from './kit';
import { loggedMealTexts } from './loggedMeal';
import { movementTexts } from './movement';
import { notificationsTexts } from './notifications';
import { nutritionTexts } from './nutrition';
import { planEditTexts } from './planEdit';
import { profileTexts } from './profile';
import { programTexts } from './program';
import { programBuilderTexts } from './programBuilder';
import { programImportTexts } from './programImport';
import { programPagesTexts } from './programPages';
import { programPresetsTexts } from './programPresets';
import { programRecoveryTexts } from './programRecovery';
import { programReviewTexts } from './programReview';
import { progressTexts } from './progress';
import { recipesTexts } from './recipes';
import { remindersTexts } from './reminders';
import { rootTexts } from './root';
import { settingsTexts } from './settings';
import { tabsTexts } from './tabs';
import { todayTexts } from './today';
import { uiTexts } from './ui';
import { walksTexts } from './walks';
import { watchSettingsTexts } from './watchSettings';
import { weekPickerTexts } from './weekPicker';
import { welcomeTexts } from './welcome';
import { workoutSessionTexts } from './workoutSession';
import { workoutsTexts } from './workouts';

/** The tools for those who build the app have texts of their own, which no release brings. */
const devTexts: typeof import('./dev').devTexts = process.env.EXPO_PUBLIC_DEVELOPMENT_HOST_SUFFIX
  ? require('./dev').devTexts
  : {};

/** Every text of the app under its full key, "namespace:path". */
export const texts = {
  ...settingsTexts,
  ...watchSettingsTexts,
  ...remindersTexts,
  ...notificationsTexts,
  ...walksTexts,
  ...progressTexts,
  ...profileTexts,
  ...commonTexts,
  ...uiTexts,
  ...gymTexts,
  ...foundationTexts,
  ...kitTexts,
  ...rootTexts,
  ...tabsTexts,
  ...accountTexts,
  ...flowTexts,
  ...intakeTexts,
  ...welcomeTexts,
  ...programTexts,
  ...programRecoveryTexts,
  ...workoutsTexts,
  ...workoutSessionTexts,
  ...movementTexts,
  ...nutritionTexts,
  ...loggedMealTexts,
  ...recipesTexts,
  ...chatTexts,
  ...chatCardsTexts,
  ...dinnerTexts,
  ...todayTexts,
  ...programPresetsTexts,
  ...programPagesTexts,
  ...programBuilderTexts,
  ...programImportTexts,
  ...planEditTexts,
  ...weekPickerTexts,
  ...programReviewTexts,
  ...devTexts,
};

type Stored = keyof typeof texts;

/** The keys a screen may look up: plural siblings are chosen by `count`, never by name. */
export type TextKey = Exclude<Stored, `${string}_one` | `${string}_two`>;
