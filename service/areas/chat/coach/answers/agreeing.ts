/*
 * Turns a bare yes or no into an act on the coach's last message. A pending workout proposal comes
 * first: yes approves it, no marks it as kept. Otherwise yes presses the offer if there is just
 * one way to go, and shows the choices again if there are several.
 */
import { besideLast, press } from '../../offers';
import { approve, REFERRAL } from '../../proposals';
import type { Answer } from '../answer';

/** "כן" does what the coach has proposed. */
export const yes: Answer = {
  isMove: true,
  examples:
    'כן · תוסיף · מתאים · בטח · ברור · אחלה · יאללה · סבבה תעשה את זה · אוקיי · בסדר · מאשרת · מתאים לי · קדימה · כן, יאללה · מעולה · מושלם · טוב · בעצם כן · כן, לרשום · אוקי · אוקי יאללה · תרשום · כן תרשום · תרשום וזהו · תרשום ודי · אוקי תוסיף · כן תוסיף · טוב תרשום · כן, את שניהם · מדויק · נכון · כן בבקשה · כן, תודה · סגור · תרשמי · תוסיפי · ברור, תכניס · תכניסי · כן, תשמור · תשמרי · מאה אחוז · בהחלט · בשמחה · לגמרי · יופי · כן, את זה · סבבה · בסדר גמור · אין בעיה · ok · מצוין · מאשר · אשמח · בבקשה · כן אחי · כן אחותי · רשום · תוסיף ליומן · נו כן',
  say(asked) {
    const { trainee, before } = asked;
    if (before?.workoutProposal?.status === 'pending') {
      // Under a safety hold `approve` isn't called, so the proposal stays pending and only the
      // referral is said.
      if (trainee.account.safetyHeld) return { content: REFERRAL };
      const { status, sentenceHe } = approve(trainee, before.id);
      const isForToday = status === 'applied' && before.workoutProposal.scope === 'today_only';
      return { content: isForToday ? 'סגור. האימון של היום מוכן ככה.' : sentenceHe };
    }
    const last = besideLast(asked);
    // Either one reply option, or entries with one offer. With two offers a yes would be
    // ambiguous, so nothing is pressed.
    const isOnlyWay = before?.replyOptions?.length === 1 || (last?.entries && last.offers.length === 1);
    const isWritten = last?.standing === 'written';
    // What is already written leaves no offer to press, so a second "כן" doesn't record it again.
    const [offer] = isWritten ? [] : (last?.offers ?? []);
    // `press` gets the offer's label as the text, in place of the trainee's "כן".
    if (offer && isOnlyWay) return press({ ...asked, text: offer.label });
    const { replyOptions, weeklyReview, liveWorkoutCard } = before ?? {};
    const presses = replyOptions?.map(({ label }) => label);
    // Of several ways none is a yes.
    const isChoice = weeklyReview?.status === 'pending' || liveWorkoutCard?.kind === 'finish_choice';
    return (presses && !isWritten) || isChoice
      ? { ...last, content: 'אפשר לבחור כאן:', presses, weeklyReview, liveWorkoutCard }
      : { content: 'אני כאן, לכל שאלה.' };
  },
};

/** "לא" leaves it. */
export const no: Answer = {
  isMove: true,
  examples:
    'לא · תשאיר ככה · בטל · לא תודה · לא צריך · לא משנה תשאיר ככה · אל תשנה · לא משנה · עזוב · לא עכשיו · לא צריך, הסתדרתי · התחרטתי · מתחרטת · אל תרשום · עזוב, לא חשוב · בעצם עזוב · בעצם לא · עזוב, תחזיר את הרגיל · אז לא צריך · לא משנה, עזוב · לא לרשום',
  // The message must begin with a refusal, at most after 'אז' or 'בעצם': 'בעצם עזוב' passes, 'כן,
  // תרשום' doesn't.
  suits: ({ text }) => /^(?:אז |בעצם )?(?:לא|אל|עזו?ב|ה?מ?תחרט|ת?בטל|תשאיר)/.test(text),
  say({ before }) {
    const proposal = before?.workoutProposal;
    if (proposal?.status !== 'pending') return { content: 'אין בעיה. אני כאן אם זה ישתנה.' };
    // Changes the proposal on the message itself, so a later "כן" to it no longer finds it pending
    // and approves nothing.
    proposal.status = 'kept';
    return { content: 'סגור, הכול נשאר כמו שהיה.' };
  },
};
