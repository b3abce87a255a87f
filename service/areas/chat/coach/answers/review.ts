import { weeklyReviewOf } from '../../weeklyReview';
import type { Answer } from '../answer';

export const review: Answer = {
  words: ['איך היה השבוע', 'התאמנתי השבוע', 'הולך לי', 'מתקדמ', 'התקדמ', 'סיכום', 'השבוע שלי', 'לסכם'],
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
