import type { ReadingItem, ReadingQuestion } from '@/contracts/nutrition/readingItems';
import { foodNamed } from './foods';
import { readingItemOf } from './portions';

/**
 * How a reading goes. One of these words as the whole note of a photo, or as all that is told of a meal, chooses it, so
 * that each can be reached from the app; whatever else is written, everything is read at once.
 */
const WORDS = {
  /** One question, about what a food is. */
  question: 'שאלה',
  /** A question of every kind. */
  questions: 'שאלות',
  /** The photo shows no food. */
  refused: 'חתול',
  /** The amount of one food isn't known. */
  unknownAmount: 'בלי כמות',
  /** Answers and sentences change nothing. */
  stubborn: 'עקשן',
  /** A sentence that nobody understands. */
  failed: 'קשקוש',
} as const;

export type Scenario = keyof typeof WORDS | 'plain';

export function scenarioOf(written = ''): Scenario {
  const chosen = Object.entries(WORDS).find(([, word]) => word === written.trim());
  return (chosen?.[0] as Scenario | undefined) ?? 'plain';
}

/** The plate of `meal-chicken-rice-salad.webp`, cut to the camera's window. */
export const plateItems = (scenario: Scenario): ReadingItem[] => [
  {
    ...readingItemOf({ label: 'חזה עוף', food: foodNamed('חזה עוף'), grams: 150 }, 'chicken'),
    region: { box: [0, 375, 762, 786] },
  },
  {
    ...readingItemOf({ label: 'אורז לבן', food: foodNamed('אורז לבן'), grams: 180 }, 'rice'),
    certainty: 'unsure',
    assumption: 'מבושל בלי שמן',
    region: {
      box: [470, 60, 1000, 440],
      polygon: [
        [470, 230],
        [590, 90],
        [760, 60],
        [1000, 130],
        [1000, 380],
        [860, 440],
        [610, 390],
      ],
    },
  },
  {
    ...readingItemOf(
      {
        label: 'סלט ירקות',
        food: foodNamed('סלט ירקות'),
        grams: scenario === 'unknownAmount' ? null : 120,
      },
      'salad',
    ),
    region: { box: [500, 464, 1000, 946] },
  },
  {
    ...readingItemOf({ label: 'עגבנייה', food: foodNamed('עגבניות שרי'), grams: 60, count: 5 }, 'tomatoes'),
    region: { box: [0, 54, 357, 411] },
  },
];

const question = (changes: Pick<ReadingQuestion, 'id' | 'prompt'> & Partial<ReadingQuestion>) => ({
  options: [],
  targetItemId: null,
  amountFactors: {},
  amountScope: null,
  optionPer100g: {},
  optionNutrients: {},
  ...changes,
});

const GRAINS = ['אורז לבן', 'קוסקוס', 'פסטה'];
export const SAUCE = 'טחינה';

const WHICH = question({
  id: 'which',
  prompt: 'בצד של הצלחת: מה זה?',
  options: [...GRAINS, 'משהו אחר…'],
  targetItemId: 'rice',
  identityOptions: GRAINS,
  optionPer100g: Object.fromEntries(GRAINS.map((label) => [label, foodNamed(label).per100g])),
  answerShape: { kind: 'choice' },
});

const ALL_KINDS = [
  WHICH,
  question({
    id: 'howMuch',
    prompt: 'חזה עוף: כמה היה?',
    options: ['קטן', 'בינוני', 'גדול'],
    targetItemId: 'chicken',
    answerShape: {
      kind: 'grams',
      guess: 150,
      presets: [
        { option: 'קטן', value: 100 },
        { option: 'בינוני', value: 150 },
        { option: 'גדול', value: 220 },
      ],
    },
  }),
  question({
    id: 'howMany',
    prompt: 'כמה עגבניות שרי?',
    targetItemId: 'tomatoes',
    answerShape: {
      kind: 'count',
      guess: 5,
      presets: [3, 5, 8].map((value) => ({ option: String(value), value })),
    },
  }),
  question({
    id: 'sauce',
    prompt: 'היה גם רוטב טחינה על הסלט?',
    options: ['כן', 'לא'],
    targetItemId: 'salad',
    answerShape: { kind: 'pair' },
  }),
  question({
    id: 'share',
    prompt: 'הצלחת נראית גדולה: כמה ממנה אכלת?',
    options: ['שישית', 'שליש', 'חצי', 'שני שליש', 'חמש שישיות', 'הכל'],
    amountScope: 'plate',
    amountFactors: {
      שישית: 1 / 6,
      שליש: 1 / 3,
      חצי: 0.5,
      'שני שליש': 2 / 3,
      'חמש שישיות': 5 / 6,
      הכל: 1,
    },
    answerShape: { kind: 'share' },
  }),
];

export function questionsOf(scenario: Scenario): ReadingQuestion[] {
  if (scenario === 'questions') return ALL_KINDS;
  return scenario === 'question' || scenario === 'stubborn' ? [WHICH] : [];
}
