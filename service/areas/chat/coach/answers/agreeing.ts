import { letExpire } from '../../cards';
import { approve, REFERRAL } from '../../proposals';
import { chooseOption } from '../../weeklyReview';
import type { Answer, Asked, Said } from '../answer';

const LATELY = 6;

/** What a yes is said to. "תעשה את זה" means the latest proposal, whatever was spoken of since. */
function standing({ trainee: { chat }, text, before }: Asked): Asked['before'] {
  if (!before || !text.includes('תעש')) return before;
  const { messages = [] } = chat.conversations.find((one) => one.messages.includes(before)) ?? {};
  return (
    messages.slice(-LATELY).findLast(({ workoutProposal }) => workoutProposal?.status === 'pending') ?? before
  );
}

/** "כן" does what the coach has proposed. */
export const yes: Answer = {
  isMove: true,
  examples:
    'כן · בטח · ברור · אחלה · יאללה · סבבה תעשה את זה · אוקיי · בסדר · מאשרת · מתאים לי · קדימה · כן, יאללה · מעולה · טוב',
  say(asked) {
    const { trainee } = asked;
    const before = standing(asked);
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
    return choosing(asked) ?? finishing(asked) ?? whichOf(asked);
  },
};

/** "לא" leaves it. */
export const no: Answer = {
  isMove: true,
  examples: 'לא · לא תודה · לא משנה · עזוב · לא עכשיו · לא צריך, הסתדרתי',
  suits: ({ text }) => /^(?:לא|עזו?ב)/.test(text),
  say({ before }) {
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

/** Of several ways none is a yes. */
const whichOf = ({ before }: Asked): Said =>
  before?.replyOptions
    ? { content: 'מה מאלה?', replyOptions: before.replyOptions }
    : { content: 'אני כאן, לכל שאלה.' };
