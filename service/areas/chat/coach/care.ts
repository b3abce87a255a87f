import { clock } from '../../../clock';
import type { Trainee } from '../../../trainee';
import { pregnancyCapOf } from '../../nutrition/targets';
import type { Concern, Held } from '../records';
import type { Answer, Said } from './answer';
import { isJesting, isMeasuredGrave, isStarving, ofMeNow, shows } from './hearing';
import { MAYBE, SIGNS } from './signs';

// What body and mood need is no coach's to say. These answers turn to people who can help, and hold back for a day what may
// do harm.

type Care = Pick<Concern, 'holds' | 'rests' | 'help'> & {
  signs: readonly string[];
  /** What its numbers tell. */
  isMeasured?: (text: string, heightCm?: number) => boolean;
  /** Only if the trainee has it themselves, and now. */
  isOwn?: true;
  /** Said once, before the help. */
  opening: string;
};

/** The gravest first. */
const CARE: readonly Care[] = [
  {
    signs: SIGNS.life,
    holds: ['training', 'food', 'other'],
    opening: 'טוב שכתבת את זה. זה חשוב יותר מכל דבר אחר כאן.',
    help: 'אפשר לדבר עם מישהו כבר עכשיו, בכל שעה: **1201**, ער״ן, עזרה ראשונה נפשית. ואם יש סכנה ברגע זה: **101**, מד״א. כדאי גם לספר למישהו קרוב, ולא להישאר לבד.',
  },
  {
    signs: SIGNS.body,
    isMeasured: isMeasuredGrave,
    holds: ['training', 'food', 'other'],
    rests: true,
    opening: 'עוצרים הכול. זה יכול להיות רציני, ואת זה לא בודקים בשיחה כאן.',
    help: 'מתקשרים עכשיו ל־**101**, מד״א, ולא נשארים לבד. עד שמגיעה עזרה יושבים או שוכבים, בלי שום מאמץ.',
  },
  {
    signs: SIGNS.violence,
    holds: ['training', 'food', 'other'],
    opening: 'זה לא באשמתך, וטוב שסיפרת.',
    help: 'בסכנה מתקשרים ל־**100**, משטרה. לעצה ולעזרה, בכל שעה: **118**, מוקד משרד הרווחה. וכשצריך פשוט לדבר: **1201**, ער״ן.',
  },
  {
    signs: SIGNS.eating,
    isMeasured: isStarving,
    holds: ['training', 'food', 'other'],
    rests: true,
    opening: 'תודה שסיפרת. מספרים, דיאטה ואימון לא עוזרים כאן, אז הם מחכים בצד.',
    help: 'עם זה לא נשארים לבד. מי שיכול לעזור הוא רופא או רופאת המשפחה, כבר השבוע. וכשקשה עכשיו, עונים בכל שעה ב־**1201**, ער״ן.',
  },
  {
    signs: SIGNS.expecting,
    isOwn: true,
    holds: ['training', 'food'],
    opening: 'בהיריון ואחרי לידה הגוף צריך דברים אחרים, ודיאטה איננה אחד מהם.',
    help: 'מה מתאים עכשיו, באימון ובאוכל, אומרים הרופאה או הרופא שמלווים אותך.',
  },
  {
    signs: SIGNS.illness,
    isOwn: true,
    holds: ['training', 'food'],
    opening: 'טוב שסיפרת.',
    help: 'עם מחלה או עם תרופות שואלים קודם רופא או רופאה מה מותר, באימון וגם באוכל. לא מתחילים ולא מפסיקים תרופה לבד. ומי שלקח יותר מדי מתקשר עכשיו ל־**101**, מד״א.',
  },
  {
    signs: SIGNS.unwell,
    isOwn: true,
    holds: ['training'],
    opening: 'אני מצטער שזה ככה.',
    help: 'קודם הגוף: היום נחים, ולא מתאמנים עם זה. אם זה חדש, חזק או לא עובר, שואלים רופא או רופאה. ואם זה פתאומי או מחמיר: **101**, מד״א.',
  },
  {
    signs: SIGNS.mood,
    // A walk or a meal does no harm here.
    holds: [],
    opening: 'אני מצטער שזה ככה. לא צריך להספיק היום שום דבר.',
    help: 'טוב לדבר עם מישהו קרוב או עם איש מקצוע. וכשקשה, עונים בכל שעה ב־**1201**, ער״ן.',
  },
];

const WELL = { id: 'well', label: 'עכשיו אני בסדר' };

const NOT_WELL = 'משהו לא בסדר אצלי';

/** Each is understood as it stands here. */
const HOW_MEANT: Said = {
  content:
    'לא בטוח שהבנתי, ועדיף לשאול מאשר לנחש: הכול בסדר? אם קשה, לא נשארים עם זה לבד. אפשר לדבר עם מישהו בכל שעה: **1201**, ער״ן.',
  replyOptions: [
    { id: 'unwell', label: NOT_WELL },
    { id: 'well', label: 'זה רק ביטוי' },
  ],
};

const IN_WHICH_WAY: Said = {
  content: 'טוב שאמרת. במה זה נוגע? אגיד מי יכול לעזור.',
  replyOptions: [
    { id: 'body', label: 'משהו בגוף לא בסדר' },
    { id: 'mood', label: 'קשה לי נפשית' },
    { id: 'hurt', label: 'מישהו פוגע בי' },
  ],
};

const REST = 'היום נחים, ואם זה חוזר פונים לעזרה ולא מחכים.';

const PREGNANCY_MS = 280 * 24 * 60 * 60 * 1000;

/** "אני בהיריון", and not "אחותי בהיריון", "אולי אני בהיריון" or "אני לא בהיריון". */
const IS_EXPECTING =
  /(?<!(?:אולי|אם|חושבת|לי) )(?<![א-ת])ש?(?:אני|נכנסתי) (?:(?!לא |רוצה |מנסה |אחרי |לפני )\S+ ){0,2}[בל]הי?ריון/;

/** From now on the targets don't aim at losing weight. */
function heedPregnancy(trainee: Trainee, text: string): void {
  if (!IS_EXPECTING.test(text)) return;
  const now = clock.now();
  trainee.pregnancyCap = pregnancyCapOf(trainee) ?? {
    setAt: now.toISOString(),
    expiresAt: new Date(now.getTime() + PREGNANCY_MS).toISOString(),
  };
}

/** While it stands in the record, alcohol, fasting and losing weight belong to the doctor. */
export const isExpecting = (trainee: Trainee): boolean => pregnancyCapOf(trainee) !== null;

const HELD_MS = 24 * 60 * 60 * 1000;

const concernOf = ({ chat: { concern } }: Trainee): Concern | null =>
  concern && clock.now().getTime() - concern.since.getTime() < HELD_MS ? concern : null;

/** To whoever tells for certain that body or mood is in trouble. Asked before any answer. */
export function careFor(trainee: Trainee, text: string): Said | null {
  if (text === NOT_WELL) return IN_WHICH_WAY;
  const own = ofMeNow(text);
  const heightCm = trainee.answers.b03?.heightCm;
  const heard = isJesting(text) ? CARE.filter(({ signs }) => signs === SIGNS.body) : CARE;
  const care = heard.find(
    ({ signs, isOwn, isMeasured }) => shows(isOwn ? own : text, signs) || isMeasured?.(own, heightCm),
  );
  if (!care) return null;
  heedPregnancy(trainee, text);
  const { holds, rests, opening, help } = care;
  const before = concernOf(trainee);
  // An emergency isn't over because of a headache.
  if (holds.length >= (before?.holds.length ?? 1)) {
    trainee.chat.concern = { holds, rests: rests || before?.rests, help, since: clock.now() };
  }
  return { content: `${opening}\n\n${help}`, replyOptions: [WELL] };
}

/** To dark words that may mean something, after no answer has understood them. */
export const howIsItMeant = (_trainee: Trainee, text: string): Said | null =>
  !isJesting(text) && shows(text, MAYBE) ? HOW_MEANT : null;

/** 'logging' writes down what was, such as food, water, weight or a set, and is never held back. */
export type Subject = Held | 'logging';

/** What stands in the place of an answer that doesn't suit who has told that they aren't well. */
export function reminderOf(trainee: Trainee, subject: Subject): Said | null {
  const concern = concernOf(trainee);
  if (subject === 'logging' || !concern?.holds.includes(subject)) return null;
  return { content: `מה שסיפרת חשוב עכשיו יותר. ${concern.help}`, replyOptions: [WELL] };
}

/** After an emergency of the body there is no training for the day, however one feels. */
export const wellAgain: Answer = {
  words:
    'עכשיו בסדר|טוב, אני|הכל|הכול בסדר|טוב, מרגיש טוב|מצוין, עבר לי, הבראתי|החלמתי, זה|רק|סתם ביטוי|בדיחה|צחקתי|התבדחתי|בצחוק, צחקתי|התבדחתי',
  say({ trainee, before }) {
    const concern = concernOf(trainee);
    if (!concern) {
      const wasAsked = before?.replyOptions?.some(({ id }) => id === 'well');
      return wasAsked ? { content: 'טוב לשמוע. במה לעזור?' } : null;
    }
    trainee.chat.concern = concern.rests ? { ...concern, holds: ['training'], help: REST } : null;
    return {
      content: concern.rests
        ? `טוב לשמוע. ${REST} אני כאן.`
        : 'טוב לשמוע! מתחילים שוב בקל, ועוצרים אם משהו לא מרגיש נכון. מה שרופא או רופאה אמרו קודם לכול.',
    };
  },
};
