import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';

/** The workout is over, or is to be. */
export const finishing: Answer = {
  offer: null,
  examples:
    'אני רוצה לסיים · אפשר לסיים פה? · אפשר לסיים? · סיימתי · סיימתי את האימון! · סיימתי אימון · מספיק להיום · גמרתי · לסיים את האימון · התאמנתי · עשיתי אימון',
  say({ trainee, text }) {
    const session = liveWorkout(trainee)?.session;
    if (!session) {
      if (!/תי/.test(text)) return null;
      return {
        content:
          'כל הכבוד! עכשיו לשתות, לאכול משהו עם חלבון, ולנוח. אימון נרשם כשמסמנים את הסטים שלו בלשונית האימונים.',
      };
    }
    const planned = session.exercises.flatMap(({ targetSets }) => targetSets ?? []);
    const isKnown = planned.length === session.exercises.length;
    return {
      content: 'לסיים את האימון כאן, או להמשיך?',
      liveWorkoutCard: {
        kind: 'finish_choice',
        sessionId: session.id,
        active: true,
        doneSets: session.workingSetCount,
        plannedSets: isKnown ? planned.reduce((sum, sets) => sum + sets, 0) : null,
        doneExercises: session.completedExercises,
        plannedExercises: session.plannedExercises,
      },
    };
  },
};
