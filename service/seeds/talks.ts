/*
 * Opens past conversations in which the trainee asks from a fixed list and the coach's own code
 * answers. The answers are made while seeding, with the trainee as the earlier events left them.
 */
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { answerOf } from '../areas/chat/coach/coach';
import { newMessage, openConversation } from '../areas/chat/conversations';
import { todayOf } from '../days';
import type { Trainee } from '../trainee';
import { momentOf } from './meals';

const QUESTIONS = [
  'מה האימון של היום?',
  'תזכור שאני לא אוכל דגים',
  'כמה קלוריות נשארו לי?',
  'קשה לי להתמיד',
  'כמה מים שתיתי היום?',
  'איך השקילות שלי?',
];

/** A conversation of a past day, with as many questions. */
function talkOn(trainee: Trainee, localDate: string, questions: number): void {
  const start = Date.parse(momentOf(trainee, localDate, 10));
  // Minutes may be fractions: an answer at `place + 0.2` comes 12 seconds after its question, and
  // the next question a full minute after the last.
  const at = (minutes: number) => new Date(start + minutes * 60_000).toISOString();
  const messages = Array.from({ length: questions }, (_, place) => {
    // Starts over after the sixth question, so question 7 is the first one again.
    const text = QUESTIONS[place % QUESTIONS.length] ?? '';
    // Question and answer share this id. It is built from day and place, so it stays unique as
    // long as each day gets one talk.
    const sendId = `seed-${localDate}-${place}`;
    return [
      newMessage({ direction: 'in', content: text, sendId, createdAt: at(place) }),
      { ...answerOf({ trainee, origin: '', text }, sendId), createdAt: at(place + 0.2) },
    ];
  }).flat();
  openConversation(trainee, {
    kind: 'daily',
    title: 'השיחה של היום',
    localDate,
    createdAt: at(0),
    messages,
  });
}

export const addTalks = (trainee: Trainee) => {
  // The days differ from the one that `addLongTalk` uses, so both can be seeded together.
  talkOn(trainee, shiftDayKey(todayOf(trainee), -3), 3);
  talkOn(trainee, shiftDayKey(todayOf(trainee), -1), 6);
};

/** Five hundred messages in one conversation. */
export const addLongTalk = (trainee: Trainee) => talkOn(trainee, shiftDayKey(todayOf(trainee), -2), 250);
