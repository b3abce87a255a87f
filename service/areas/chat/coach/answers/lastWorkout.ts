/*
 * Tells what was done in the last finished workout, or in the last one with the exercise that the
 * question names. Each workout is narrowed to its matching exercises, those left with none are
 * dropped, and the final one is reported with its sets and heaviest load.
 */
import { todayOf } from '../../../../days';
import { wordAmong, wordsOf } from '../../../../hebrewWords';
import { finishedWorkouts, heaviestSet, workingSets } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';
import { daysAgo, number } from '../wording';
import { exerciseIn, namesExercise } from './exercise';

/** "מה עשיתי באימון הקודם?", "כמה הרמתי בפעם הקודמת בסקוואט?" */
export const lastWorkout: Answer = {
  examples:
    'מה עשיתי באימון הקודם? · כמה הרמתי בפעם הקודמת בסקוואט? · באיזה משקל עשיתי את זה בפעם שעברה? · מה היה באימון האחרון? · מה עשינו ביום שלישי? · באיזה משקל הייתי פעם קודמת? · כמה הרמתי פעם שעברה בחתירה? · עם איזה משקל עבדתי בפעם הקודמת בלחיצת רגליים · מה היה לי באימון האחרון, לא זוכרת כלום · עם איזה משקל עבדתי פעם שעברה בסקוואט · כמה חזרות יצא לי בחתירה בפעם שעברה · באיזה משקל סיימתי את הלחיצת רגליים בפעם הקודמת · לא זוכרת מה עשיתי פעם אחרונה',
  say(asked) {
    const { trainee, text } = asked;
    // With no exercise named the list is empty, and an empty list lets every exercise with a
    // working set through.
    const wished = exerciseIn(asked) ? wordsOf(text).filter(namesExercise) : [];
    const done = finishedWorkouts(trainee).flatMap(({ localDate, session }) => {
      const slots = session.exercises.filter(
        (slot) => workingSets(slot).length > 0 && wished.every(wordAmong([slot.performedName])),
      );
      return slots.length ? { localDate, slots } : [];
    });
    // Takes the end of the list as the latest, so finishedWorkouts has to run from old to new.
    const last = done.at(-1);
    if (!last) return { content: 'עוד אין כאן אימון כזה. אחרי האימון הראשון אזכור מה היה בו.' };
    const lines = last.slots.map((slot) => {
      const best = heaviestSet(slot);
      // With no load, or a load of 0, only the number of sets is told.
      const load = best?.loadKg ? `, עד ${number(best.loadKg)} ק״ג` : '';
      return `- ${slot.performedName}: ${workingSets(slot).length} סטים${load}`;
    });
    return {
      content: `הפעם האחרונה הייתה ${daysAgo(last.localDate, todayOf(trainee))}:\n\n${lines.join('\n')}`,
    };
  },
};
