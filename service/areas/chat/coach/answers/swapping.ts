/*
 * Answers a wish to replace or skip an exercise with a card of alternatives for one slot of the
 * live workout. The slot is the one that the text names, or else the current one. Its alternatives
 * are looked up in the session and given their media for display. Nothing is swapped here: the
 * card only carries the ids and options that a choice needs.
 */
import { exerciseMetadata, exerciseOfId } from '../../../exercises/exerciseRecords';
import { asksAbout, exerciseIn } from '../../../exercises/exerciseWords';
import { alternativesTo } from '../../../workoutSession/reading';
import { setsLeft } from '../../../workoutSession/setsLeft';
import { currentSlot, liveWorkout } from '../../../workoutSession/workouts';
import type { Answer, Asked } from '../answer';

const mediaOf = (exerciseId: string) => {
  const exercise = exerciseOfId(exerciseId);
  return exercise ? exerciseMetadata(exercise).media : null;
};

/** The exercise that a text names, if the live workout still has it. */
export function namedSlot({ trainee, text }: Asked) {
  // The text must name an exercise before the live workout is even looked up, so a plain "המכשיר
  // תפוס" ends here and the caller falls back on the current slot.
  const live = exerciseIn(text) && liveWorkout(trainee);
  // Only what is left to do is searched, so an exercise whose sets are all done isn't found by
  // name. The comparison uses the name of what is performed, which after a swap matters more than
  // what was planned.
  return live && setsLeft(live.session).find(({ performedName }) => asksAbout(text)(performedName));
}

/** "המכשיר תפוס": another exercise, in the middle of a workout. */
export const swapping: Answer = {
  examples:
    'אפשר להחליף את התרגיל? · יש חלופה? · יש חלופה לתרגיל? · מה לעשות במקום התרגיל? · דלג על התרגיל הזה · תדלג על התרגיל · אפשר לדלג על התרגיל הזה? · לא רוצה לעשות את התרגיל הזה · המכשיר תפוס · זה תפוס · גם זה תפוס · הספסל תפוס, מה עושים בינתיים? · המכונה שבורה · תרגיל אחר · מישהו לקח לי את המוט · אין פה ספסל פנוי · לקחו לי את הכלוב · התרגיל הזה לא מתאים לי, תביא אחר · המכשיר תפוס, תן לי משהו אחר · תחליף לי את התרגיל · המכשיר תפוס כבר רבע שעה תביא משהו אחר · אני באמצע ולא מתאים לי התרגיל הזה, תחליף לי אותו · מישהו יושב לי על הספסל ומדבר בטלפון, מה אפשר לעשות בינתיים במקום זה · התחלתי את האימון ואין פה כבלים, תביאי תרגיל אחר · אני באמצע האימון והמכונה תפוסה, איך מחליפים את התרגיל הזה · המתקן מקולקל, איך אני שמה תרגיל אחר באימון שפתוח לי עכשיו · התחלתי כבר להתאמן ויש תרגיל שלא בא לי, איפה לוחצים להחליף · אין פה מוט · תחליף · הספסל לא פנוי · המכונה לא פנויה · כל המכשירים תפוסים',
  say(asked) {
    const { trainee, text } = asked;
    const session = liveWorkout(trainee)?.session;
    if (!session)
      return {
        content:
          'בינתיים עושים את התרגיל הבא, וחוזרים לזה אחר כך. באימון שהתחיל באפליקציה אני גם מציע תרגיל אחר במקומו.',
      };
    const slot = namedSlot(asked) ?? currentSlot(trainee, session);
    // Null is no reply at all: the search in coach.ts then goes on to the next matching answer.
    if (!slot) return null;
    const found = alternativesTo(trainee, session, slot);
    const isFound = found.kind === 'available';
    // The wording has three cases, while the card is attached in each. "דלג" also matches inside
    // "תדלג" and "לדלג", and such a text is pointed to the workout screen even when an alternative
    // exists. Without an alternative, the text names the exercise and offers skipping, and the
    // card gets the lookup's result unchanged.
    return {
      content:
        isFound && !text.includes('דלג')
          ? 'זה עובד על אותם שרירים, אז אפשר להחליף בלי להפסיד כלום.'
          : `${isFound ? 'אפשר להחליף אותו' : `ל**${slot.performedName}** אין כרגע תחליף טוב`}. לדלג אפשר במסך האימון, ב**אפשרויות לתרגיל**.`,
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
