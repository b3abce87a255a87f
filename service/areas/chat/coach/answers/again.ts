import type { Answer } from '../answer';
import { anotherExercise } from './exercise';
import { changing } from './help';
import { pantry, recipe } from './recipe';

// What goes on from the coach's last words.

/** "לא הבנתי", "למה?": what was proposed still stands. */
export const explaining: Answer = {
  isMove: true,
  examples: 'לא הבנתי · למה? · ולמה? · מה אמרת? · תסביר · מה הכוונה? · לא ברור לי',
  say({ trainee: { chat }, before }) {
    if (!before) return null;
    const { id, content, workoutProposal, replyOptions } = before;
    const said = chat.reasons[id] ?? `הכוונה היא: ${content.split('\n\n')[0]}`;
    return { content: said, workoutProposal, ifApproved: chat.approvals[id], replyOptions };
  },
};

/** "משהו אחר", "עוד רעיון", "בלי דגים" */
export const another: Answer = {
  isMove: true,
  examples:
    'משהו אחר · עוד אחד · בלי דגים · בלי ביצים · בלי בשר · בלי עוף · בלי גבינה · בלי חלב · לא אוהב את זה · לא מתאים לי · ומשהו אחר? · עוד רעיון · משהו שונה',
  say(asked) {
    const { text, before, question = '' } = asked;
    if (before?.attachedRecipe)
      return (
        pantry.say({ ...asked, text: question }) ?? recipe.say({ ...asked, text: `${question} ${text}` })
      );
    if (before?.workoutProposal) return changing.say(asked);
    const card = before?.attachedWorkout;
    return card?.kind === 'exercise' ? anotherExercise(asked, card.nameHe ?? '') : null;
  },
};
