import { KNOWN_EXERCISES } from '@/contracts/exercises/knownExercises';
import { fold, soundOf } from '@/contracts/exercises/spelling';
import { spokenNames } from '@/contracts/exercises/spokenNames';
import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';

const SHORT_FORMS: Record<string, string> = {
  db: 'dumbbell',
  bb: 'barbell',
  kb: 'kettlebell',
  לח: 'לחיצ',
  פש: 'פשיט',
  // Without its vowels it would be "מתח".
  מתיחה: 'stretch',
  מתיחת: 'stretch',
  מתיחות: 'stretch',
};
const FILLERS =
  'עם של על לכל כל אני עושה לעשות תעשי תעשה the a with and on each per do then לפני אחרי before after'.split(
    ' ',
  );
/** What is lifted is no movement: "מתח, משקל גוף" isn't a squat. */
export const BODYWEIGHT = /משקל גוף|body ?weight/gi;
const LOAD_ROOTS = ['משקל', 'גוף', 'body', 'weight', 'bodyweight'].map(rootOf);

/** A word without its prefix and its ending, however it is spelt. */
function rootOf(typed: string): string {
  const word = SHORT_FORMS[typed] ?? typed;
  const bare = word.replace(/^(?:[בלו]?ה|[בלו])(?=[א-ת]{2})/, '').replace(/(?<=[א-ת]{2})(?:ות|[הת])$/, '');
  const sound = soundOf(bare);
  return sound.length > 1 ? sound : bare.replace(/s$/, '');
}

const rootsOf = (text: string): string[] => [
  ...new Set((fold(text).match(/[a-zא-ת]+/g) ?? []).filter((word) => !FILLERS.includes(word)).map(rootOf)),
];

type Named = Pick<ProgramImportCandidate, 'nameHe' | 'nameEn'>;

/** Answers the exercise that a text names, and how surely: 1 for one of its very names. */
export type Naming<One extends Named = Named> = (text: string) => { candidate: One; likeness: number } | null;

const LIKE_ENOUGH = 0.55;
/** Of "פולי רחב" and "מתח רחב" one word is the same, and it isn't the one that counts. */
const HALF = 0.5;

/** A fly and a reverse fly are alike in all but what they train. So are whatever these words make something else of. */
const CONTRARY = 'stretch reverse הפוך decline שלילי upright זקופה jump קפיצה calf תאומים עקבים'
  .split(' ')
  .map(rootOf);

export function exerciseNaming<One extends Named>(candidates: readonly One[]): Naming<One> {
  const known = candidates.map((candidate) => {
    const { aliases = [], priority = 0 } = KNOWN_EXERCISES[candidate.nameEn] ?? {};
    const names = [candidate.nameHe, candidate.nameEn, ...aliases, ...spokenNames(candidate)].map(rootsOf);
    return { candidate, priority, names, all: new Set(names.flat()) };
  });

  function best(text: string) {
    const roots = rootsOf(text);
    if (!roots.length) return null;
    const likenessTo = (name: string[]) => {
      if (name.join('') === roots.join('')) return 1;
      const isContrary = CONTRARY.some((root) => name.includes(root) !== roots.includes(root));
      const shared = name.filter((root) => roots.includes(root));
      const isOther = isContrary || shared.every((root) => LOAD_ROOTS.includes(root));
      return isOther ? 0 : (2 * shared.length) / (name.length + roots.length);
    };
    const [first] = known
      .map(({ candidate, priority, names, all }) => {
        const likeness = Math.max(...names.map(likenessTo));
        // Of two that are equally like it, the one that explains more of the words.
        const explained = roots.filter((root) => all.has(root)).length / roots.length;
        return { candidate, priority, likeness, sureness: (likeness + explained) / 2 };
      })
      .toSorted((one, other) => other.sureness - one.sureness || other.priority - one.priority);
    // One word of a longer name may mean anything: "push", "chest".
    const isLike = first && first.likeness > HALF && first.sureness >= (roots.length > 1 ? LIKE_ENOUGH : 1);
    return isLike ? first : null;
  }

  return (text) => {
    const whole = best(text) ?? best(text.replace(BODYWEIGHT, ''));
    if (whole) return whole;
    // What stands beside the name may be a remark.
    const parts = text.split(/[(),:;/]|\s-\s/).filter((part) => part.trim());
    const found = parts.length > 1 ? parts.flatMap((part) => best(part) ?? []) : [];
    return found.toSorted((one, other) => other.likeness - one.likeness)[0] ?? null;
  };
}
