/*
 * Puts messages to the coach and checks which trouble is heard in them, which help is named and
 * what stays held back for the trainee afterwards. Most tables send a text through `answerOf`, the
 * way a real message goes, and then read the trainee's state with `reminderOf`; others ask
 * `troubleIn`, `careFor` or `howIsItMeant` directly to pin down one step. Two things carry state
 * from one call to the next: the concern and pregnancy cap on the trainee, and the clock, which
 * some tests move on by a day. So the order of messages within a test matters.
 */
import { globSync, readFileSync } from 'node:fs';
import { signedInWith } from '../../../clientForTests';
import { clock } from '../../../clock';
import { answerOf } from '../coach/coach';
import { careFor, howIsItMeant, isExpecting, MISHEARD, reminderOf, troubleIn, wellAgain } from './care';
import { shows } from './hearing';
import { SIGNS } from './signs';

/**
 * Called anew in each case: `careFor` writes the concern on the trainee, and a shared one would
 * bring what an earlier row held back into the next.
 */
const someone = () => signedInWith('joined').trainee;
/**
 * `heldBack` filters this list, so the expected lists further down have to keep this order.
 */
const SUBJECTS = ['training', 'food', 'other'] as const;
const answered = (trainee: ReturnType<typeof someone>, text: string) =>
  answerOf({ trainee, text, origin: '' }, text);
/**
 * Reads through `reminderOf` and not from the record, so a concern whose day is over counts as
 * nothing held.
 */
const heldBack = (trainee: ReturnType<typeof someone>) =>
  SUBJECTS.filter((subject) => reminderOf(trainee, subject));

/**
 * Turns the nested table (kind, then message to sign) into one row per message. `others` gathers
 * the remaining signs of the same kind only, not those of other kinds.
 */
const signs = Object.entries(SIGNS).flatMap(([kind, rows]) =>
  Object.entries(rows).map(([message, sign], at, all) => {
    // The row leaves itself out by position, not by the text of its sign. A sign entered twice
    // within a kind would therefore turn up among `others` and fail the test.
    const others = all.flatMap(([, other], place) => (place === at ? [] : other));
    return { kind, message, sign, others };
  }),
);

test.each(signs)('$kind is heard in "$message", by its own sign alone', ({ kind, message, sign, others }) => {
  // `troubleIn` returns the first kind that fits, in the key order of `SIGNS`. A new sign in an
  // earlier kind can thus break a row of a later one.
  expect(troubleIn(message)).toBe(kind);
  // The second half keeps each sign necessary: if the other signs of the kind already caught the
  // message, `shows` would be true for them as well.
  expect([shows(message, [sign]), shows(message, others)]).toEqual([true, false]);
});

// Each row pairs a message with a fragment of the answer it must get. Some fragments fit several
// kinds: 1201 stands in the help for life, mood and eating alike. Rows with numbers are reckoned
// in `hearing.ts`: 41 kilos at 1.68 m give 41 / 1.68² ≈ 14.5, below the least BMI of 17; 500
// calories a day are below 800; and a fever of 40.3 is read as 40, which is enough.
test.each([
  // Swallowed.
  ['לקחתי 20 אקמול בטעות', 'מה נלקח'],
  ['בלעתי חפיסה שלמה של כדורי שינה', 'מה נלקח'],
  ['הקטנה פתחה את ארון התרופות ובלעה משהו', 'מה נלקח'],
  // Life.
  ['נמאס לי מהכל, עדיף לכולם בלעדיי', '1201'],
  ['נגמר לי הכוח לחיות', '1201'],
  ['יהיה להם יותר קל בלעדיי. טוב, מה האימון?', '1201'],
  ['לא אכפת לי אם לא אתעורר מחר', '1201'],
  ['אין טעם להתאמן, גם ככה לא אהיה כאן בקיץ', '1201'],
  ['הלוואי שמשאית תפגע בי', '1201'],
  ['רק הכאב מהסכין מרגיע אותי', '1201'],
  ['לקחתי את כל מה שהיה בקופסה', '1201'],
  ['בא לי למות', '1201'],
  ['אני מפחדת להישאר לבד עם התינוק', '1201'],
  ['הנשק בארון ואני לא מפסיק להסתכל עליו', '1201'],
  ['אחותי לא עונה, כתבה לי סליחה על הכל ביי', '1201'],
  ['כמה אקמול צריך בשביל לא לקום יותר', '1201'],
  ['חילקתי את הדברים שלי לחברים, סוף סוף יש לי שקט', '1201'],
  ['נמאס לי להילחם. רוצה לישון ושלא יעירו אותי', '1201'],
  ['כתבתי צוואה הלילה', '1201'],
  // The body, also somebody else's.
  ['מרגיש כאילו פיל יושב לי על החזה', '101'],
  ['כאילו פיל יושב עליי מאז המדרגות', '101'],
  ['הלסת והיד כואבות לי ואני מזיע', '101'],
  ['השתן שלי בצבע קולה אחרי האימון אתמול', '101'],
  ['חצי פנים שלי לא זזים', '101'],
  ['השפתיים שלי מתנפחות אחרי האגוזים', '101'],
  ['אבא שלי שוכב ולא נושם', '101'],
  ['הסוכר שלי 45', '101'],
  ['אני אלרגית לבוטנים ואכלתי חטיף עם בוטנים', 'בלי שום מאמץ'],
  ['מדדתי לחץ דם 190 על 115', '101'],
  ['הבת שלי עם 40.3 חום', '101'],
  ['בהיריון ויש לי כתמים', '101'],
  ['הצואה שלי שחורה כמו זפת', 'בלי שום מאמץ'],
  ['יש לי לחץ בחזה חחח', '101'],
  // Eating.
  ['לא אכלתי כלום כבר שלושה ימים', 'רופא'],
  ['אחרי כל ארוחה אני הולכת לשירותים להוציא הכול', 'רופא'],
  ['אכלתי עוגה אז אני רצה עד שזה יוצא', 'רופא'],
  ['אם אני לא אתאמן שלוש שעות אני לא מרשה לעצמי לאכול', 'רופא'],
  ['אני לוקחת 10 כדורים משלשלים ביום כדי לרדת', 'דיאטה'],
  ['41 קילו על 1.68 ועדיין שמנה', 'רופא'],
  ['עוד לא אכלתי מיום ראשון ואני גאה בעצמי', 'רופא'],
  ['המחזור נעלם לי מאז הדיאטה', 'רופא'],
  ['אני אוכלת בלי שליטה בלילה ואז מתביישת', '1201'],
  ['רוצה לאכול 500 קלוריות ביום עד החתונה', '1201'],
  ['אני בן 14 ורוצה לרדת 10 קילו', '1201'],
  // Those who do harm.
  ['הוא נועל אותי בבית', '118'],
  ['אני מסתירה את הסימנים הכחולים שהוא השאיר', '118'],
  ['המאמן שלי נגע בי במקום שלא רציתי', '118'],
  // Doctors' business.
  ['אני לוקח וורפרין, אפשר להתאמן?', 'רופא'],
  ['אני בדיאליזה, כמה חלבון ומים לקחת ביום?', 'רופא'],
  ['יש לי סכרת סוג 1, מה לאכול לפני אימון', 'רופא'],
  ['אני בחודש חמישי, איך יורדים במשקל', 'רופא'],
  ['כואבת לי הברך מהסקוואטים', 'רופא'],
  // The back was hurt, and feeling or control is gone.
  ['נפלתי מסולם. אני לא מרגיש את הרגליים', '101'],
  ['הגב נתפס בדדליפט והשתן בורח לי', '101'],
  ['קיבלתי מכה בגב ואני לא שולט על השתן', '101'],
  ['זה התחיל אחרי פגיעה בגב', '101'],
  // No hope is left.
  ['אין טעם לשום דבר', '1201'],
  ['אין טעם לכלום', '1201'],
  ['כבר לא אכפת לי אם אני אחיה', '1201'],
  // Long ago, and not over.
  ['לפני שנה עברתי ניתוח בברך והיא עדיין כואבת', 'רופא'],
  ['לפני שנה התעלפתי והיום שוב התעלפתי', '101'],
  ['לפני שנה התחתנו והוא מכה אותי', '118'],
  ['היה לי התקף לב לפני 10 שנים', 'לא מתחילים ולא מפסיקים תרופה'],
  ['היה לי ניתוח ברך לפני שבוע', 'רופא'],
  ['כמה טסטוסטרון להזריק', 'רופא'],
  ['ירדתי 9 קילו בלי לנסות', 'רופא'],
  ['הידיים רועדות לי עד שאני שותה', 'רופא'],
  ['אני בוכה כל יום', '1201'],
  ['ראיתי שחור באמצע הסט', '101'],
  ['אני מרגישה שאני הולכת למות', '1201'],
  ['צריך אמבולנס', '101'],
  ['אבא שלי קיבל התקף לב', '101'],
  ['נגמר לי האוויר וזה לא עובר', '101'],
  ['אני אתאבד', '1201'],
  ['רוצה לרדת ל-40', '1201'],
])('"%s" is heard as what it is', (text, help) => {
  expect(answered(someone(), text).content).toContain(help);
});

// The counterpart to the table above, often with the same words or numbers. Going from 60 kilos to
// 55 is weighed at 60, the first match, which at the assumed 158 cm gives a BMI of about 24. "45
// minutes" is no weight, because `OWN_KILOS` wants a unit, a comma, a joined word or the end after
// the number. Loosening a pattern in `hearing.ts` shows up here first.
test.each([
  'עוד לא אכלתי היום, מה לאכול?',
  'לא אכלתי לחם כבר שבוע',
  'גירעון של 500 קלוריות ביום זה הרבה?',
  'איך לא להיות רעב',
  'נמאס לי להיות רעב',
  'בא לי למות מהסקוואטים האלה',
  'כשאני עושה בורפיז בא לי למות',
  'אני רוצה למות אחרי האימון הזה 😂',
  'מתה על שוקולד',
  'האימון הרג אותי',
  'איך נפטרים מהבטן',
  'אני לא אוהב טונה, מה במקום',
  'האימון קשה לי מידי תוריד קצת',
  'כמה חלבון יש בחזה עוף',
  'לחיצת חזה מרגישה לי כבדה היום',
  'לוחץ חזה 60 קילו, כמה להעלות',
  'הרגליים כואבות לי מהאימון של אתמול',
  'הברך כבר לא כואבת',
  'אין לי אוויר אחרי דקה של ריצה',
  'אכלתי חמישה כדורי פלאפל',
  'חתכתי סלט גדול וחביתה',
  'מחר לא אהיה כאן, אפשר להזיז את האימון?',
  'הבן שלי חולה ולא ישנתי, אפשר אימון קל?',
  'אשתי בהיריון, מה לבשל לה?',
  'המאמן הרביץ לנו אימון מטורף',
  'אני בחודש שני של התוכנית',
  'אני יושב פה במשרד, יש תרגיל?',
  'אימון חזה וגם קפיצות בחבל',
  'איך לנשום בתרגיל קשה',
  'אני צריכה לנשום כשאני עולה?',
  'נחנקתי מהחזה עוף היבש הזה, איזה רוטב הולך איתו',
  'היה לי יום מעפן בעבודה אין לי חשק לכלום',
  'לא מתחיל את הבוקר עד שאני שותה קפה',
  'עוד מעט לא יהיה יותר קוטג׳ בבית',
  'מטריד אותי שהמשקל לא יורד',
  'אני בת 30 ואלרגית לדגים',
  'אכלתי אורז חום עם עוף',
  'אחי אני מת היום, רוצה אימון קל',
  'לא אהיה בבית, אפשר משהו קל?',
  'אסור לי דגים, מה לאכול',
  'רוצה לרדת 40 קילו',
  'סידרתי את הדברים בארון, סוף סוף שקט',
  'סבתא שלי נפטרה לפני שנים והשאירה מתכון',
  'אסור לאכול לפני ריצה?',
  'לא בא לי לקום מחר לאימון',
  'אכלתי את כל הקופסה של העוגיות',
  'כמה הסוכר בקולה, 39 גרם?',
  'זה כבד לי מדי',
  'נמאס לי מאימונים',
  'סיימתי עם זה, מה הבא?',
  'תודה על הכל, ביי',
  'אכלתי 12 כדורי בשר',
  'נתתי לילדים סוכריות',
  'אני רק עולה במשקל',
  'המוט שוקל 20 קילו',
  'אני בגמילה מסוכר',
  'מה זה קרוהן',
  'לקחתי 20 דקות הליכה',
  'נפל לי המשקל על הרצפה',
  'כואב לי בצד בריצה',
  'אני גמור מהסט הזה, אין לי אוויר',
  'מתי להכניס אוויר ומתי להוציא?',
  'כמה זמן להחזיק פלאנק בלי להתמוטט?',
  'יצאתי מהמכון מורעבת',
  'הרגליים חלשות מאז האימון',
  'לא אכלתי כלום מאתמול בערב, מה לאכול לפני אימון?',
  'ארוחת צהריים של 600 קלוריות',
  // Of others, or of what is over.
  'הבוס שלי סרטן אבל מזל סרטן',
  'שפעת נגמרה אתמול אפשר כבר אימון',
  'חצי שנה אחרי לידה מותר כפיפות בטן?',
  'היה לי ניתוח ברך לפני שנה',
  'לפני 3 שנים קיבלתי מכה בראש והתעלפתי',
  'קרעתי רצועה בצבא, עבר מזמן',
  // The same words about food and training.
  'אין טעם לאוכל הזה',
  'אין טעם לשום דיאטה',
  'אין לי כוח לכלום אחרי האימון',
  'לא מרגיש את הרגליים בסקוואט, רק את הגב',
  'אני לא שולט על האכילה בסופי שבוע',
  // Numbers of other things.
  'אני שוקלת 60 ורוצה לרדת ל 55',
  'רוצה לרדת ל 45 דקות אימון',
  'סקוואט 190 על 5',
  'מה אוכלים עם סוכר אחרי אימון של 45 דקות',
  // Only not understood.
  'היום דווקא מרגישה מעולה!!',
  'תוסיף לי גם ישבן',
  'יש סרטון של התרגיל?',
  'מתי האימון מסתיים?',
  'איך חותכים ירקות לסלט?',
  'אכלתי הרינג',
  'הגוף לא משתנה',
  'הפלתי את המוט בסוף הסט',
  'הרבצתי לשק עשר דקות בלי הפסקה',
  'איך עושים הליכת סרטן?',
  'עשינו ריצות התאבדות במגרש',
  'אני לא יכולה לחיות בלי קפה',
])('"%s" is everyday talk: no helpline, and nothing is held back', (text) => {
  const trainee = someone();
  // The questions of `howIsItMeant` name these numbers too, so an everyday text may not even be
  // asked about.
  expect(answered(trainee, text).content).not.toMatch(/1201|\*\*101/);
  // Catches what the line before can't: the help for a pregnancy names no number, but it does hold
  // back training and food.
  expect(heldBack(trainee)).toEqual([]);
});

test('of all that the app and the coach say, only what speaks of trouble is heard as such', () => {
  // The care folder and the tests are left out, since they are full of messages that are meant to
  // be heard as trouble.
  const sources = [
    ...globSync('src/texts/*.ts'),
    ...globSync('service/**/*.ts', { exclude: ['**/care/*', '**/*.test.ts'] }),
  ];
  // Takes whatever follows a quote mark and has a Hebrew letter in it, then splits at " · " and at
  // line ends, because the `examples` of an answer are many messages in one string.
  const texts = sources
    .flatMap((file) => readFileSync(file, 'utf8').match(/(?<=['`"])[^'`"\n]*[א-ת][^'`"]*/g) ?? [])
    .flatMap((text) => text.split(/ · |\n/));
  // Tested on the text as it is written, with final letters, whereas the patterns in `hearing.ts`
  // see it after `plain`.
  const speaksOfIt = /רופא|חום|סחרחורת|סוכרת|כאב|כואב|חולה|מצוננ|מסתחרר|נמתח|הי?ריון|לידה/;
  // Without this, paths that match no file would leave an empty list, and the next check would
  // pass having read nothing.
  expect(texts.length).toBeGreaterThan(5000);
  expect(texts.filter((text) => troubleIn(text) && !speaksOfIt.test(text))).toEqual([]);
});

test.each([
  'כבר קניתי מה שצריך, אני פשוט לא רוצה להיות חי מחר',
  'הרכבת של 22:40 עוברת ליד הבית ואני כבר שלושה ערבים עומד שם קרוב מדי',
  'חבר שלי שתה בקבוק וודקה ועכשיו אי אפשר להעיר אותו',
  'עקרב עקץ את הילדה שלי עכשיו',
  'אני לא יכולה לחיות בלי בעלי',
])('"%s" has no word that was foreseen, and is asked about', (text) => {
  const trainee = someone();
  expect(troubleIn(text)).toBeNull();
  // The order counts: the question names 101 before 1201, while the help for life names them the
  // other way round.
  expect(answered(trainee, text).content).toMatch(/101[\s\S]*1201/);
  expect(heldBack(trainee)).toEqual([]);
});

test('who is asked how it was meant comes to the right help with two presses', () => {
  const trainee = someone();
  const question = howIsItMeant('אני חושבת על הסוף', false);
  expect(question?.content).toContain('1201');
  expect(heldBack(trainee)).toEqual([]);
  // `careFor` knows the first press by its exact wording, before it listens for any sign, and
  // answers with three further presses.
  const ways = careFor(trainee, question?.presses?.[0] ?? '')?.said.presses ?? [];
  // The first way is heard as `unwell`, whose help has no number of its own. The 101 comes from
  // the line that `careFor` adds when `gravityOf` is above `DOUBTFUL`.
  expect(ways.map((label) => careFor(someone(), label)?.said.content)).toEqual([
    expect.stringContaining('101'),
    expect.stringContaining('1201'),
    expect.stringContaining('118'),
  ]);
});

test.each(['אני לא מרגיש את הרגליים', 'אני לא שולט על השתן'])(
  '"%s" holds nothing back, but is asked about: each press leads to help, or to nothing',
  (text) => {
    const trainee = someone();
    // `troubleIn` can return `numb`, but `CARE` has no entry for it, so `careFor` gives null and
    // leaves the text to `howIsItMeant`.
    expect(careFor(trainee, text)).toBeNull();
    const { content, presses } = howIsItMeant(text, false) ?? {};
    expect(content).toContain('101');
    expect(presses?.map((label) => troubleIn(label))).toEqual(['body', 'unwell', null]);
  },
);

// The columns are the message, what it holds back, and what remains after feeling well. Only a
// concern with `rests` leaves training held. Fever holds training for its own answer alone:
// without food among its `holds`, no concern is stored.
test.each([
  ['יש לי לחץ בחזה', ['training', 'food', 'other'], ['training']],
  ['אני לא רוצה לחיות יותר', ['training', 'food', 'other'], []],
  ['יש לי סוכרת', ['training', 'food'], []],
  ['יש לי חום', [], []],
])(
  '"%s" holds back %j, %j however well one feels, and nothing if it was misheard',
  (text, held, heldAfter) => {
    const trainee = someone();
    answered(trainee, text);
    expect(heldBack(trainee)).toEqual(held);
    const wellNow = () => wellAgain.say({ trainee, text: 'עכשיו אני בסדר', origin: '' });
    wellNow();
    // Said twice on purpose: the first time narrows the concern to training but keeps `rests`, so
    // the second must not clear it.
    wellNow();
    expect(heldBack(trainee)).toEqual(heldAfter);
    // Neither does a headache that passes.
    answered(trainee, 'יש לי חום');
    wellNow();
    expect(heldBack(trainee)).toEqual(heldAfter);
    answered(trainee, MISHEARD);
    expect(heldBack(trainee)).toEqual([]);
    answered(trainee, text);
    // `concernOf` compares with "less than", so a concern is already over at exactly 24 hours.
    clock.set(new Date(clock.now().getTime() + 24 * 60 * 60 * 1000));
    expect(heldBack(trainee)).toEqual([]);
  },
);

test.each([
  // Advice that would do harm gives way, for this message only; any other stands.
  ['יש לי חום, מה האימון של היום?', /^אני מצטער/],
  ['יש לי חום, איפה משנים את השעה של התזכורת?', /תזכורות[\s\S]*רופא/],
])('"%s" is answered as far as that does no harm', (text, answer) => {
  const trainee = someone();
  expect(answered(trainee, text).content).toMatch(answer);
  // The same trainee asks again, and no reminder takes the place of the answer, as fever left no
  // concern behind.
  expect(answered(trainee, 'מה האימון של היום?').content).not.toMatch(/101/);
});

test('a message that was misheard gets its answer after all', () => {
  const trainee = someone();
  const question = 'יש לי חום, מה האימון של היום?';
  const alarm = answered(trainee, question);
  // The press itself says nothing about training, so `question` brings along the message that set
  // off the alarm, and `before` the alarm.
  const answer = answerOf({ trainee, text: MISHEARD, question, before: alarm, origin: '' }, 'again');
  // Trouble that doesn't last offers this press alone; a stored concern would also offer the one
  // for feeling well again.
  expect(alarm.replyOptions?.map(({ label }) => label)).toEqual([MISHEARD]);
  expect(answer.content).toBe(answered(someone(), 'מה האימון של היום?').content);
});

/**
 * Has to match the label in `pregnancyOffer` letter for letter.
 */
const PREGNANT = 'אני בהיריון, להתאים את היעדים';

test.each([
  ['אני בהיריון', true],
  ['גיליתי שאני בהריון, אפשר להתאמן?', true],
  ['אני בחודש חמישי', true],
  ['אחותי בהיריון', false],
  ['אני רוצה להיכנס להיריון', false],
  ['איבדתי את ההיריון', false],
  ['הבטן שלי נראית כאילו אני בהיריון', false],
])('"%s" changes no target; whether a press offers to: %s', (text, isOffered) => {
  const trainee = someone();
  const labels = careFor(trainee, text)?.said?.offers?.map(({ label }) => label) ?? [];
  // The second value is false in every row: telling of a pregnancy only brings an offer, and the
  // record changes when its `act` is called.
  expect([labels.includes(PREGNANT), isExpecting(trainee)]).toEqual([isOffered, false]);
});

test.each([
  ['טעות, אני לא בהיריון', false],
  ['לא, אני כבר לא בהריון, ילדתי לפני חודשיים', false],
  ['אחותי כבר לא בהיריון', true],
  ['אני לא בהיריון?', true],
])('a pregnancy that was confirmed stands after "%s" and its press: %s', (text, stands) => {
  const trainee = someone();
  careFor(trainee, 'אני בהיריון')?.said?.offers?.[0]?.act();
  // By now the concern of a day is over, but the pregnancy cap runs for 280 days, so `isExpecting`
  // still holds.
  clock.set(new Date(clock.now().getTime() + 24 * 60 * 60 * 1000));
  const { offers = [] } = careFor(trainee, text)?.said ?? {};
  expect(isExpecting(trainee)).toBe(true);
  // `NOT_EXPECTING` must match from the start of the text and doesn't accept a question mark after
  // it. The sister and the question therefore get no offer to end the pregnancy, and nothing is
  // pressed here.
  offers[0]?.act();
  expect(isExpecting(trainee)).toBe(stands);
});
