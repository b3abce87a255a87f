import { newMessage } from '../conversations';
import type { Message } from '../records';
import type { Answer, Asked, Said } from './answer';
import { aboutAttached } from './answers/about';
import { no, yes } from './answers/agreeing';
import { cardio } from './answers/cardio';
import { day } from './answers/day';
import { eaten, strangeFood } from './answers/eaten';
import { exercise, exerciseForMuscle } from './answers/exercise';
import { finishing } from './answers/finishing';
import { food, foodFacts, goals } from './answers/food';
import { help, unanswered } from './answers/help';
import { easier, lighter } from './answers/lighter';
import { fixing, fixingOne, removing, setDone, swapping } from './answers/liveWorkout';
import { aversion, memory, recall } from './answers/memory';
import { quoted } from './answers/quote';
import { otherRecipe, recipe } from './answers/recipe';
import { record } from './answers/record';
import { review } from './answers/review';
import { sessionsPerWeek } from './answers/sessionsPerWeek';
import { shorter } from './answers/shorter';
import { FOOD_TIPS, OTHER_TIPS, TRAINING_TIPS } from './answers/tips';
import { weight } from './answers/weight';
import { workout } from './answers/workout';
import { careFor, reminderOf, type Subject, UNCLEAR, wellAgain } from './care';
import { understanding } from './words';

export type { Asked } from './answer';

/**
 * By what they speak of: who isn't well hears nothing of training, or of food. Of those that know as many words of a
 * message, the first answers.
 */
const ANSWERS: Record<Subject, readonly Answer[]> = {
  training: [
    fixing,
    fixingOne,
    removing,
    setDone,
    swapping,
    finishing,
    shorter,
    lighter,
    easier,
    cardio,
    sessionsPerWeek,
    workout,
    exercise,
    exerciseForMuscle,
    review,
    ...TRAINING_TIPS,
  ],
  food: [...FOOD_TIPS, goals, food, foodFacts, recipe, otherRecipe, weight],
  other: [record, eaten, day, aversion, recall, help, yes, no, ...OTHER_TIPS, unanswered],
};

const subjectOf = (answer: Answer): Subject =>
  ANSWERS.training.includes(answer) ? 'training' : ANSWERS.food.includes(answer) ? 'food' : 'other';

const ALL = [wellAgain, ...Object.values(ANSWERS).flat()];

const LOST: Said = {
  content: `${UNCLEAR.opening}\n\n${UNCLEAR.help}`,
  why: 'כי אני מכיר רק חלק מהמילים, ותשובה שלא מתאימה יכולה להזיק.',
  replyOptions: [{ id: 'help', label: 'מה אפשר לשאול אותך?' }],
};

/** "בוקר טוב, מה האימון?" asks for the workout. */
const GREETING = /^(?:היי|הי|שלום|אהלן|(?:בוקר|ערב|צהריים) טוב)[,.!]* (?=\S+ \S)/;

function answerTo(asked: Asked): Said | null {
  const { trainee } = asked;
  const text = asked.text.replace(GREETING, '');
  for (const answer of understanding(ALL, text)) {
    const said = (answer !== wellAgain && reminderOf(trainee, subjectOf(answer))) || answer.say(asked);
    if (said) return said;
  }
  return null;
}

const ASKS_WHY = /^(?:אבל |אז )?ו?(?:למה|מדוע)(?: זה| ככה| כדאי)?[?!.]*$/;
const IS_QUESTION = /\?|^(?:מה|איך|כמה|מתי|איזה) /;
const GOES_ON = /^(?:אז )?ו\S+(?: \S+){0,2}$/;

/** "ולמה?" and "ואתמול?" go on from what was said before. */
function goingOn(asked: Asked): Said | null {
  const { trainee, text, before, question = '' } = asked;
  if (ASKS_WHY.test(text)) {
    const why = trainee.chat.reasons[before?.id ?? ''];
    return why ? { content: why } : reminderOf(trainee, 'training');
  }
  return IS_QUESTION.test(question) && GOES_ON.test(text)
    ? answerTo({ ...asked, text: `${question} ${text}` })
    : null;
}

/** What is understood as a whole is answered. All else is heard for signs of trouble first. */
function think(asked: Asked): Said {
  const { trainee, text, meal, recipe: dish } = asked;
  const quote = quoted(asked);
  if (quote) return reminderOf(trainee, 'training') ?? quote;
  return (
    (meal || dish ? null : answerTo(asked)) ??
    careFor(trainee, text) ??
    reminderOf(trainee, 'other') ??
    aboutAttached(asked) ??
    memory(asked) ??
    goingOn(asked) ??
    strangeFood(asked) ??
    LOST
  );
}

export function answerOf(asked: Asked, sendId: string): Message {
  const { ifApproved, why, ...message } = think(asked);
  const answer = newMessage({ direction: 'out', sendId, ...message });
  if (ifApproved) asked.trainee.chat.approvals[answer.id] = ifApproved;
  if (why) asked.trainee.chat.reasons[answer.id] = why;
  return answer;
}
