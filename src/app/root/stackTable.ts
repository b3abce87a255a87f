import type { Stack } from 'expo-router';
import type { ComponentProps } from 'react';
import { chatScreenOptions } from './chatSheetFrame';

/** What has to hold for a screen to exist. The router itself takes away what no longer may. */
export type Door = 'onboarding' | 'tabs' | 'signedIn' | 'labs';

interface StackScreen {
  door: Door;
  /** Opening it with the parameters of a copy in the stack goes back to that copy. */
  oneCopy?: boolean;
  /** Its foot is its own: no pill of a running workout lies there. */
  withoutPill?: boolean;
  options?: ComponentProps<typeof Stack.Screen>['options'];
}

const ENTRY: StackScreen = { door: 'onboarding' };
const PAGE: StackScreen = { door: 'tabs', oneCopy: true };
const PAGE_WITH_FOOT: StackScreen = { ...PAGE, withoutPill: true };
const OVER_THE_APP: StackScreen = {
  ...PAGE,
  options: { presentation: 'transparentModal', animation: 'slide_from_bottom' },
};
/** Onboarding may lead here too. */
const MEMBER_PAGE: StackScreen = { door: 'signedIn', oneCopy: true };
const LAB: StackScreen = { door: 'labs' };

/** The screens of the root stack, by route. What isn't named here is open to all. */
export const STACK_SCREENS: Record<string, StackScreen> = {
  index: ENTRY,
  onboarding: ENTRY,
  'sign-in': ENTRY,
  access: ENTRY,
  'access-revoked': ENTRY,

  '(tabs)': { door: 'tabs' },
  profile: PAGE,
  settings: PAGE,
  gym: PAGE,
  'missing-details': PAGE,
  program: PAGE,
  'change-program': PAGE,
  'program-presets': PAGE,
  'program-preview': PAGE,
  workout: PAGE,
  session: { ...OVER_THE_APP, withoutPill: true },
  'logged-meal': PAGE_WITH_FOOT,
  'meal-discovery': PAGE_WITH_FOOT,
  'meal-recommendations': PAGE_WITH_FOOT,
  'my-meals': PAGE,
  'meal-again': PAGE,
  'recipe/[recipeId]': PAGE_WITH_FOOT,
  chat: { ...PAGE_WITH_FOOT, options: chatScreenOptions },
  'meal-camera': OVER_THE_APP,
  'meal-review': PAGE,
  walk: OVER_THE_APP,
  'activity-history': { ...PAGE, options: { presentation: 'fullScreenModal' } },

  'program-builder': MEMBER_PAGE,
  'activity/[id]': MEMBER_PAGE,

  'menu-lab': LAB,
  'thinking-lab': LAB,
  'wait-lab': LAB,
  'weigh-in-lab': LAB,
  'preface-lab': LAB,
};

export const oneCopyId = (name: string, params: Record<string, unknown> = {}): string =>
  `${name}:${JSON.stringify(params)}`;
