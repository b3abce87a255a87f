import { todayOf } from '../../days';
import type { Asked } from './coach/answer';
import type { Entry, Offer, Offers, Said } from './records';

// What a trainee writes changes no record: the coach offers what it has understood, and only a press does it.

export const offersUnder = ({ trainee, before }: Asked): Offers | undefined =>
  trainee.chat.offers[before?.id ?? ''];

const OVER: Said = { content: 'ההצעה הזאת כבר לא בתוקף. אפשר לכתוב לי שוב.' };

/** Does what was pressed under the coach's last message, once. */
export function press(asked: Asked): Said | null {
  const { trainee, text, question } = asked;
  const under = offersUnder(asked);
  if (under?.isWritten && text === question) return { ...under, content: 'זה כבר רשום.' };
  const offer = under?.offers.find(({ label }) => label === text);
  if (!under || !offer) return null;
  return under.day === todayOf(trainee) ? (offer.act() ?? OVER) : OVER;
}

const AND = new Intl.ListFormat('he');
const listed = (entries: readonly Entry[]): string =>
  AND.format(entries.flatMap(({ labels }) => labels)).replace(/ו-(?=\d)/g, 'ו־');

/** "לרשום 2 ביצים וסלט ירקות", perhaps in the place of what was written down just now. */
export function offerToWrite(entries: readonly Entry[], instead?: Offers): Offer {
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
