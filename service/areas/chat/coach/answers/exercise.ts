import { CATALOGUE } from '../../../exercises/catalogue';
import { exerciseGuide } from '../../../exercises/exerciseRecords';
import type { Answer } from '../answer';

/** "איך עושים סקוואט?": the longest name of which the trainee wrote the beginning is meant. */
function exerciseIn(text: string) {
  const firstWords = (name: string, count: number) => name.split(' ').slice(0, count).join(' ');
  for (const count of [4, 3, 2, 1]) {
    const found = CATALOGUE.find(({ nameHe }) => text.includes(firstWords(nameHe, count)));
    if (found) return found;
  }
}

export const exercise: Answer = {
  words: ['איך עושים', 'איך מבצעים', 'מה זה'],
  say({ text }) {
    const found = exerciseIn(text);
    if (!found) return null;
    const { media, ...guide } = exerciseGuide(found);
    return {
      content: `זה **${found.nameHe}**. לחיצה על הכרטיס פותחת את כל השלבים.`,
      attachedWorkout: {
        kind: 'exercise',
        ...guide,
        card: media?.card ?? null,
        cardImage: media?.cardImage ?? null,
      },
    };
  },
};
