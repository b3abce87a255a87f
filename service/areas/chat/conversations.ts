/*
 * Keeps a trainee's conversations and answers the chat procedures that list, open, read and remove
 * them. Everything lives in trainee.chat and is changed in place: the helpers hand out the stored
 * objects themselves, not copies. Cards inside messages are stored as they were when written, so
 * history brings them up to date before it returns them, and that refresh stays in the stored
 * messages. Titles, in contrast, are worked out on each request and never stored back.
 */
import { randomUUID } from 'node:crypto';
import { ORPCError } from '@orpc/server';
import type { TraineeConversation } from '@/contracts/chat/chat';
import { clock } from '../../clock';
import { todayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { loggedMealOf } from '../nutrition/ledger';
import { cardioOffer } from '../training/cardio';
import { liveWorkout } from '../workoutSession/workouts';
import { attachedMeal, dayCard, letExpire } from './cards';
import type { Conversation, Message } from './records';

const { chat: procedures } = signedIn;

/**
 * The given fields are spread last, so a caller may set its own id, time or content type over
 * these defaults.
 */
export const newMessage = (message: Pick<Message, 'direction' | 'content'> & Partial<Message>): Message => ({
  id: randomUUID(),
  contentType: 'text',
  createdAt: clock.now().toISOString(),
  ...message,
});

export function openConversation(
  { chat }: Trainee,
  conversation: Pick<Conversation, 'kind' | 'title'> & Partial<Conversation>,
): Conversation {
  const opened: Conversation = {
    id: randomUUID(),
    createdAt: clock.now().toISOString(),
    localDate: null,
    messages: [],
    checkIn: null,
    ...conversation,
  };
  // The stored object is also the one returned, so messages added to it later are in the chat
  // without another step.
  chat.conversations.push(opened);
  return opened;
}

export function conversationOf({ chat }: Trainee, conversationId: string): Conversation {
  const conversation = chat.conversations.find(({ id }) => id === conversationId);
  // Only this trainee's conversations are searched, so the id of somebody else's is answered as
  // not found as well.
  if (!conversation) throw new ORPCError('NOT_FOUND', { status: 404 });
  return conversation;
}

/**
 * Opens the day's conversation on the first call and finds the same one on later calls that day.
 * It matches by kind and date, so one that was removed is replaced by a new, empty one.
 */
export const conversationOfToday = (trainee: Trainee): Conversation => {
  const localDate = todayOf(trainee);
  const known = trainee.chat.conversations.find((one) => one.kind === 'daily' && one.localDate === localDate);
  return known ?? openConversation(trainee, { kind: 'daily', title: 'השיחה של היום', localDate });
};

/** The message in any conversation. */
export const messageOf = ({ chat }: Trainee, messageId: string): Message | undefined =>
  chat.conversations.flatMap(({ messages }) => messages).find(({ id }) => id === messageId);

/**
 * Also the mark by which titleOf knows that a conversation has no title of its own. Stored titles
 * hold this text, so if it changes, older ones no longer match and keep it as their title.
 */
const UNTITLED = 'שיחה חדשה';
const TITLE_LENGTH = 40;

/** A conversation that the trainee opened is called by its first words, as are those of past days. */
function titleOf(trainee: Trainee, { title, localDate, messages }: Conversation): string {
  const first = messages.find(({ direction }) => direction === 'in');
  // Day keys are compared as text, which needs a format that sorts by date. Today's conversation
  // isn't past yet and keeps its own title.
  const isPast = localDate !== null && localDate < todayOf(trainee);
  if (!first || !(title === UNTITLED || isPast)) return title;
  // Takes the quote marks from the start of each line, but leaves the quoted words.
  const words = first.content.replace(/^[ \t]*> /gm, '');
  // After the cut at 40 characters the last word goes too, since it may be only half there. A
  // first word longer than that has no space before it and is simply cut.
  return words.length > TITLE_LENGTH ? `${words.slice(0, TITLE_LENGTH).replace(/\s+\S*$/, '')}…` : words;
}

const shown = (trainee: Trainee, conversation: Conversation): TraineeConversation => {
  const { id, kind, localDate, createdAt, messages } = conversation;
  return {
    id,
    kind,
    title: titleOf(trainee, conversation),
    localDate,
    createdAt,
    lastMessageAt: messages.at(-1)?.createdAt ?? createdAt,
    hasMessages: messages.length > 0,
  };
};

/** A meal that was changed since, or has gone: the trainee's own question is still about it. */
function refreshMeal(trainee: Trainee, message: Message, origin: string): void {
  // The stored card is made anew from the ledger. If the meal is gone, the coach's message loses
  // its card, while the trainee's own message keeps the last one it had.
  const { attachedMeal: shown, direction } = message;
  const logged = shown && loggedMealOf(trainee, shown.mealId);
  if (logged) message.attachedMeal = attachedMeal(logged, origin);
  else if (direction === 'out') message.attachedMeal = null;
}

/** The water that the message wrote down, unless it was taken back. */
function loggedBy(trainee: Trainee, { id, dayCard }: Message): number | undefined {
  // What a message wrote down is kept beside it, under the message's id. Messages without such a
  // record have no entries, so no drink matches and no amount is given.
  const { entries = [] } = trainee.chat.beside[id] ?? {};
  const drinkIds = entries.map(({ written }) => written?.drinkId);
  const stands = trainee.water.some((one) => drinkIds.includes(one.id) && !one.isUndone);
  return stands ? dayCard?.logged?.amountMl : undefined;
}

/** A set that the coach wrote down, and that may have been corrected or deleted since. */
function refreshSet({ workouts }: Trainee, card: Message['liveWorkoutCard']): void {
  if (card?.kind !== 'set_saved') return;
  const sets = workouts.flatMap(({ session }) => session.exercises.flatMap((slot) => slot.sets));
  const set = sets.find(({ id }) => id === card.setId);
  // Changes the card in place. A deleted set keeps the last known figures on its card and only its
  // state changes.
  Object.assign(card, set ? { reps: set.reps, loadKg: set.loadKg } : { state: 'deleted' });
}

/**
 * Cards tell how things stand now. What nobody has answered in time can't be answered any more, nor what is about a
 * workout that has ended.
 */
function refreshCards(trainee: Trainee, { messages }: Conversation, origin: string): void {
  // Both are looked up once, since they hold for every message of the conversation.
  const running = liveWorkout(trainee)?.session.id;
  const replaceable = cardioOffer(trainee);
  for (const message of messages) {
    const { workoutProposal, weeklyReview, liveWorkoutCard, cardioOffer: offer, dayCard: day } = message;
    for (const card of [workoutProposal, weeklyReview]) letExpire(card);
    refreshMeal(trainee, message, origin);
    refreshSet(trainee, liveWorkoutCard);
    // loggedBy reads the amount from the old card, and is called before the new card takes its
    // place. Once the drink has been undone, the new card is made without an amount.
    if (day) message.dayCard = dayCard(trainee, day.day, loggedBy(trainee, message));
    // Only a card of the workout that is running now stays active; with none running, the id is
    // undefined and matches no session.
    if (liveWorkoutCard) liveWorkoutCard.active = liveWorkoutCard.sessionId === running;
    if (offer) {
      // An offer can be pressed only while cardio can still be offered for the same session of the
      // plan. If the offer has moved on to another session, the older card is switched off.
      offer.active = replaceable.status === 'ok' && replaceable.planSessionIndex === offer.planSessionIndex;
    }
  }
}

/**
 * The newest message comes first, and an empty conversation counts by when it was opened. The
 * mapping makes a new array, so sorting leaves the stored order alone.
 */
const list = procedures.list.handler(({ context }) =>
  context.trainee.chat.conversations
    .map((conversation) => shown(context.trainee, conversation))
    .sort((one, other) => other.lastMessageAt.localeCompare(one.lastMessageAt)),
);

/**
 * Reading has an effect here: the first request of a day stores a new conversation.
 */
const daily = procedures.daily.handler(({ context: { trainee } }) =>
  shown(trainee, conversationOfToday(trainee)),
);

const create = procedures.create.handler(({ context }) =>
  shown(context.trainee, openConversation(context.trainee, { kind: 'manual', title: UNTITLED })),
);

const history = procedures.history.handler(({ input, context: { trainee, origin } }) => {
  const conversation = conversationOf(trainee, input.conversationId);
  // Must come before the answer is put together, because the messages returned are the stored ones
  // that this changes.
  refreshCards(trainee, conversation, origin);
  const { displayName } = trainee.account;
  return {
    conversation: shown(trainee, conversation),
    messages: conversation.messages,
    // A conversation that the trainee opened begins with their own words.
    opener:
      conversation.kind === 'daily' && conversation.messages.length === 0
        ? `היי${displayName ? ` ${displayName}` : ''}, מה שלומך היום?`
        : '',
  };
});

const remove = procedures.remove.handler(({ input, context: { trainee } }) => {
  // An unknown id removes nothing and is still answered with ok, so the request can be repeated.
  trainee.chat.conversations = trainee.chat.conversations.filter(({ id }) => id !== input.conversationId);
  return { ok: true as const };
});

/**
 * An unknown conversation is an error, but an unknown message isn't: nothing gets shorter, and
 * removed is false.
 */
const removeMessage = procedures.removeMessage.handler(({ input, context: { trainee } }) => {
  const conversation = conversationOf(trainee, input.conversationId);
  const left = conversation.messages.filter(({ id }) => id !== input.messageId);
  const removed = left.length < conversation.messages.length;
  conversation.messages = left;
  return { removed };
});

const react = procedures.react.handler(({ input, context: { trainee } }) => {
  const message = messageOf(trainee, input.messageId);
  if (!message) throw new ORPCError('NOT_FOUND', { status: 404 });
  // One reaction is kept for each message, so a new one replaces the one before.
  message.reaction = input.reaction;
  return { ok: true as const };
});

export const conversations = { list, daily, create, history, remove, removeMessage, react };
