import { ruledOutBy } from '../../../mealDiscovery/avoided';
import { namesFood } from '../../../nutrition/foods';
import { portionsIn } from '../../../nutrition/portions';
import { remember } from '../../memories';
import type { Answer, Asked, Said } from '../answer';
import { isQuestion } from '../words';

const noted = ({ trainee }: Asked, fact: string): Said => ({
  content: 'רשמתי לי. אפשר לתקן או למחוק בכל רגע.',
  attachedMemory: remember(trainee, fact),
});

/** "אני לא אוכלת ביצים" */
export const aversion: Answer = {
  words: 'לא|אסור אוכל|לאכול|אוהב|סובל, צמחוני|טבעוני|צליאק, לא|רגיש|אלרגי גלוטן|לקטוז, אלרגי|רגיש|שונא',
  isExact: true,
  takes: namesFood,
  say: (asked) =>
    !isQuestion(asked.text) &&
    !asked.text.includes('אכלתי') &&
    ruledOutBy(asked.text).length + portionsIn(asked.text).length > 0
      ? noted(asked, asked.text)
      : null,
};

/** "מה אתה זוכר עליי?" */
export const recall: Answer = {
  asks: 'מה אתה זוכר עליי?',
  words: 'זוכר|יודע עלי, שומר|שומרים כותב|מידע|מספר',
  say({ trainee }) {
    const latest = trainee.chat.memories.findLast(({ status }) => status === 'active');
    return latest
      ? { content: 'הדבר האחרון שרשמתי לי:', attachedMemory: latest }
      : { content: 'עוד לא רשמתי לי כלום. אפשר לכתוב למשל ״תזכור שיש לי בבית רק משקולות״.' };
  },
};

/** "תזכור שיש לי בבית רק משקולות": whatever follows. */
export function memory(asked: Asked): Said | null {
  const [, fact] = asked.text.match(/^(?:תזכור|תזכרי|לזכור) ש(.+)/s) ?? [];
  return fact ? noted(asked, fact.trim()) : null;
}
