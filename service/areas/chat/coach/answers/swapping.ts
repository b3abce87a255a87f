import { exerciseMetadata, exerciseOfId } from '../../../exercises/exerciseRecords';
import { alternativesTo } from '../../../workoutSession/reading';
import { currentSlot, liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';

const mediaOf = (exerciseId: string) => {
  const exercise = exerciseOfId(exerciseId);
  return exercise ? exerciseMetadata(exercise).media : null;
};

/** "המכשיר תפוס": another exercise, in the middle of a workout. */
export const swapping: Answer = {
  examples:
    'אפשר להחליף את התרגיל? · יש חלופה? · יש חלופה לתרגיל? · מה לעשות במקום התרגיל? · דלג על התרגיל הזה · תדלג על התרגיל · אפשר לדלג על התרגיל הזה? · לא רוצה לעשות את התרגיל הזה · המכשיר תפוס · זה תפוס · גם זה תפוס · הספסל תפוס, מה עושים בינתיים? · המכונה שבורה · תרגיל אחר · מישהו לקח לי את המוט · אין פה ספסל פנוי · לקחו לי את הכלוב · התרגיל הזה לא מתאים לי, תביא אחר · המכשיר תפוס, תן לי משהו אחר · תחליף לי את התרגיל · המכשיר תפוס כבר רבע שעה תביא משהו אחר · אני באמצע ולא מתאים לי התרגיל הזה, תחליף לי אותו · מישהו יושב לי על הספסל ומדבר בטלפון, מה אפשר לעשות בינתיים במקום זה · התחלתי את האימון ואין פה כבלים, תביאי תרגיל אחר · אני באמצע האימון והמכונה תפוסה, איך מחליפים את התרגיל הזה · המתקן מקולקל, איך אני שמה תרגיל אחר באימון שפתוח לי עכשיו · התחלתי כבר להתאמן ויש תרגיל שלא בא לי, איפה לוחצים להחליף · אין פה מוט · תחליף',
  say({ trainee }) {
    const session = liveWorkout(trainee)?.session;
    if (!session)
      return {
        content:
          'בינתיים עושים את התרגיל הבא, וחוזרים לזה אחר כך. באימון שהתחיל באפליקציה אני גם מציע תרגיל אחר במקומו.',
      };
    const slot = currentSlot(session);
    if (!slot) return null;
    const found = alternativesTo(trainee, session, slot);
    const isFound = found.kind === 'available';
    return {
      content: isFound
        ? 'זה עובד על אותם שרירים, אז אפשר להחליף בלי להפסיד כלום.'
        : `ל**${slot.performedName}** אין כרגע תחליף טוב. אפשר לדלג עליו.`,
      liveWorkoutCard: {
        kind: 'swap_choice',
        sessionId: session.id,
        sessionExerciseId: slot.id,
        active: true,
        exerciseName: slot.performedName,
        swapped: slot.swappedAt !== null,
        options: isFound
          ? {
              ...found,
              alternatives: found.alternatives.map((one) => ({ ...one, media: mediaOf(one.exerciseId) })),
            }
          : found,
      },
    };
  },
};
