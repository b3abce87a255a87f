import { namesFood } from '../../nutrition/foods';
import { inFigures } from '../../nutrition/spokenNumbers';
import { careFor, howIsItMeant, MISHEARD, NOT_WELL, reminderOf, wellAgain } from '../care/care';
import { newMessage } from '../conversations';
import { besideLast, press } from '../offers';
import type { Held, Message, Offer, Said } from '../records';
import type { Answer, Asked } from './answer';
import { aboutDish } from './answers/about';
import { another, details, explaining } from './answers/again';
import { no, yes } from './answers/agreeing';
import { cardio } from './answers/cardio';
import { asOfSquat, exercise, exerciseForMuscle, insteadOfExercise, thisExercise } from './answers/exercise';
import { finishing } from './answers/finishing';
import { asOfApple, food, foodFacts, goals } from './answers/food';
import { changing, help } from './answers/help';
import { lighter, shorter, whole } from './answers/less';
import { aversion, memory, recall } from './answers/memory';
import { day, lastWorkout, record, review, weight } from './answers/progress';
import { quoted } from './answers/quote';
import { recipe } from './answers/recipe';
import { sessionsPerWeek } from './answers/sessionsPerWeek';
import { swapping } from './answers/swapping';
import { workout } from './answers/workout';
import { type Found, searchAmong } from './search';
import { figureOf, perhapsEaten, told } from './telling/telling';
import { FOOD_TIPS, OTHER_TIPS, TRAINING_TIPS } from './tips/tips';

/** By what they speak of: who isn't well hears nothing of training, or of food. */
const ANSWERS: Record<Held | 'always', readonly Answer[]> = {
  training: [
    swapping,
    finishing,
    shorter,
    lighter,
    whole,
    cardio,
    sessionsPerWeek,
    workout,
    exercise,
    thisExercise,
    insteadOfExercise,
    exerciseForMuscle,
    changing,
    review,
    lastWorkout,
    ...TRAINING_TIPS,
  ],
  food: [...FOOD_TIPS, goals, food, foodFacts, recipe, weight],
  always: [wellAgain, aversion],
  other: [no, yes, explaining, details, another, record, day, recall, help, ...OTHER_TIPS],
};

const search = searchAmong(Object.values(ANSWERS).flat());

/** What is said instead of an answer that doesn't suit who isn't well. */
function heldBack({ trainee, care }: Asked, answer: Answer): Said | null {
  const subject = (['training', 'food', 'other'] as const).find((one) => ANSWERS[one].includes(answer));
  if (!subject) return null;
  return care?.holds?.includes(subject) ? care.said : reminderOf(trainee, subject);
}

const firstOf = <Item>(items: readonly Item[], say: (item: Item) => Said | null): Said | null =>
  items
    .values()
    .map(say)
    .find((said) => said !== null) ?? null;

const nearTo = (asked: Asked, text = asked.text): Found[] =>
  search(text, ({ suits }) => suits?.(asked) ?? true);

/** The answer to a text that leaves no doubt what it asks for, also of an exercise or a food that no example names. */
const answerTo = (asked: Asked): Said | null =>
  firstOf([asked.text, asOfSquat(asked.text), asOfApple(asked.text)], (text) =>
    firstOf(nearTo(asked, text), ({ answer, isSure }) =>
      isSure ? (heldBack(asked, answer) ?? answer.say(asked)) : null,
    ),
  );

/** "ובבננה?", "בעצם 20" */
const GOES_ON = /^(?:אז ו?|ו)[^\s\d]+(?: \S+){0,4}$|^(?:(?:בעצם|לא,?|רק) )*\d+$/;

/** Some go on from the question before; "הברזתי אתמול. מה עושים היום?" asks in one sentence, mostly the last. */
function answerInPart(asked: Asked): Said | null {
  const { text, question = '' } = asked;
  const together = GOES_ON.test(text) ? [`${question.replace(/\d+/, '')} ${text}`] : [];
  // A single word tells too little of what is asked.
  const parts = text.split(/(?<=[.,:?!\n])\s+/);
  const sentences = parts.filter((part) => part !== text && part.includes(' ')).reverse();
  const said = firstOf([...together, ...sentences], (part) => answerTo({ ...asked, text: part }));
  // "ולפני זה?" wants more than the same again, "בעצם 9500" may get it.
  return said?.content === asked.before?.content && !/\d/.test(text) ? null : said;
}

/** "אכלתי המבורגר, כמה נשאר לי?": what is told is written down before it is counted. */
function toldAndAsked(asked: Asked): Said | null {
  const [, statement = '', question] = asked.text.match(/^([^?]+?)[,.] (.+\?)$/s) ?? [];
  const said = question ? told({ ...asked, text: statement }) : null;
  if (!question || !said?.offers) return null;
  if (!answerTo({ ...asked, text: question })) return said;
  const offers = said.offers.map(
    (offer): Offer => ({
      ...offer,
      act() {
        const done = offer.act();
        const answer = done && answerTo({ ...asked, text: question });
        return answer ? { ...answer, ...done, content: `${done.content}\n\n${answer.content}` } : done;
      },
    }),
  );
  return { ...said, content: 'לרשום ביומן, ואז לענות?', offers };
}

const MOST_TOPICS = 3;
const USUAL = ['מה האימון של היום?', 'מה כדאי לאכול עכשיו?', 'מה אפשר לשאול אותך?'];

const offerOf = (asked: Asked, { examples, offer, isMove }: Answer) =>
  offer === null || isMove ? [] : (offer?.(asked) ?? examples.split(' · ')[0] ?? []);

/** Nothing is guessed: the trainee chooses among what they may have meant. */
function choiceFor(asked: Asked): Said {
  const topics = nearTo(asked)
    .flatMap(({ answer, isNear }) => (isNear && !heldBack(asked, answer) ? offerOf(asked, answer) : []))
    .slice(0, MOST_TOPICS);
  return (
    asked.care?.said ??
    reminderOf(asked.trainee, 'other') ?? {
      content: /^אכל(?:תי|נו) /.test(asked.text)
        ? `לא זיהיתי מאכל ב״${asked.text}״. אפשר לכתוב לי מה היה בצלחת, או לצלם אותה בלשונית התזונה.`
        : 'לא בטוח שהבנתי. אולי אחד מאלה?',
      why: 'כי אני מכיר רק חלק מהמילים, ועדיף לשאול מאשר לנחש.',
      offers: perhapsEaten(asked)?.offers,
      presses: [...(topics.length ? topics : USUAL), NOT_WELL],
    }
  );
}

/** "בוקר טוב אומו, מה יש היום?" wants more than a greeting. */
const GREETING =
  /^(?:(?:היי?|שלום|אהלן|(?:בוקר|צהריים|ערב) (?:טוב|אור))(?: אומו| umo)?[\s,.!]+)+(?=\S+ \S)|^(?:(?:טוב|אוקיי?|סבבה|תודה|חח+)[\s,.!]+)+(?=(?:אז |ו)?(?:מה|כמה|איך|מתי|למה|איפה|אפשר|יש|האמת) \S)/i;

/** "אני לא יכולה לחיות בלי קפה": of a food, it isn't meant as it is of a person. */
const asCraving = (text: string): string =>
  text.replace(/(?:אני )?(?:לא|אי) (?:יכולה?|מסוגלת?|מסתדרת?|אפשר) (?:לחיות )?בלי ([א-ת]+)/, (said, dear) =>
    namesFood(dear) ? `בא לי ${dear}` : said,
  );

const THUMB_UP = /^(?:👍\p{Emoji_Modifier}?\s*)+$/u;

/** They ask of what was spoken of. */
const BRIEF =
  /^(?:אז )?ו?(?:כמה(?: זמן(?: זה)?(?: \S*קח)?)?|מתי|איך|איפה|מה (?:אפשר )?לעשות|זה (?:הרבה|נורמלי|בסדר|מסוכן|טוב))\?*$/;

const answered = (asked: Asked): Said =>
  memory(asked) ??
  // "3 ביצים", of a meal that was written down just now, corrects it and asks nothing about it.
  (asked.meal || asked.recipe || !besideLast(asked)?.standing ? null : told(asked)) ??
  aboutDish(asked) ??
  toldAndAsked(asked) ??
  told(asked) ??
  answerTo(BRIEF.test(asked.text) ? { ...asked, text: `${asked.question ?? ''} ${asked.text}` } : asked) ??
  answerInPart(asked) ??
  aboutDish(asked, true) ??
  (asked.care === null ? howIsItMeant(asked.text, false) : null) ??
  choiceFor(asked);

/** Whoever may be in trouble is heard first, and nobody is left without a way on. */
function think(written: Asked): Said {
  const figures = inFigures(figureOf(written));
  const asked = { ...written, text: asCraving(figures.replace(GREETING, '').replace(THUMB_UP, 'כן')) };
  const { trainee, text, question = '' } = asked;
  const quote = quoted(asked);
  if (quote) return reminderOf(trainee, 'training') ?? quote;
  const pressed = press(asked);
  if (pressed) return pressed;
  if (text === MISHEARD) {
    trainee.chat.concern = null;
    return answered({ ...asked, text: question });
  }
  const care = careFor(trainee, text);
  if (care && !care.below) return care.said;
  const said = (care ? null : howIsItMeant(text, true)) ?? answered({ ...asked, care });
  if (!care?.below || said === care.said) return said;
  const { content, offers = [], presses = [] } = care.below;
  return {
    ...said,
    content: `${said.content}\n\n${content}`,
    offers: [...(said.offers ?? []), ...offers],
    presses: [...presses, ...(said.presses ?? [])],
  };
}

export function answerOf(asked: Asked, sendId: string): Message {
  const { presses = [], offers = [], entries, standing, ifApproved, why, ...message } = think(asked);
  const labels = new Set([...offers.map(({ label }) => label), ...presses]);
  const answer = newMessage({
    direction: 'out',
    sendId,
    ...message,
    ...(labels.size && { replyOptions: [...labels].map((label) => ({ id: label, label })) }),
  });
  asked.trainee.chat.beside[answer.id] = { offers, entries, standing, ifApproved, why };
  return answer;
}
