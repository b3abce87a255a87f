/*
 * Finds an exercise by its name, by the conversation so far or by a muscle, weighs it against the
 * trainee's circumstances, and shows it or one that takes its place. Answers that settle on an
 * exercise are worded by one shared function, which also attaches the exercise card. A later "how
 * is this done?" reads that card from the message before, and turns to the exercise under way if
 * there was no such card. An exercise that harms the trainee isn't shown; a substitute is looked
 * for instead.
 */
import { objectionTo } from '../../../../coaching/exerciseChoice';
import { muscleGroupLabelFor } from '../../../../hebrewNames';
import { CATALOGUE, type CatalogueExercise } from '../../../exercises/catalogue';
import { circumstancesOf, harms, substitutesFor } from '../../../exercises/circumstances';
import { exerciseGuide, exerciseOfId } from '../../../exercises/exerciseRecords';
import { exercisesForMuscle } from '../../../exercises/exercisesForMuscle';
import { exerciseIn, muscleIn, namesExerciseOf } from '../../../exercises/exerciseWords';
import { currentSlot, liveWorkout } from '../../../workoutSession/workouts';
import type { Said } from '../../records';
import type { Answer, Asked } from '../answer';
import { untold, withOneName } from '../wording';
import { namedSlot, swapping } from './swapping';

/**
 * The opening is set right before the bold name, so it has to bring its own space at the end.
 */
function shown(exercise: CatalogueExercise, opening = ''): Said {
  // With no muscles this is an empty string, and the sentence about them is then left out as a
  // whole.
  const muscles = exercise.muscles.map(muscleGroupLabelFor).join(', ');
  return {
    content: `${opening}**${exercise.nameHe}**. לחיצה על הכרטיס פותחת את כל השלבים.${muscles && ` עובדים בעיקר: ${muscles}.`}`,
    attachedWorkout: { kind: 'exercise', ...exerciseGuide(exercise), card: exercise.card },
  };
}

/** "איך עושים סיבוב רוסי?" is asked like "איך עושים סקוואט?". */
export const asOfSquat = (text: string): string => withOneName(text, namesExerciseOf(text), 'סקוואט');

/** Another one for the same muscle. */
function insteadOf(unwanted: CatalogueExercise, { trainee }: Asked): Said {
  // A substitute with an objection is dropped, not ranked lower. If that leaves nothing to choose
  // from, the answer is that the exercise may be skipped.
  const fitting = substitutesFor(unwanted, trainee).flatMap(({ exercise, objection }) =>
    objection ? [] : exercise,
  );
  const other = untold(trainee, fitting);
  return other
    ? shown(other, `במקום ${unwanted.nameHe} אפשר `)
    : { content: `ל**${unwanted.nameHe}** אין כרגע תחליף שמתאים לך. אפשר לדלג עליו.` };
}

/** "איך עושים סקוואט?", "איפה מרגישים דדליפט?" */
export const exercise: Answer = {
  // Reads right only where suits holds, since a text without an exercise would put "undefined"
  // into the question.
  offer: ({ text }) => `איך עושים ${exerciseIn(text)?.nameHe}?`,
  suits: ({ text }) => exerciseIn(text) !== undefined,
  examples:
    'איך עושים סקוואט? · פלאנק · תסביר לי איך לעשות פלאנק · איך מבצעים לחיצת חזה? · מה זה דדליפט? · איך עושים נכון היפ ת׳ראסט? · תראה לי את הטכניקה של מתח · הוראות ללאנג׳ · איפה שמים את הרגליים בסקוואט? · סקוואט · תסביר לי לחיצת כתפיים · איך מבצעים חתירה בלי לפגוע בגב? · הסבר על חתירה · איך עושים היפ תראסט בלי לשבור את הגב · איך עושים פולי עליון, מושכים לחזה או לעורף · תראי לי איך מבצעים גשר ישבן · איך נראה לאנג׳ נכון · תסביר לי דדליפט רומני · לא מבינה איך עושים היפ תראסט · הסבר על פול אובר · מה זה בכלל גובלט סקווט ואיך מבצעים · איך עושים סקוואט בולגרי בלי ליפול · מה הטכניקה בהרחקת כתפיים לצדדים · חתירה עם משקולת יד, איך עומדים? · איך מבצעים מתח · הראה לי איך לעשות פייס פול · איפה מרגישים סקוואט? · על איזה שריר עובד דדליפט? · איפה אמורים להרגיש את זה בדדליפט? · מה מחזק פלאנק? · אילו שרירים עובדים במתח?',
  say(asked) {
    const found = exerciseIn(asked.text);
    // Null means that no exercise was recognised, so there is nothing to show.
    return found ? (harms(found, asked.trainee) ? insteadOf(found, asked) : shown(found)) : null;
  },
};

/** "איך עושים את זה?", of the exercise that was just shown, or that is under way. */
export const thisExercise: Answer = {
  isMove: true,
  examples:
    'איך עושים את זה? · יש תמונה? · איך עושים את התרגיל? · תראה לי איך עושים · תראה לי איך עושים את זה · איך מבצעים את זה? · תסביר את התרגיל · איך עושים את התרגיל הזה? · איזה שרירים זה עובד? · על מה זה עובד? · איך מבצעים את התרגיל? · יש סרטון של התרגיל? · יש סרטון? · יש וידאו? · תראה לי סרטון של זה · יש תמונה של התרגיל? · איך עושים את זה נכון? · איך עושים את התרגיל נכון? · איפה המרפקים צריכים להיות? · לאן ללכת עם המרפקים? · איפה שמים את הרגליים? · איך לעמוד?',
  // After a recipe, "איך עושים את זה?" asks about the dish. With no message before, this still
  // suits.
  suits: ({ before }) => !before?.attachedRecipe,
  say({ trainee, before }) {
    const card = before?.attachedWorkout;
    const session = liveWorkout(trainee)?.session;
    // Stays undefined when no workout is live.
    const current = session && exerciseOfId(currentSlot(trainee, session)?.performedExerciseId ?? '');
    // An exercise card comes before the workout under way, because it is what was just talked
    // about. Cards of another kind are passed over.
    const spokenOf = card?.kind === 'exercise' ? exerciseIn(card.nameHe ?? '') : current;
    return spokenOf ? shown(spokenOf) : { content: 'לחיצה על תרגיל בלשונית האימונים מראה איך עושים אותו.' };
  },
};

/** "מה במקום סקוואט?" */
export const insteadOfExercise: Answer = {
  offer: ({ text }) => `מה אפשר לעשות במקום ${exerciseIn(text)?.nameHe}?`,
  suits: exercise.suits,
  examples:
    'מה אפשר לעשות במקום סקוואט? · תרגיל אחר במקום לחיצת חזה · אני שונאת סקוואט, יש משהו אחר? · תחליף לי את הסקוואט · יש תחליף למתח? · אפשר להחליף מתח בפולי עליון? · אימון רגליים בלי סקוואט · לא בא לי על דדליפט, מה במקום? · הברך לא אוהבת לאנג׳ים, מה במקום? · אין פה מכונת לחיצת רגליים, מה במקומה? · שכיבות סמיכה כואבות לי בידיים, תן חלופה · מה אפשר לעשות במקום מתח, אני לא עולה אפילו אחד · אין מוט במכון שלי, מה עושים במקום דדליפט · אפשר להחליף ברפיז במשהו בלי קפיצות? השכנים למטה משתגעים · שונאת בורפיז, תן לי משהו אחר שעובד אותו דבר · המתח תפוס, יש תחליף? · הפולי העליון תפוס כבר רבע שעה, מה דומה לו? · לא מתחברת להיפ תראסט, יש משהו אחר? · לא בא לי על סקוואט · תרגיל אחר במקום סקוואט',
  say(asked) {
    // "להחליף מתח בפולי עליון"
    const [, unwanted = asked.text, wished = ''] = asked.text.match(/להחליף (?:את )?(.+?) ב([א-ת].+)/) ?? [];
    // "להחליף מתח בפולי עליון" gives "מתח" as unwanted and "פולי עליון" as wished. Without that
    // pattern the whole text is searched for the unwanted exercise, and nothing is wished for.
    const [found, other] = [exerciseIn(unwanted), exerciseIn(wished)];
    // The trainee's own wish is granted if both exercises list the same muscle first and the
    // wished one does no harm. Otherwise the wish is dropped and a replacement is sought below.
    if (found && other && found.muscles[0] === other.muscles[0] && !harms(other, asked.trainee))
      return shown(other, 'אפשר, זה עובד על אותם שרירים: ');
    // A slot that is named goes to the swapping answer first. Only without one is a substitute
    // suggested, and with no exercise either there is no answer.
    return namedSlot(asked) ? swapping.say(asked) : found ? insteadOf(found, asked) : null;
  },
};

/** "יש תרגיל לישבן?" */
export const exerciseForMuscle: Answer = {
  offer: ({ text }) => `יש תרגיל טוב ל${muscleIn(text)}?`,
  suits: ({ text }) => muscleIn(text) !== undefined,
  examples:
    'יש תרגיל טוב לישבן? · מה עושים לגב? · משהו לחזה · תוסיף לי תרגיל בטן בסוף · איך מחזקים את הגב? · תרגיל לבטן · איך לחזק כתפיים? · מה עושים בשביל ידיים? · תן לי תרגיל לרגליים · אני רוצה לעבוד על החזה · איזה תרגיל הכי טוב לתחת? · משהו ליד האחורית · בא לי עוד משהו לתאומים · תן חיזוק לידיים · משהו ליד האחורית, זה שמתנדנד לי כשאני מנופפת · איך מפתחים כתפיים רחבות, איזה תרגיל · תן משהו טוב לבטן תחתונה · מה עובד על יד אחורית · רוצה לחזק את הבטן, איזה תרגילים · משהו טוב לישבן? · איזה תרגיל עובד על גב תחתון · משהו ליד קדמית עם משקולות',
  say({ trainee, text }) {
    // Harm rules an exercise out for good, while an objection below only puts it behind the
    // others.
    const safe = exercisesForMuscle(CATALOGUE, muscleIn(text) ?? '').filter((one) => !harms(one, trainee));
    const circumstances = circumstancesOf(trainee);
    // The first exercise without an objection wins. If each has one, the first that does no harm
    // is still better than no answer.
    const best = safe.find((one) => !objectionTo(one, circumstances)) ?? safe[0];
    // Nothing is added to the workout here, so who asks to add an exercise is told where that is
    // done, and gets this one as an example.
    const opening = text.includes('תוסי') ? 'תרגיל מוסיפים במסך האימון. למשל, ' : '';
    return best ? shown(best, opening) : null;
  },
};
