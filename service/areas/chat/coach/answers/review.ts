import { weeklyReviewOf } from '../../weeklyReview';
import type { Answer } from '../answer';

export const review: Answer = {
  words: [
    'מצב שבוע',
    'איך הולך',
    'איך היה|עבר|נראה שבוע',
    'כמה אימונים|פעמים עשיתי|התאמנתי|נשארו',
    'סיכום|תסכם שבוע',
    'איך מתקדם|התקדמתי',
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
