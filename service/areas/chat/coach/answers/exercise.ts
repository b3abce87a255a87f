import { KNOWN_EXERCISES } from '@/domain/exercises/knownExercises';
import { muscleGroupLabelFor } from '@/domain/exercises/muscles';
import { MUSCLE_WORDS } from '@/domain/exercises/muscleWords';
import { searchCandidates } from '@/domain/exercises/searchCandidates';
import { soundOf } from '@/domain/exercises/spelling';
import { formsOf, plain } from '../../../../hebrewWords';
import { CATALOGUE } from '../../../exercises/catalogue';
import { circumstancesOf, substitutesFor } from '../../../exercises/circumstances';
import { exerciseGuide, exercisePalette } from '../../../exercises/exerciseRecords';
import { speaksOf, wordAmong, wordsOf } from '../../../nutrition/spokenWords';
import { exerciseNaming } from '../../../programImport/exerciseNamed';
import type { Answer, Asked, Said } from '../answer';

/** The one that suits the trainee best. */
const search = ({ trainee }: Asked, wanted: string) =>
  searchCandidates(exercisePalette(circumstancesOf(trainee)), wanted)[0];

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
export const exerciseIn = ({ trainee, text }: Asked) =>
  exerciseNaming(exercisePalette(circumstancesOf(trainee)))(
    // "תחליף ללחיצת חזה"
    wordsOf(text)
      .filter(namesExercise)
      .join(' ')
      .replace(/(?<![א-ת])ל(?=ל)/g, ''),
  )?.candidate;

const asking = (asked: Asked, question: string): string | null => {
  const found = exerciseIn(asked);
  return found ? `${question} ${found.nameHe}?` : null;
};

/** "איך עושים סקוואט?" */
export const exercise: Answer = {
  asks: (asked) => asking(asked, 'איך עושים'),
  words: 'איך עושים|לעשות|מבצעים|לבצע, איפה שמים|לשים|מניחים, מה זה, הוראות|הסבר|טכניקה|להסביר תרגיל',
  takes: namesExercise,
  say: (asked) => shown(exerciseIn(asked)?.nameHe),
};

/** "יד אחורית" before "יד"; and "אמות" would be heard in "אם". */
const MUSCLES = Object.values(MUSCLE_WORDS)
  .flat()
  .filter((one) => one !== 'אמות')
  .sort((one, other) => other.length - one.length);
const namesMuscle = wordAmong(MUSCLES);
const muscleIn = ({ text }: Asked) => MUSCLES.find((one) => speaksOf(text, one));

/** "יש תרגיל לישבן?" */
export const exerciseForMuscle: Answer = {
  asks(asked) {
    const muscle = muscleIn(asked);
    return muscle ? `יש תרגיל טוב ל${muscle}?` : null;
  },
  words: 'תרגיל|אימון, לחזק|להגדיל|לפתח|לעבוד',
  takes: namesMuscle,
  say(asked) {
    const muscle = muscleIn(asked);
    return muscle ? shown(search(asked, muscle)?.nameHe) : null;
  },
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
  asks: (asked) => asking(asked, 'איפה מרגישים'),
  words: 'להרגיש|מרגיש|עובד|שרירים איפה|איזה|מה|רק|לא',
  takes: (word) => namesExercise(word) || namesMuscle(word),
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
  asks: (asked) => asking(asked, 'מה אפשר לעשות במקום'),
  words: 'במקום|תחליף|חלופה|להחליף|בלי|שונא|אחר, להוריד תוכנית',
  takes: namesExercise,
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
