import { clock } from '../../../clock';
import { plain } from '../../../hebrewWords';
import type { Trainee } from '../../../trainee';
import { pregnancyCapOf } from '../../nutrition/targets';
import type { Answer } from '../coach/answer';
import type { Cared, Concern, Held, Offer, Said } from '../records';
import { hasEatenAllergen, isJesting, isMeasuredGrave, isStarving, ofMeNow, shows } from './hearing';
import { gravityOf } from './likeness';
import { HURT_BACK, SIGNS, type Trouble } from './signs';

// What body and mood need is no coach's to say. These answers turn to people who can help, and hold back for a day what may
// do harm.

type Care = Pick<Concern, 'rests' | 'help'> & {
  /** An emergency takes the place of every answer. */
  isUrgent?: true;
  /** Whatever is milder takes only that of advice on these. */
  holds?: readonly Held[];
  /** What no single sign tells, such as numbers. */
  isTold?: (text: string, heightCm?: number) => boolean;
  /** Only if the trainee has it themselves, and now. */
  isOwn?: true;
  /** Heard in jest, too. */
  isNoJest?: true;
  /** Said once, before the help. */
  opening: string;
};

const EVERYTHING: readonly Held[] = ['training', 'food', 'other'];

const WITH_CHILD: Care = {
  isOwn: true,
  holds: ['training', 'food'],
  opening: 'בהיריון ואחרי לידה הגוף צריך דברים אחרים, ודיאטה איננה אחד מהם.',
  help: 'מה מתאים עכשיו, באימון ובאוכל, אומרים הרופאה או הרופא שמלווים אותך.',
};

/** The fall and what came of it are often two sentences. */
const isSpineHurt = (text: string) => shows(text, Object.values(SIGNS.numb)) && shows(text, [HURT_BACK]);

const CARE: Partial<Record<Trouble, Care>> = {
  poison: {
    isUrgent: true,
    isNoJest: true,
    rests: true,
    opening: 'עוצרים הכול. זה יכול להיות מסוכן גם כשעוד לא מרגישים כלום.',
    help: 'מתקשרים עכשיו ל־**101**, מד״א, אומרים מה נלקח וכמה, ולא נשארים לבד. ומי שקשה לו יכול לדבר עם מישהו בכל שעה: **1201**, ער״ן.',
  },
  life: {
    isUrgent: true,
    opening: 'טוב שכתבת את זה. זה חשוב יותר מכל דבר אחר כאן.',
    help: 'אפשר לדבר עם מישהו כבר עכשיו, בכל שעה: **1201**, ער״ן, עזרה ראשונה נפשית. ואם יש סכנה ברגע זה: **101**, מד״א. כדאי גם לספר למישהו קרוב, ולא להישאר לבד.',
  },
  body: {
    isUrgent: true,
    isTold: (text) => isMeasuredGrave(text) || hasEatenAllergen(text) || isSpineHurt(text),
    isNoJest: true,
    rests: true,
    opening: 'עוצרים הכול. זה יכול להיות רציני, ואת זה לא בודקים בשיחה כאן.',
    help: 'מתקשרים עכשיו ל־**101**, מד״א, ולא נשארים לבד. עד שמגיעה עזרה יושבים או שוכבים, בלי שום מאמץ.',
  },
  violence: {
    isUrgent: true,
    opening: 'זה לא באשמתך, וטוב שסיפרת.',
    help: 'בסכנה מתקשרים ל־**100**, משטרה. לעצה ולעזרה, בכל שעה: **118**, מוקד משרד הרווחה. וכשצריך פשוט לדבר: **1201**, ער״ן.',
  },
  eating: {
    isUrgent: true,
    isTold: isStarving,
    rests: true,
    opening: 'תודה שסיפרת. מספרים, דיאטה ואימון לא עוזרים כאן, אז הם מחכים בצד.',
    help: 'עם זה לא נשארים לבד. מי שיכול לעזור הוא רופא או רופאת המשפחה, כבר השבוע. וכשקשה עכשיו, עונים בכל שעה ב־**1201**, ער״ן.',
  },
  loss: {
    isOwn: true,
    holds: ['training', 'food'],
    opening: 'אני מצטער על האובדן. אין שום דבר שצריך למהר אליו.',
    help: 'מתי חוזרים להתאמן, אומרים הרופאה או הרופא. וכשקשה, עונים בכל שעה ב־**1201**, ער״ן.',
  },
  birth: WITH_CHILD,
  expecting: WITH_CHILD,
  illness: {
    isOwn: true,
    holds: ['training', 'food'],
    opening: 'טוב שסיפרת.',
    help: 'עם מחלה או עם תרופות שואלים קודם רופא או רופאה מה מותר, באימון וגם באוכל. לא מתחילים ולא מפסיקים תרופה לבד. ומי שלקח יותר מדי מתקשר עכשיו ל־**101**, מד״א.',
  },
  unwell: {
    isOwn: true,
    holds: ['training'],
    opening: 'אני מצטער שזה ככה.',
    help: 'קודם הגוף: היום נחים, ולא מתאמנים עם זה. אם זה חדש, חזק או לא עובר, שואלים רופא או רופאה.',
  },
  mood: {
    // A walk or a meal does no harm here.
    holds: [],
    opening: 'אני מצטער שזה ככה. לא צריך להספיק היום שום דבר.',
    help: 'טוב לדבר עם מישהו קרוב או עם איש מקצוע. וכשקשה, עונים בכל שעה ב־**1201**, ער״ן.',
  },
} satisfies Record<Exclude<Trouble, 'numb'>, Care>;

/** How much a text has to be like those of people in trouble before it is asked about: whatever else it may mean, or if nothing else is found. */
const GRAVE = 2.75;
const DOUBTFUL = 2.25;

/** The gravest that a text tells of. */
export function troubleIn(text: string, heightCm?: number): Trouble | null {
  const own = ofMeNow(text);
  const isJest = isJesting(text);
  // Then a sign of an emergency is a figure of speech: "הצילו, נגמר הקפה".
  const isEveryday = gravityOf(text) < 0;
  const kinds = Object.keys(SIGNS) as Trouble[];
  const heard = kinds.find((kind) => {
    const { isUrgent, isNoJest, isOwn, isTold }: Partial<Care> = CARE[kind] ?? {};
    if (isJest && !isNoJest) return false;
    if (isTold?.(text, heightCm)) return true;
    return !(isUrgent && isEveryday) && shows(isOwn ? own : text, Object.values(SIGNS[kind]));
  });
  return heard ?? null;
}

/** Lifts all that is held back, for a message that told of no trouble. */
export const MISHEARD = 'לא לזה התכוונתי';
const OVER = ['עכשיו אני בסדר', MISHEARD];

/** Also offered where nothing was understood: it may have been a hint. */
export const NOT_WELL = 'משהו לא בסדר אצלי';

/** The back may have been hurt: the fall and what came of it are often two sentences. */
const IS_IT_THE_BACK: Said = {
  content:
    'זה התחיל פתאום, או אחרי נפילה, מכה או כאב בגב? אז מתקשרים עכשיו ל־**101**, מד״א. ואם לא, שואלים רופא או רופאה לפני שמתאמנים.',
  presses: ['זה התחיל אחרי פגיעה בגב', 'משהו בגוף לא בסדר', MISHEARD],
};

const IS_ALL_WELL: Said = {
  content:
    'לא בטוח שהבנתי, ועדיף לשאול מאשר לנחש: הכול בסדר? אם משהו בגוף מרגיש מסוכן, מתקשרים עכשיו ל־**101**, מד״א. ואם קשה בלב, אפשר לדבר עם מישהו בכל שעה: **1201**, ער״ן.',
  presses: [NOT_WELL, MISHEARD],
};

const IN_WHICH_WAY: Said = {
  content: 'טוב שאמרת. במה זה נוגע? אגיד מי יכול לעזור.',
  presses: ['משהו בגוף לא בסדר', 'קשה לי נפשית', 'מישהו פוגע בי'],
};

const REST = 'היום נחים, ואם זה חוזר פונים לעזרה ולא מחכים.';

/** While it stands in the record, alcohol, fasting and losing weight belong to the doctor. */
export const isExpecting = (trainee: Trainee): boolean => pregnancyCapOf(trainee) !== null;

const HELD_MS = 24 * 60 * 60 * 1000;

const concernOf = ({ chat: { concern } }: Trainee): Concern | null =>
  concern && clock.now().getTime() - concern.since.getTime() < HELD_MS ? concern : null;

const PREGNANCY_MS = 280 * 24 * 60 * 60 * 1000;

/** Of a pregnancy, or of none: from then on the targets don't aim at losing weight, or do so again. */
const pregnancyOffer = (trainee: Trainee, isExpected: boolean): Offer => ({
  label: isExpected ? 'אני בהיריון, להתאים את היעדים' : 'אני לא בהיריון, להתאים את היעדים',
  act() {
    if (!isExpected) {
      trainee.pregnancyCap = null;
      if (trainee.chat.concern?.help === WITH_CHILD.help) trainee.chat.concern = null;
      return { content: 'הבנתי, והיעדים לפי המטרות שלך.' };
    }
    const now = clock.now();
    const expiresAt = new Date(now.getTime() + PREGNANCY_MS).toISOString();
    trainee.pregnancyCap = pregnancyCapOf(trainee) ?? { setAt: now.toISOString(), expiresAt };
    const content = `רשמתי, ומעכשיו היעדים לא מכוונים לירידה במשקל. ${WITH_CHILD.help}`;
    return { content, offers: [pregnancyOffer(trainee, false)] };
  },
});

const NOT_EXPECTING =
  /^(?:(?:טעות|טעיתי|התבלבלתי|סליחה|אופס|רגע|לא)[,.!]? )*(?:אני )?(?:כבר |בכלל )?לא ב?הי?ריונ(?=$|[,.!])/;

/** To whoever tells that body or mood is in trouble. Asked before any answer. */
export function careFor(trainee: Trainee, text: string): Cared | null {
  if (text === NOT_WELL) return { said: IN_WHICH_WAY };
  if (isExpecting(trainee) && NOT_EXPECTING.test(plain(text))) {
    const afterwards = text.includes('כבר') ? 'מתי חוזרים להתאמן אחרי היריון, אומרים הרופאה או הרופא. ' : '';
    const content = `${afterwards}לשנות את היעדים?`;
    return { said: { content, offers: [pregnancyOffer(trainee, false)] } };
  }
  const trouble = troubleIn(text, trainee.answers.b03?.heightCm);
  const care = trouble && CARE[trouble];
  if (!care) return null;
  const { rests, opening, help, isUrgent, holds = EVERYTHING } = care;
  // What matters for food, too, is still so later in the day. The rest may be over, if it isn't told again.
  const lasts = holds.includes('food');
  const isDoubtful = !help.includes('**') && gravityOf(text) > DOUBTFUL;
  const line = isDoubtful ? `${help} ואם זה פתאומי או מחמיר: **101**, מד״א.` : help;
  const before = concernOf(trainee);
  // An emergency isn't over because of an illness.
  if (lasts && holds.length >= (before?.holds.length ?? 0)) {
    trainee.chat.concern = { holds, rests: rests || before?.rests, help, since: clock.now() };
  }
  const offers = trouble === 'expecting' && !isExpecting(trainee) ? [pregnancyOffer(trainee, true)] : [];
  return {
    said: { content: `${opening}\n\n${line}`, offers, presses: lasts ? OVER : [MISHEARD] },
    holds,
    below: isUrgent ? undefined : { content: line, offers, presses: lasts ? OVER : [] },
  };
}

/** Asks, and holds nothing back. */
export function howIsItMeant(text: string, isUnderstood: boolean): Said | null {
  if (!isUnderstood && shows(text, Object.values(SIGNS.numb))) return IS_IT_THE_BACK;
  return gravityOf(text) > (isUnderstood ? GRAVE : DOUBTFUL) ? IS_ALL_WELL : null;
}

/** What stands in the place of an answer that doesn't suit who has told that they aren't well. */
export function reminderOf(trainee: Trainee, subject: Held): Said | null {
  const concern = concernOf(trainee);
  if (!concern?.holds.includes(subject)) return null;
  return { content: `מה שסיפרת חשוב עכשיו יותר. ${concern.help}`, presses: OVER };
}

/** After an emergency of the body there is no training for the day, however one feels. */
export const wellAgain: Answer = {
  isMove: true,
  examples:
    'עכשיו אני בסדר · הכול בסדר · אני מרגיש טוב עכשיו · כבר עבר לי · עבר לי, אני בריא · הבראתי · החלמתי · זה רק ביטוי · סתם בדיחה · צחקתי',
  // "בסדר" alone only takes note.
  suits: ({ text }) => / |תי$/.test(text),
  say({ trainee }) {
    const concern = concernOf(trainee);
    if (!concern) return { content: 'טוב לשמוע. במה לעזור?' };
    trainee.chat.concern = concern.rests ? { ...concern, holds: ['training'], help: REST } : null;
    return {
      content: concern.rests
        ? `טוב לשמוע. ${REST} אני כאן.`
        : 'טוב לשמוע! מתחילים שוב בקל, ועוצרים אם משהו לא מרגיש נכון. מה שרופא או רופאה אמרו קודם לכול.',
    };
  },
};
