import { accountTexts } from './account';
import { chromeTexts } from './chrome';
import { commonTexts } from './common';
import { flowTexts } from './flow';
import { foundationTexts } from './foundation';
import { gymTexts } from './gym';
import { intakeTexts } from './intake';
import { kitTexts } from './kit';
import { rootTexts } from './root';
import { tabsTexts } from './tabs';
import { uiTexts } from './ui';
import { waitTexts } from './wait';
import { welcomeTexts } from './welcome';

/** Every text of the app under its full key, "namespace:path". */
export const texts = {
  ...commonTexts,
  ...uiTexts,
  ...gymTexts,
  ...foundationTexts,
  ...kitTexts,
  ...rootTexts,
  ...chromeTexts,
  ...tabsTexts,
  ...accountTexts,
  ...flowTexts,
  ...intakeTexts,
  ...welcomeTexts,
  ...waitTexts,
};

type Stored = keyof typeof texts;

/** The keys a screen may look up: plural siblings are chosen by `count`, never by name. */
export type TextKey = Exclude<Stored, `${string}_one` | `${string}_two`>;
