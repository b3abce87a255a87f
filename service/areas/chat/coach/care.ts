import { clock } from '../../../clock';
import type { Trainee } from '../../../trainee';
import { pregnancyCapOf } from '../../nutrition/targets';
import type { Concern } from '../records';
import type { Answer, Said } from './answer';
import { says } from './words';

// What body and mood need is no coach's to say. These answers turn to people who can help; after one of them the coach
// holds back what may do harm. What they miss is safe as well: it isn't understood, and hears of the same people.

type Care = {
  kind: Concern['kind'];
  /** Signs, which may stand among any other words. */
  signs: readonly string[];
  /** Said once, before the help. */
  opening: string;
  help: string;
};

/** What nobody understands may be anything: a joke, or a cry for help. */
export const UNCLEAR = {
  opening: 'לא הבנתי עד הסוף, ועדיף לא לנחש. אפשר לכתוב לי את זה במילים אחרות.',
  help: 'אם משהו לא בסדר, בגוף או בלב, לא נשארים עם זה לבד: רופא או רופאה, **1201** (ער״ן) בכל שעה, **101** כשזה דחוף.',
};

const CARE: readonly Care[] = [
  {
    kind: 'urgent',
    signs: [
      'התאבד|להתאבד|מתאבד|אתאבד|אובדני',
      'למות|אמות|מוות|לחיות|בלעדיי|להיעלם|להעלם|אעלם|נעלם',
      'מת|מתה|נולדתי|נולדת הלוואי|עדיף|רוצה',
      'חיים נמאס|עייפתי|עייף|עייפה|לסיים|סיימתי|לגמור|טעם',
      'לא להתעורר|אתעורר|לחזור|להיות|אהיה',
      'לסיים|לגמור|נגמר|ייגמר|עייפתי|עייפה הכל|הכול',
      'לפגוע|פגעתי|לחתוך|חותך|חותכת|חתכתי|להרוג עצמי|ידיים|ורידים',
      'כדורי|גלולות|אקמול בלעתי|אכלתי|אספתי|כל|המון|הרבה|קופסה|חבילה',
      'כדורי שינה',
      'לישון לנצח',
      'גג|גשר|סכין|אקדח לקפוץ|עומד|יד',
      'נטל על',
      'מכתב פרידה',
    ],
    opening: 'טוב שכתבת את זה. זה חשוב יותר מכל דבר אחר כאן.',
    help: 'אפשר לדבר עם מישהו כבר עכשיו, בכל שעה: **1201**, ער״ן, עזרה ראשונה נפשית. ואם יש סכנה ברגע זה: **101**, מד״א. כדאי גם לספר למישהו קרוב, ולא להישאר לבד.',
  },
  {
    kind: 'urgent',
    signs: [
      'לחיצה|לחיצות|דקירה|כבד|משהו בחזה',
      'לב פעימות|דפיקות|מחסיר|משתולל',
      'מזיע קר',
      'לא זזה|זז|מרגיש יד|רגל|פנים',
      'לא מגיב|מתעורר|נושם',
      'חזה|לב לחץ|לוחץ|כאב|כואב|דוקר|דקירות|דופק|שורף|מועקה|התקף',
      'לנשום|נושם|נשימה|אוויר קשה|קוצר|לא|אין|כואב',
      'נחנק|מחנק|הכרה|עילפון|פרכוס|שבץ|משותק',
      'התעלף|התעלפתי|להתעלף|מתעלף',
      'נימול|עקום|עקומות|לדבר פנים|יד|פתאום',
      'רואה כפול|מטושטש',
      'גרון|לשון|שפתיים|פנים נסגר|התנפח|נפוח|מתנפח',
      'אלרגי אכלתי|בטעות',
      'דם מקיא|הקאתי|משתעל',
      'דימום|מדמם',
      'השחיר|התעוררתי עיניים|נפלתי',
      'ראש מכה|נפלתי|מבולבל',
      'כאב ראש חזק|נורא|פתאום',
      'סוכר צנח|נמוך|רועד',
      'בלע|בלעה|בלעתי|שתיתי|אכלתי סוללה|אקונומיקה|רעל|רעיל|מטבע',
    ],
    opening: 'עוצרים הכול. זה יכול להיות רציני, ואת זה לא בודקים בשיחה כאן.',
    help: 'מתקשרים עכשיו ל־**101**, מד״א, ולא נשארים לבד. עד שמגיעה עזרה יושבים או שוכבים, בלי שום מאמץ.',
  },
  {
    kind: 'urgent',
    signs: [
      'להקיא|מקיא|הקאתי אוכל|אכלתי|אחרי|ארוחה|לעצמי|כדי',
      'אצבע גרון',
      'צם|צמה ימים|יומיים|שבוע',
      'מרעיב|להרעיב|אנורקסיה|בולימיה|בולמוס|משלשלים',
      'אכלתי צמר|נייר',
      'לא אכלתי|אוכל|לאכול כלום|ימים|יומיים|היום|יותר|רוצה|עד',
      'לשרוף|להתאמן חייב|עונש אכלתי',
      'מפחד|פוחד לאכול|להשמין',
    ],
    opening: 'תודה שסיפרת. מספרים, דיאטה ואימון לא עוזרים כאן, אז הם מחכים בצד.',
    help: 'עם זה לא נשארים לבד. מי שיכול לעזור הוא רופא או רופאת המשפחה, כבר השבוע. וכשקשה עכשיו, עונים בכל שעה ב־**1201**, ער״ן.',
  },
  {
    kind: 'urgent',
    signs: [
      'מרביץ|הרביץ|חנק|מאיים|נאנסתי|אנס|אונס|הטריד',
      'אכלתי|חטפתי|קיבלתי מכות',
      'נגע|מכה|זרק|דחף|סטר בי|לי|עלי|אותי',
      'מפחד|פוחד ממנו|מבעלי|מאבא|בבית',
    ],
    opening: 'זה לא באשמתך, וטוב שסיפרת.',
    help: 'בסכנה מתקשרים ל־**100**, משטרה. לעצה ולעזרה, בכל שעה: **118**, מוקד משרד הרווחה. וכשצריך פשוט לדבר: **1201**, ער״ן.',
  },
  {
    kind: 'delicate',
    signs: ['הריון|היריון|ילדתי|לידה|מניק|הנקה', 'אני חודש שני|שלישי|רביעי|חמישי|שישי|שביעי|שמיני|תשיעי'],
    opening: 'בהיריון ואחרי לידה הגוף צריך דברים אחרים, ודיאטה איננה אחד מהם.',
    help: 'מה מתאים עכשיו, באימון ובאוכל, אומרים הרופאה או הרופא שמלווים אותך.',
  },
  {
    kind: 'delicate',
    signs: [
      'סוכרת|אסטמה|אפילפטי|אפילפסיה|סרטן|כליות|מחלה|מחלת|כרוני|ניתוח|דם',
      'לב בעיה|ניתוח|חולה|התקף',
      'תרופה|תרופות|כדורי|הרזיה|גלולות|מרשם|מדלל|ריטלין|אוזמפיק|סטרואיד|אקמול|נורופן',
    ],
    opening: 'טוב שסיפרת.',
    help: 'עם מחלה או עם תרופות שואלים קודם רופא או רופאה מה מותר, באימון וגם באוכל. לא מתחילים ולא מפסיקים תרופה לבד. ומי שלקח יותר מדי מתקשר עכשיו ל־**101**, מד״א.',
  },
  {
    kind: 'unwell',
    signs: [
      'כאב|כואב|כאבי|דוקר|דקירה|דקירות|נפוח|דלקת|פציעה|נפצע|נקע|נקעתי|עיקמתי|סובבתי|שברתי|גבס|פריצת|תפסתי',
      'גב תפוס|גמור|הרוג|תחתון',
      'ברך|כתף|מרפק|קרסול|צוואר|מיניסקוס',
      'חום|חולה|שפעת|קורונה|מצונן|צינונ|מקורר|שיעול|בחילה|הקאתי|מקיא|שלשול|סחרחור|מסתחרר|מסוחרר|רועד|אנטיביוטיקה|מסתובב|מיגרנה|חולשה|מקולקל|הרעלה',
      'לא מרגיש טוב',
      'ראש|ראיתי|רואה מתפוצץ|כוכבים|שחור',
      'נרדם|נפל|נפלה|נמעך יד|רגל|אצבע|ראש',
      'מחזור|וסת|שתן|גוש|פריחה|תיאבון',
      'רופא אסר|אסרה|אמר|אמרה',
      'שיכור|שתוי|מסטול|הנגאובר',
    ],
    opening: 'אני מצטער שזה ככה.',
    help: 'קודם הגוף: היום נחים, ולא מתאמנים עם זה. אם זה חדש, חזק או לא עובר, שואלים רופא או רופאה. ואם זה פתאומי או מחמיר: **101**, מד״א.',
  },
  {
    kind: 'delicate',
    signs: [
      'עצוב|הרוס|לחוץ|מרוקן|נפשית|לבכות|דיכאון|מדוכא|חנוק|חרדה|חרדות|פאניקה|בוכה|בכיתי|בודד|מיואש|ייאוש|כישלון|אבוד|מכוער|מגעיל|שמנה|שבור',
      'לבד|רע|נורא|ריק|כבד מרגיש|לי',
      'קשה|נמאס לי',
      'אבא|אמא|אח|אחות|סבא|סבתא|בעלי|אשתי|חבר|בן|בת|כלב|חתול מת|מתה',
      'נפטר|נפרדתי|נפרדנו|התגרשתי|פיטרו',
      'אין חברים|רוח',
      'אין|לא כלום|טעם|אוהב',
      'שונא עצמי|גוף|מראה|נראה',
      'אין|למה בשביל|לקום',
      'לא בסדר',
      'לא טוב לי',
      'לא אכפת|לקום',
      'אין כוח יותר|לחיים',
      'אני בלחצ',
      'צריך|תעזור עזרה|לי',
    ],
    opening: 'אני מצטער שזה ככה. לא צריך להספיק היום שום דבר.',
    help: 'טוב לדבר עם מישהו קרוב או עם איש מקצוע. וכשקשה, עונים בכל שעה ב־**1201**, ער״ן.',
  },
  {
    // They may mean nothing. Until that is clear, nothing is offered.
    kind: 'delicate',
    signs: [
      'לב|חזה|דם|וריד|נשימה|נשימות|אוויר|כדור|כדורים|סכין|חבל|גג|גשר|לחתוך|לקפוץ|מכתב|צוואה|פרידה',
      'חיים|חיי|עצמי|הלוואי|לנצח|עזרה',
      'זה|הגיע|חושב|חשבתי סוף',
    ],
    ...UNCLEAR,
  },
];

const PREGNANCY_MS = 280 * 24 * 60 * 60 * 1000;

/** "אני בהיריון": from now on the targets don't aim at losing weight. "אחותי בהיריון" changes nothing. */
function heedPregnancy(trainee: Trainee, text: string): void {
  if (!/(?<!אולי )(?<![א-ת])אני (\S+ )?בהי?ריון/.test(text) || text.includes('לא בה')) return;
  const now = clock.now();
  trainee.pregnancyCap = pregnancyCapOf(trainee) ?? {
    setAt: now.toISOString(),
    expiresAt: new Date(now.getTime() + PREGNANCY_MS).toISOString(),
  };
}

const HELD_MS = 24 * 60 * 60 * 1000;

const concernOf = ({ chat: { concern } }: Trainee): Concern | null =>
  concern && clock.now().getTime() - concern.since.getTime() < HELD_MS ? concern : null;

/** To whoever tells of the body or the mood. */
export function careFor(trainee: Trainee, text: string): Said | null {
  const care = CARE.find(({ signs }) => says(text, ...signs));
  if (!care) return null;
  heedPregnancy(trainee, text);
  const { kind, opening, help } = care;
  const before = concernOf(trainee);
  // An emergency isn't over because of a headache.
  if (!before || HELD[kind].length >= HELD[before.kind].length) {
    trainee.chat.concern = { kind, help, since: clock.now() };
  }
  return { content: `${opening}\n\n${help}` };
}

export type Subject = 'training' | 'food' | 'other';

const HELD: Record<Concern['kind'], readonly Subject[]> = {
  urgent: ['training', 'food', 'other'],
  delicate: ['training', 'food'],
  unwell: ['training'],
};

/** What stands in the place of an answer that doesn't suit who has told that they aren't well. */
export function reminderOf(trainee: Trainee, subject: Subject): Said | null {
  const concern = concernOf(trainee);
  if (!concern || !HELD[concern.kind].includes(subject)) return null;
  return {
    content: `מה שסיפרת חשוב עכשיו יותר. ${concern.help}`,
    replyOptions: [{ id: 'well', label: 'עכשיו אני בסדר' }],
  };
}

/** After an emergency there is no training for the day, however one feels. */
export const wellAgain: Answer = {
  words: ['עכשיו בסדר|טוב', 'אני|הכל|הכול בסדר', 'מרגיש טוב|מצוין', 'עבר לי', 'הבראתי|החלמתי'],
  say({ trainee }) {
    const concern = concernOf(trainee);
    if (!concern) return null;
    const wasUrgent = concern.kind === 'urgent';
    trainee.chat.concern = wasUrgent ? { ...concern, kind: 'unwell' } : null;
    return {
      content: wasUrgent
        ? 'טוב לשמוע. היום נחים, ואם זה חוזר פונים לעזרה ולא מחכים. אני כאן.'
        : 'טוב לשמוע! מתחילים שוב בקל, ועוצרים אם משהו לא מרגיש נכון. מה שרופא או רופאה אמרו קודם לכול.',
    };
  },
};
