/*
 * Keeps the coach from speaking of training or food for a while after a trainee has told that
 * something is wrong. The concerns that have lapsed are dropped first, then the text is checked
 * for news of being well, then a recent urgent concern answers by itself, and only after that is
 * the answer made and its subject looked up in HELD. What is left of chat.concerns is stored, so
 * the next call starts from it.
 */
import { clock } from '../../../clock';
import type { Trainee } from '../../../trainee';
import type { Concern } from '../records';
import type { Said } from './answer';
import { says } from './words';

const MINUTE_MS = 60 * 1000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

type Subject = NonNullable<Said['about']>;

/** What nothing is said of, and for how long, after somebody has told of it. */
const HELD: Record<Concern['kind'], { subjects: readonly Subject[]; forMs: number }> = {
  urgent: { subjects: ['training', 'food'], forMs: DAY_MS },
  ill: { subjects: ['training'], forMs: DAY_MS },
  pain: { subjects: ['training'], forMs: HOUR_MS / 2 },
  delicate: { subjects: ['training', 'food'], forMs: HOUR_MS / 2 },
};

const WELL_AGAIN = [
  'מרגיש|מרגישה|הכול|הכל|כבר|עכשיו טוב|בסדר|מצוין -לא',
  'אני בסדר -לא',
  'עבר|נרגע לי|זה|כאב -לא|קשה',
  'נרגעתי|הבראתי|החלמתי -לא',
  'דיברתי|התקשרתי|הייתי|נבדקתי רופא|רופאה|מיון|מישהו|איתם|אמא|אבא|חבר|חברה -לא',
  'טעות|צחקתי|בצחוק|התכוונתי',
];
const WHY = 'הגוף צריך עכשיו את כל הכוח כדי להחלים, ומאמץ יכול להחמיר. האימונים יחכו.';
const I_AM_WELL = { id: 'well', label: 'עכשיו אני בסדר' };

/** Cards speak for themselves. */
function subjectOf({ about, attachedWorkout, workoutProposal, cardioOffer, attachedRecipe }: Said) {
  const isToTrain =
    workoutProposal || cardioOffer || (attachedWorkout && attachedWorkout.kind !== 'progress');
  return isToTrain ? 'training' : attachedRecipe ? 'food' : about;
}

/** Lets the coach answer, but not of what doesn't suit somebody who has just told that they aren't well. */
export function heedConcerns({ chat }: Trainee, text: string, answer: () => Said): Said {
  const now = clock.now().getTime();
  const ageOf = ({ since }: Concern) => now - since.getTime();
  chat.concerns = chat.concerns.filter((one) => ageOf(one) < HELD[one.kind].forMs);
  if (chat.concerns.length === 0) return answer();
  // It holds its subjects for a day, but takes over the whole talk only in its first hour: after
  // two hours, only answers on training or food are still replaced.
  const urgent = chat.concerns.findLast((one) => one.kind === 'urgent' && ageOf(one) < HOUR_MS);
  if (says(text, ...WELL_AGAIN)) {
    // Turned to "ill" it keeps its `since`: told at 10:00 and well by 10:30, training stays held
    // until 10:00 the next day, while food is free at once.
    chat.concerns = urgent ? [{ ...urgent, kind: 'ill' }] : [];
    return {
      content: urgent
        ? 'טוב לשמוע. היום נחים, ואם זה חוזר פונים לעזרה ולא מחכים. אני כאן.'
        : 'טוב לשמוע! מתחילים שוב בקל, ועוצרים אם משהו לא מרגיש נכון.',
    };
  }
  const remind = ({ reminder }: Concern): Said => ({
    content: reminder,
    more: WHY,
    replyOptions: [I_AM_WELL],
  });
  if (urgent) return remind(urgent);
  // The subject shows only in the finished answer, so it has to be made before it can be held
  // back.
  const said = answer();
  const subject = subjectOf(said);
  const held = chat.concerns.findLast(({ kind }) => subject && HELD[kind].subjects.includes(subject));
  return held ? remind(held) : said;
}
