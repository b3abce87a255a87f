import { dayOf, todayOf } from '../../days';
import type { Asked } from './coach/answer';
import type { Beside, Entry, Offer, Said } from './records';

// What a trainee writes changes no record: the coach offers what it has understood, and only a press does it.

/** What was kept beside the coach's last message. */
export const besideLast = ({ trainee, before }: Asked): Beside | undefined =>
  trainee.chat.beside[before?.id ?? ''];

const OVER: Said = { content: 'ההצעה הזאת כבר לא בתוקף. אפשר לכתוב לי שוב.' };

/** Does what was pressed under the coach's last message, once. */
export function press(asked: Asked): Said | null {
  const { trainee, text, question, before } = asked;
  const last = besideLast(asked);
  if (last?.standing === 'written' && text === question) return { ...last, content: 'זה כבר רשום.' };
  const offer = last?.offers.find(({ label }) => label === text);
  if (!before || !offer) return null;
  const isOfToday = dayOf(trainee, new Date(before.createdAt)) === todayOf(trainee);
  return (isOfToday && offer.act()) || OVER;
}

const AND = new Intl.ListFormat('he');
/** Names them, but for what stands among the others as well. */
export const listed = (entries: readonly Entry[], others: readonly Entry[] = []): string =>
  AND.format(
    entries.flatMap(({ day, labels }) => {
      const known = others.flatMap((other) => (other.day === day ? other.labels : []));
      const news = labels.filter((label) => !known.includes(label));
      return news.map((label, at) => (day && !at ? `ל${day} ${label}` : label));
    }),
  ).replace(/ו-(?=\d)/g, 'ו־');

/** Takes away what stands, and gives back what stood in its place. */
export const takingBack = (entries: readonly Entry[], before: readonly Entry[] = []): Offer => ({
  label: 'לבטל את הרישום',
  act() {
    const cards = Object.assign({}, ...entries.map(({ undo }) => undo?.()));
    const again = before.length ? offering(before).offers?.[0]?.act() : null;
    if (!again) return { ...cards, content: `מחקתי ${listed(entries)}.` };
    // A second tap of the same button mustn't take that away, too.
    const offers = [{ ...takingBack(before), label: 'לבטל גם אותו' }];
    return { ...again, content: `החזרתי ${listed(before, entries)}.`, offers };
  },
});

/** Offers to write that down, perhaps in the place of what is wrong. */
export function offering(entries: readonly Entry[], wrong: readonly Entry[] = []): Said {
  const what = listed(entries, wrong);
  const label = `לרשום ${what}${wrong.length ? ` במקום ${listed(wrong, entries)}` : ''}`;
  const act = () => {
    for (const { undo } of wrong) undo?.();
    const cards = entries.flatMap((entry) => {
      const done = entry.write();
      entry.undo = done?.undo;
      return done?.card ?? [];
    });
    if (!cards.length) return null;
    const now: Partial<Beside> = { offers: [takingBack(entries, wrong)], entries, standing: 'written' };
    return Object.assign({ content: `רשמתי ${what}.` }, now, ...cards);
  };
  const about: Partial<Beside> = wrong.length ? { entries: wrong, standing: 'inQuestion' } : { entries };
  return { content: 'לרשום ביומן?', offers: [{ label, act }], ...about };
}
