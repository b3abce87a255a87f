import { MEAL_ITEM_MAX_GRAMS } from '@/contracts/nutrition/limits';
import { numberOf, type Unit } from './amountWords';
import { type Amount, type Clause, clausesOf, type Named } from './clauses';
import { type Food, foodNamed } from './foods';
import { wordsOf } from './spokenWords';

/** An amount of a food; one that the bank doesn't know has no nutrients. */
export type Portion = {
  label: string;
  food?: Food;
  grams: number | null;
  count?: number;
  /** The trainee said how much. */
  stated?: true;
  /** The words by which a sentence names it. */
  said?: string;
  /** How large it was beside the usual portion. */
  size?: number;
  /** So much of what there was. */
  share?: number;
  /** We know only the like of it, or nothing at all. */
  isGuess?: true;
};

/** A food of a sentence; what is "without" it isn't eaten. */
export type Mention = { portion: Portion; isWithout: boolean };

const CUP_GRAMS = 200;
/** A bare number above it is grams. */
const MOST_PIECES = 20;

/** How much one of them is. Nobody fills a cup with what is eaten by the spoon. */
function gramsOfOne(unit: Unit | undefined, { portion, piece, kind }: Food): number {
  if (typeof unit === 'number') return unit;
  if (unit === 'cup') return kind === 'drink' ? portion : Math.min(CUP_GRAMS, 2 * portion);
  return unit === 'portion' ? portion : (piece?.grams ?? portion);
}

const timesOf = ({ number = 1, rest = 0 }: Amount): number => number + rest;

function portionOf(named: Named, amount: Amount | undefined): Portion {
  const { food, said, before, after, size, isPlural, isOfWhole } = named;
  const { piece } = food;
  const isGuess = before.length + after.length > 0;
  const known: Portion = {
    label: isGuess ? [...before, said, ...after].join(' ') : food.label,
    food,
    said,
    size,
    grams: Math.round(food.portion * size),
    ...(isGuess && { isGuess }),
  };
  if (!amount) {
    const areSeveral = piece && isPlural && piece.grams * 2 > food.portion;
    return areSeveral ? { ...known, grams: piece.grams * 2, count: 2 } : known;
  }
  const { unit } = amount;
  const times = timesOf(amount);
  const isWeight = typeof unit === 'number' || (!unit && times > MOST_PIECES);
  const grams = isWeight ? times * (Number(unit) || 1) : times * gramsOfOne(unit, food) * size;
  const isCounted = piece && !isWeight && unit !== 'cup' && unit !== 'portion' && Number.isInteger(times);
  return {
    ...known,
    grams: Math.min(MEAL_ITEM_MAX_GRAMS, Math.max(1, Math.round(grams))),
    stated: true,
    ...(isCounted && { count: times }),
    ...(isOfWhole && times < 1 && { share: times }),
  };
}

/** A dish is usually made of two of them: of eggs, of bananas. */
const USUAL_PARTS = 2;

/** The foods of a clause, which have their amounts before them, or all behind them: "עוף 200 גרם". */
function foodsOf({ parts }: Clause): Portion[] {
  const isFood = (part: Clause['parts'][number]) => 'named' in part;
  const firstAmount = parts.findIndex((part) => !isFood(part));
  const isAfter =
    parts.some(isFood) &&
    firstAmount > parts.findIndex(isFood) &&
    parts.findLastIndex((part) => !isFood(part)) > parts.findLastIndex(isFood);
  const found: { portion: Portion; isPart: boolean }[] = [];
  let amount: Amount | undefined;
  for (const part of isAfter ? parts.toReversed() : parts) {
    if ('amount' in part) amount = { ...amount, ...part.amount };
    else {
      found.push({ portion: portionOf(part.named, amount), isPart: part.named.isPart });
      amount = undefined;
    }
  }
  const portions: Portion[] = [];
  for (const { portion, isPart } of isAfter ? found.reverse() : found) {
    const whole = portions.at(-1);
    if (!isPart || !whole) portions.push(portion);
    else if (portion.count) whole.grams = Math.round(((whole.grams ?? 0) * portion.count) / USUAL_PARTS);
  }
  return portions;
}

/** What somebody eats of something that we don't know. */
const SIDE_GRAMS = 80;
/** More words tell something else than a food. */
const MOST_WORDS = 3;
const BREAD: Named = {
  food: foodNamed('לחם'),
  said: 'לחם',
  before: [],
  after: [],
  size: 1,
  isPlural: false,
  isOfWhole: false,
  isPart: false,
};

/** What a clause tells of that names no food we know. */
function othersOf({ parts, unknown }: Clause): Portion[] {
  const amount: Amount = Object.assign({}, ...parts.map((part) => ('amount' in part ? part.amount : {})));
  const { unit } = amount;
  if (unknown.length > 0 && unknown.length <= MOST_WORDS) {
    const label = unknown.join(' ');
    const grams = typeof unit === 'number' ? timesOf(amount) * unit : SIDE_GRAMS;
    return [{ label, grams, isGuess: true, ...(typeof unit === 'number' && { stated: true }) }];
  }
  // "שתי פרוסות עם גבינה"
  return unit === 'slice' ? [portionOf(BREAD, amount)] : [];
}

/** Coffee comes with its milk: "הפוך על חלב סויה". */
const MILKY = 'קפה עם חלב';
const MILKS = ['חלב 3%', 'משקה סויה'];

/** "אורז לבן, 150 גרם" is one thing. */
const BEFORE_AMOUNT = /,(?=\s*\d+\s*(גרם|גר|ג׳|מ״ל)?\s*([,.;]|$))/g;
export const amountsJoined = (sentence: string): string => sentence.replace(BEFORE_AMOUNT, '');

/** What a sentence names, foods that nobody knows among them. Of one that is named twice, the amount that was told counts. */
export function mentionsIn(sentence: string): Mention[] {
  const all = clausesOf(amountsJoined(sentence)).flatMap((clause) => {
    const foods = foodsOf(clause);
    return (foods.length > 0 ? foods : othersOf(clause)).map((portion) => ({
      portion,
      isWithout: clause.isWithout,
    }));
  });
  const isInCoffee = ({ portion, isWithout }: Mention, place: number) =>
    !isWithout && !portion.stated && MILKS.includes(portion.label) && all[place - 1]?.portion.label === MILKY;
  const alike = Map.groupBy(
    all.filter((one, place) => !isInCoffee(one, place)),
    ({ portion, isWithout }) => `${portion.label} ${isWithout}`,
  );
  return [...alike.values()].flatMap((same) => same.find(({ portion }) => portion.stated) ?? same[0] ?? []);
}

/** "אכלתי חצי", "אכלתי כפול": how much of the whole a sentence tells of. */
export function shareIn(sentence: string): number | undefined {
  const words = wordsOf(sentence);
  if (words.some((word) => /^(פעמיים|כפול)$/.test(word))) return 2;
  return words.flatMap((word) => numberOf(word) ?? []).find((number) => number > 0 && number < 1);
}
