import type { DinnerTimeChip } from '@/contracts/nutrition/mealDiscovery';
import { parsePantry } from '@/contracts/nutrition/pantryWords';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { offeredFoods } from './offeredFoods';

/** What the coach has just asked; "busy" while they speak or look something up. */
export type DinnerStep =
  | 'busy'
  | 'how'
  | 'base'
  | 'side'
  | 'cupboard'
  | 'confirm'
  | 'time'
  | 'timeOffer'
  | 'more'
  | 'moreKept'
  | 'retry'
  | 'photoRetry'
  | 'photoLimit'
  | 'closed';

/** Foods that are chosen by their names, which the trainee could have written as well. */
const BASE_FOODS = ['ביצים', 'קוטג׳', 'יוגורט', 'טונה', 'עוף', 'גבינה צהובה'];
const SIDE_FOODS = ['לחם', 'פסטה', 'אורז', 'עגבנייה', 'מלפפון', 'אבוקדו'];
const CUPBOARD_FOODS = ['לחם', 'טונה', 'פסטה', 'אורז'];

const LABELS = {
  photo: 'app:dinnerFlow.chips.photo',
  list: 'app:dinnerFlow.chips.list',
  nothing: 'app:dinnerFlow.chips.nothingSide',
  nothingCupboard: 'app:dinnerFlow.chips.nothingCupboard',
  upTo10: 'app:dinnerFlow.chips.upTo10',
  upTo20: 'app:dinnerFlow.chips.upTo20',
  anyTime: 'app:dinnerFlow.chips.anyTime',
  other: 'app:dinnerFlow.chips.other',
  faster: 'app:dinnerFlow.chips.faster',
  moreAtHome: 'app:dinnerFlow.chips.moreAtHome',
  keepTime: 'app:dinnerFlow.time.keep',
  keepAsking: 'app:dinnerFlow.time.keepAsking',
  busyWeek: 'app:dinnerFlow.time.busyWeek',
  moreTime: 'app:dinnerFlow.time.moreTime',
  stopKept: 'app:dinnerFlow.time.stop',
  retry: 'common:actions.retry',
} satisfies Record<string, TextKey>;

export type ChipId = keyof typeof LABELS;
export const isChip = (id: string): id is ChipId => Object.hasOwn(LABELS, id);

/** Without the chips that say "none of these". */
export const foodsAmong = (ids: readonly string[]): string[] => ids.filter((id) => !isChip(id));

const ANSWERS: Partial<Record<DinnerStep, { chips: readonly ChipId[]; foods?: readonly string[] }>> = {
  how: { chips: ['photo', 'list'] },
  base: { foods: BASE_FOODS, chips: [] },
  side: { foods: SIDE_FOODS, chips: ['nothing'] },
  cupboard: { foods: CUPBOARD_FOODS, chips: ['nothingCupboard'] },
  time: { chips: ['upTo10', 'upTo20', 'anyTime'] },
  timeOffer: { chips: ['keepTime', 'keepAsking', 'busyWeek'] },
  more: { chips: ['other', 'faster', 'moreAtHome'] },
  moreKept: { chips: ['other', 'moreTime', 'moreAtHome', 'stopKept'] },
  retry: { chips: ['retry'] },
  photoRetry: { chips: ['retry', 'list'] },
  photoLimit: { chips: ['list'] },
};

type DinnerChips = { multi: boolean; options: { id: string; label: string }[] };

/** The answers that a step offers; of foods several may be picked. What isn't eaten isn't among them. */
export function chipsFor(step: DinnerStep, notEaten: readonly string[] = []): DinnerChips | null {
  const answers = ANSWERS[step];
  if (!answers) return null;
  const { foods = [], chips } = answers;
  return {
    multi: foods.length > 0,
    options: [
      ...offeredFoods(foods, notEaten).map((food) => ({ id: food, label: food })),
      ...chips.map((id) => ({ id, label: t(LABELS[id]) })),
    ],
  };
}

export const DINNER_MINUTES: Record<DinnerTimeChip, number | undefined> = {
  upTo10: 10,
  upTo20: 20,
  anyTime: undefined,
};

/** Whether a photo may be taken instead of an answer. */
export const canSnapAt = (step: DinnerStep): boolean => step === 'how' || step === 'photoRetry';

/** The steps at which a text may tell what is at home. */
const HEARS_FOODS: readonly DinnerStep[] = [
  'how',
  'base',
  'side',
  'cupboard',
  'confirm',
  'time',
  'timeOffer',
  'retry',
  'photoRetry',
  'photoLimit',
];

/**
 * Whether a written text goes on with the dinner. Everything else is for the coach themselves: a question always, and at
 * the beginning a text without foods once one before it had none either.
 */
export function goesOnWithDinner(step: DinnerStep, text: string, wasUnmatched = false): boolean {
  if (text.trim().endsWith('?') || !HEARS_FOODS.includes(step)) return false;
  if (parsePantry(text).length > 0) return true;
  return (step === 'how' || step === 'photoLimit') && !wasUnmatched;
}
