/*
 * Takes a trainee's message, has it answered, and gives the answer back either whole or as a
 * stream of growing text. Both handlers go through `askedBy` and `takeTurn`, which record the
 * message and its answer under the same `sendId`. The answer enters the conversation only when
 * `keep` is called: at once in `send`, at the end of the stream in `sendStream`.
 */
import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import type { z } from 'zod';
import type { traineeChatSendInputSchema } from '@/contracts/chat/chat';
import { clock } from '../../clock';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { firstExperienceOf } from '../intake/intakeSteps';
import { recipeOf } from '../mealDiscovery/recipeBook';
import { loggedMealOf } from '../nutrition/ledger';
import { attachedMeal, attachedRecipe } from './cards';
import type { Asked } from './coach/answer';
import { answerOf } from './coach/coach';
import { conversationOf, newMessage } from './conversations';
import { pace } from './pace';
import type { Message } from './records';

const { chat: procedures } = signedIn;

type Sent = z.output<typeof traineeChatSendInputSchema>;

/**
 * Keeps what the trainee wrote. A message that is sent again under its id is kept once, and hears the same answer, which
 * stands in the conversation after `keep`.
 */
function takeTurn(asked: Asked, { conversationId, text, sendId = randomUUID() }: Sent) {
  const { trainee, origin, recipe, meal } = asked;
  const conversation = conversationOf(trainee, conversationId);
  // A message sent without an id was given a random one, so it counts as new.
  if (!conversation.messages.some((one) => one.sendId === sendId)) {
    conversation.messages.push(
      newMessage({
        direction: 'in',
        content: text,
        sendId,
        attachedRecipe: recipe ? attachedRecipe(recipe, origin) : null,
        attachedMeal: meal && meal !== 'gone' ? attachedMeal(meal, origin) : null,
      }),
    );
    firstExperienceOf(trainee).repliedAt ??= clock.now().toISOString();
  }
  // Both searches go back from the end. The message being answered is in the list by now, so
  // `question` has to pass over it by its `sendId`, or it would find itself.
  const before = conversation.messages.findLast(({ direction }) => direction === 'out');
  const question = conversation.messages.findLast(
    (one) => one.direction === 'in' && one.sendId !== sendId,
  )?.content;
  // The right side runs only if there is no answer yet, so a message that is sent again doesn't go
  // through `answerOf` a second time.
  trainee.chat.answers[sendId] ??= answerOf({ ...asked, before, question }, sendId);
  const answer = trainee.chat.answers[sendId];
  return {
    answer,
    keep() {
      // Compares by identity, which works because a repeated sending gets the very object that is
      // stored in `answers`. Two streams of one message thus add it once.
      if (!conversation.messages.includes(answer)) conversation.messages.push(answer);
    },
  };
}

/** What a message answers stands before it, and was said already. */
const QUOTE = /^(?:[ \t]*> .*(?:\n|$))+\s*/;

/**
 * Quoted lines at the start are cut off: "> hi", a line break and "yes" leave "yes". A text of
 * nothing but quotes would end up empty, and is taken whole instead. A meal that can't be found
 * becomes 'gone', which `takeTurn` doesn't attach.
 */
const askedBy = (trainee: Trainee, origin: string, { text, meal, recipe }: Sent): Asked => ({
  trainee,
  origin,
  text: text.replace(QUOTE, '') || text,
  meal: meal && (loggedMealOf(trainee, meal.mealId) ?? 'gone'),
  recipe: recipe ? recipeOf(recipe.recipeId, recipe.recipeVersionId) : undefined,
});

const replyOf = ({ content, replyOptions }: Message) => ({
  reply: { text: content, options: replyOptions ?? undefined },
});

const send = procedures.send.handler(({ input, context: { trainee, origin } }) => {
  const { answer, keep } = takeTurn(askedBy(trainee, origin, input), input);
  keep();
  return replyOf(answer);
});

const MOST_STEPS = 12;

/** The text as it grows, a few words at a time. */
function growing(text: string): string[] {
  // Each whitespace character is a place to cut, and so is the end of the text, so even an empty
  // text has one.
  const ends = [...text.matchAll(/\s|$/g)].map(({ index }) => index);
  const stride = Math.ceil(ends.length / MOST_STEPS);
  // Counted from the last place backwards, so that the final piece is the whole text. With 30
  // places the stride is 3, and places 2, 5 and so on up to 29 give 10 pieces.
  return ends.filter((_, place) => (ends.length - 1 - place) % stride === 0).map((end) => text.slice(0, end));
}

const sendStream = procedures.sendStream.handler(async function* ({ input, context: { trainee, origin } }) {
  const { answer, keep } = takeTurn(askedBy(trainee, origin, input), input);
  // Whoever stops listening finds the whole answer in the conversation.
  try {
    yield { type: 'status' as const, status: 'working' as const };
    await wait(pace.stepMs);
    yield { type: 'beat' as const };
    for (const text of growing(answer.content)) {
      yield { type: 'text' as const, text };
      await wait(pace.stepMs);
    }
  } finally {
    keep();
  }
  return replyOf(answer);
});

export const sending = { send, sendStream };
