/*
 * Shows a trainee what can be asked, as ready sentences to press. The general answer picks its
 * first sentences by whether a workout is live and adds those that fit at any time. The answer
 * about changing today's workout reuses the sentences meant for before a workout.
 */
import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';

/**
 * Used by both answers below, so a sentence added here turns up in each of them.
 */
const BEFORE_A_WORKOUT = ['אין לי כוח היום', 'יש לי רק חצי שעה', 'אפשר אירובי במקום האימון?'];
const ANY_TIME = [
  'מה האימון של היום?',
  'איך עושים סקוואט?',
  'מה השיא שלי?',
  'מה אכלתי היום?',
  'מה להכין לארוחת ערב?',
  'כמה מים שתיתי?',
  'איך היה השבוע?',
  'מה אתה זוכר עליי?',
];
/**
 * Takes the place of the sentences above while a workout is live, since those are about a session
 * not yet begun.
 */
const IN_A_WORKOUT = ['עשיתי 10 חזרות עם 20 קילו', 'המכשיר תפוס', 'תמחק את הסט האחרון', 'אני רוצה לסיים'];

/** Each is answered with a card, if the trainee's records have something for it. */
export const help: Answer = {
  asks: 'מה אפשר לשאול אותך?',
  words:
    'מה אתה|את יודע|עושה|יכול|לעשות, מה אפשר לשאול, מי אתה|את|אומו, רובוט|אדם|אמיתי|בוט|אנושי, גבר|אישה|גיל אתה|את|שלך, מי בנה|יצר אותך',
  say: ({ trainee }) => ({
    content:
      'אני Umo, מאמן דיגיטלי ולא בן אדם. אפשר לבקש ממני:\n\n- לקצר או להקל את האימון של היום\n- לרשום סט באמצע אימון, או להחליף תרגיל\n- לבדוק כמה אכלת, ולמצוא מתכון שמתאים להמשך היום\n- לזכור משהו חשוב',
    presses: [...(liveWorkout(trainee) ? IN_A_WORKOUT : BEFORE_A_WORKOUT), ...ANY_TIME],
  }),
};

/** "תשנה לי את האימון" may want any of these. */
export const changing: Answer = {
  asks: 'אפשר לשנות את האימון של היום?',
  words: 'לשנות|תשנה|שינוי|להחליף|להתאים|לסדר|שונה|אחר אימון, רק פלג|עליון|תחתון|רגליים|ידיים|חזה|גב',
  // Changes nothing itself: each press leads on to a more exact request.
  say: () => ({
    content: 'אפשר. מה לשנות בו?',
    presses: [...BEFORE_A_WORKOUT, 'איך מעבירים אימון ליום אחר?'],
  }),
};
