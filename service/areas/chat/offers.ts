import { dayOf, todayOf } from '../../days';
import { AND } from '../../hebrewNames';
import type { Trainee } from '../../trainee';
import type { Asked } from './coach/answer';
import type { Beside, Entry, Message, Said } from './records';

// What a trainee writes changes no record: the coach offers what it has understood, and only a press does it.

/** What was kept beside the coach's last message. */
export const besideLast = ({ trainee, before }: Asked): Beside | undefined =>
  trainee.chat.beside[before?.id ?? ''];

const isOfToday = (trainee: Trainee, { createdAt }: Message): boolean =>
  dayOf(trainee, new Date(createdAt)) === todayOf(trainee);

/** What was kept beside all that the coach has said today. */
export const besidesOfToday = (trainee: Trainee): Beside[] =>
  trainee.chat.conversations
    .flatMap(({ messages }) => messages.filter((message) => isOfToday(trainee, message)))
    .flatMap(({ id }) => trainee.chat.beside[id] ?? []);

const OVER: Said = { content: 'ההצעה הזאת כבר לא בתוקף. אפשר לכתוב לי שוב.' };

/** Does what was pressed under the coach's last message, once. */
export function press(asked: Asked): Said | null {
  const { trainee, text, question, before } = asked;
  const last = besideLast(asked);
  if (last?.standing === 'written' && text === question) return { ...last, content: 'זה כבר נעשה.' };
  const offer = last?.offers.find(({ label }) => label === text);
  if (!before || !offer) return null;
  return (isOfToday(trainee, before) && offer.act()) || OVER;
}

/** Names them, but for what stands among the others as well. */
export const listed = (entries: readonly Entry[], others: readonly Entry[] = []): string =>
  AND.format(
    entries.flatMap(({ day, labels }) => {
      const known = others.flatMap((other) => (other.day === day ? other.labels : []));
      const news = labels.filter((label) => !known.includes(label));
      return news.map((label, at) => (day && !at ? `ל${day} ${label}` : label));
    }),
  ).replace(/ו-(?=\d)/g, 'ו־');

/** Takes away what is wrong, and writes down the entries. Null when they can't be written any more. */
function replace(wrong: readonly Entry[], entries: readonly Entry[], content: string): Said | null {
  const deleted = wrong.map(({ written }) => written?.undo());
  for (const entry of wrong) entry.written = null;
  for (const entry of entries) entry.written = entry.write();
  const cards = entries.flatMap(({ written }) => written?.card ?? []);
  if (entries.length && !cards.length) return null;
  return Object.assign({ content, entries, standing: 'written' }, ...deleted, ...cards);
}

/** What was done to one of them on its own page since would be lost with it. */
const changedSince = (entries: readonly Entry[]): Said | undefined =>
  entries.flatMap(({ written }) => written?.ifChanged?.() ?? [])[0];

/** Offers to write that down, perhaps in the place of what is wrong, or only to delete that. */
export function offering(entries: readonly Entry[], wrong: readonly Entry[] = []): Said {
  if (!entries.length && !wrong.length) return { content: 'אין בעיה, לא רושמים.' };
  const what = listed(entries, wrong);
  const instead = listed(wrong, entries);
  const undone = wrong.length ? `החזרתי ${listed(wrong)}.` : `מחקתי ${what}.`;
  const takeBack = {
    label: 'לבטל את הרישום',
    act: () => changedSince(entries) ?? replace(entries, wrong, undone),
  };
  const act = () => {
    const changed = changedSince(wrong);
    if (changed) return changed;
    const done = replace(wrong, entries, what ? `רשמתי ${what}.` : `מחקתי ${instead}.`);
    return done && { ...done, offers: [what ? takeBack : { ...takeBack, label: 'להחזיר' }] };
  };
  const label = what ? `לרשום ${what}${instead && ` במקום ${instead}`}` : `למחוק ${instead}`;
  const said: Said = { content: what ? 'לרשום ביומן?' : `${label}?`, offers: [{ label, act }], entries };
  if (!wrong.length) return said;
  return Object.assign(
    said,
    { entries: wrong, standing: 'inQuestion' },
    ...wrong.map((one) => one.written?.card),
  );
}

/** Asks which one is meant, if there are several. */
export function choosing(ways: readonly Said[]): Said | null {
  const [first = null] = ways;
  const offers = ways.flatMap((way) => way.offers ?? []);
  return first && ways.length > 1 ? { ...first, content: 'לא בטוח שהבנתי. מה מאלה?', offers } : first;
}
