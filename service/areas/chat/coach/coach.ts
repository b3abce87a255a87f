import { newMessage } from '../conversations';
import type { Message } from '../records';
import type { Answer, Asked, Said } from './answer';
import { aboutAttached } from './answers/about';
import { another, explaining } from './answers/again';
import { no, yes } from './answers/agreeing';
import { cardio } from './answers/cardio';
import { day, drinking } from './answers/day';
import { eaten, foodsAmong, strangeFood } from './answers/eaten';
import { exercise, exerciseForMuscle, insteadOfExercise, musclesOfExercise } from './answers/exercise';
import { finishing } from './answers/finishing';
import { food, foodFacts, goals } from './answers/food';
import { changing, help } from './answers/help';
import { lastWorkout } from './answers/lastWorkout';
import { lighter, shorter } from './answers/less';
import { fixing, removing, setDone, swapping } from './answers/liveWorkout';
import { aversion, memory, recall } from './answers/memory';
import { quoted } from './answers/quote';
import { pantry, recipe } from './answers/recipe';
import { record } from './answers/record';
import { review } from './answers/review';
import { sessionsPerWeek } from './answers/sessionsPerWeek';
import { COURTESIES, FOOD_TIPS, JOYS, OTHER_TIPS, TRAINING_TIPS } from './answers/tips';
import { weighing, weight } from './answers/weight';
import { workout } from './answers/workout';
import { careFor, howIsItMeant, isExpecting, reminderOf, type Subject, wellAgain } from './care';
import { isQuestion, type Reading, readingWith, tellsWhatWas } from './words';

export type { Asked } from './answer';

/** By what they speak of: who isn't well hears nothing of training, or of food. */
const ANSWERS: Record<Subject, readonly Answer[]> = {
  training: [
    removing,
    swapping,
    finishing,
    shorter,
    lighter,
    cardio,
    sessionsPerWeek,
    workout,
    exercise,
    musclesOfExercise,
    insteadOfExercise,
    exerciseForMuscle,
    changing,
    review,
    lastWorkout,
    ...TRAINING_TIPS,
  ],
  food: [...FOOD_TIPS, goals, food, foodFacts, pantry, recipe, weight],
  logging: [drinking, eaten, weighing, fixing, setDone, aversion],
  other: [explaining, another, record, day, recall, help, yes, no, ...OTHER_TIPS, ...JOYS, ...COURTESIES],
};

const SUBJECTS = new Map(
  Object.entries(ANSWERS).flatMap(([subject, answers]) =>
    answers.map((answer) => [answer, subject as Subject]),
  ),
);

const read = readingWith([wellAgain, ...SUBJECTS.keys()]);

/** What is said instead of an answer; a meal may still be written down. */
const heldBack = (asked: Asked, answer: Answer): Said | null => {
  const reminder = reminderOf(asked.trainee, SUBJECTS.get(answer) ?? 'logging');
  return reminder && (foodsAmong(asked) ?? reminder);
};

const DOCTORS: Said = { content: 'בהיריון זה עניין לרופאה או לרופא שמלווים אותך, ולא לי.' };

const firstOf = <Item>(items: readonly Item[], say: (item: Item) => Said | null): Said | null =>
  items
    .values()
    .map(say)
    .find((said) => said !== null) ?? null;

/** The nearest that is clearly meant and has something to say. Deeds are written down before all. */
function answerTo(asked: Asked, readings: readonly Reading[]): Said | null {
  const isDeed = (answer: Answer) => SUBJECTS.get(answer) === 'logging';
  const clear = readings.flatMap(({ answer, isClear }) => (isClear ? answer : []));
  return firstOf([...clear.filter(isDeed), ...clear.filter((one) => !isDeed(one))], (answer) =>
    answer.isMedicalWhenExpecting && isExpecting(asked.trainee)
      ? DOCTORS
      : (heldBack(asked, answer) ?? answer.say(asked)),
  );
}

const GOES_ON = /^(?:אז ו?|ו)\S+(?: \S+){0,4}$/;

/** "ובבננה?" goes on from the question before; "הברזתי אתמול. מה עושים היום?" asks in one sentence, mostly the last. */
function answerInPart(asked: Asked): Said | null {
  const { text, question = '' } = asked;
  const together = isQuestion(question) && GOES_ON.test(text) ? [`${question} ${text}`] : [];
  const parts = text.split(/(?<=[.,:?!\n]|^לא הבנתי)\s+/).reverse();
  // A single word tells too little of what is asked, and who asks wants more than to have it written down.
  const telling = parts.filter(
    (part) => part === text || (part.includes(' ') && !(isQuestion(text) && tellsWhatWas(part))),
  );
  return firstOf([...together, ...telling], (part) => answerTo({ ...asked, text: part }, read(part)));
}

/** "אכלתי המבורגר, כמה נשאר לי?": what is told is written down before it is counted. */
function toldAndCounted(asked: Asked, readings: readonly Reading[]): Said | null {
  const told = asked.text.match(/^([^?]+?)[,.] .+\?/)?.[1] ?? '';
  const counting = readings.find(({ answer, isClear }) => isClear && answer.asks)?.answer;
  if (!tellsWhatWas(told) || (counting !== food && counting !== day)) return null;
  const logged = answerTo({ ...asked, text: told }, read(told));
  const counted = logged?.content.startsWith('רשמתי') ? answerTo(asked, readings) : null;
  return counted && { ...counted, content: `רשמתי. ${counted.content}` };
}

const optionsOf = (presses: readonly string[]) => presses.map((label) => ({ id: label, label }));

const MOST_TOPICS = 3;
const USUAL = ['מה האימון של היום?', 'מה כדאי לאכול עכשיו?', 'מה אפשר לשאול אותך?'];
/** Always offered with them: what wasn't understood may have been a hint. */
const IN_TROUBLE = 'משהו לא בסדר אצלי';

function topicsOf(asked: Asked, readings: readonly Reading[]): string[] {
  const topics = readings.flatMap(({ answer, isNear, nearness }) => {
    const asks = typeof answer.asks === 'function' ? answer.asks(asked) : answer.asks;
    return asks && isNear && !heldBack(asked, answer) ? { asks, nearness } : [];
  });
  // Beside one that is near, those that are far only distract.
  return topics
    .filter(({ nearness }) => nearness > (topics[0]?.nearness ?? 0) / 2)
    .map(({ asks }) => asks)
    .slice(0, MOST_TOPICS);
}

/** Nothing is guessed: the trainee chooses among what they may have meant, now or with what they said before. */
function choiceFor(asked: Asked, readings: readonly Reading[]): Said {
  const topics = topicsOf(asked, readings);
  const meant = howIsItMeant(asked.trainee, asked.text);
  if (meant)
    return { ...meant, replyOptions: [...optionsOf(topics.slice(0, 2)), ...(meant.replyOptions ?? [])] };
  const before = topics.length ? topics : topicsOf(asked, read(asked.question ?? ''));
  return (
    strangeFood(asked) ??
    reminderOf(asked.trainee, 'other') ?? {
      content: before.length ? 'לא בטוח שהבנתי. אולי אחד מאלה?' : 'את זה לא הבנתי. על מה נדבר?',
      why: 'כי אני מכיר רק חלק מהמילים, ועדיף לשאול מאשר לנחש.',
      presses: [...(before.length ? before : USUAL), IN_TROUBLE],
    }
  );
}

/** "בוקר טוב אומו, מה יש היום?" wants more than a greeting. */
const GREETING = /^(?:(?:היי?|שלום|אהלן|אומו|umo|(?:בוקר|צהריים|ערב) (?:טוב|אור))[\s,.!]+)+(?=\S+ \S)/i;

/** Whoever may be in trouble is heard first, and nobody is left without a way on. */
function think(asked: Asked): Said {
  const { trainee, text } = asked;
  const quote = quoted(asked);
  if (quote) return reminderOf(trainee, 'training') ?? quote;
  const readings = read(text.replace(GREETING, ''));
  return (
    careFor(trainee, text) ??
    aboutAttached(asked) ??
    memory(asked) ??
    toldAndCounted(asked, readings) ??
    answerTo(asked, readings) ??
    answerInPart(asked) ??
    foodsAmong(asked) ??
    choiceFor(asked, readings)
  );
}

export function answerOf(asked: Asked, sendId: string): Message {
  const { ifApproved, why, presses, ...message } = think(asked);
  const options = presses && { replyOptions: optionsOf(presses) };
  const answer = newMessage({ direction: 'out', sendId, ...message, ...options });
  if (ifApproved) asked.trainee.chat.approvals[answer.id] = ifApproved;
  if (why) asked.trainee.chat.reasons[answer.id] = why;
  return answer;
}
