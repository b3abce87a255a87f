/*
 * Answers short messages that mean something only against the coach's last one. What `before`
 * carries decides the path: an explanation repeats its cards, a question about a recipe goes to
 * `aboutDish`, and a wish for something else goes to the answer that deals with that kind of card.
 * A null from `say` lets the next answer be asked.
 */
import type { Answer } from '../answer';
import { aboutDish } from './about';
import { insteadOfExercise } from './exercise';
import { changing } from './help';
import { recipe } from './recipe';

// What goes on from the coach's last words.

const NO_MORE = 'יותר מזה אני לא יודע להסביר. אפשר לשאול אותי במילים אחרות.';

/** "לא הבנתי", "למה?": what was proposed still stands. */
export const explaining: Answer = {
  isMove: true,
  examples:
    'לא הבנתי · למה? · ולמה? · מה אמרת? · תסביר · מה הכוונה? · לא ברור לי · למה לא? · למה זה? · למה דווקא זה? · למה כל כך הרבה? · למה כל כך מעט? · למה ככה? · מה זה אומר? · אז למה?',
  say({ trainee: { chat }, before }) {
    if (!before) return null;
    const { id, workoutProposal, liveWorkoutCard, replyOptions } = before;
    // A reason kept beside the message goes first; without one, its first paragraph is repeated.
    // For 'A\n\nB' that is A.
    const { why = `הכוונה היא: ${before.content.split('\n\n')[0]}`, ...beside } = chat.beside[id] ?? {};
    const presses = replyOptions?.map(({ label }) => label);
    // Proposal and card are passed on, so they can still be acted upon from the new message. `why`
    // is now `NO_MORE`, so a further "למה?" that finds it beside this message isn't given the same
    // explanation again.
    return { ...beside, workoutProposal, liveWorkoutCard, presses, content: why, why: NO_MORE };
  },
};

/** "איך מכינים את זה?", of the recipe that was just shown. */
export const details: Answer = {
  isMove: true,
  examples:
    'איך מכינים את זה? · אפשר בלי בצל? · תן לי את המתכון · מה צריך לקנות? · כמה זמן זה לוקח? · כמה זמן לוקח להכין? · אכלתי · איך עושים את זה? · מה צריך בשביל זה? · מה המצרכים? · מה יש בזה? · איך מכינים? · כמה קלוריות יש בזה? · אכלתי אותו · אכלתי את זה · הכנתי ואכלתי · הכנתי את זה ואכלתי · תרשום את זה · יש בזה גלוטן? · יש בזה חלב? · יש בזה ביצים? · אפשר להכין מראש? · תוסיף את זה לצהריים · תוסיף את זה ליומן · איך עושים אותו? · איך מבצעים את זה?',
  suits: ({ before }) => Boolean(before?.attachedRecipe),
  // With `true`, a question that goes on about the dish but has no known answer gets the "don't
  // know" sentence instead of null.
  say: (asked) => aboutDish(asked, true),
};

/** "משהו אחר", "עוד רעיון", "בלי דגים" */
export const another: Answer = {
  isMove: true,
  examples:
    'משהו אחר · משהו יותר קל · מה עוד? · אין לי לחם · הבא · אין לי את המצרכים · יש עוד אופציה? · יש משהו דומה? · יש משהו דומה עם משקולות? · תביא משהו אחר · משהו צמחוני · משהו טבעוני · משהו בלי גלוטן · יש משהו בלי בישול? · משהו עם יותר חלבון · משהו עם פחות קלוריות · משהו קל יותר · עוד אחד · השני · את השני · הראשון · את הראשון · מה לעשות במקום? · יש חלופה? · אין לי ביצים · אין לי עוף · אין לי את זה · בלי דגים · בלי ביצים · בלי בשר · בלי עוף · בלי גבינה · בלי חלב · לא אוהב את זה · לא מתאים לי · ומשהו אחר? · תן לי משהו אחר · לא אוהבת את זה, תני משהו אחר · עוד רעיון · משהו שונה · לא בא לי · תראה לי משהו אחר · לא בא לי על זה · מה במקום? · מה במקום זה? · לא אוהבת · לא אוהב · אין לי סלמון · אין לי טונה · אין לי גבינה · אין לי תפוח · בעצם אין לי תפוח · בלי תפוח · לא אוהב תפוח',
  suits: ({ before }) =>
    Boolean(before?.attachedRecipe ?? before?.workoutProposal ?? before?.liveWorkoutCard) ||
    before?.attachedWorkout?.kind === 'exercise',
  // The first match wins: recipe, proposal, swap card, exercise card. `suits` lets any live card
  // in, but one that isn't 'swap_choice' ends in null unless an exercise is attached too.
  say(asked) {
    const { text, before, question = '' } = asked;
    // The earlier question is put in front, so its wishes still count: 'מה לאכול בערב?' and then
    // 'בלי דגים' are searched as one text.
    if (before?.attachedRecipe) return recipe.say({ ...asked, text: `${question} ${text}` });
    if (before?.workoutProposal) return changing.say(asked);
    if (before?.liveWorkoutCard?.kind === 'swap_choice')
      return {
        content:
          'בכרטיס אפשר לבחור בעצמך מכל התרגילים. ואפשר לעשות בינתיים את התרגיל הבא, ולחזור לזה אחר כך.',
        liveWorkoutCard: before.liveWorkoutCard,
      };
    const card = before?.attachedWorkout;
    // The exercise's name takes the place of the trainee's words, since "משהו אחר" doesn't say
    // which exercise is to be replaced.
    return card?.kind === 'exercise' ? insteadOfExercise.say({ ...asked, text: card.nameHe ?? '' }) : null;
  },
};
