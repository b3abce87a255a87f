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
  if (last?.isWritten && text === question) return { ...last, content: 'זה כבר רשום.' };
  const offer = last?.offers.find(({ label }) => label === text);
  if (!before || !offer) return null;
  const isOfToday = dayOf(trainee, new Date(before.createdAt)) === todayOf(trainee);
  return (isOfToday && offer.act()) || OVER;
}

const AND = new Intl.ListFormat('he');
const listed = (entries: readonly Entry[]): string =>
  AND.format(
    entries.flatMap(({ day, labels }) =>
      labels.map((label, at) => (day && !at ? `ל${day} ${label}` : label)),
    ),
  ).replace(/ו-(?=\d)/g, 'ו־');

/** "לרשום 2 ביצים וסלט ירקות", perhaps in the place of what was written down just now. */
export function offerToWrite(entries: readonly Entry[], instead?: Beside): Offer {
  const what = listed(entries);
  const before = instead?.entries ? ` במקום ${listed(instead.entries)}` : '';
  return {
    label: `לרשום ${what}${before}`,
    act() {
      const done = entries.flatMap((entry) => entry.write() ?? []);
      if (!done.length) return null;
      instead?.offers[0]?.act();
      const takeBack: Offer = {
        label: 'לבטל את הרישום',
        act() {
          for (const { undo } of done) undo();
          return { content: `מחקתי ${what}.` };
        },
      };
      const cards = Object.assign({}, ...done.map(({ card }) => card));
      return { ...cards, content: `רשמתי ${what}.`, offers: [takeBack], entries, isWritten: true };
    },
  };
}
