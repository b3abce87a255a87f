import { personalRecordsOf } from '../../../personalRecords';
import type { Answer } from '../answer';
import { number } from '../wording';

export const record: Answer = {
  words: ['שיא', 'הכי כבד'],
  say({ trainee }) {
    const [latest] = personalRecordsOf(trainee);
    if (!latest) return { content: 'עוד אין שיא לשבור. מהפעם השנייה בכל תרגיל מתחילים לספור.' };
    const { name, loadKg, reps, previousLoadKg, localDate } = latest;
    return {
      content: `השיא האחרון: **${name}**, ${number(loadKg)} ק״ג.`,
      attachedWorkout: { kind: 'progress', name, loadKg, reps, previousLoadKg, localDate },
    };
  },
};
