import type { Trainee } from '../../../../trainee';
import { ruledOutBy } from '../../../mealDiscovery/avoided';
import { portionsIn } from '../../../nutrition/portions';
import { remember } from '../../memories';
import type { Asked, Said } from '../answer';

const LEAD = /^.*?(תזכרי?|תזכור(?! אותי)|שתדעי?|תדעי?|לזכור|תרשום לך|תרשמי לך)\s+(ש)?/;

/** Worth remembering without being asked to. */
const TRAIT =
  /(?:^|(?<![א-ת])(?:אני|יש לי)\s)(?:לא (?:אוכל|אוהב|נוגע|סובל)ת?|שונאת?|אסור לי|צמחונ|טבעונ|אלרג|רגיש|צליאק)(?:(?!,? (?:מה|איך|כמה|יש לך|אפשר) )[^.?!\n])*/;

/** "אני לא אוכלת היום" tells of no food, "אני לא אוהב לרוץ" neither. */
const isOfFood = (trait: string): boolean =>
  !/היום|יותר|ימים|יומיים|שבוע|אם |מספיק|כלום|טוב|מסודר|בבוקר|בערב|אחרי|ליד|כמעט|איתם|איתו|איתה/.test(
    trait,
  ) &&
  (/אוכל|צמחונ|טבעונ|אלרג|רגיש|צליאק/.test(trait) ||
    ruledOutBy(trait).length > 0 ||
    portionsIn(trait).length > 0);

/** "מה אתה זוכר עליי?" */
const RECALL = /(?:אתה|את) (?:זוכרת?|יודעת?) עלי/;

function recall({ chat }: Trainee): Said {
  const latest = chat.memories.findLast(({ status }) => status === 'active');
  return latest
    ? { content: 'הדבר האחרון שרשמתי לי:', attachedMemory: latest }
    : { content: 'עוד לא רשמתי לי כלום. אפשר לכתוב למשל ״תזכור שיש לי בבית רק משקולות״.' };
}

/** "תזכור שאני לא אוכל דגים" */
export function memory({ trainee, text }: Asked): Said | null {
  if (RECALL.test(text)) return recall(trainee);
  const [trait = ''] = text.match(TRAIT) ?? [];
  const fact = LEAD.test(text) ? text.replace(LEAD, '').trim() : isOfFood(trait) ? trait.trim() : '';
  if (!fact) return null;
  return { content: 'רשמתי לי. אפשר לתקן או למחוק בכל רגע.', attachedMemory: remember(trainee, fact) };
}
