import { weeklyReviewOf } from '../../weeklyReview';
import type { Answer } from '../answer';

export const review: Answer = {
  words: [
    'כמה נשאר|נשארו|עשיתי אימונים',
    'איך היה|נראה|עבר|הלך שבוע',
    'התאמנתי|עשיתי|אימונים שבוע|חודש כמה|מה -צעדים|צריך|כדאי',
    'איך הולך|מתקדם|התקדמתי|התקדמות',
    'סיכום|לסכם|תסכם',
    'מה מצב שלי',
    'שבוע שלי -כמה|לפני',
    'התקדמות|התקדמתי|מתקדם',
  ],
  say({ trainee }) {
    const weeklyReview = weeklyReviewOf(trainee);
    if (!weeklyReview) return null;
    const done = weeklyReview.sessions.filter(
      ({ state }) => state === 'completed' || state === 'partial',
    ).length;
    const logged = weeklyReview.food.filter(({ state }) => state === 'logged').length;
    return {
      content: `השבוע עד עכשיו:\n\n- אימונים: ${done} מתוך ${weeklyReview.sessions.length}\n- ימים עם ארוחות רשומות: ${logged}\n\nמה מתאים להמשך?`,
      weeklyReview,
    };
  },
};
