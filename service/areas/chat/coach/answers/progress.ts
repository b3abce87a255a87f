/*
 * Tells the trainee what they have done so far: records, the last workout, the week, weight, water
 * and steps. The answers look up stored data and put it into words, some with a card, and change
 * nothing themselves. record and lastWorkout narrow by exercise with the test that asksAbout makes
 * from the text. review leaves its counting to weekFrom, which serves this week and the last one
 * alike.
 */
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { calendarTodayOf, daysUpTo, todayOf, weekStartOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { asksAbout } from '../../../exercises/exerciseWords';
import { mealsOfDay } from '../../../nutrition/ledger';
import { targetsOf } from '../../../nutrition/targets';
import { personalRecordsOf } from '../../../personalRecords';
import { workoutsOfWeek } from '../../../training/trainingWeek';
import { exercisesDone } from '../../../workoutSession/doneAs';
import type { Workout } from '../../../workoutSession/records';
import { finishedWorkouts, heaviestSet, workingSets } from '../../../workoutSession/workouts';
import { dayCard } from '../../cards';
import { weeklyReviewOf } from '../../weeklyReview';
import type { Answer } from '../answer';
import { dayAsked, daysAgo, number } from '../wording';

// What the trainee has done so far.

export const record: Answer = {
  examples:
    'מה השיא שלי? · מה השיאים שלי? · שיאים אישיים · כמה המקסימום שלי בלחיצת חזה · מה השיא שלי בסקוואט? · ובלחיצת חזה? · ובסקוואט? · כמה הכי הרבה הרמתי? · יש לי שיא חדש? · הרמתי פעם 80 קילו? · מה המשקל הכי גבוה שלי בלחיצת חזה? · שברתי שיא לאחרונה? · מה הכי כבד שעשיתי בסקוואט? · מה הכי הרבה שהרמתי בדדליפט · שברתי פעם 80 בסקוואט? · כמה אני מרים הכי הרבה בבנץ',
  say({ trainee, text }) {
    const isMeant = asksAbout(text);
    // The reply calls the first match the latest, so it depends on the order in which
    // personalRecordsOf lists them.
    const latest = personalRecordsOf(trainee).find(({ name }) => isMeant(name));
    if (!latest) return { content: 'כאן עוד אין שיא. מהפעם השנייה בכל תרגיל מתחילים לספור.' };
    return {
      content: `השיא האחרון שלך: **${latest.name}**, ${number(latest.loadKg)} ק״ג.`,
      attachedWorkout: { kind: 'progress', ...latest },
    };
  },
};

/** "3 סטים", or "15 דקות" of a walk or a ride. */
function amountOf(slot: WorkoutSessionExercise): string {
  const sets = workingSets(slot);
  // Sets without a duration add 0, so strength work comes out at 0 minutes.
  const seconds = sets.reduce((sum, { durationSeconds }) => sum + (durationSeconds ?? 0), 0);
  const minutes = Math.round(seconds / 60);
  // Cardio sets of 600 and 290 seconds make 890, or 14.8 minutes, told as 15. A total under 90
  // seconds rounds to 1 or less and is told in sets instead.
  if (slot.metadata?.category === 'cardio' && minutes > 1) return `${minutes} דקות`;
  return sets.length === 1 ? 'סט אחד' : `${sets.length} סטים`;
}

/** "מה עשיתי באימון הקודם?", "כמה הרמתי בפעם הקודמת בסקוואט?" */
export const lastWorkout: Answer = {
  examples:
    'מה עשיתי באימון הקודם? · אותם משקלים כמו פעם קודמת · כמה הרמתי בלחיצת חזה? · כמה עשיתי בלחיצת חזה? · מתי התאמנתי בפעם האחרונה? · מתי היה האימון האחרון שלי? · כמה הרמתי בפעם הקודמת בסקוואט? · באיזה משקל עשיתי את זה בפעם שעברה? · מה היה באימון האחרון? · מה עשינו ביום שלישי? · באיזה משקל הייתי פעם קודמת? · כמה הרמתי פעם שעברה בחתירה? · עם איזה משקל עבדתי בפעם הקודמת בלחיצת רגליים · מה היה לי באימון האחרון, לא זוכרת כלום · עם איזה משקל עבדתי פעם שעברה בסקוואט · כמה חזרות יצא לי בחתירה בפעם שעברה · באיזה משקל סיימתי את הלחיצת רגליים בפעם הקודמת · לא זוכרת מה עשיתי פעם אחרונה',
  say({ trainee, text }) {
    const isMeant = asksAbout(text);
    // Used twice, to choose the workout and to list its lines, so a chosen workout has at least
    // one line. Exercises without a working set are left out.
    const slotsOf = (workout: Workout) =>
      exercisesDone(workout).filter((slot) => workingSets(slot).length && isMeant(slot.performedName));
    // Goes back past newer workouts that lack the exercise asked about, so the date given is that
    // of the exercise and not of the latest training.
    const last = finishedWorkouts(trainee).findLast((workout) => slotsOf(workout).length);
    if (!last) return { content: 'עוד אין כאן אימון כזה. אחרי האימון הראשון אזכור מה היה בו.' };
    const lines = slotsOf(last).map((slot) => {
      const best = heaviestSet(slot);
      // A missing load and a load of 0 both leave the weight out, as in exercises done without
      // one.
      const load = best?.loadKg ? `, עד ${number(best.loadKg)} ק״ג` : '';
      return `- ${slot.performedName}: ${amountOf(slot)}${load}`;
    });
    return {
      content: `הפעם האחרונה הייתה ${daysAgo(last.localDate, calendarTodayOf(trainee))}:\n\n${lines.join('\n')}`,
    };
  },
};

/** What was done in a week, also beside the programme, and how much that still asks for. */
function weekFrom(trainee: Trainee, weekStart: string, left = 0): string {
  // Seven days that end six days after weekStart, which makes the whole week with both its ends.
  const days = daysUpTo(shiftDayKey(weekStart, 6), 7);
  // A day counts once, however many meals it has.
  const logged = days.filter((day) => mealsOfDay(trainee, day).length).length;
  const trained = workoutsOfWeek(trainee, weekStart).length;
  // When left is 0 the part about the programme disappears. Last week's summary relies on that
  // default.
  return `- אימונים: ${trained}${left ? `, ועוד ${left} בתוכנית` : ''}\n- ימים עם ארוחות רשומות: ${logged}`;
}

export const review: Answer = {
  examples:
    'איך היה השבוע? · ובשבוע שעבר? · אני משתפר? · אני משתפרת? · כמה אימונים נשארו לי השבוע? · איך אני מתקדמת? · תסכם לי את השבוע · כמה אימונים עשיתי השבוע? · איך הולך לי? · מה המצב שלי השבוע? · איך היו האימונים שלי? · תסכמי לי את השבוע האחרון · איך הייתי השבוע? · תן לי סיכום של הימים האחרונים · תסכמי לי את 7 הימים האחרונים · כמה אימונים הספקתי מאז ראשון · תן סיכום שבועי אחי · עמדתי במה שתכננו השבוע? · תן סיכום של השבוע · פספסתי אימונים השבוע? · פספסתי אימון השבוע? · כמה אימונים עשיתי בשבוע שעבר? · תן לי דוח שבועי · מה אכלתי השבוע? · כמה קלוריות אכלתי השבוע בממוצע?',
  say({ trainee, text }) {
    const weekStart = weekStartOf(calendarTodayOf(trainee));
    // Comes first because weeklyReviewOf is given no week to look at. Last week is therefore told
    // in text alone, without the card.
    if (/שעבר|הקודם/.test(text)) {
      return { content: `בשבוע שעבר:\n\n${weekFrom(trainee, shiftDayKey(weekStart, -7))}` };
    }
    const weeklyReview = weeklyReviewOf(trainee);
    if (!weeklyReview) return null;
    // A missed session can still be made up, so it counts as left. With one completed, one missed
    // and two not started, left is 3.
    const left = weeklyReview.sessions.filter(({ state }) => state === 'not_started' || state === 'missed');
    const week = weekFrom(trainee, weekStart, left.length);
    return { content: `השבוע עד עכשיו:\n\n${week}\n\nמה מתאים להמשך?`, weeklyReview };
  },
};

/** "איך השקילות שלי?" */
export const weight: Answer = {
  examples:
    'איך השקילות שלי? · מה המשקל שלי היום? · כמה אני שוקלת? · כמה ירדתי? · מה המשקל האחרון שלי? · איך המשקל מתקדם? · ירדתי במשקל החודש? · כמה שקלתי בפעם האחרונה? · מתי נשקלתי לאחרונה? · כמה שקלתי לפני שבוע? · כמה קילו ירדו מאז שהתחלתי? · אני בכיוון הנכון עם המשקל? · ירדתי משהו מתחילת החודש? · המשקל שלי במגמת ירידה או שאני מדמיין · כמה נשאר לי עד המשקל שאני רוצה · מה קורה עם המשקל שלי בשבועות האחרונים',
  say({ trainee }) {
    // With a single weigh-in, first and last are the same entry, so the change is 0 and the
    // comparison is left out.
    const [first] = trainee.weighIns;
    const last = trainee.weighIns.at(-1);
    if (!first || !last) return { content: 'עוד אין כאן שקילות. אפשר להוסיף אחת בלשונית ההתקדמות.' };
    // Rounds to a tenth and clears away floating-point remainders: from 82 to 79.6 gives -2.4,
    // told as 2.4 less. A difference that rounds to 0 isn't mentioned.
    const change = Math.round(10 * (last.valueKg - first.valueKg)) / 10;
    const since = change
      ? ` זה ${number(Math.abs(change))} ק״ג ${change < 0 ? 'פחות' : 'יותר'} מבשקילה הראשונה.`
      : '';
    const when = daysAgo(last.localDate, todayOf(trainee));
    return { content: `השקילה האחרונה: **${number(last.valueKg)} ק״ג**, ${when}.${since}` };
  },
};

/** Water and steps, of today or of yesterday. */
export const day: Answer = {
  examples:
    'כמה מים שתיתי היום? · כמה עוד נשאר לי לשתות? · הגעתי ליעד הצעדים? · צעדים של היום · כמה שתיתי? · כמה מים נשאר לי לשתות? · כמה צעדים עשיתי היום? · כמה הלכתי היום? · כמה מים שתיתי אתמול? · כמה צעדים יש לי? · כמה כוסות שתיתי? · שתיתי מספיק מים? · כמה עוד חסר לי לשתות? · איך אני עם המים היום? · כמה כוסות יש לי? · כמה ליטר הגעתי עד עכשיו · חסר לי עוד הרבה מים להיום? · תבדוק לי כמה ליטר שתיתי · עמדתי ביעד של המים? · הגעתי ליעד המים?',
  say(asked) {
    const { trainee, text } = asked;
    const card = dayCard(trainee, dayAsked(asked));
    // Worded from the card's own day, so that text and card can't speak of different days.
    const when = daysAgo(card.day, todayOf(trainee));
    const target = targetsOf(trainee)?.waterMl;
    const water = `${number(card.loggedWaterMl)}${target ? ` מתוך ${number(target)}` : ''}`;
    // Tests for the entry and not its value: 0 steps are reported as 0, and only a missing entry
    // leads to the hint about connecting the phone.
    const steps = card.steps
      ? `${when}: **${number(card.steps.value)}** צעדים.`
      : `אין כאן צעדים ${when}. הם נספרים כשהטלפון מחובר לנתוני הבריאות.`;
    // Water is the default, so a question about cups or litres needs no word of its own. The card
    // is the same for both.
    return { content: /צעד|הלכתי/.test(text) ? steps : `${when}: ${water} מ״ל מים.`, dayCard: card };
  },
};
