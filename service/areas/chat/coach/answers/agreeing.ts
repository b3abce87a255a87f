import { approve, REFERRAL } from '../../proposals';
import { chooseOption } from '../../weeklyReview';
import type { Asked, Said } from '../answer';
import { letExpire } from '../cards';
import { wordsOf } from '../words';

const YES =
  'כן בטח ברור סגור אוקיי אוקי ok yes בסדר יאללה סבבה אחלה מעולה טוב תעשה תעשי אשמח רוצה קדימה מאשר מאשרת מתאים נשמע לך על בוא';
const NO = 'לא משנה חשוב עזוב עזבי no צריך רוצה עכשיו מתאים לי';
const POLITE = 'תודה בבקשה אחי מאמן נו אז זה את';

const consistsOf = (text: string, words: string): boolean => {
  const known = wordsOf(`${words} ${POLITE}`);
  return wordsOf(text).every((word) => known.includes(word));
};

const agrees = (text: string): boolean => consistsOf(text, YES) && !consistsOf(text, '');
const declines = (text: string): boolean => consistsOf(text, NO) && /(?<![א-ת])(לא|עזוב|עזבי)|no/.test(text);

/** What somebody says who agrees to the only thing that was offered to be said. */
export function meaningOf({ text, before }: Asked): string {
  const [only, ...others] = before?.replyOptions ?? [];
  return only && others.length === 0 && agrees(text) ? only.label : text;
}

/** "כן" does what the coach has just proposed, and "לא" leaves it. Null when nothing was. */
export function agreeing(asked: Asked): Said | null {
  const { trainee, text, before } = asked;
  const proposal = before?.workoutProposal;
  letExpire(proposal);
  if (declines(text)) {
    if (proposal?.status !== 'pending') return { content: 'אין בעיה. אני כאן אם זה ישתנה.' };
    proposal.status = 'kept';
    return { content: 'סגור, הכול נשאר כמו שהיה.' };
  }
  if (!agrees(text)) return null;
  const isOpen = proposal?.status === 'pending' || before?.weeklyReview?.status === 'pending';
  if (isOpen && trainee.account.safetyHeld) return { content: REFERRAL };
  if (before && proposal?.status === 'pending') {
    const answer = approve(trainee, before.id);
    if (answer.status === 'refused') return { content: answer.sentenceHe };
    return {
      content: proposal.scope === 'today_only' ? 'סגור. האימון של היום מוכן ככה.' : answer.sentenceHe,
    };
  }
  return choosing(asked) ?? finishing(asked) ?? { content: 'מעולה. מה הדבר הבא?' };
}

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
