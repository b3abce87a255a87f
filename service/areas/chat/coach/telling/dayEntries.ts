/*
 * Builds the entries by which weight, food and water told in the chat are offered, written down,
 * corrected and taken back. Building one changes nothing of the trainee's; only its write() does,
 * and what that returns holds the undo. A remark goes through after(), which gives new entries
 * made by the same builder instead of changing the old one. The time is worked out once and handed
 * on in `since`, so a correction keeps the first moment unless it names a time of its own.
 */
import { randomUUID } from 'node:crypto';
import { logicalDayOfKey, shiftDayKey } from '@/contracts/shared/logicalDay';
import { clock } from '../../../../clock';
import { calendarTodayOf, todayOf, weekdayOf, zoneOf } from '../../../../days';
import { PROGRAM_WEEKDAY_NAMES } from '../../../../hebrewNames';
import type { Trainee } from '../../../../trainee';
import { takeBackWeight, weigh } from '../../../body/body';
import { tellsAmount } from '../../../nutrition/amountWords';
import { draftOfPortions } from '../../../nutrition/background';
import { tellsOnlyFood } from '../../../nutrition/clauses';
import { commitDraft } from '../../../nutrition/drafts';
import { loggedMealOf, removeMeal } from '../../../nutrition/ledger';
import type { Portion } from '../../../nutrition/mentions';
import { correctedPortions } from '../../../nutrition/sentences';
import { drink, undoDrink } from '../../../water/water';
import { attachedMeal, dayCard } from '../../cards';
import { reminderOf } from '../../care/care';
import type { Entry, When } from '../../records';
import type { Asked } from '../answer';
import { number, daysAgo as sayDaysAgo } from '../wording';
import { deedsIn } from './deeds';

// Food, water and weight as the coach offers to write them down, and how they are taken back.

export function sayPortion({ label, food, grams, count = 1 }: Portion): string {
  // Pieces are named only if the weight is exactly theirs: with 60 g a piece, 2 of 120 g are told
  // as "2" and the plural, but 2 of 150 g as 150 grams.
  if (food?.piece && grams === count * food.piece.grams) {
    return count > 1 ? `${count} ${food.piece.plural}` : label;
  }
  return `${number(grams ?? 0)} ${food?.kind === 'drink' ? 'מ״ל' : 'גרם'} ${label}`;
}

/** So much earlier one may have eaten already. */
const EARLY_MS = 3 * 60 * 60 * 1000;
const NOON = 12;

/** "בערב אכלתי", said in the morning, is of the evening before. */
function timeOf(trainee: Trainee, { daysAgo, hour }: When) {
  const now = clock.now();
  const today = todayOf(trainee);
  const on = (days: number) => {
    const dayKey = shiftDayKey(today, -days);
    // The told hour stands in for the hour at which the day starts, so that `start` is the very
    // moment spoken of; without one it is noon.
    const { start } = logicalDayOfKey(dayKey, { ...zoneOf(trainee), dayStartHour: hour ?? NOON });
    // After midnight, "yesterday" may be either of two days.
    const day =
      today === calendarTodayOf(trainee)
        ? sayDaysAgo(dayKey, today)
        : `יום ${PROGRAM_WEEKDAY_NAMES[weekdayOf(dayKey)]}`;
    return { dayKey, moment: start, day: days ? day : undefined };
  };
  const told = on(daysAgo ?? 0);
  if (!daysAgo && hour === undefined) return { ...told, moment: now };
  // "Evening" is 19:00. Said at 9:00, it is still ahead at 16:00, three hours earlier, so
  // yesterday is meant; said at 17:00 it is today's, and the line below moves it back to now, as
  // nothing is written down in the future.
  if (told.moment.getTime() - EARLY_MS > now.getTime()) return on(1);
  return told.moment > now ? { ...told, moment: now } : told;
}

export function weightEntry(trainee: Trainee, kg: number, { time, ...when }: When): Entry {
  // A `time` that is handed in wins. deedsIn drops it as soon as the remark names another day or
  // hour, and then it is worked out anew.
  const since = { ...when, time: time ?? timeOf(trainee, when) };
  const { day, moment } = since.time;
  return {
    day,
    when,
    since,
    labels: [`משקל ${kg} ק״ג`],
    after({ kind, told }) {
      if (kind !== 'deletion' && !tellsOnlyFood(told)) return [];
      // Only two digits, or three that begin with 1 to 4, are taken for a weight: "71.4" replaces
      // the old one, while "5" doesn't match and leaves `kg` as it was.
      const [, now = kg] = told.match(/^\D*([1-4]?\d\d(?:\.\d+)?)(?: ק\S+)?$/) ?? [];
      return [weightEntry(trainee, Number(now), deedsIn(told, since)[0] ?? since)];
    },
    write() {
      // Read before weigh() runs, since undo has to hand back the weight that stood until then; if
      // none was known, it is the new one.
      const before = trainee.answers.b03?.weightKg ?? kg;
      const weighIn = weigh(trainee, randomUUID(), kg, moment);
      return { card: {}, undo: () => takeBackWeight(trainee, weighIn, before) };
    },
  };
}

/** Food and water. */
export function eatenEntry(asked: Asked, eaten: readonly Portion[], { time, ...when }: When): Entry {
  const { trainee, origin } = asked;
  const since = { ...when, time: time ?? timeOf(trainee, when) };
  const { day, dayKey, moment } = since.time;
  const food = eaten.filter(({ label }) => label !== 'מים');
  const water = eaten.filter(({ label }) => label === 'מים');
  const ml = water.reduce((sum, { grams }) => sum + (grams ?? 0), 0);
  // However many glasses were told, they are one amount.
  const portions = [...water.slice(0, 1).map((one) => ({ ...one, grams: ml })), ...food];
  return {
    day,
    when,
    since,
    portions,
    labels: [...(ml ? [`${number(ml)} מ״ל מים`] : []), ...food.map(sayPortion)],
    after({ kind, text, told }) {
      // "תמחק אחד" leaves the others.
      const [, less = ''] = text.match(/^(?:תמחקי?|תורידי?) (.+)$/) ?? [];
      // An amount without a food may be of any portion, so each gets its own way to read the
      // remark, and the caller chooses or asks.
      const isPart = less !== '' && less.split(' ').every(tellsAmount);
      if (kind !== 'deletion' && !isPart && !tellsOnlyFood(told)) return [];
      const ways = isPart
        ? portions.flatMap(({ label }) => correctedPortions(portions, `תוריד ${less} מה${label}`, '', false))
        : correctedPortions(portions, text, told, kind !== 'detail');
      // null means that nothing is left and the entry goes; an empty list, as above, means that
      // the remark doesn't touch it.
      return ways.map((now) =>
        now.length ? eatenEntry(asked, now, deedsIn(told, since)[0] ?? since) : null,
      );
    },
    write() {
      // Made even if there is no water, and undo passes it on all the same.
      const drinkId = randomUUID();
      if (ml) drink(trainee, drinkId, ml, dayKey);
      const mealId = food.length ? commitDraft(trainee, draftOfPortions(trainee, food, dayKey)) : '';
      const logged = loggedMealOf(trainee, mealId);
      // The draft knows only the day, so the told moment is set once the meal is in the ledger.
      if (logged) logged.meal.occurredAt = moment.toISOString();
      // Kept to be compared by identity in ifChanged: a change counts only if it puts another
      // object in `logged.meal`, not if it alters this one.
      const asTold = logged?.meal;
      // Who isn't well with food sees no figures.
      const isShown = !reminderOf(trainee, 'food');
      return {
        drinkId,
        card: {
          ...(ml && { dayCard: dayCard(trainee, dayKey, ml) }),
          ...(logged && isShown && { attachedMeal: attachedMeal(logged, origin) }),
        },
        undo() {
          undoDrink(trainee, drinkId);
          // It has another id once it was changed.
          if (logged) removeMeal(trainee, logged.meal.id);
        },
        // Gives null if the meal stands as it was told, or if there was only water. Whether it was
        // removed is asked first, as a removed meal has no page to point to.
        ifChanged() {
          if (!logged) return null;
          const isThere = trainee.meals.includes(logged);
          if (!isThere) return { content: 'הארוחה הזאת כבר נמחקה. אפשר לכתוב לי מה היה.' };
          if (logged.meal === asTold) return null;
          const content = 'הארוחה הזאת השתנתה מאז. אפשר לתקן או למחוק אותה בדף שלה.';
          return { content, ...(isShown && { attachedMeal: attachedMeal(logged, origin) }) };
        },
      };
    },
  };
}
