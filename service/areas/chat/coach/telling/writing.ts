/*
 * Turns what a trainee told of the day into words and into records. One path says it again as a
 * message: sayAgain puts the day and its part before each thing, and sayThing and sayPortion word
 * the amounts. The other path is write, which stores a set, a weight, water or a meal on the
 * trainee and answers with what was stored. Both isYetToCome and write take the time from
 * momentOf, so the check and the record agree on when something happened. The two checks,
 * isYetToCome and isBelievable, only answer and store nothing, and write calls neither of them.
 */
import { randomUUID } from 'node:crypto';
import { logicalDayOfKey, shiftDayKey } from '@/contracts/shared/logicalDay';
import { clock } from '../../../../clock';
import { todayOf, zoneOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { weigh } from '../../../body/body';
import { draftOfPortions } from '../../../nutrition/background';
import { straysIn } from '../../../nutrition/clauses';
import { commitDraft } from '../../../nutrition/drafts';
import { loggedMealOf } from '../../../nutrition/ledger';
import type { Portion } from '../../../nutrition/mentions';
import { drink } from '../../../water/water';
import { attachedMeal, dayCard } from '../../cards';
import { reminderOf } from '../../care/care';
import type { Asked, Said } from '../answer';
import { waterOf } from '../answers/day';
import { number } from '../wording';
import { isLiftable, saveSet, sayFigures } from './liveSets';
import { HOURS, type Thing, type Told } from './reading';

// What was told, as it is said again and as it is written down.

/** "2 ביצים", "150 גרם סלט ירקות", "תפוח" */
function sayPortion({ label, food, grams, count = 1 }: Portion): string {
  const name = food && straysIn(label).length ? food.label : label;
  // Pieces are named only when the grams are exactly that many pieces. With a piece of 60 grams, a
  // count of 2 and 120 grams gives "2" and the plural, while 130 grams is told in grams.
  if (food?.piece && grams === count * food.piece.grams) {
    if (count > 1) return `${count} ${food.piece.plural}`;
    // The bare name stands for the food's usual portion, so a single piece that weighs anything
    // else falls through to grams.
    if (grams === food.portion) return name;
  }
  return `${grams} ${food?.kind === 'drink' ? 'מ״ל' : 'גרם'} ${name}`;
}

const sayPortions = (portions: readonly Portion[]): string => portions.map(sayPortion).join(', ');

function sayThing(thing: Thing): string {
  if (thing.kind === 'weight') return `שקלתי ${thing.kg} ק״ג`;
  if (thing.kind === 'set') return `עשיתי ${sayFigures(thing)}`;
  // One portion that isn't a drink, or whose food is unknown, makes the whole list eaten.
  const isDrunk = thing.portions.every(({ food }) => food?.kind === 'drink');
  const deed = isDrunk ? 'שתיתי' : 'אכלתי';
  // Of a food that one sentence names twice, only the last would count.
  const areOnce = new Set(thing.portions.map(({ label }) => label)).size === thing.portions.length;
  return `${deed} ${thing.portions.map(sayPortion).join(areOnce ? ', ' : ` ו${deed} `)}`;
}

/** So much earlier one may have eaten already. */
const EARLY_MS = 2 * 60 * 60 * 1000;
const NOON = 12;

/** A message that tells the same, and that is read whole. */
export function sayAgain(all: readonly Told[]): string {
  // Today is named only beside something of yesterday; otherwise "אתמול" could be read as holding
  // for what follows it too.
  const today = all.some(({ day }) => day === 'yesterday') ? 'היום ' : '';
  return all
    .map(({ thing, day, part }) => {
      const when = `${day === 'yesterday' ? 'אתמול ' : today}${part ? `ב${part} ` : ''}`;
      return `${when}${sayThing(thing)}`;
    })
    .join(' ו');
}

const dayKeyOf = (trainee: Trainee, { day }: Told): string =>
  shiftDayKey(todayOf(trainee), day === 'yesterday' ? -1 : 0);

/**
 * Now, for something of today without a part of the day. Otherwise the hour at which the part
 * begins, or noon if only yesterday is known. The hour is passed as the start of the logical day,
 * so the start that comes back is that hour in the trainee's zone.
 */
function momentOf(trainee: Trainee, told: Told): number {
  if (!told.part && told.day === 'today') return clock.now().getTime();
  const dayStartHour = told.part ? HOURS[told.part] : NOON;
  return logicalDayOfKey(dayKeyOf(trainee, told), { ...zoneOf(trainee), dayStartHour }).start.getTime();
}

/** "בערב אכלתי", said in the morning, is of the evening before. */
export const isYetToCome = (trainee: Trainee, told: Told): boolean =>
  momentOf(trainee, told) - EARLY_MS > clock.now().getTime();

/** Of one food or drink at once: grams, and calories. */
const MOST = 3000;
const MOST_CHANGE_KG = 10;

/** More than this is mostly a slip of the finger. */
export function isBelievable(trainee: Trainee, thing: Thing): boolean {
  if (thing.kind === 'set') return isLiftable(trainee, thing);
  if (thing.kind === 'weight') {
    // Without an earlier weight the new one is compared with itself, so the difference is 0 and it
    // passes.
    const before = trainee.weighIns.at(-1)?.valueKg ?? trainee.answers.b03?.weightKg ?? thing.kg;
    return Math.abs(thing.kg - before) <= MOST_CHANGE_KG;
  }
  // Each portion is judged alone, not their sum. Up to 100 kcal per 100 grams the grams themselves
  // are the limit; at 250 kcal, 1200 grams comes to 3000 and just passes.
  return thing.portions.every(
    ({ food, grams }) => (grams ?? 0) * Math.max(1, (food?.per100g.kcal ?? 0) / 100) <= MOST,
  );
}

export function write({ trainee, origin }: Asked, told: Told): Said | null {
  const { thing, day } = told;
  if (thing.kind === 'set') return saveSet(trainee, thing);
  const toDay = day === 'yesterday' ? ' לאתמול' : '';
  const dayKey = dayKeyOf(trainee, told);
  // isYetToCome lets a part of the day begin up to two hours from now. Such a moment is cut back
  // to now, so nothing is recorded in the future.
  const moment = new Date(Math.min(momentOf(trainee, told), clock.now().getTime()));
  if (thing.kind === 'weight') {
    weigh(trainee, randomUUID(), thing.kg, moment);
    return { content: `רשמתי${toDay}: **${number(thing.kg)} ק״ג**.` };
  }
  if (thing.kind === 'water') {
    const ml = thing.portions.reduce((sum, { grams }) => sum + (grams ?? 0), 0);
    drink(trainee, randomUUID(), ml, dayKey);
    // Built after the drink is stored, so that the card can count it.
    const card = dayCard(trainee, dayKey, ml);
    return { content: `רשמתי ${number(ml)} מ״ל${toDay}. ${waterOf(trainee, card)}`, dayCard: card };
  }
  const mealId = commitDraft(trainee, draftOfPortions(trainee, thing.portions, dayKey));
  const logged = loggedMealOf(trainee, mealId);
  if (!logged) return null;
  // The draft knew only the day. The time is set before the card below is made from the same meal.
  logged.meal.occurredAt = moment.toISOString();
  const { name, totals } = logged.meal;
  // Who isn't well with food hears no figures.
  if (reminderOf(trainee, 'food')) return { content: `רשמתי${toDay}: **${name}**.` };
  // Unknown calories are left out, while a true 0 is told.
  const kcal = totals.kcal === null ? '' : `, בערך ${number(Math.round(totals.kcal))} קלוריות`;
  return {
    content: `רשמתי${toDay}: **${sayPortions(thing.portions)}**${kcal}. לחיצה על הכרטיס פותחת את הארוחה, ושם אפשר לתקן.`,
    attachedMeal: attachedMeal(logged, origin),
  };
}
