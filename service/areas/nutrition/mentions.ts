import { MEAL_ITEM_MAX_GRAMS } from '@/contracts/nutrition/limits';
import { wholePieces } from '@/contracts/nutrition/nutrientScaling';
import { wordsOf } from '../../hebrewWords';
import { numberOf, type Unit } from './amountWords';
import { type Amount, type Clause, clausesOf, type Named } from './clauses';
import { type Food, foodNamed } from './foods';
import { BOTTLES, BREADS, MADE_WITH, PACKETS, WHOLES, WITH_BREAD } from './foodTable';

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
  /** We know only the like of it. */
  isGuess?: true;
};

/** A food of a sentence; what is "without" it isn't eaten. */
export type Mention = { portion: Portion; isWithout: boolean };

const CUP_GRAMS = 200;
/** What is eaten by the spoon out of it; of a yoghurt that is a portion. */
const TUB_GRAMS = 250;
const BOTTLE_ML = 500;
/** A bare number above it is grams. */
const MOST_PIECES = 20;
/** So many of what isn't counted, nor drunk, are a portion of it: "עשרה תותים". */
const MOST_PORTIONS = 3;

/** How much one of them is. Nobody fills a cup with what is eaten by the spoon. */
function gramsOfOne(unit: Unit | undefined, { label, portion, piece, kind }: Food): number {
  if (typeof unit === 'number') return unit;
  if (unit === 'tub') return portion > TUB_GRAMS / 2 ? portion : TUB_GRAMS;
  if (unit === 'cup') return kind === 'drink' ? portion : Math.min(CUP_GRAMS, 2 * portion);
  if (unit === 'bottle' && kind === 'drink') return BOTTLES[label] ?? BOTTLE_ML;
  if (unit === 'packet') return PACKETS[label] ?? portion;
  return unit === 'portion' || unit === 'bottle' ? portion : (piece?.grams ?? portion);
}

/** Grams and litres hold, however large the plate was. */
const isMeasure = (unit: Unit | undefined): boolean => unit === 1 || unit === 1000;

const timesOf = ({ number = 1, rest = 0, size = 1, unit }: Amount): number =>
  (number + rest) * (isMeasure(unit) ? 1 : size);

function portionOf(named: Named, amount: Amount | undefined): Portion {
  const { food, said, before, after, size, isPlural, isOfWhole } = named;
  const { piece } = food;
  const isGuess = before.length + after.length > 0;
  const known: Portion = {
    // Of which kind it is, the words around it tell.
    label: isGuess ? [...before, said.replace(/ \d+%$/, ''), ...after].join(' ') : food.label,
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
  const isBareWeight = !unit && times > MOST_PIECES && !(piece && isPlural);
  const isWeight = typeof unit === 'number' || isBareWeight;
  const isByPiece = !unit || unit === 'piece' || unit === 'slice';
  const isServed = !piece && food.kind !== 'drink' && isByPiece && times > MOST_PORTIONS;
  const whole = !unit && (times < 1 || amount.isWhole) && WHOLES[said];
  const grams = isWeight
    ? times * (Number(unit) || 1)
    : (isServed ? 1 : times) * (whole || gramsOfOne(unit, food)) * size;
  const isCounted = piece && !whole && isByPiece && !isWeight && Number.isInteger(times);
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

function makeOf(dish: Portion, { count }: Portion): void {
  if (count) dish.grams = Math.round(((dish.grams ?? 0) * count) / USUAL_PARTS);
}

type Part = Clause['parts'][number];
const isFood = (part: Part): part is Extract<Part, { named: Named }> => 'named' in part;

/** "3 כוסות של 200 מ״ל", "בקבוק של 500", "בקבוק של 1.5" */
function timesEach(several: readonly Amount[], each: readonly Amount[]): Amount {
  const { number: count = 1, unit: vessel }: Amount = Object.assign({}, ...several);
  const { number = 1, rest = 0, unit }: Amount = Object.assign({}, ...each);
  const usual = number > MOST_PIECES ? 1 : vessel === 'bottle' ? 1000 : undefined;
  return { number: count * (number + rest), unit: unit ?? usual };
}

/** What was told last counts, but what was weighed holds: "200 גרם עוף, 2 חתיכות". */
function amountIn(parts: readonly Part[]): Amount | undefined {
  const amounts = parts.flatMap((part) => ('amount' in part ? part.amount : []));
  const each = amounts.findIndex(({ isOfEach }) => isOfEach);
  if (each > 0) return timesEach(amounts.slice(0, each), amounts.slice(each));
  const at = amounts.findIndex(({ unit }) => isMeasure(unit));
  // "ליטר וחצי"
  const rest = amounts[at + 1]?.rest;
  const told = at < 0 ? amounts : [amounts[at - 1], amounts[at], { ...(rest && { rest }) }];
  return amounts.length ? Object.assign({}, ...told) : undefined;
}

/** The foods of a clause, which have their amounts before them, or all behind them: "עוף 200 גרם". */
function foodsOf({ parts }: Clause): Portion[] {
  const [only, ...others] = parts.filter(isFood);
  if (!only) return [];
  if (!others.length) return [portionOf(only.named, amountIn(parts))];
  const isAfter = parts.slice(0, 1).every(isFood) && !parts.slice(-1).every(isFood);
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
    else makeOf(whole, portion);
  }
  return portions;
}

/** More words tell something else than a food. */
const MOST_WORDS = 4;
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
  const amount = amountIn(parts) ?? {};
  const { unit } = amount;
  if (unknown.length > 0 && unknown.length <= MOST_WORDS) {
    const isWeighed = typeof unit === 'number';
    const grams = isWeighed ? Math.min(MEAL_ITEM_MAX_GRAMS, Math.round(timesOf(amount) * unit)) : null;
    return [{ label: unknown.join(' '), grams, ...(isWeighed && { stated: true }) }];
  }
  // "שתי פרוסות עם גבינה"
  return unit === 'slice' ? [portionOf(BREAD, amount)] : [];
}

/** Coffee comes with its milk: "הפוך על חלב סויה". */
const MILKY = 'קפה עם חלב';
const BLACK = 'קפה שחור';
const WITH_SOY = 'קפה עם חלב סויה';
const WITH_MILK: Record<string, string> = { 'חלב 3%': MILKY, 'משקה סויה': WITH_SOY, סויה: WITH_SOY };

/** "שתי ביצים, בעצם שלוש ביצים" */
const corrects = (word: string): boolean => /^ו?(לא|אבל|טוב|בעצם)$/.test(word);

/** "אחר כך עוד תפוח" */
const tellsMore = ({ aside }: Clause): boolean => aside.some((word) => /^ו?עוד$/.test(word));

/** "פיתה ועוד חצי", "3 כוסות מים בבוקר ו־2 בערב": the food before it once more, in the same cups. */
function onceMore(before: Clause, clause: Clause): Clause | undefined {
  const { parts, aside, joint } = clause;
  const hasUnit = parts.some((part) => 'amount' in part && part.amount.unit);
  if (!tellsMore(clause) && (joint !== 'and' || hasUnit || aside.some(corrects))) return undefined;
  const same = before.parts.filter((part) => isFood(part) || (!hasUnit && part.amount.unit));
  const units = same.map((part) => (isFood(part) ? part : { amount: { unit: part.amount.unit } }));
  return { ...before, parts: [...parts, ...units], joint: 'and' };
}

/** "סופגנייה אחת. טוב, שתיים": an amount by itself is that of the food before it. */
function amended(clauses: readonly Clause[]): Clause[] {
  const kept: Clause[] = [];
  for (const clause of clauses) {
    const { parts, unknown } = clause;
    const before = kept.at(-1);
    // "שתי פרוסות" by themselves are bread.
    const isAmount =
      parts.length > 0 &&
      !unknown.length &&
      parts.every((part) => 'amount' in part && part.amount.unit !== 'slice');
    if (isAmount && before?.parts.filter(isFood).length === 1) {
      const more = onceMore(before, clause);
      if (more) kept.push(more);
      else before.parts.push(...parts);
    } else if (parts.length || unknown.length) kept.push(clause);
  }
  return kept;
}

type Joined = Mention & Pick<Clause, 'joint'>;

/** Whether a food is in the one before it already; that one becomes what both are. */
function isWithin({ portion: dish }: Mention, { portion, isWithout, joint }: Joined): boolean {
  if (isWithout) return false;
  const milky = portion.stated ? undefined : WITH_MILK[portion.label];
  if (milky && [MILKY, BLACK].includes(dish.label)) {
    Object.assign(dish, { label: milky, food: foodNamed(milky) });
    return true;
  }
  if (joint !== 'with') return false;
  if (MADE_WITH[dish.label] === portion.label) {
    makeOf(dish, portion);
    return true;
  }
  return WITH_BREAD.includes(dish.food?.label ?? '') && BREADS.includes(portion.label);
}

/** "כוס מים וחצי ליטר סודה" */
function sumOf(one: Portion, more: Portion): Portion {
  const grams = one.grams && more.grams && Math.min(MEAL_ITEM_MAX_GRAMS, one.grams + more.grams);
  const ofOne = (one.count || more.count) && one.food?.piece?.grams;
  const count = grams && ofOne ? wholePieces(grams / ofOne) : undefined;
  return { ...one, grams, count, stated: one.stated ?? more.stated };
}

const anew = (one: Joined, next: Joined): Joined => (next.portion.stated ? next : one);

/** The same food once more, or its amount told anew: "סלט, 200 גרם סלט". */
function again(one: Joined, next: Joined): Joined {
  const areBoth = one.portion.stated && next.portion.stated;
  const isMore = next.joint === 'and' || (next.joint === 'comma' && areBoth);
  if (isMore) return { ...one, portion: sumOf(one.portion, next.portion) };
  return anew(one, next);
}

/** What a sentence names, foods that nobody knows among them. Of one that is corrected, the amount that was told last counts. */
export function mentionsIn(sentence: string): Mention[] {
  const clauses = clausesOf(sentence);
  const isCorrected = clauses.some(({ aside }) => aside.some(corrects));
  const all: Joined[] = [];
  for (const clause of amended(clauses)) {
    const foods = foodsOf(clause);
    for (const [place, portion] of (foods.length > 0 ? foods : othersOf(clause)).entries()) {
      // "חביתה 2 ביצים"
      const joint = place ? 'with' : tellsMore(clause) ? 'and' : clause.joint;
      const mention = { portion, isWithout: clause.isWithout, joint };
      // "קפה בלי סוכר עם חלב"
      const before = all.findLast((one) => !one.isWithout);
      if (!before || !isWithin(before, mention)) all.push(mention);
    }
  }
  const alike = Map.groupBy(all, ({ portion, isWithout }) => `${portion.label} ${isWithout}`);
  return [...alike.values()].map((same) => {
    const { portion, isWithout } = same.reduce(isCorrected ? anew : again);
    return { portion, isWithout };
  });
}

/** "אכלתי חצי", "אכלתי כפול": how much of the whole a sentence tells of. */
export function shareIn(sentence: string): number | undefined {
  const words = wordsOf(sentence);
  if (words.some((word) => /^(פעמיים|כפול)$/.test(word))) return 2;
  return words.flatMap((word) => numberOf(word) ?? []).find((number) => number > 0 && number < 1);
}
