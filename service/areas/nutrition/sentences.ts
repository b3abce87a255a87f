import { wholePieces } from '@/contracts/nutrition/nutrientScaling';
import { likenessOf, wordsOf } from '../../hebrewWords';
import { deniedIn, tellsAmount } from './amountWords';
import { mentionsIn, type Portion, shareIn } from './mentions';

/** A food and its amount, in the place of another one, on top of what there is, or off it. */
type Put = { portion: Portion; instead?: Portion; change?: 'more' | 'less' };

/** What a sentence says about a meal that is known. */
export type Told = {
  removed: Portion[];
  put: Put[];
  /** How much of the whole was eaten. */
  share: number;
  /** "זה היה קפה וכריך" tells all that there was. */
  isAll: boolean;
};

/** "אורז לבן, 150 גרם" is one thing. */
const BEFORE_AMOUNT = /,(?=\s*\d+\s*(גרם|גר|ג׳|מ״ל)?\s*([,.;]|$))/g;

/** "האורז הוא קוסקוס | והייתה גם ביצה | ואכלתי חצי" */
const NEXT_STATEMENT = /[,.;\n]|\s(?=אלא\s|ו(?:היה|הייתה|היו|גם|אכלתי|רק|לא|תוסי\S+|תורי\S+|תחלי\S+)\s)/;

const words = (...any: string[]) => new RegExp(`(?<![א-ת])ו?(?:${any.join('|')})(?![א-ת])`);

const LESS = words(
  'תורידי?',
  'להוריד',
  'ת?מחקי?',
  'למחוק',
  'תסירי?',
  'להסיר',
  'תוציאי?',
  'להוציא',
  'השארתי',
  'נשארו?',
);
const MORE = words('עוד', 'תוסי(?:ף|פי)', 'להוסיף', 'הוספתי', 'שכחתי');
/** "עוד חצי מנה", and neither "לא אכלתי עוד חצי" nor "עוד חצי לא אכלתי". */
const PART_MORE =
  /^\s*ו?(?:(?:אכלתי|שתיתי|לקחתי|הוספתי|תוסי(?:ף|פי)) )?עוד (?:חצי|רבע|שליש|שני שליש|שלושת רבעי)(?![א-ת])(?!.*לא )/;
const NEVER = words('לא (?:היה|הייתה|היו|אכלתי|שתיתי|לקחתי|נגעתי|שמתי|הוספתי)', 'אין');
const SWAP = words('תחלי(?:ף|פי)', 'להחליף', 'החלפתי', 'תשני', 'תשנה', 'לשנות');
const ALSO = words('גם');
const ONLY = words('רק');
const DENIAL = /^ו?(?:זה |זאת |זו )?לא\s(?!\S+תי\s)/;
const WAS = /\s(?:הוא|היא|היה|הייתה|זה)\s/;
const EQUATION = new RegExp(`${WAS.source}(?!עם\\s|גם\\s)`);
const INSTEAD = 'במקום';
const ALL = /^\s*(?:בעצם |סתם )?(?:(?:זה |זו )?(?:היה|הייתה|היו)|אכלתי|שתיתי)\s(?!שם\s|עם\s)/;

/** By itself it is no food, though "כפול" sounds like "פול". */
const TWICE = /^\s*ו?(?:(?:אכלתי|שתיתי|לקחתי|היה|הייתה|היו)\s+)?(?:כפול|פעמיים)\s*$/;

/** What a statement names beside its command. */
const namedIn = (statement: string) =>
  mentionsIn([LESS, MORE, SWAP].reduce((rest, command) => rest.replace(command, ' '), statement));

/** "הקפה היה שחור" is "הקפה שחור", another food than the coffee there was. */
function equatedIn(statement: string): Put | undefined {
  const [instead, portion] = [statement.split(WAS)[0] ?? '', statement.replace(WAS, ' ')].map(
    (part) => mentionsIn(part)[0]?.portion,
  );
  return instead?.food && portion?.food && portion.label !== instead.label ? { portion, instead } : undefined;
}

/** "האורז היה קוסקוס" tells that it was another food; "זה היה קפה וכריך" and "העוף היה 200 גרם והאורז 100" don't. */
const isOther = (statement: string, first: Portion): boolean =>
  !first.stated && EQUATION.test(statement) && mentionsIn(statement.split(EQUATION)[0] ?? '').length > 0;

/** "רק ביצה" is one of them. */
const onlyOne = (portion: Portion): Portion =>
  portion.food?.piece && !portion.stated && !portion.count
    ? { ...portion, grams: portion.food.piece.grams, count: 1, stated: true }
    : portion;

/** "עוד חצי" comes on top of what there was. */
const shareInAll = (statement: string, share: number): number =>
  PART_MORE.test(statement) ? 1 + share : share;

/** "תוריד את האורז", "זה לא אורז, זה קוסקוס", "בלי סלט", "עוד 100 גרם עוף", "אכלתי חצי". */
export function toldIn(sentence: string): Told {
  const isAll = ALL.test(sentence) && !ALSO.test(sentence) && !MORE.test(sentence);
  const told: Told = { removed: [], put: [], share: 1, isAll };
  let denied: Portion | undefined;
  for (const statement of sentence.replace(BEFORE_AMOUNT, '').split(NEXT_STATEMENT)) {
    const mentions = TWICE.test(statement) ? [] : namedIn(statement);
    const [first, ...others] = mentions.flatMap(({ portion, isWithout }) => (isWithout ? [] : portion));
    const all = first ? [first, ...others] : [];
    const equated = equatedIn(statement);
    told.removed.push(...mentions.flatMap(({ portion, isWithout }) => (isWithout ? portion : [])));
    if (!first) {
      const share = shareIn(statement) ?? 1;
      told.share *= LESS.test(statement) && share < 1 ? 1 - share : shareInAll(statement, share);
    } else if (LESS.test(statement)) {
      for (const portion of all) {
        if (portion.stated) told.put.push({ portion, change: 'less' });
        else told.removed.push(portion);
      }
    } else if (NEVER.test(statement)) {
      told.removed.push(...all);
    } else if (DENIAL.test(statement.trim())) {
      const before = told.put.at(-1);
      // "קוסקוס ולא אורז" beside "לא אורז אלא קוסקוס"
      if (before && !before.instead) before.instead = first;
      else denied = first;
    } else if (statement.includes(INSTEAD)) {
      const old = mentionsIn(statement.slice(statement.indexOf(INSTEAD) + INSTEAD.length))[0]?.portion;
      const eaten = all.filter(({ label }) => label !== old?.label);
      told.put.push(...eaten.map((portion, place) => ({ portion, instead: place === 0 ? old : undefined })));
    } else if (others[0] && (SWAP.test(statement) || isOther(statement, first))) {
      told.put.push(
        ...others.map((portion, place) => ({ portion, instead: place === 0 ? first : undefined })),
      );
    } else if (equated) {
      told.put.push(equated);
    } else {
      const change = MORE.test(statement) ? ('more' as const) : undefined;
      // A word that nobody knows is a food only where something is said to have been eaten.
      const eaten = all.filter(({ food }) => food || change || denied || ALSO.test(statement));
      for (const portion of eaten) portion.share &&= shareInAll(statement, portion.share);
      told.put.push(
        ...eaten.map((portion, place) => ({
          portion: ONLY.test(statement) ? onlyOne(portion) : portion,
          change,
          instead: place === 0 ? denied : undefined,
        })),
      );
      denied = undefined;
    }
  }
  if (denied) told.removed.push(denied);
  return told;
}

type Eaten = { grams: number | null; count?: number | null };

interface Ways<Item> {
  nameOf: (item: Item) => string | null;
  /** The food, in the place of an item where there is one. */
  make: (portion: Portion, place?: Item) => Item;
  scale: (item: Item, share: number) => Item;
}

/** "סלט" is what a "סלט ירקות" is called; "חלב" isn't what coffee with milk is. */
function isCalled(name: string, said: string): boolean {
  const [called = '', ...others] = wordsOf(said);
  const [first = '', ...rest] = wordsOf(name);
  const isAmong = (word: string) => rest.some((one) => likenessOf(word, one) > 0);
  return likenessOf(called, first) > 0 && others.every(isAmong);
}

/** The items as the sentence has them; the same ones where it changes nothing. */
export function heeding<Item extends Eaten>(
  { removed, put, share }: Told,
  items: Item[],
  { nameOf, make, scale }: Ways<Item>,
): Item[] {
  const find = (among: Item[], { label, said = label }: Portion) =>
    among.find((item) => nameOf(item) === label) ??
    among.find((item) => isCalled(nameOf(item) ?? '', label)) ??
    among.find((item) => isCalled(nameOf(item) ?? '', said));
  let next = items;
  for (const portion of removed) {
    const gone = find(next, portion);
    if (gone) next = next.filter((item) => item !== gone);
  }
  for (const { portion, instead, change } of put) {
    // More of a food stands beside a dish of unknown weight, which may only be called after it.
    const among = change === 'more' ? next.filter(({ grams }) => grams !== null) : next;
    const place = find(among, instead ?? portion);
    if (!place) {
      if (change !== 'less') next = [...next, make(portion)];
      continue;
    }
    if (!instead && portion.share) {
      const left = change === 'less' ? 1 - portion.share : portion.share;
      next = next.map((item) => (item === place ? scale(item, left) : item));
      continue;
    }
    const eaten = instead
      ? inPlaceOf(place, portion)
      : { ...changed(place, portion, change), label: nameOf(place) ?? portion.label };
    if (!instead && eaten.grams === place.grams && !eaten.stated) continue;
    next = next.flatMap((item) => (item !== place ? item : eaten.grams === 0 ? [] : make(eaten, place)));
  }
  return share === 1 ? next : next.map((item) => scale(item, share));
}

/** What was eaten, as a sentence tells it; a food that wasn't there comes `instead` of that one. */
function portionsBy(sentence: string, eaten: readonly Portion[], instead?: Portion): readonly Portion[] {
  const told = toldIn(sentence);
  const put = told.put.map((one, at) => (at || one.instead ? one : { ...one, instead }));
  return heeding({ ...told, put }, [...eaten], {
    nameOf: ({ label }) => label,
    make: (portion) => portion,
    scale: ({ count, ...portion }, share) => ({
      ...portion,
      grams: portion.grams && Math.round(portion.grams * share),
    }),
  });
}

/**
 * What was eaten, as a sentence corrects it by `told`: several ways if it isn't plain which food is meant. Only if something
 * `isWrong`, a new food comes in the place of another.
 */
export function correctedPortions(
  eaten: readonly Portion[],
  sentence: string,
  told: string,
  isWrong: boolean,
): (readonly Portion[])[] {
  const now = portionsBy(sentence, eaten);
  if (now.length > eaten.length) {
    // "קולה זירו" is another cola.
    const kin = eaten.filter(({ label }) => isCalled(now.at(-1)?.label ?? '', label));
    const replaced = kin.length || !isWrong ? kin : eaten;
    return replaced.map((portion) => portionsBy(told, eaten, portion));
  }
  const isPlain = now.some((portion, at) => portion !== eaten[at]) || mentionsIn(told).length > 0;
  if (isPlain || !wordsOf(told).some(tellsAmount)) return [now];
  const denied = deniedIn(sentence);
  const isMeant = ({ count, grams, food }: Portion) =>
    !denied || [count, grams, (grams ?? 0) / (food?.portion ?? 1)].includes(denied);
  return eaten.filter(isMeant).map(({ label }) => portionsBy(`${told} ${label}`, eaten));
}

/** Another food has its own amount where that is known, and else that of the one that it replaces. */
const inPlaceOf = ({ grams }: Eaten, portion: Portion): Portion =>
  portion.stated || portion.food?.piece ? portion : { ...portion, grams };

/** The same food, of which there is another amount now. */
function changed(place: Eaten, { size = 1, ...portion }: Portion, change: Put['change']): Portion {
  const before = place.grams ?? 0;
  const ofOne = place.count ? before / place.count : portion.food?.piece?.grams;
  const told = portion.count && ofOne ? portion.count * ofOne : (portion.grams ?? 0);
  const at = (grams: number, stated?: true): Portion => {
    const count = place.count && ofOne ? grams / ofOne : (portion.count ?? 0);
    return {
      ...portion,
      grams: Math.round(grams),
      count: wholePieces(count),
      stated,
    };
  };
  if (change) return at(Math.max(0, change === 'more' ? before + told : before - told), true);
  if (portion.stated) return at(told, true);
  return place.grams === null ? { ...portion, grams: null } : at(before * size);
}
