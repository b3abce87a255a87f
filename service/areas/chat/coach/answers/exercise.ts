import { KNOWN_EXERCISES } from '@/contracts/exercises/knownExercises';
import { MUSCLE_WORDS } from '@/contracts/exercises/muscleWords';
import { soundOf } from '@/contracts/exercises/spelling';
import { muscleGroupLabelFor } from '../../../../hebrewNames';
import { formsOf, plain, speaksOf, wordsOf } from '../../../../hebrewWords';
import { CATALOGUE } from '../../../exercises/catalogue';
import { circumstancesOf, substitutesFor } from '../../../exercises/circumstances';
import { exerciseGuide, exercisePalette } from '../../../exercises/exerciseRecords';
import { exercisesForMuscle } from '../../../exercises/exercisesForMuscle';
import { exerciseNaming } from '../../../programImport/exerciseNamed';
import type { Answer, Asked, Said } from '../answer';

const paletteOf = ({ trainee }: Asked) => exercisePalette(circumstancesOf(trainee));

function shown(name: string | undefined, opening = ''): Said | null {
  const found = CATALOGUE.find(({ nameHe }) => nameHe === name);
  if (!found) return null;
  const { media, ...guide } = exerciseGuide(found);
  return {
    content: `${opening}**${found.nameHe}**. לחיצה על הכרטיס פותחת את כל השלבים.`,
    attachedWorkout: {
      kind: 'exercise',
      ...guide,
      card: media?.card ?? null,
      cardImage: media?.cardImage ?? null,
    },
  };
}

const CALLS = CATALOGUE.flatMap(({ nameHe, nameEn }) => [
  nameHe,
  ...(KNOWN_EXERCISES[nameEn]?.aliases ?? []),
]);
/** Some are too short for their sound to tell them: "כפיפות". */
const NAMES = new Set(
  CALLS.flatMap((call) => plain(call).split(' ')).filter((name) => name.length > 4 || name === 'היפ'),
);
const SOUNDS = new Set(
  CALLS.flatMap((call) => call.split(' ').map(soundOf)).filter((sound) => sound.length > 2),
);

/** Whether a word belongs to the name of an exercise, however it is spelt: "סקווט". */
export const namesExercise = (word: string): boolean =>
  formsOf(plain(word)).some((form) => NAMES.has(form) || SOUNDS.has(soundOf(form)));

/** What a text calls an exercise. */
export function exerciseIn(asked: Asked) {
  const named = wordsOf(asked.text).filter(namesExercise).join(' ');
  // "תחליף ללחיצת חזה"
  return exerciseNaming(paletteOf(asked))(named.replace(/(?<![א-ת])ל(?=ל)/g, ''))?.candidate;
}

/** They ask about an exercise, and are offered with its name. */
const about = (question: string): Pick<Answer, 'offer' | 'suits'> => ({
  offer: (asked) => `${question} ${exerciseIn(asked)?.nameHe}?`,
  suits: (asked) => exerciseIn(asked) !== undefined,
});

/** "איך עושים סקוואט?" */
export const exercise: Answer = {
  ...about('איך עושים'),
  examples:
    'איך עושים סקוואט? · תסביר לי איך לעשות פלאנק · איך מבצעים לחיצת חזה? · מה זה דדליפט? · איך עושים נכון היפ ת׳ראסט? · תראה לי את הטכניקה של מתח · הוראות ללאנג׳ · איפה שמים את הרגליים בסקוואט? · סקוואט · תסביר לי לחיצת כתפיים · איך מבצעים חתירה בלי לפגוע בגב? · הסבר על חתירה · איך עושים היפ תראסט בלי לשבור את הגב · איך עושים פולי עליון, מושכים לחזה או לעורף · תראי לי איך מבצעים גשר ישבן · איך נראה לאנג׳ נכון · תסביר לי דדליפט רומני · לא מבינה איך עושים היפ תראסט · הסבר על פול אובר · מה זה בכלל גובלט סקווט ואיך מבצעים · איך עושים סקוואט בולגרי בלי ליפול · מה הטכניקה בהרחקת כתפיים לצדדים · חתירה עם משקולת יד, איך עומדים? · איך מבצעים מתח · הראה לי איך לעשות פייס פול',
  say: (asked) => shown(exerciseIn(asked)?.nameHe),
};

/** "יד אחורית" before "יד"; and "אמות" would be heard in "אם". */
const MUSCLES = Object.values(MUSCLE_WORDS)
  .flat()
  .filter((one) => one !== 'אמות')
  .sort((one, other) => other.length - one.length);
const muscleIn = (text: string) => MUSCLES.find((one) => speaksOf(text, one));

/** "יש תרגיל לישבן?" */
export const exerciseForMuscle: Answer = {
  offer: ({ text }) => `יש תרגיל טוב ל${muscleIn(text)}?`,
  suits: ({ text }) => muscleIn(text) !== undefined,
  examples:
    'יש תרגיל טוב לישבן? · איך מחזקים את הגב? · תרגיל לבטן · איך לחזק כתפיים? · מה עושים בשביל ידיים? · תן לי תרגיל לרגליים · אני רוצה לעבוד על החזה · איזה תרגיל הכי טוב לתחת? · משהו ליד האחורית · בא לי עוד משהו לתאומים · תן חיזוק לידיים · משהו ליד האחורית, זה שמתנדנד לי כשאני מנופפת · איך מפתחים כתפיים רחבות, איזה תרגיל · תן משהו טוב לבטן תחתונה · מה עובד על יד אחורית · רוצה לחזק את הבטן, איזה תרגילים · משהו טוב לישבן? · איזה תרגיל עובד על גב תחתון · משהו ליד קדמית עם משקולות',
  say: (asked) => shown(exercisesForMuscle(paletteOf(asked), muscleIn(asked.text) ?? '')[0]?.nameHe),
};

/** One for the same muscle that wasn't shown yet. */
export function anotherExercise({ trainee }: Asked, name: string): Said | null {
  const exercise = CATALOGUE.find(({ nameHe }) => nameHe === name);
  if (!exercise) return null;
  const wasShown = trainee.chat.conversations
    .flatMap(({ messages }) => messages)
    .flatMap(({ attachedWorkout: card }) => (card?.kind === 'exercise' ? card.nameHe : []));
  const fitting = substitutesFor(exercise, trainee).filter(({ objection }) => !objection);
  const other = fitting.find((one) => !wasShown.includes(one.exercise.nameHe)) ?? fitting[0];
  return other ? shown(other.exercise.nameHe, `במקום ${name} אפשר `) : null;
}

/** "איפה אמורים להרגיש דדליפט?" */
export const musclesOfExercise: Answer = {
  ...about('איפה מרגישים'),
  examples:
    'איפה מרגישים סקוואט? · על איזה שריר עובד דדליפט? · איפה אמורים להרגיש את זה בדדליפט? · מה מחזק פלאנק? · אילו שרירים עובדים במתח?',
  say(asked) {
    const found = exerciseIn(asked);
    if (!found) return null;
    const muscles = found.muscles.flatMap((muscle) => muscleGroupLabelFor(muscle) ?? []).join(', ');
    const advice = 'אם מרגישים רק מקום אחר, מורידים משקל ועושים את התנועה לאט.';
    return { content: `ב**${found.nameHe}** עובדים בעיקר: ${muscles}. ${advice}` };
  },
};

/** "מה במקום סקוואט?" */
export const insteadOfExercise: Answer = {
  ...about('מה אפשר לעשות במקום'),
  examples:
    'מה אפשר לעשות במקום סקוואט? · אני שונאת סקוואט, יש משהו אחר? · תחליף לי את הסקוואט · יש תחליף למתח? · אפשר להחליף מתח בפולי עליון? · אימון רגליים בלי סקוואט · לא בא לי על דדליפט, מה במקום? · הברך לא אוהבת לאנג׳ים, מה במקום? · אין פה מכונת לחיצת רגליים, מה במקומה? · שכיבות סמיכה כואבות לי בידיים, תן חלופה · מה אפשר לעשות במקום מתח, אני לא עולה אפילו אחד · אין מוט במכון שלי, מה עושים במקום דדליפט · אפשר להחליף ברפיז במשהו בלי קפיצות? השכנים למטה משתגעים · שונאת בורפיז, תן לי משהו אחר שעובד אותו דבר · המתח תפוס, יש תחליף? · הפולי העליון תפוס כבר רבע שעה, מה דומה לו? · לא מתחברת להיפ תראסט, יש משהו אחר?',
  say(asked) {
    // "להחליף מתח בפולי עליון"
    const [, unwanted = asked.text, wished] = asked.text.match(/להחליף (?:את )?(.+?) ב([א-ת].+)/) ?? [];
    const found = exerciseIn({ ...asked, text: unwanted });
    const other = wished && exerciseIn({ ...asked, text: wished });
    if (found && other && found.muscles[0] === other.muscles[0])
      return shown(other.nameHe, 'אפשר, זה עובד על אותם שרירים: ');
    return found ? anotherExercise(asked, found.nameHe) : null;
  },
};
