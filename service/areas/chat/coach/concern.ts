import { clock } from '../../../clock';
import type { Trainee } from '../../../trainee';
import type { Said } from './answer';
import { says } from './words';

const HOUR_MS = 60 * 60 * 1000;
const DAY_MS = 24 * HOUR_MS;

const WELL_AGAIN = [
  'מרגיש|מרגישה|הכול|הכל|כבר|עכשיו טוב|בסדר|מצוין -לא',
  'אני בסדר -לא',
  'עבר|עברה|נרגע|נרגעה לי|זה|כאב -לא|קשה',
  'נרגעתי|הבראתי|החלמתי -לא',
  'דיברתי|התקשרתי|הייתי|נבדקתי רופא|רופאה|מיון|מישהו|איתם|אמא|אבא|חבר|חברה -לא',
  'טעות|צחקתי|בצחוק|התכוונתי',
];
const WHY = 'הגוף צריך עכשיו את כל הכוח כדי להחלים, ומאמץ יכול להחמיר. האימונים יחכו.';
const I_AM_WELL = { id: 'well', label: 'עכשיו אני בסדר' };

const offersTraining = ({ isOnTraining, attachedWorkout, workoutProposal, cardioOffer }: Said): boolean =>
  [isOnTraining, workoutProposal, cardioOffer].some(Boolean) ||
  (attachedWorkout != null && attachedWorkout.kind !== 'progress');

/** Lets the coach answer, but offers nothing to train to whoever has told in the last day that they aren't well. */
export function heedConcern(trainee: Trainee, text: string, answer: () => Said): Said {
  const { concern } = trainee.chat;
  const passed = concern ? clock.now().getTime() - concern.since.getTime() : Infinity;
  if (!concern || passed >= DAY_MS) return answer();
  const isUrgent = concern.isUrgent && passed < HOUR_MS;
  if (says(text, ...WELL_AGAIN)) {
    trainee.chat.concern = isUrgent ? { ...concern, isUrgent: false } : null;
    return {
      content: isUrgent
        ? 'טוב לשמוע. היום נחים, ואם זה חוזר פונים לעזרה ולא מחכים. אני כאן.'
        : 'טוב לשמוע! מתחילים שוב בקל, ועוצרים אם משהו לא מרגיש נכון.',
    };
  }
  const reminder: Said = { content: concern.reminder, more: WHY, replyOptions: [I_AM_WELL] };
  if (isUrgent) return reminder;
  const said = answer();
  return offersTraining(said) ? reminder : said;
}
