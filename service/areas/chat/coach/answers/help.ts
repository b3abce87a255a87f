import { namesFood } from '../../../nutrition/foods';
import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';

const BEFORE_A_WORKOUT = {
  tired: 'אין לי כוח היום',
  short: 'יש לי רק חצי שעה',
  cardio: 'אפשר אירובי במקום האימון?',
};

const ANY_TIME = {
  workout: 'מה האימון של היום?',
  exercise: 'איך עושים סקוואט?',
  record: 'מה השיא שלי?',
  eaten: 'מה אכלתי היום?',
  cook: 'מה להכין לארוחת ערב?',
  water: 'כמה מים שתיתי?',
  week: 'איך היה השבוע?',
  memory: 'מה אתה זוכר עליי?',
};

const IN_A_WORKOUT = {
  set: 'עשיתי 10 חזרות עם 20 קילו',
  taken: 'המכשיר תפוס',
  remove: 'תמחק את הסט האחרון',
  finish: 'אני רוצה לסיים',
};

/** Each is answered with a card, if the trainee's records have something for it. */
export const help: Answer = {
  words: ['מה אתה|את יודע|עושה|יכול|לעשות', 'מה אפשר לשאול', 'מי אתה|את', 'אתה|את רובוט|אדם|אמיתי'],
  say: ({ trainee }) => ({
    content:
      'אני Umo, המאמן שלך. אפשר לבקש ממני:\n\n- לקצר או להקל את האימון של היום\n- לרשום סט באמצע אימון, או להחליף תרגיל\n- לבדוק כמה אכלת, ולמצוא מתכון שמתאים להמשך היום\n- לזכור משהו חשוב',
    replyOptions: Object.entries({
      ...(liveWorkout(trainee) ? IN_A_WORKOUT : BEFORE_A_WORKOUT),
      ...ANY_TIME,
    }).map(([id, label]) => ({ id, label })),
  }),
};

const BESIDE =
  'טוב טובה טובים עדיף בריא בריאה יעיל יעילה הבדל ההבדל בין לפני אחרי במקום הרבה שורפים נושמים לירידה חטיף או לאכול אוכלים לבחור מחשבים מחליף בלי חשוב קל קלה יותר חייבים השינה'.split(
    ' ',
  );
const IS_PLAIN_QUESTION =
  /^(?:מה|איך|כמה|מתי|איזה|איזו|אפשר|כדאי|מותר|האם) (?!.*(?<![א-ת])(?:אני|לי|שלי|אותי)(?![א-ת]))/;

/** A question about nothing but training and food, to which nobody has an answer. Names of muscles may tell of a pain. */
export const unanswered: Answer = {
  words: [
    'אימון|תרגיל|סט|ריצה|הליכה|סקוואט|דדליפט|פלאנק|שריר|מסה|כושר|ציוד|משקולות|תוכנית|תפריט',
    'ארוחה|מתכון|חלבון|פחמימ|קלוריות|שומן|דיאטה|להחליף|במקום',
  ],
  takes: (word) => namesFood(word) || BESIDE.includes(word),
  say: ({ text }) =>
    IS_PLAIN_QUESTION.test(text)
      ? {
          content: 'על זה עוד אין לי תשובה טובה.',
          replyOptions: [{ id: 'help', label: 'מה אפשר לשאול אותך?' }],
        }
      : null,
};
