import { calendarTodayOf } from '../../../../days';
import { trainingOfDay } from '../../../training/trainingWeek';
import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';

/** The workout is over, or is to be. */
export const finishing: Answer = {
  words: [
    'לסיים|סיימתי|מסיימים|גמרתי אימון',
    'סיימתי|גמרתי|רצתי|עשיתי|הלכתי|יצאתי ריצה|לרוץ|הליכה|שחייה|אופניים|קילומטר|מרתון|יוגה|פילאטיס|ספינינג|חוג|שיעור',
    'סיימתי|גמרתי -צלחת|אוכל|ארוחה|לאכול',
    'לסיים',
    'מספיק להיום',
    'עשיתי חזרות|סטים',
    'היה אימון רצח|טוב|מעולה|מצוין|כיף|מדהים|מושלם',
    'איזה אימון היה -לי|הבא',
    'התאמנתי היום',
    'עשיתי|התאמנתי|הייתי|חזרתי אימון|מכון|חדר -כמה -מה -אתמול',
  ],
  say({ trainee, text }) {
    const session = liveWorkout(trainee)?.session;
    if (!session) {
      if (text.includes('לסיים')) return null;
      const { state, title } = trainingOfDay(trainee, calendarTodayOf(trainee));
      const isRecorded = state === 'completed' || state === 'completed_partial';
      return {
        content: isRecorded
          ? `כל הכבוד! **${title}** רשום. עכשיו לשתות, לאכול משהו עם חלבון, ולנוח.`
          : 'כל הכבוד! כאן הוא עוד לא רשום. אימון נרשם כשמתחילים אותו בלשונית האימונים ומסמנים בו את הסטים.',
        replyOptions: [{ id: 'after', label: 'מה לאכול אחרי האימון?' }],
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
