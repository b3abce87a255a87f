import { numberOf, tellsAmount } from '../../../nutrition/amountWords';
import { tellsOnlyFood } from '../../../nutrition/clauses';
import { portionsIn } from '../../../nutrition/portions';
import { NAMED_SET } from '../../../workoutSession/setWords';
import { besideLast, besidesOfToday, choosing, listed, offering } from '../../offers';
import type { Beside, Entry, Remark, Said } from '../../records';
import type { Asked } from '../answer';
import { eatenEntry } from './dayEntries';
import { entriesIn, ofTheDay } from './reading';
import { MISTAKE } from './remarks';
import { moreSets, pointedSet, setsEntry } from './sets';

// "אותו דבר", "200 גרם", "לא, 3 כוסות" and "טעות" go on from what was offered or written down before.

/** "היוגורט היה 150 גרם", "תמחק את הקוטג׳": the food that it names, if it was written down earlier. */
function pointedFood({ trainee }: Asked, { kind, text }: Remark): Entry | undefined {
  if (kind !== 'deletion' && !/^ה\S+ (?:היה|הייתה|היו) /.test(text)) return undefined;
  const named = portionsIn(text).map(({ label }) => label);
  return besidesOfToday(trainee)
    .flatMap(({ entries = [] }) => entries)
    .findLast(({ written, portions = [] }) => written && portions.some(({ label }) => named.includes(label)));
}

/** What a remark is about: what it names, if that was written down, or else what was spoken of last. */
function subjectOf(asked: Asked, remark: Remark): Pick<Beside, 'entries' | 'standing'> {
  const last = besideLast(asked);
  const isOpen = last?.entries && !last.standing;
  if (remark.kind === 'again' && !isOpen) {
    // "עוד אחת" is of what was logged last, also if there was other talk since.
    return besidesOfToday(asked.trainee).findLast(({ standing }) => standing === 'written') ?? {};
  }
  const pointed = pointedSet(asked, remark) ?? (isOpen ? null : pointedFood(asked, remark));
  return pointed ? { entries: [pointed], standing: 'written' } : (last ?? {});
}

/** What was eaten at one time is one meal, and sets of one exercise are told in one breath. */
function together(asked: Asked, before: readonly Entry[], entries: readonly Entry[]): readonly Entry[] {
  const [last, next] = [before.at(-1), entries[0]];
  const { sets, portions, when } = next ?? {};
  const isAtOnce = last?.day === next?.day && last?.when?.hour === when?.hour;
  const isOfOne = last?.sets?.slot === sets?.slot && last?.labels.length === 1;
  const one =
    last?.sets && sets && isOfOne
      ? setsEntry(asked.trainee, sets.slot, [last.sets, sets])
      : last?.portions &&
        portions &&
        when &&
        isAtOnce &&
        eatenEntry(asked, [...last.portions, ...portions], when);
  return one ? [...before.slice(0, -1), one, ...entries.slice(1)] : [...before, ...entries];
}

/** Offers something new. What was offered before and not taken may still be meant, too. */
export function besides(asked: Asked, entries: readonly Entry[]): Said | null {
  const { entries: before = [], standing } = besideLast(asked) ?? {};
  if (!entries.length) return null;
  if (!before.length || standing) return offering(entries);
  // "סלט", and then "סלט עם שמן זית"
  const whole = [entries, before].find((all) => !all[0]?.sets && !listed([...before, ...entries], all));
  if (whole) return offering(whole);
  const said = choosing([offering(together(asked, before, entries)), offering(entries)]);
  return said && { ...said, content: 'לרשום הכול, או רק את האחרון?' };
}

/** The ways in which a remark changes the entries, each time one of them. */
const changesBy = (remark: Remark, entries: readonly Entry[]): (readonly Entry[])[] =>
  entries
    .flatMap((entry, at) => entry.after(remark).map((now) => entries.toSpliced(at, 1, ...(now ? [now] : []))))
    .filter((changed) => listed(changed) !== listed(entries));

/** What a remark tells by itself, at the time that was spoken of. */
function newsIn(asked: Asked, { kind, told }: Remark, { sets, when, since }: Entry): readonly Entry[] {
  const news = entriesIn(asked, told, kind === 'correction' ? since : when);
  // "עוד 2" and "לא, 2" of food tell of no set.
  return typeof news === 'string' || (news[0]?.sets && !sets && kind !== 'detail') ? [] : news;
}

/** The answer to a remark on what was spoken of, or null if it is none. */
export function goingOn(asked: Asked, remark: Remark): Said | null {
  const { entries = [], standing } = subjectOf(asked, remark);
  const { kind, text, told } = remark;
  if (kind === 'again' && (text.includes('סט') || !entries.some(({ portions }) => portions))) {
    const offered = standing ? undefined : entries.at(-1)?.sets;
    return besides(asked, moreSets(asked.trainee, numberOf(told) ?? 1, offered));
  }
  const [first] = entries;
  if (!first) return null;
  if (kind === 'again' && !told) {
    // Of today, it was eaten now, and not with the first.
    return offering(
      entries.map((one) =>
        one.portions ? eatenEntry(asked, one.portions, (one.day && one.when) || { daysAgo: 0 }) : one,
      ),
    );
  }

  const changes = changesBy(remark, entries);
  const news = newsIn(asked, remark, first);
  const isOfFood = tellsOnlyFood(told);
  const wrong = standing ? entries : [];
  const choice = (ways: readonly (readonly Entry[])[]) => choosing(ways.map((way) => offering(way, wrong)));
  switch (kind) {
    case 'again':
    case 'more': {
      if (!isOfFood) return null;
      // "עוד שתיים" may be of any food that was spoken of.
      const foods = entries.flatMap(({ portions = [] }) => portions);
      const more = foods.map(({ label }) => ofTheDay(asked, `${told} ${label}`, first.when));
      const ways = news.length ? [news] : more;
      return choosing(ways.map((way) => offering(standing ? way : together(asked, entries, way))));
    }
    case 'deletion':
      if (changes.length) return choice(changes);
      if (!portionsIn(told).length) return offering([], wrong);
      return { content: 'את זה לא רשמתי בשיחה הזאת. ארוחות מתקנים בלשונית התזונה.' };
    case 'correction': {
      // "לא, אגס" after two foods may be all that there was.
      if (changes.length) return choice(changes.length > 1 && news.length ? [...changes, news] : changes);
      const isPointing = text.replace(/^לא,? (?:עשיתי )?(?:את )?/, '').search(NAMED_SET) === 0;
      // "לא" to an offer or a question only leaves it.
      const isOfIt = told ? told.split(' ').every(tellsAmount) : standing === 'written';
      if (!MISTAKE.test(text) && !isPointing && !isOfIt) return null;
      return { ...offering(standing ? [] : entries, wrong), content: `מה היה במקום ${listed(entries)}?` };
    }
    case 'detail': {
      // "200 גרם עוף" after a meal with chicken tells how much that was; another set, or glass of water, is more of it.
      const isMore = news[0]?.sets || (news.length && standing && !asked.before?.attachedMeal);
      if (changes.length && !isMore) return choice(changes);
      if (!isOfFood) return null;
      if (news.length) return besides(asked, news);
      // "בלי סוכר", of black coffee, changes nothing.
      return first.portions && !standing && !text.includes('?') ? offering(entries) : null;
    }
  }
}
