import { wordAmong, wordsOf } from '../../../nutrition/spokenWords';
import { personalRecordsOf } from '../../../personalRecords';
import type { Answer } from '../answer';
import { number } from '../wording';
import { namesExercise } from './exercise';

export const record: Answer = {
  asks: 'מה השיא שלי?',
  words: 'שיא, שיא קילו|הרמתי|העלתי|חדש, כמה הרמתי הכי',
  takes: namesExercise,
  say({ trainee, text }) {
    const records = personalRecordsOf(trainee);
    const wished = wordsOf(text).filter(namesExercise);
    const latest = records.find(({ name }) => wished.every(wordAmong([name])));
    if (!latest) return { content: 'כאן עוד אין שיא. מהפעם השנייה בכל תרגיל מתחילים לספור.' };
    const { name, loadKg, reps, previousLoadKg, localDate } = latest;
    return {
      content: `${wished.length ? 'השיא שלך' : 'השיא האחרון'}: **${name}**, ${number(loadKg)} ק״ג.`,
      attachedWorkout: { kind: 'progress', name, loadKg, reps, previousLoadKg, localDate },
    };
  },
};
