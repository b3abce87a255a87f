import { newMessage } from '../conversations';
import type { Message } from '../records';
import type { Answer, Asked, Said } from './answer';
import { aboutAttached } from './answers/about';
import { advice, smallTalk } from './answers/advice';
import { cardio } from './answers/cardio';
import { day } from './answers/day';
import { exercise } from './answers/exercise';
import { food } from './answers/food';
import { help } from './answers/help';
import { lighter } from './answers/lighter';
import { finishing, fixing, removing, setDone, swapping } from './answers/liveWorkout';
import { memory } from './answers/memory';
import { quote } from './answers/quote';
import { recipe } from './answers/recipe';
import { record } from './answers/record';
import { review } from './answers/review';
import { sessionsPerWeek } from './answers/sessionsPerWeek';
import { shorter } from './answers/shorter';
import { weight } from './answers/weight';
import { workout } from './answers/workout';

export type { Asked } from './answer';

/** The first that knows one of the trainee's words answers: the more special ones stand first. */
const ANSWERS: readonly Answer[] = [
  quote,
  memory,
  ...advice,
  fixing,
  removing,
  setDone,
  swapping,
  finishing,
  record,
  exercise,
  recipe,
  shorter,
  lighter,
  sessionsPerWeek,
  cardio,
  review,
  day,
  weight,
  food,
  workout,
  help,
  ...smallTalk,
];

const LOST: Said = {
  content: 'על זה עוד אין לי תשובה טובה. אולי אחד מאלה?',
  replyOptions: [
    { id: 'workout', label: 'מה האימון של היום?' },
    { id: 'food', label: 'כמה נשאר לאכול היום?' },
    { id: 'week', label: 'איך היה השבוע?' },
    { id: 'help', label: 'מה אפשר לשאול אותך?' },
  ],
};

export function answerOf(asked: Asked, sendId: string): Message {
  const { trainee, text } = asked;
  let said = aboutAttached(asked);
  for (const { words, say } of ANSWERS) {
    if (!said && words.some((word) => text.includes(word))) said = say(asked);
  }
  const { ifApproved, ...message } = said ?? LOST;
  const answer = newMessage({ direction: 'out', sendId, ...message });
  if (ifApproved) trainee.chat.approvals[answer.id] = ifApproved;
  return answer;
}
