import { todayOf } from '../../../../days';
import { wordAmong, wordsOf } from '../../../nutrition/spokenWords';
import { finishedWorkouts, heaviestSet, workingSets } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';
import { daysAgo, number } from '../wording';
import { exerciseIn, namesExercise } from './exercise';

const isLifting = wordAmong(['עשיתי', 'הרמתי', 'משקל', 'קילו', 'חזרות', 'היה']);

/** "מה עשיתי באימון הקודם?", "כמה הרמתי בפעם הקודמת בסקוואט?" */
export const lastWorkout: Answer = {
  asks: 'מה עשיתי באימון הקודם?',
  words: 'אימון|פעם קודם|קודמת|אחרון|אחרונה|שעבר|שעברה מה|כמה|איזה',
  takes: (word) => namesExercise(word) || isLifting(word),
  say(asked) {
    const { trainee, text } = asked;
    const wished = exerciseIn(asked) ? wordsOf(text).filter(namesExercise) : [];
    const done = finishedWorkouts(trainee).flatMap(({ localDate, session }) => {
      const slots = session.exercises.filter(
        (slot) => workingSets(slot).length > 0 && wished.every(wordAmong([slot.performedName])),
      );
      return slots.length ? { localDate, slots } : [];
    });
    const last = done.at(-1);
    if (!last) return { content: 'עוד אין כאן אימון כזה. אחרי האימון הראשון אזכור מה היה בו.' };
    const lines = last.slots.map((slot) => {
      const best = heaviestSet(slot);
      const load = best?.loadKg ? `, עד ${number(best.loadKg)} ק״ג` : '';
      return `- ${slot.performedName}: ${workingSets(slot).length} סטים${load}`;
    });
    return {
      content: `הפעם האחרונה הייתה ${daysAgo(last.localDate, todayOf(trainee))}:\n\n${lines.join('\n')}`,
    };
  },
};
