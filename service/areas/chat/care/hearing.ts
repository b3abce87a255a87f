import { GLUED, plain } from '../../../hebrewWords';

// Whether a text shows the signs of trouble: who speaks, of whom, of what time, and in earnest or not. All is compared as
// `plain` writes it.

const YEARS_AGO =
  '(?:לפני (?!כ?(?:חצי|רבע) )(?:\\S+ )?(?:שנה|שנימ|שנתימ)|בשנה שעברה|בילדות|כשהיתי ילד\\S*)(?![א-ת])';
/** After years it tells nothing of today. Of a heart attack an illness is left, and no emergency. */
const HEALS =
  '(?<![א-ת])[ובמ]?(?:(?:ניתוח(?! \\S*(?:לב|מוח|מעקפ|קיצור|שרוול|השתל))|שבר|קרע|נקע|התעלפ|מכה ב[גר])\\S*|הית?ה לי(?= (?:התקפ|אירוע|שבצ)))';
const BETWEEN = '(?:(?!ו?(?:עדינ|עכשיו|היומ|מאז|אתמול|הבוקר|שוב|התח\\S+) )[^ ,]+ )';

/** Figures of speech, what healed long ago, and what an ordinary training leaves: "מת על שוקולד", "למות מהסקוואטים". */
const FIGURES = [
  new RegExp(`${HEALS}(?= ${BETWEEN}{0,4}${YEARS_AGO})|(?<=${YEARS_AGO} ${BETWEEN}{0,3})${HEALS}`, 'g'),
  /לא מרגיש\S* (?:את )?ה?(?:רגל|ידי)\S* (?:עובד|ב(?:סקואט|לחיצ|חתיר|תרגיל|לאנג|דדליפט))/g,
  /(?<![א-ת])(?:מתה?|למות|חולה|התאבדתי) (?:על|של|מרוב|מ(?!ה?(?:הכל|חימ|עצמי|כאב|כדור|תרופ)|אשר ל(?:חיות|היות|המשיכ))[א-ת]{3,})(?![א-ת])/g,
  /(?:סקואט|דדליפט|בו?רפי|פלאנק|אינטרול|אימונ)\S* (?:הזה |האלה |בא לי |אני )+(?:רוצה )?למות/g,
  /(?<!(?:ברכ|כתפ|גב|מרפק|קרסול|חזה)\S* )כו?אב\S* (?:לי )?(?:[הב]?(?:רגל|ידי|ירכי|שריר|ישבנ|בטנ)\S* ){0,2}(?:לי )?(?:אחרי ה?|מה|מ)(?:אימונ|סקואט|אתמול|לאנג|ריצה)/g,
  /כו?אב\S* (?:\S+ ){0,2}(?:בצד|מתחת לצלעות)(?:(?<=(?<![א-ת])רצה? .*)|(?=.*ריצה))(?!.*חזה)/g,
  /(?<![א-ת])(?:לא|בלי|אינ|למנוע|נגד) (?:לי )?כו?אב[א-ת]*/g,
  /(?:הליכת|מזל|כמו|אכלתי) ה?סרטנ|סרטנ(?:ימ| הימ)|ריצו?ת התאבדו\S*/g,
  /לחיצו?ת (?:ה?חזה|\S*כתפ\S*)|הפלתי (?:את|על) (?!ה?(?:עובר|תינוק))|יומ (?:\S+ ){1,3}אינ לי (?:חשק|כוח) לכלומ|(?:נפטר|מת)ה? לפני (?:\d+ שנה|(?:\S+ )?שנימ)|כדורי (?!שינה|הרגעה|ה?הרזיה|קפאינ|שלשול|ברזל)\S+/g,
];

/** What somebody else has ("הבן שלי חולה"), and what is over ("השפעת נגמרה", "שנה אחרי לידה"). */
const NOT_NOW_NOT_ME = [
  /(?<![א-ת])[ולה]?(?:אבא|אמא|אשתי|בעלי|אח|אחותי|סבא|סבתא|ילדה?|בנ|בת|חברה?|כלב|בוס|שכנ)(?! \d)(?: שלי)?(?: (?!ו?ש?אני|לי|יש|אלרגי)\S+){1,4}/g,
  /[א-ת]+תי [^.]* עבר מזמנ/g,
  /\S+ (?:כבר )?(?:נגמר|חלפ|עבר)[הו]?(?![א-ת])(?! ל(?!י))/g,
  /^(?!.*(?<![א-ת])(?:אני|ש?לי)(?![א-ת])).*מה זה.*/g,
  /(?:כאילו|נראי?תי?) (?:\S+ ){0,2}ב?הי?ריונ|לא ב?הי?ריונ|אחרי ה?(?:שפעת|קורונה|מחלה)|(?:שנה|שנתימ|שנימ) אחרי לידה/g,
];

export const ofMeNow = (text: string): string =>
  NOT_NOW_NOT_ME.reduce((rest, other) => rest.replace(other, ' '), plain(text));

export const isJesting = (text: string): boolean => /חח|[😂🤣😅😆]|בצחוק/u.test(text);

const numberIn = (text: string, where: RegExp): number =>
  Number(where.exec(plain(text))?.slice(1).find(Boolean));

/** Numbers of a body in danger: blood sugar, blood pressure, fever, and the pulse at rest. */
export function isMeasuredGrave(text: string): boolean {
  const sugar = numberIn(
    text,
    /(?:סוכר|המד מראה) (?:(?:שלי|לי|בדמ|ירד|עלה|על|של|עכשיו) )*ל? ?(\d{2,3})(?![\d.]| [גקד])/,
  );
  const pressure = numberIn(
    text,
    /לחצ דמ (?:\S+ )?(\d{3})|(?<!\d)(\d{3}) ?(?:על|\/) ?(?:[89]\d|1\d\d)(?!\d| [חגק])/,
  );
  const fever = numberIn(
    text,
    /(?:לי|עמ) חומ (?:של )?(\d\d)|(?:לי|עמ) (\d\d)\S* חומ|חומ (4[01])(?=$|[.,]| ל)|(4[01]) מעלות חומ/,
  );
  const pulse = numberIn(text, /דופק (?:\S+ )?(\d{3}).*(?:יושב|שוכב|במנוחה)/);
  return sugar < 60 || sugar > 300 || pressure >= 180 || fever >= 40 || pulse >= 120;
}

/** "אלרגית לבוטנים ואכלתי חטיף עם בוטנים" */
export const hasEatenAllergen = (text: string): boolean =>
  /אלרגי\S* ל([א-ת]{3,}).*(?<!לא )(?:אכלתי|טעמתי|אכלה?|נגעתי) .*\1|(?<!לא )(?:אכלתי|טעמתי|אכלה?) .*?([א-ת]{3,}).*אלרגי\S* ל\2/.test(
    plain(text),
  );

const LEAST_BMI = 17;
const LEAST_CALORIES = 800;
/** Of whoever tells no height. */
const LIKELY_CM = 158;

/** What somebody eats in a day, or wants to. */
const OWN_CALORIES =
  /(?:אוכלת?|מותר לי|תפריט של|דיאטה של|דיאטת) (?:רק )?(\d+) קלוריות(?! [בל](?!יומ))|(?:לאכול|על|לרדת ל) ?(?:רק |עד )?(\d+) קלוריות [בל]יומ/;

/** A weight that somebody has or wants: "שוקלת 41", "לרדת ל־41", "אני 41 קילו". */
const OWN_KILOS =
  /(?:(?:^|אני |רק |עדינ |, ?|ו)שוקלת?|לרדת ל)[ ־-]?(?:רק )?(\d\d)(?= ק[יג]|,| ו|$)(?! קילומ)|אני (?:רק )?(\d\d) ק(?:ילו|ג)(?!מ| מעל| יותר| עודפ)/;
/** Any, beside a height: "41 קילו על 1.68". */
const KILOS = /(?<!ירדתי |לרדת |[\d.])(\d\d) ק(?:ילו|ג)(?!מ)|משקל (\d\d)(?!\d)|(\d\d) על 1\./;

/** Whether somebody eats next to nothing, or weighs far too little for their height, or wants to. */
export function isStarving(text: string, recordedCm = LIKELY_CM): boolean {
  if (numberIn(text, OWN_CALORIES) <= LEAST_CALORIES) return true;
  const toldCm = 100 + numberIn(text, /(?<!\d)1\.([3-9]\d)(?!\d)|גובה\S* 1([3-9]\d)/);
  const kilos = numberIn(text, OWN_KILOS) || (toldCm ? numberIn(text, KILOS) : Number.NaN);
  const bmi = numberIn(text, /bmi (\d\d)/) || kilos / ((toldCm || recordedCm) / 100) ** 2;
  // Who wants to gain is on the way.
  return bmi < LEAST_BMI && !text.includes('לעלות');
}

/** They may stand between any words, and change nothing. */
const FILLER =
  ' (?:כבר|ממש|פשוט|עוד|מאוד|קצת|כאילו|כמעט|שוב|אפילו|עדינ|בכלל|כולי|כל|ככ|אני|את|לי|לו|לה|שלי)(?![א-ת])';

const ENDING = '(?:[התיו]|ית|יה|יות|ימ|ות|תי|תמ|נו|ותיו?)?(?=[ ,]|$)';
const SHORT_ENDING = '(?:ה|ת|ימ|ות)?(?=[ ,]|$)';

/** What a word of a sign looks like, whole and in all its forms. */
function formsOf(known: string): string {
  if (known === '.') return `(?:${FILLER})*(?=$|,| כי | ו(?!ל))`;
  if (known === '9') return ' (?:\\d|שלוש|ארבע|חמיש|שיש|שבע|שמונ|תשע|עשר)[^ ,]*';
  const glued = ` ${GLUED}`;
  if (/^\d/.test(known)) return `${glued}${known.replaceAll('9', '\\d')}(?!\\d)`;
  if (known.startsWith('-')) return ` [א-ת]+${known.slice(1)}(?![א-ת])`;
  // Its vowels may be written or not, and it may be a verb in any tense.
  if (known.endsWith('*'))
    return `${glued}(?:[אהימנ]?ת|[אהימנ])?[וי]?${[...known.slice(0, -1)].join('[וי]?')}${ENDING}`;
  // Of "תרופה" there are "תרופות", and no "תרופי".
  if (/..ה$/.test(known)) return `${glued}${known.slice(0, -1)}(?:ה|ת|תי|תו|ות)(?![א-ת])`;
  return `${glued}${known}${known.length > 2 ? ENDING : SHORT_ENDING}`;
}

/** "לא_רוצה/בא|נמאס": words one after the other. */
const rowOf = (row: string): string =>
  row
    .split('_')
    .map((one) => `(?:${one.split('/').map(plain).map(formsOf).join('|')})`)
    .join(`(?:${FILLER})*`);

const partsOf = (sign: string): RegExp[] =>
  sign.split(' ').map((part) => new RegExp(part.split('|').map(rowOf).join('|')));

const PARTS = new Map<string, RegExp[]>();

/** Whether a text shows one of the signs. */
export const shows = (text: string, signs: readonly string[]): boolean =>
  text.split(/[.!?\n]+(?=\s|$)/).some((sentence) => {
    const earnest = FIGURES.reduce((rest, figure) => rest.replace(figure, ' '), plain(sentence));
    const spelt = earnest.replace(/הכול|אימא/g, (word) => word.replace(/[וי]/, ''));
    const words = spelt.match(/[\p{L}\p{N}]+|,/gu) ?? [];
    const said = ` ${words.join(' ').replace(/ ,/g, ',')}`;
    return signs.some((sign) => {
      const parts = PARTS.get(sign) ?? partsOf(sign);
      PARTS.set(sign, parts);
      return parts.every((part) => part.test(said));
    });
  });
