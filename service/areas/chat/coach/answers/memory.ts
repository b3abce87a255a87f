import { remember } from '../../memories';
import type { Answer } from '../answer';

const LEAD = /^.*?(תזכרי?|תזכור|שתדע|שתדעי|לזכור)\s+(ש)?/;

/** "תזכור שאני לא אוכל דגים" */
export const memory: Answer = {
  words: ['תזכור', 'תזכרי', 'לזכור', 'שתדע'],
  say({ trainee, text }) {
    const fact = text.replace(LEAD, '').trim();
    if (!fact) return null;
    return { content: 'רשמתי לי. אפשר לתקן או למחוק בכל רגע.', attachedMemory: remember(trainee, fact) };
  },
};
