import { approve, REFERRAL } from '../../proposals';
import { chooseOption } from '../../weeklyReview';
import type { Answer, Asked, Said } from '../answer';
import { letExpire } from '../cards';

/** "כן" does what the coach has just proposed. */
export const yes: Answer = {
  words: ['הכל|הכול בסדר', 'כן|בטח|ברור|סגור|אוקיי|בסדר|יאללה|סבבה|אחלה|מעולה|מצוין|טוב|קדימה|מאשר|מתאים|ok'],
  say(asked) {
    const { trainee, text, before } = asked;
    if (text.includes('?')) return null;
    const proposal = before?.workoutProposal;
    letExpire(proposal);
    const isOpen = proposal?.status === 'pending' || before?.weeklyReview?.status === 'pending';
    if (isOpen && trainee.account.safetyHeld) return { content: REFERRAL };
    if (before && proposal?.status === 'pending') {
      const answer = approve(trainee, before.id);
      if (answer.status === 'refused') return { content: answer.sentenceHe };
      return {
        content: proposal.scope === 'today_only' ? 'סגור. האימון של היום מוכן ככה.' : answer.sentenceHe,
      };
    }
    return choosing(asked) ?? finishing(asked) ?? { content: 'אני כאן, לכל שאלה.' };
  },
};

/** "לא" leaves it. */
export const no: Answer = {
  words: ['לא|עזוב|עזבי'],
  say({ text, before }) {
    // "אני לא יכולה" tells of somebody.
    if (!/^(?:לא|עזוב|עזבי)(?:,? (?:תודה|עכשיו|צריך|רוצה))?[.!]*$/.test(text)) return null;
    const proposal = before?.workoutProposal;
    letExpire(proposal);
    if (proposal?.status !== 'pending') return { content: 'אין בעיה. אני כאן אם זה ישתנה.' };
    proposal.status = 'kept';
    return { content: 'סגור, הכול נשאר כמו שהיה.' };
  },
};

/** The way of the week that suits it best. */
function choosing({ trainee, before }: Asked): Said | null {
  const option = before?.weeklyReview?.options.find(({ fits }) => fits);
  if (!before || !option || before.weeklyReview?.status !== 'pending') return null;
  const { status } = chooseOption(trainee, { messageId: before.id, optionId: option.id });
  return {
    content:
      status === 'applied' ? 'סגור, זה הכיוון לשבוע הזה.' : 'השבוע השתנה מאז, והאפשרויות כבר לא מתאימות.',
  };
}

/** The phone ends its workout itself: it may hold sets that haven't arrived. */
function finishing({ before }: Asked): Said | null {
  const card = before?.liveWorkoutCard;
  return card?.kind === 'finish_choice' && card.active
    ? { content: 'לחיצה כאן מסיימת אותו, וכל מה שנעשה נשמר.', liveWorkoutCard: card }
    : null;
}
