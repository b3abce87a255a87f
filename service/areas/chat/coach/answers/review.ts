import { weeklyReviewOf } from '../../weeklyReview';
import type { Answer } from '../answer';

export const review: Answer = {
  asks: 'איך היה השבוע?',
  words:
    'איך עומד, איך הולך|היה|עבר|נראה שבוע, כמה אימונים|פעמים עשיתי|התאמנתי|נשארו, סיכום|מצב|לסכם שבוע, איך מתקדם|הולך, איך|מה היה|עשיתי אימון|אימונים|שבוע אתמול|שעבר',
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
