/*
 * Asks the trainee a fixed question about the day and carries out the chosen answer. `CHECK_INS`
 * holds the wording, the choices and their actions. Starting puts a question at the head of a
 * conversation marked with kind and date; answering finds that conversation by message id, looks
 * the choice up again in the table and adds the reply. The conversation is the state: its first
 * message is the question, and a second one means that it was answered.
 */
import type { ChatCheckInKind, ChatStartCheckInInput } from '@/contracts/chat/checkIns';
import type { ReplyOption } from '@/contracts/chat/messages';
import type { ShortSessionOutcome } from '@/contracts/training/offers';
import { calendarTodayOf, todayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { armLightSession, armShortSession } from '../training/variants';
import { plannedToday } from './cards';
import { newMessage, openConversation } from './conversations';

const { chat: procedures } = signedIn;

/** What the coach says to a choice, and does about it. */
type Choice = ReplyOption & {
  reply: string;
  /**
   * Without `act` the choice changes nothing, and `reply` always holds. With it, `reply` is said
   * only if the outcome's status is 'armed'.
   */
  act?: (trainee: Trainee, sessionIndex: number) => ShortSessionOutcome;
};

type CheckIn = {
  title: string;
  question: (input: ChatStartCheckInInput) => string;
  choices: Choice[];
};

const LIGHT: Choice = {
  id: 'light',
  label: 'אימון קל יותר',
  opens: 'training',
  reply: 'סגור, הורדתי סט מכל תרגיל, ואיפה שיש משקל גם הוא קל יותר. האימון מחכה.',
  act: armLightSession,
};
const SHORT: Choice = {
  id: 'short',
  label: 'חצי שעה וזהו',
  opens: 'training',
  reply: 'קיצרתי את האימון. הוא מחכה בלשונית האימונים.',
  // Fixes the length at 30 minutes, the half hour that the label promises, so the two must change
  // together.
  act: (trainee, sessionIndex) => armShortSession(trainee, sessionIndex, 30),
};
const AS_USUAL: Choice = { id: 'as_usual', label: 'כרגיל', reply: 'מעולה, הכול נשאר כמו שתכננו.' };
const REST: Choice = {
  id: 'rest',
  label: 'היום לנוח',
  reply: 'גם מנוחה היא חלק מהתוכנית. את האימון אפשר להעביר ליום אחר.',
};

const FEW_HOURS: Record<number, string | undefined> = { 1: 'חצי שעה', 2: 'שעה', 3: 'שעה וחצי', 4: 'שעתיים' };
/**
 * Up to four half hours have words of their own; others are halved into a number, so 3 gives 'שעה
 * וחצי' and 9 gives '4.5 שעות'.
 */
const hoursOf = (halfHours: number): string => FEW_HOURS[halfHours] ?? `${halfHours / 2} שעות`;

const NOTHING_TO_CHANGE = 'אין היום אימון שאפשר לשנות.';

const CHECK_INS: Record<ChatCheckInKind, CheckIn> = {
  short_night: {
    title: 'אחרי לילה קצר',
    // A missing or zero `sleepHalfHours` gets the general wording, so no "0 hours" is ever told.
    question: ({ sleepHalfHours }) =>
      `${sleepHalfHours ? `רק ${hoursOf(sleepHalfHours)} שינה הלילה` : 'הלילה היה קצר'}. מה מתאים להיום?`,
    choices: [LIGHT, AS_USUAL, REST],
  },
  busy_evening: {
    title: 'ערב עמוס',
    question: () => 'הערב נראה עמוס. מה עושים עם האימון?',
    choices: [SHORT, AS_USUAL, REST],
  },
  heavy_morning: {
    title: 'בוקר עייף',
    question: () => 'יש בקרים כבדים יותר. איך ממשיכים מכאן?',
    choices: [LIGHT, AS_USUAL, REST],
  },
  return_after_break: {
    title: 'חוזרים מהפסקה',
    // The copies change only the label. Their `id`, `reply` and `act` stay, so 'בקטן' still arms
    // the light session.
    question: () => 'כיף שחזרת. איך בא לך להתחיל?',
    choices: [
      { ...LIGHT, label: 'בקטן' },
      { ...AS_USUAL, label: 'מאיפה שעצרתי' },
    ],
  },
  return_follow_up: {
    title: 'האימון הראשון אחרי ההפסקה',
    // None of these choices has an `act`, so their replies are given whether or not a session is
    // planned today.
    question: () => 'איך היה לחזור?',
    choices: [
      { id: 'good', label: 'היה טוב', reply: 'איזה יופי. ממשיכים בקצב הזה.' },
      {
        id: 'hard',
        label: 'היה קשה',
        reply: 'זה טבעי אחרי הפסקה. אם גם הבא ירגיש כבד, אפשר לכתוב לי ונקל עליו.',
      },
      { id: 'not_yet', label: 'עוד לא התאמנתי', reply: 'אין לחץ. גם רבע שעה היא התחלה.' },
    ],
  },
};

/**
 * Two reckonings of today are accepted, and a date that matches either one counts.
 */
const isOfToday = (trainee: Trainee, localDate: string): boolean =>
  [todayOf(trainee), calendarTodayOf(trainee)].includes(localDate);

/** One conversation for each check-in of a day. Yesterday's isn't begun any more. */
const startCheckIn = procedures.startCheckIn.handler(({ input, context: { trainee } }) => {
  const { kind, localDate } = input;
  // Looked up before the day and the safety hold are checked, so a repeated start returns the same
  // conversation, even on a later day, and adds no second question.
  const known = trainee.chat.conversations.find(
    ({ checkIn }) => checkIn?.kind === kind && checkIn.localDate === localDate,
  );
  if (known) return { conversationId: known.id, stale: null };
  if (!isOfToday(trainee, localDate) || trainee.account.safetyHeld)
    return { conversationId: null, stale: null };
  const { title, question, choices } = CHECK_INS[kind];
  const conversation = openConversation(trainee, { kind: 'manual', title, checkIn: { kind, localDate } });
  // Takes `reply` and `act` off, so the message carries only what the app shows and sends back.
  // The answer is matched by `id` against `CHECK_INS`; renaming an id there turns a question
  // already asked into 'closed'.
  const replyOptions = choices.map(({ reply, act, ...option }) => option);
  conversation.messages.push(newMessage({ direction: 'out', content: question(input), replyOptions }));
  return { conversationId: conversation.id, stale: null };
});

/** The options of an ordinary message are no check-in's: the app sends their words as a message. */
const answerCheckIn = procedures.answerCheckIn.handler(({ input, context: { trainee } }) => {
  const conversation = trainee.chat.conversations.find(({ messages }) =>
    messages.some(({ id }) => id === input.messageId),
  );
  // The question must be the first message. Any second message counts as the answer, whatever it
  // says.
  const [question, answer] = conversation?.messages ?? [];
  const choices = conversation?.checkIn ? CHECK_INS[conversation.checkIn.kind].choices : [];
  const choice = choices.find(({ id }) => id === input.optionId);
  if (!conversation || !choice || question?.id !== input.messageId) {
    return { conversationId: conversation?.id ?? null, stale: 'closed' as const };
  }
  // Comes before the day check, so an answered question of yesterday reports 'answered' and not
  // 'closed'.
  if (answer) return { conversationId: conversation.id, stale: 'answered' as const };
  // What was asked of one day changes no other.
  if (!isOfToday(trainee, conversation.checkIn?.localDate ?? '')) {
    return { conversationId: conversation.id, stale: 'closed' as const };
  }
  const planned = plannedToday(trainee);
  // `act` runs only if a session is planned today. With none, or with an outcome other than
  // 'armed', the choice is still recorded, but `NOTHING_TO_CHANGE` is said in place of its reply.
  const isDone = !choice.act || (planned && choice.act(trainee, planned.sessionIndex).status === 'armed');
  conversation.messages.push(
    newMessage({ direction: 'in', content: choice.label }),
    newMessage({ direction: 'out', content: isDone ? choice.reply : NOTHING_TO_CHANGE }),
  );
  return { conversationId: conversation.id, stale: null };
});

export const checkIns = { startCheckIn, answerCheckIn };
