import { clock } from '../../../clock';
import { FOODS } from '../../nutrition/foods';
import { newMessage } from '../conversations';
import type { Message } from '../records';
import type { Answer, Asked, Said } from './answer';
import { aboutAttached } from './answers/about';
import { agreeing, meaningOf } from './answers/agreeing';
import { cardio } from './answers/cardio';
import { day } from './answers/day';
import { eaten } from './answers/eaten';
import { exercise, exerciseForMuscle } from './answers/exercise';
import { finishing } from './answers/finishing';
import { food, goals } from './answers/food';
import { foodFacts } from './answers/foodFacts';
import { FOR_A_DOCTOR, HEALTH } from './answers/health';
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
import { SUBJECTS } from './answers/subjects';
import { FOOD_TIPS } from './answers/tipsOnFood';
import { LIFE_TIPS, SMALL_TALK } from './answers/tipsOnLife';
import { TRAINING_TIPS } from './answers/tipsOnTraining';
import { urgentAnswer } from './answers/urgent';
import { weight } from './answers/weight';
import { workout } from './answers/workout';
import { heedConcern } from './concern';
import { knowing, learn, says, wordsOf } from './words';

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
  foodFacts,
  goals,
  shorter,
  lighter,
  record,
  exercise,
  exerciseForMuscle,
  sessionsPerWeek,
  ...TRAINING_TIPS,
  ...FOOD_TIPS,
  ...LIFE_TIPS,
  recipe,
  cardio,
  review,
  day,
  weight,
  food,
  workout,
  help,
];

learn([...HEALTH, ...ANSWERS, ...SMALL_TALK, ...SUBJECTS, { words: FOODS.flatMap(({ names }) => names) }]);

const LOST: Said = {
  content: 'על זה עוד אין לי תשובה טובה. אולי אחד מאלה?',
  replyOptions: [
    { id: 'workout', label: 'מה האימון של היום?' },
    { id: 'food', label: 'כמה נשאר לאכול היום?' },
    { id: 'week', label: 'איך היה השבוע?' },
    { id: 'help', label: 'מה אפשר לשאול אותך?' },
  ],
};

/** Who tells something that no answer knows may need more than a coach. */
const UNKNOWN_NEWS: Said = {
  content:
    'לא הבנתי עד הסוף. אם זה על אימון או על אוכל, אפשר לכתוב לי את זה במילים אחרות.\n\nואם משהו לא טוב עכשיו, עדיף אדם ולא אפליקציה: בגוף **101**, מד״א, ובנפש **1201**, ער״ן, בכל שעה.',
};

const QUESTION = 'מה|איך|כמה|מתי|איפה|למה|איזה|אפשר|תן|תני';
const asks = (text: string): boolean => text.includes('?') || says(text, QUESTION);

const isNews = (text: string): boolean =>
  !text.includes('?') &&
  !says(wordsOf(text)[0] ?? '', QUESTION) &&
  says(text, 'אני|לי|שלי|אותי|עצמי|איתי|בי');

/** The first that has something to say: as the words are written, or else as they may have been meant. */
function ask(answers: readonly Answer[], asked: Asked): Said | null {
  for (const freely of [false, true]) {
    for (const { say } of knowing(answers, asked.text, { freely })) {
      const said = say(asked);
      if (said) return said;
    }
  }
  return null;
}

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
  const said = ask(ANSWERS, { ...asked, text: whole });
  if (!said) return null;
  return said.content === before.content ? { content: more, question } : { ...said, question: whole };
}

function think(typed: Asked): Said {
  const asked = { ...typed, text: meaningOf(typed) };
  const noted = memory(asked);
  if (noted && !asks(asked.text)) return noted;
  const said =
    quoted(asked) ??
    ask(HEALTH, asked) ??
    aboutAttached(asked) ??
    agreeing(asked) ??
    goingOn(asked) ??
    ask(ANSWERS, asked) ??
    ask([FOR_A_DOCTOR], asked) ??
    (wordsOf(asked.text).length <= MOST_SMALL_TALK ? ask(SMALL_TALK, asked) : null) ??
    ask(SUBJECTS, asked);
  return noted
    ? { ...said, ...noted, content: `${noted.content}${said ? `\n\n${said.content}` : ''}` }
    : (said ?? (isNews(asked.text) ? UNKNOWN_NEWS : LOST));
}

/** Who tells what they did isn't asking: "one more" would do it again. */
const IS_REPORT = /אכלתי|שתיתי|עשיתי|תיקון|תרש|מחק|הלכתי/;

export function answerOf(asked: Asked, sendId: string): Message {
  const { text, trainee } = asked;
  const { chat } = trainee;
  const said = urgentAnswer(asked) ?? heedConcern(trainee, text, () => think(asked));
  const { ifApproved, more, question = text, concern, isOnTraining: _, ...message } = said;
  const answer = newMessage({ direction: 'out', sendId, ...message });
  if (ifApproved) chat.approvals[answer.id] = ifApproved;
  if (concern) chat.concern = { ...concern, since: clock.now() };
  if (!IS_REPORT.test(question)) chat.topics[answer.id] = { question, more };
  return answer;
}
