import { MUSCLE_WORDS } from '@/domain/exercises/muscleWords';
import { searchCandidates } from '@/domain/exercises/searchCandidates';
import { likeness } from '@/domain/exercises/spelling';
import { circumstancesOf } from '../../../exercises/circumstances';
import { exerciseGuide, exerciseOfId, exercisePalette } from '../../../exercises/exerciseRecords';
import type { Answer, Asked, Said } from '../answer';
import { says } from '../words';

/** Those that suit the trainee, best first. */
const search = ({ trainee }: Asked, wanted: string) =>
  searchCandidates(exercisePalette(circumstancesOf(trainee)), wanted);

function shown(exerciseId: string | undefined, more = ''): Said | null {
  const found = exerciseOfId(exerciseId ?? '');
  if (!found) return null;
  const { media, ...guide } = exerciseGuide(found);
  return {
    content: `**${found.nameHe}**. לחיצה על הכרטיס פותחת את כל השלבים.${more}`,
    attachedWorkout: {
      kind: 'exercise',
      ...guide,
      card: media?.card ?? null,
      cardImage: media?.cardImage ?? null,
    },
  };
}

const NAME =
  /(?:מה זה|איך (?:אני )?(?:עושים|עושה|לעשות|מבצעים|לבצע)) (?:את )?ה?([^?!.,]+?)(?: נכון| הזה| הזאת| בבית| אם .*)*(?:[?!.,]|$)/;
const SHORTEST_NAME = 3;
const LIKE_ENOUGH = 0.6;

/** "איך עושים סקוואט?" */
export const exercise: Answer = {
  words: ['איך לעשות לא מצליח', 'איך עושים|מבצעים|לעשות|לבצע|עושה', 'מה זה'],
  say(asked) {
    const [, name = ''] = asked.text.match(NAME) ?? [];
    if (name.length < SHORTEST_NAME) return null;
    const [found] = search(asked, name);
    return found && likeness(name, found.nameHe) >= LIKE_ENOUGH ? shown(found.exerciseId) : null;
  },
};

const MUSCLES = [...new Set(Object.values(MUSCLE_WORDS).flat())].sort(
  (one, other) => other.length - one.length,
);

/** "יש תרגיל לישבן?" */
export const exerciseForMuscle: Answer = {
  words: [
    'תרגיל -להחליף|אחר|הבא|כל|לא|אסור|בעיה',
    'איך|רוצה|בא לחזק|מחזק|להגדיל|ישבן|כתפיים|זרועות',
    'אימון בטן|חזה|גב|ידיים|רגליים|ישבן|כתפיים -כואב|הוריד|לרדת|מה',
    'חזה|ישבן|גב|בטן|כתפיים|ידיים|זרועות|רגליים גדול|חזק|חזקה|טוב|רחב|רחבות -כואב|לאכול|להוריד|לרדת|מרגיש',
    'לחזק|להתמקד|מחזקים|לחטב|מחטבים|לפתח|להגדיל|מגדיל|לעבוד|לאמן',
  ],
  say(asked) {
    const muscle = MUSCLES.find((word) => says(asked.text, word));
    if (!muscle) return null;
    const [first, ...others] = search(asked, muscle);
    const also = others.slice(0, 2).map(({ nameHe }) => nameHe);
    return shown(first?.exerciseId, also.length ? ` טובים גם ${also.join(' ו')}.` : '');
  },
};
