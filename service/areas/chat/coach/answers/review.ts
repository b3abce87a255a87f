/*
 * Sums up the week so far in two counts, of workouts and of days with logged meals. Both come from
 * the review that is attached as the card, so the numbers and the card agree.
 */
import { weeklyReviewOf } from '../../weeklyReview';
import type { Answer } from '../answer';

export const review: Answer = {
  examples:
    'איך היה השבוע? · איך אני מתקדמת? · תסכם לי את השבוע · כמה אימונים עשיתי השבוע? · איך הולך לי? · מה המצב שלי השבוע? · איך היו האימונים שלי? · תסכמי לי את השבוע האחרון · איך הייתי השבוע? · תן לי סיכום של הימים האחרונים · תסכמי לי את 7 הימים האחרונים · כמה אימונים הספקתי מאז ראשון · תן סיכום שבועי אחי · עמדתי במה שתכננו השבוע? · תן סיכום של השבוע · פספסתי אימונים השבוע? · תן לי דוח שבועי',
  say({ trainee }) {
    const weeklyReview = weeklyReviewOf(trainee);
    if (!weeklyReview) return null;
    // A session done in part counts as done: completed, partial, missed and not started give 2 of
    // 4.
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
