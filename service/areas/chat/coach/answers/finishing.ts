/*
 * Answers a trainee who has finished a workout or wants to stop. With a live workout it asks
 * whether to finish or go on and attaches the card for that choice, but ends nothing itself.
 * Without one there is only text.
 */
import { setsLeft } from '../../../workoutSession/setsLeft';
import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';

/** The workout is over, or is to be. */
export const finishing: Answer = {
  offer: null,
  examples:
    'אני רוצה לסיים · גמרנו · די להיום · סיימתי להתאמן · אפשר לסיים פה? · אפשר לסיים? · סיימתי · סיימתי את האימון! · סיימתי אימון · מספיק להיום · גמרתי · לסיים את האימון · התאמנתי · עשיתי אימון · אז נסיים פה · בוא נסיים כאן · תסיים את האימון · תעצור את האימון · תבטל את האימון · אני חייב לעצור באמצע האימון · אני באמצע אימון וחייב ללכת · לשמור ולהמשיך אחר כך? · פתחתי אימון בטעות · התאמנתי היום בבית חצי שעה · שכחתי לרשום את האימון של אתמול · התאמנתי אתמול ולא רשמתי',
  say({ trainee, text }) {
    const session = liveWorkout(trainee)?.session;
    // With no live workout, "תי" in the text is taken for something already done: "סיימתי" is
    // praised, while "די להיום" hears that no workout is open.
    if (!session) {
      return {
        content: /תי/.test(text)
          ? 'כל הכבוד! עכשיו לשתות, לאכול משהו עם חלבון, ולנוח. אימון נרשם כשמסמנים את הסטים שלו בלשונית האימונים.'
          : 'עכשיו אין אימון פתוח. אימון שמתוכנן להיום אפשר להעביר ליום אחר בלשונית האימונים.',
      };
    }
    // Planned sets are those done plus those left: 9 done and 3 left give 12. A sum of 0 becomes
    // null.
    return {
      content: 'לסיים את האימון כאן, או להמשיך?',
      liveWorkoutCard: {
        kind: 'finish_choice',
        sessionId: session.id,
        active: true,
        doneSets: session.workingSetCount,
        plannedSets: session.workingSetCount + setsLeft(session).length || null,
        doneExercises: session.completedExercises,
        plannedExercises: session.plannedExercises,
      },
    };
  },
};
