import { personalRecordsOf } from '../../../personalRecords';
import type { Answer } from '../answer';
import { number } from '../wording';
import { says } from '../words';

export const record: Answer = {
  words: ['שיא|שיאים', 'כמה|מה הכי כבד|הרמתי'],
  say({ trainee, text }) {
    const records = personalRecordsOf(trainee);
    const named = records.find(({ name }) =>
      name.split(' ').some((word) => word.length > 4 && says(text, word)),
    );
    const latest = named ?? records[0];
    if (!latest) return { content: 'עוד אין שיא לשבור. מהפעם השנייה בכל תרגיל מתחילים לספור.' };
    const { name, loadKg, reps, previousLoadKg, localDate } = latest;
    return {
      content: `${named ? 'השיא שלך' : 'השיא האחרון'}: **${name}**, ${number(loadKg)} ק״ג.`,
      attachedWorkout: { kind: 'progress', name, loadKg, reps, previousLoadKg, localDate },
    };
  },
};
