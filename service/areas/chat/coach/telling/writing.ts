import { randomUUID } from 'node:crypto';
import { logicalDayOfKey, shiftDayKey } from '@/contracts/shared/logicalDay';
import { clock } from '../../../../clock';
import { todayOf, zoneOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { weigh } from '../../../body/body';
import { straysIn } from '../../../nutrition/clauses';
import { loggedMealOf, logMeal } from '../../../nutrition/ledger';
import type { Portion } from '../../../nutrition/mentions';
import { mealItemOf, nameOf, readingItemOf, sumTotals } from '../../../nutrition/portions';
import { drink, waterToday } from '../../../water/water';
import type { Asked, Said } from '../answer';
import { attachedMeal, dayCard } from '../cards';
import { reminderOf } from '../care';
import { number } from '../wording';
import { isLiftable, saveSet, sayFigures } from './liveSets';
import type { Part, Thing, Told } from './reading';

// What was told, as it is said again and as it is written down.

/** "2 ביצים", "150 גרם סלט ירקות"; by its name alone where that tells as much. */
function sayPortion({ label, food, grams, count = 1, stated }: Portion, isShort: boolean): string {
  const name = food && straysIn(label).length ? food.label : label;
  const isUsual = grams === food?.portion && (grams === food?.piece?.grams || (isShort && !stated));
  if (isUsual) return name;
  if (food?.piece && count > 1 && grams === count * food.piece.grams) return `${count} ${food.piece.plural}`;
  return `${grams} ${food?.kind === 'drink' ? 'מ״ל' : 'גרם'} ${name}`;
}

const sayFoods = (portions: readonly Portion[], isShort = false): string =>
  portions.map((portion) => sayPortion(portion, isShort)).join(', ');

function sayThing(thing: Thing): string {
  if (thing.kind === 'water') return `שתיתי ${thing.ml} מ״ל מים`;
  if (thing.kind === 'weight') return `שקלתי ${thing.kg} ק״ג`;
  if (thing.kind === 'set') return `עשיתי ${sayFigures(thing)}`;
  const isDrunk = thing.portions.every(({ food }) => food?.kind === 'drink');
  return `${isDrunk ? 'שתיתי' : 'אכלתי'} ${sayFoods(thing.portions, true)}`;
}

/** A part of the day, and the hour from which on somebody speaks of it. */
const PARTS: Record<Part, [said: string, from: number]> = {
  morning: ['בבוקר ', 5],
  noon: ['בצהריים ', 11],
  evening: ['בערב ', 17],
  night: ['בלילה ', 20],
};
/** So long after it has begun one mostly eats. */
const HOURS_LATER = 2;
const NOON = 12;

/** A message that tells the same, and that is read whole. */
export function sayAgain(all: readonly Told[]): string {
  const today = all.some(({ day }) => day === 'yesterday') ? 'היום ' : '';
  return all
    .map(
      ({ thing, day, part }) =>
        `${day === 'yesterday' ? 'אתמול ' : today}${part ? PARTS[part][0] : ''}${sayThing(thing)}`,
    )
    .join(' ו');
}

const dayKeyOf = (trainee: Trainee, { day }: Told): string =>
  shiftDayKey(todayOf(trainee), day === 'yesterday' ? -1 : 0);

function atHour(trainee: Trainee, told: Told, hour: number): Date {
  const midnight = logicalDayOfKey(dayKeyOf(trainee, told), { ...zoneOf(trainee), dayStartHour: 0 }).start;
  return new Date(midnight.getTime() + hour * 60 * 60 * 1000);
}

/** "בערב אכלתי", said in the morning, is of the evening before. */
export const isYetToCome = (trainee: Trainee, told: Told): boolean =>
  told.part !== undefined && atHour(trainee, told, PARTS[told.part][1]) > clock.now();

function momentOf(trainee: Trainee, told: Told): Date {
  if (!told.part && told.day === 'today') return clock.now();
  const then = atHour(trainee, told, told.part ? PARTS[told.part][1] + HOURS_LATER : NOON);
  return new Date(Math.min(then.getTime(), clock.now().getTime()));
}

const MOST_KCAL = 5000;
const MOST_GRAMS = 2000;
const MOST_ML = 3000;
const MOST_CHANGE_KG = 10;

/** More than this is a slip of the finger, or harms. */
export function isBelievable(asked: Asked, thing: Thing): boolean {
  if (thing.kind === 'set') return isLiftable(asked, thing);
  if (thing.kind === 'water') return thing.ml <= MOST_ML;
  if (thing.kind === 'food') {
    return thing.portions.every(
      ({ food, grams }) =>
        (grams ?? 0) <= MOST_GRAMS && ((grams ?? 0) / 100) * (food?.per100g.kcal ?? 0) <= MOST_KCAL,
    );
  }
  const { weighIns, answers } = asked.trainee;
  const before = weighIns.at(-1)?.valueKg ?? answers.b03?.weightKg ?? thing.kg;
  return Math.abs(thing.kg - before) <= MOST_CHANGE_KG;
}

export function write(asked: Asked, told: Told): Said | null {
  const { trainee, origin } = asked;
  const { thing, day } = told;
  const [toDay, onDay] = day === 'yesterday' ? [' לאתמול', 'אתמול'] : ['', 'היום'];
  const dayKey = dayKeyOf(trainee, told);
  if (thing.kind === 'set') return saveSet(asked, thing);
  if (thing.kind === 'weight') {
    weigh(trainee, randomUUID(), thing.kg, momentOf(trainee, told));
    return { content: `רשמתי${toDay}: **${number(thing.kg)} ק״ג**.` };
  }
  if (thing.kind === 'water') {
    drink(trainee, randomUUID(), thing.ml, dayKey);
    const { targetMl } = waterToday(trainee);
    const card = dayCard(trainee, dayKey, thing.ml);
    const total = `${number(card.loggedWaterMl)}${targetMl ? ` מתוך ${number(targetMl)}` : ''}`;
    return {
      content: `רשמתי ${number(thing.ml)} מ״ל${toDay}. ${onDay}: ${total} מ״ל מים.`,
      dayCard: card,
    };
  }
  const foods = thing.portions.map((portion) => readingItemOf(portion, randomUUID()));
  const items = foods.map((food, place) => mealItemOf(food, thing.portions[place]?.stated === true));
  const { id, name, totals } = logMeal(trainee, dayKey, {
    name: nameOf(foods),
    items,
    totals: sumTotals(items),
    occurredAt: momentOf(trainee, told).toISOString(),
  });
  // Who isn't well with food hears no figures.
  if (reminderOf(trainee, 'food')) return { content: `רשמתי${toDay}: **${name}**.` };
  const kcal = totals.kcal === null ? '' : `, בערך ${number(Math.round(totals.kcal))} קלוריות`;
  const logged = loggedMealOf(trainee, id);
  return {
    content: `רשמתי${toDay}: **${sayFoods(thing.portions)}**${kcal}. לחיצה על הכרטיס פותחת את הארוחה, ושם אפשר לתקן.`,
    attachedMeal: logged && attachedMeal(logged, origin),
  };
}
