import { clock } from '../../../clock';
import { newMessage } from '../conversations';
import type { Message } from '../records';
import { type Answer, type Asked, adviceOn, type Said } from './answer';
import { aboutAttached } from './answers/about';
import { agreeing, meaningOf } from './answers/agreeing';
import { cardio } from './answers/cardio';
import { day } from './answers/day';
import { eaten } from './answers/eaten';
import { exercise, exerciseForMuscle } from './answers/exercise';
import { finishing } from './answers/finishing';
import { food, goals } from './answers/food';
import { foodFacts } from './answers/foodFacts';
import { CRASH_DIET, HEALTH } from './answers/health';
import { help } from './answers/help';
import { lighter } from './answers/lighter';
import { fixing, removing, setDone, swapping } from './answers/liveWorkout';
import { memory } from './answers/memory';
import { moving } from './answers/moving';
import { quoted } from './answers/quote';
import { recipe } from './answers/recipe';
import { record } from './answers/record';
import { review } from './answers/review';
import { sessionsPerWeek } from './answers/sessionsPerWeek';
import { shorter } from './answers/shorter';
import { FOOD_TIPS } from './answers/tipsOnFood';
import { LIFE_TIPS, SMALL_TALK } from './answers/tipsOnLife';
import { TRAINING_TIPS } from './answers/tipsOnTraining';
import { URGENT } from './answers/urgent';
import { weight } from './answers/weight';
import { workout } from './answers/workout';
import { heedConcerns } from './concern';
import { EVERYDAY_WORDS, withoutSayings } from './everyday';
import { knowing, knowsAll, learn, says, wordsOf } from './words';

export type { Asked } from './answer';

/** Those that change something or know the trainee's records come before the tips that fit as well. */
const ANSWERS: readonly Answer[] = [
  fixing,
  removing,
  setDone,
  swapping,
  finishing,
  eaten,
  moving,
  ...adviceOn('food', foodFacts, goals),
  ...adviceOn('training', shorter, lighter),
  record,
  ...adviceOn('training', exercise, exerciseForMuscle, sessionsPerWeek, ...TRAINING_TIPS),
  ...adviceOn('food', ...FOOD_TIPS),
  ...LIFE_TIPS,
  recipe,
  cardio,
  ...adviceOn('training', review),
  day,
  ...adviceOn('food', weight, food),
  ...adviceOn('training', workout),
  help,
];

const EVERYDAY = [...ANSWERS, ...SMALL_TALK, EVERYDAY_WORDS];

learn([...URGENT, ...HEALTH, CRASH_DIET, ...EVERYDAY]);

const LOST: Said = {
  content: 'על זה עוד אין לי תשובה טובה. אולי אחד מאלה?',
  replyOptions: [
    { id: 'workout', label: 'מה האימון של היום?' },
    { id: 'food', label: 'כמה נשאר לאכול היום?' },
    { id: 'week', label: 'איך היה השבוע?' },
    { id: 'help', label: 'מה אפשר לשאול אותך?' },
  ],
};

/** For who may need more than a coach. */
const UNCLEAR: Said = {
  content:
    'לא הבנתי עד הסוף. אפשר לכתוב לי את זה במילים אחרות?\n\nואם משהו לא בסדר עכשיו, עדיף לדבר עם רופא או רופאה, ואפשר להתקשר: **101** כשזה דחוף, **1201** (ער״ן) כשכבד על הלב.',
};

const QUESTION = 'מה|איך|כמה|מתי|איפה|למה|איזה|איזו|אפשר|תן|תני|האם';
const asks = (text: string): boolean => text.includes('?') || says(text, QUESTION);

const TELLS_OF_SELF = /(?<![א-ת])(?:אני|לי|שלי|אותי|עצמי|איתי|בי)(?![א-ת])/;

/** The first that has something to say: as the words are written, or else as they may have been meant. */
function ask(answers: readonly Answer[], asked: Asked, suits: (answer: Answer) => boolean = () => true) {
  for (const freely of [false, true]) {
    for (const answer of knowing(answers, asked.text, { freely })) {
      const said = suits(answer) ? answer.say(asked) : null;
      if (said) return said;
    }
  }
  return null;
}

/**
 * People may be in trouble that no list of signs knows. They hear an everyday answer only if it accounts for all they
 * say: "לא ישנתי בגלל התינוק" is about sleep, "הייתי רוצה לישון ולא לחזור" isn't.
 */
function askOfEveryday(answers: readonly Answer[], asked: Asked): Said | null {
  const told = withoutSayings(asked.text);
  // Who has eaten may name foods that nobody knows.
  const isMeal = (answer: Answer) => answer === eaten && !TELLS_OF_SELF.test(told);
  return ask(answers, asked, (answer) => isMeal(answer) || knowsAll([answer, EVERYDAY_WORDS], told));
}

/** What nobody understands. Only a plain question is surely none of somebody in trouble. */
const lost = ({ text }: Asked): Said =>
  asks(text) && !TELLS_OF_SELF.test(text) && knowsAll(EVERYDAY, text) ? LOST : UNCLEAR;

const FEW_WORDS = 4;
const MOST_SMALL_TALK = 6;
const ASKS_WHY = /^(אבל |אז )?(ו?למה|מדוע|תסביר|תפרט|תרחיב|מה הכוונה|איך זה עוזר|באמת)/;
const GOES_ON =
  /^(ו(?!או)|עוד|בלי|אבל|במקום|משהו אחר|משהו עם|לא אוהב|לא בא לי|אחר|יש עוד|מה עוד|תן עוד|תני עוד)/;

/** "ולמה?", "עוד רעיון", "בלי דגים" go on from the coach's last message. */
function goingOn(asked: Asked): Said | null {
  const { trainee, text, before } = asked;
  const topic = before && trainee.chat.topics[before.id];
  if (!topic || wordsOf(text).length > FEW_WORDS) return null;
  const { question, more = 'זה מה שאני יודע על זה. על מה עוד נדבר?' } = topic;
  if (ASKS_WHY.test(text)) return { content: more, question };
  if (!GOES_ON.test(text)) return null;
  const whole = `${question} ${text}`;
  const said = askOfEveryday(ANSWERS, { ...asked, text: whole });
  if (!said) return null;
  return said.content === before.content ? { content: more, question } : { ...said, question: whole };
}

/** What is told of the body or the mood, and what is asked beside it waits. */
const caring = (answers: readonly Answer[], asked: Asked): Said | null =>
  ask(answers, { ...asked, text: withoutSayings(asked.text) });

function think(typed: Asked): Said {
  const asked = { ...typed, text: meaningOf(typed) };
  const quote = quoted(asked);
  if (quote) return quote;
  const noted = memory(asked);
  const careful = caring(HEALTH, asked) ?? caring(adviceOn('food', CRASH_DIET), asked);
  if (noted && !careful && !asks(asked.text)) return noted;
  const said =
    careful ??
    aboutAttached(asked) ??
    agreeing(asked) ??
    goingOn(asked) ??
    (noted ? ask(ANSWERS, asked) : askOfEveryday(ANSWERS, asked)) ??
    (wordsOf(asked.text).length <= MOST_SMALL_TALK ? askOfEveryday(SMALL_TALK, asked) : null);
  return noted
    ? { ...said, ...noted, content: `${noted.content}${said ? `\n\n${said.content}` : ''}` }
    : (said ?? lost(asked));
}

/** Who tells what they did isn't asking: "one more" would do it again. */
const IS_REPORT = /אכלתי|שתיתי|עשיתי|תיקון|תרש|מחק|הלכתי/;

export function answerOf(asked: Asked, sendId: string): Message {
  const { text, trainee } = asked;
  const { chat } = trainee;
  const said = caring(URGENT, asked) ?? heedConcerns(trainee, text, () => think(asked));
  const { ifApproved, more, question = text, concern, about: _, ...message } = said;
  const answer = newMessage({ direction: 'out', sendId, ...message });
  if (ifApproved) chat.approvals[answer.id] = ifApproved;
  if (concern) chat.concerns.push({ ...concern, since: clock.now() });
  if (!IS_REPORT.test(question)) chat.topics[answer.id] = { question, more };
  return answer;
}
