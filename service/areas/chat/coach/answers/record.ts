/*
 * Answers a question about personal records with one of them, narrowed to the exercise that the
 * text names, and attaches it as a progress card.
 */
import { wordAmong, wordsOf } from '../../../../hebrewWords';
import { personalRecordsOf } from '../../../personalRecords';
import type { Answer } from '../answer';
import { number } from '../wording';
import { namesExercise } from './exercise';

export const record: Answer = {
  examples:
    'מה השיא שלי? · מה השיא שלי בסקוואט? · כמה הכי הרבה הרמתי? · יש לי שיא חדש? · הרמתי פעם 80 קילו? · מה המשקל הכי גבוה שלי בלחיצת חזה? · שברתי שיא לאחרונה? · מה הכי כבד שעשיתי בסקוואט? · מה הכי הרבה שהרמתי בדדליפט · שברתי פעם 80 בסקוואט? · כמה אני מרים הכי הרבה בבנץ',
  say({ trainee, text }) {
    const records = personalRecordsOf(trainee);
    const wished = wordsOf(text).filter(namesExercise);
    // Each exercise word of the text must match the name. With no such word, every holds for the
    // empty list, so the first record is taken.
    const latest = records.find(({ name }) => wished.every(wordAmong([name])));
    if (!latest) return { content: 'כאן עוד אין שיא. מהפעם השנייה בכל תרגיל מתחילים לספור.' };
    const { name, loadKg, reps, previousLoadKg, localDate } = latest;
    return {
      content: `${wished.length ? 'השיא שלך' : 'השיא האחרון'}: **${name}**, ${number(loadKg)} ק״ג.`,
      attachedWorkout: { kind: 'progress', name, loadKg, reps, previousLoadKg, localDate },
    };
  },
};
