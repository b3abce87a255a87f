import { MUSCLE_WORDS } from '@/domain/exercises/muscleWords';
import { searchCandidates } from '@/domain/exercises/searchCandidates';
import { likeness, soundOf } from '@/domain/exercises/spelling';
import { CATALOGUE } from '../../../exercises/catalogue';
import { circumstancesOf } from '../../../exercises/circumstances';
import { exerciseGuide, exerciseOfId, exercisePalette } from '../../../exercises/exerciseRecords';
import { speaksOf, wordAmong } from '../../../nutrition/spokenWords';
import type { Answer, Asked, Said } from '../answer';

/** The one that suits the trainee best. */
const search = ({ trainee }: Asked, wanted: string) =>
  searchCandidates(exercisePalette(circumstancesOf(trainee)), wanted)[0];

function shown(exerciseId: string | undefined): Said | null {
  const found = exerciseOfId(exerciseId ?? '');
  if (!found) return null;
  const { media, ...guide } = exerciseGuide(found);
  return {
    content: `**${found.nameHe}**. לחיצה על הכרטיס פותחת את כל השלבים.`,
    attachedWorkout: {
      kind: 'exercise',
      ...guide,
      card: media?.card ?? null,
      cardImage: media?.cardImage ?? null,
    },
  };
}

const ASKS_HOW = /^.*?(?:מה זה|איך (?:עושים|לעשות|מבצעים)) (?:את )?ה?/;
/** Whether a word belongs to the name of an exercise. */
export const namesExercise = wordAmong(CATALOGUE.map(({ nameHe }) => nameHe));

const SOUNDS = new Set(CATALOGUE.flatMap(({ nameHe }) => nameHe.split(' ').map(soundOf)));
/** "סקווט" */
const soundsLikeExercise = (word: string): boolean => soundOf(word).length > 2 && SOUNDS.has(soundOf(word));

const LIKE_ENOUGH = 0.6;

/** "איך עושים סקוואט?" */
export const exercise: Answer = {
  words: ['איך עושים|לעשות|מבצעים', 'איך עושים נכון', 'מה זה'],
  takes: (word) => namesExercise(word) || soundsLikeExercise(word),
  say(asked) {
    const name = asked.text
      .replace(ASKS_HOW, '')
      .replace(/[?!.]| נכון/g, '')
      .trim();
    const found = search(asked, name);
    return found && likeness(name, found.nameHe) >= LIKE_ENOUGH ? shown(found.exerciseId) : null;
  },
};

const MUSCLES = Object.values(MUSCLE_WORDS).flat();

/** "יש תרגיל לישבן?" */
export const exerciseForMuscle: Answer = {
  words: ['תרגיל|אימון', 'תרגיל טוב|טובים', 'מחזקים|לחזק|מגדילים|להגדיל'],
  takes: wordAmong(MUSCLES),
  say(asked) {
    const muscle = MUSCLES.find((one) => speaksOf(asked.text, one));
    return muscle ? shown(search(asked, muscle)?.exerciseId) : null;
  },
};
