import { KNOWN_EXERCISES } from '@/contracts/exercises/knownExercises';
import { MUSCLE_WORDS } from '@/contracts/exercises/muscleWords';
import { spokenNames } from '@/contracts/exercises/spokenNames';
import { plain, speaksOf, stemsOf, wordsOf } from '../../hebrewWords';
import { CATALOGUE, type CatalogueExercise } from './catalogue';

// Which exercise or muscle a text speaks of.

/** Heard in "אם", "כפולה" and "רואים"; and who says "בוקר טוב" greets. */
const ORDINARY = ['אמות', 'פולי', 'רואו', 'בוקר טוב'];

/** "סקוואט" and "סקווט" are one. */
const wordsIn = (text: string) => wordsOf(plain(text).replace(/(?<=[א-ת])א(?=[א-ת])/g, ''));
const stemsIn = (text: string) => wordsIn(text).flatMap(stemsOf);

const KNOWN = CATALOGUE.map((exercise) => {
  const { aliases = [], priority = 0 } = KNOWN_EXERCISES[exercise.nameEn] ?? {};
  const names = [exercise.nameHe, ...aliases, ...spokenNames(exercise)];
  const calls = names
    .filter((name) => !ORDINARY.includes(name))
    .map((name) => wordsIn(name).map((word) => stemsOf(word)[0] ?? ''));
  return { exercise, calls, priority };
});

/** The exercise of whose names a text has most, and what it has of them. */
function hear(text: string) {
  const said = new Set(stemsIn(text));
  const [best] = KNOWN.map(({ calls, ...known }) => {
    const heard = new Set(calls.filter((call) => call.every((stem) => said.has(stem))).flat());
    return { ...known, heard };
  }).sort((one, other) => other.heard.size - one.heard.size || other.priority - one.priority);
  return best?.heard.size ? best : undefined;
}

/** Whether a word belongs to the name of the exercise that a text speaks of. */
export function namesExerciseOf(text: string): (word: string) => boolean {
  const heard = hear(text)?.heard;
  return (word) => stemsIn(word).some((stem) => heard?.has(stem) === true);
}

export const exerciseIn = (text: string): CatalogueExercise | undefined => hear(text)?.exercise;

/** Whether a text asks about the exercise of this name: "סקוואט" is any squat. Without any, it asks about all. */
export function asksAbout(text: string): (name: string) => boolean {
  const asked = hear(text);
  return (name) => !asked || name === asked.exercise.nameHe || asked.heard.isSubsetOf(new Set(stemsIn(name)));
}

/** "יד אחורית" before "יד"; and "אמות" would be heard in "אם". */
const MUSCLES = Object.values(MUSCLE_WORDS)
  .flat()
  .filter((one) => one !== 'אמות')
  .sort((one, other) => other.length - one.length);
export const muscleIn = (text: string): string | undefined => MUSCLES.find((one) => speaksOf(text, one));
