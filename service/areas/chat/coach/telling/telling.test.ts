/*
 * Checks what the coach offers to write down for a Hebrew message, and what stands in the records
 * once an offer is taken. Short cases call `told` directly on a signed-in trainee and run the
 * first offer's `act`; longer ones hold a whole conversation through `api.chat`, where a press is
 * the offer's label sent back as a message. Either way the trainee's records are then read back as
 * short strings and compared with the rest of the table row. Several tests move the shared
 * `clock`, since the day and hour of a record depend on it.
 */
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { signedInWith } from '../../../../clientForTests';
import { clock } from '../../../../clock';
import { todayOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { FOODS } from '../../../nutrition/foods';
import { portionsIn } from '../../../nutrition/portions';
import { told } from './telling';

/**
 * Taken from the helper's own signature, so the names of starting records stay checked by the
 * compiler without a second list here.
 */
type Pieces = Parameters<typeof signedInWith>;

/** Says a message to somebody whose records are empty, and presses what it offers. */
function after(text: string, ...pieces: Pieces) {
  // `as const` keeps 'joined' a literal; widened to string it would no longer fit what the helper
  // accepts.
  const { trainee } = signedInWith(...(pieces.length ? pieces : (['joined'] as const)));
  const said = told({ trainee, origin: '', text });
  // Telling alone must change nothing. As the records are still empty here, whatever is returned
  // below was written by the press.
  expect(recordsOf(trainee)).toEqual([]);
  const [offer] = said?.offers ?? [];
  offer?.act();
  // With no answer, or an answer without offers, `offer` is undefined and the records stay empty;
  // the table of messages that tell nothing relies on that.
  return { offer: offer?.label, records: recordsOf(trainee) };
}

/**
 * The order is fixed: water, meals, weigh-ins, then pulldowns, whatever was said first. A row that
 * tells of an egg before a glass of water must therefore still expect the water first. Within a
 * kind the order is that of the trainee's own list. Water that was undone stays in its list with a
 * flag, so it has to be skipped here.
 */
function recordsOf(trainee: Trainee): string[] {
  const today = todayOf(trainee);
  // Today has no prefix, so a record that lands on the wrong day shows up as a different string.
  // Any day but today and yesterday is written as its day key.
  const on = (day: string) => (day === today ? '' : day === shiftDayKey(today, -1) ? 'אתמול ' : `${day} `);
  return [
    ...trainee.water.flatMap(({ localDate, amountMl, isUndone }) =>
      isUndone ? [] : `${on(localDate)}מים ${amountMl}`,
    ),
    ...trainee.meals.flatMap(({ localDate, meal }) =>
      meal.items.map(({ name, grams }) => `${on(localDate)}${name} ${grams}`),
    ),
    ...trainee.weighIns.map(({ localDate, valueKg }) => `${on(localDate)}${valueKg} ק״ג`),
    ...pulldownsOf(trainee),
  ];
}

// Each row is a message and then its records. For "אתמול אכלתי פיצה והיום סלט" the salad comes
// first, because `ofTheDay` sorts by days ago. "71 וחצי" is rewritten to 71.5 before a weight is
// looked for, while "180 גרם" can't be a body weight, as the pattern refuses a number followed by
// grams. "100 גרם חלבון" is blanked out as a nutrient, which leaves no food.
test.each([
  ['אכלתי סלט ושתי ביצים', 'סלט ירקות 150', 'ביצה 120'],
  ['שתיתי 2 כוסות מים ואכלתי תפוח', 'מים 500', 'תפוח 160'],
  ['אכלתי את השניצל של אתמול', 'שניצל 150'],
  ['אתמול בערב אכלתי פיצה שלמה ושתיתי בירה', 'אתמול פיצה 880', 'אתמול בירה 330'],
  ['אתמול אכלתי פיצה והיום סלט', 'סלט ירקות 150', 'אתמול פיצה 110'],
  ['אכלתי סלט ואתמול פיצה', 'סלט ירקות 150', 'אתמול פיצה 110'],
  ['קערה גדולה של סלט 400 גרם ועוד 2 תמרים', 'סלט ירקות 400', 'תמר 40'],
  ['הלכתי 3000 צעדים ושתיתי 1,5 ליטר', 'מים 1500'],
  ['אתמול שתיתי 3 כוסות', 'אתמול מים 750'],
  ['תוסיף לי שווארמה בלאפה ליומן', 'שווארמה 180', 'לאפה 220'],
  ['אכלתי סלט בלי טונה', 'סלט ירקות 150'],
  ['צהריים היה שניצל עם פירה', 'שניצל 150', 'פירה 200'],
  ['אכלתי פיצה כמו של השכנים', 'פיצה 110'],
  ['אכלתי קוטג׳ ושמפלונקה', 'קוטג׳ 5% 125'],
  ['אכלתי 40 ביצים', 'ביצה 2400'],
  ['שתיתי 6 ליטר מים', 'מים 6000'],
  ['ביצים ולחם', 'ביצה 120', 'לחם 60'],
  ['בננה לפני האימון ושייק חלבון אחרי', 'בננה 110', 'אבקת חלבון 30'],
  ['לא אכלתי לחם, רק סלט', 'סלט ירקות 150'],
  ['לא אכלתי לחם אכלתי סלט', 'סלט ירקות 150'],
  ['לא אכלתי כלום היום חוץ מתפוח', 'תפוח 160'],
  ['לא אכלתי את כל הפירה', 'פירה 200'],
  ['אכלתי 100 גרם חלבון', undefined],
  ['שקלתי הבוקר 71 וחצי', '71.5 ק״ג'],
  ['שקלתי את העוף אחרי בישול, 180 גרם', 'חזה עוף 180'],
])('a press after "%s" writes down what it names', (text, ...records) => {
  // Drops the `undefined` of the row that expects nothing, so that row compares with an empty
  // list.
  expect(after(text).records).toEqual(records.filter(Boolean));
});

// In the second message yesterday is told first, yet the label starts with today's 250, the same
// order in which the entries are made. Today goes without a name, so only the other day needs one.
test('a press names all that it writes, and the day if it isn’t today', () => {
  expect(after('אכלתי 2 ביצים וסלט').offer).toBe('לרשום 2 ביצים ו־150 גרם סלט ירקות');
  expect(after('אתמול שתיתי 2 כוסות והיום כוס').offer).toBe('לרשום 250 מ״ל מים ולאתמול 500 מ״ל מים');
});

test('after midnight, when yesterday may be either of two days, a press names the weekday', () => {
  // A Wednesday, for food still Tuesday.
  clock.set(new Date('2026-03-04T01:00+02:00'));
  // At one in the morning on Wednesday the food day is still Tuesday, so "אתמול" comes out as
  // Monday. The clock is put back before the expectation, so a mismatch doesn't leave later tests
  // in that night.
  const { offer } = after('אתמול שתיתי 2 כוסות');
  clock.set(new Date());
  expect(offer).toBe('לרשום ליום שני 500 מ״ל מים');
});

test('what was eaten at another time of the day stands there; not later than now, else it was yesterday', () => {
  const { trainee } = signedInWith('joined');
  const tell = (text: string) => told({ trainee, origin: '', text })?.offers?.[0]?.act();
  tell('בבוקר אכלתי ביצים');
  tell('בצהריים אכלתי סלט');
  tell('בערב אכלתי שניצל');
  // Formatted in the trainee's own time zone, so the result doesn't hang on that of the machine.
  // The list keeps the order of telling, which is why Monday evening comes last.
  const hours = trainee.meals.map(({ meal: { occurredAt } }) =>
    new Date(occurredAt).toLocaleString('en-GB', {
      timeZone: trainee.account.timezone,
      weekday: 'short',
      hour: 'numeric',
    }),
  );
  // These values hold for a current time on Tuesday between midday and evening: 07 and 12 have
  // passed, but 19 is still ahead and so falls back to Monday.
  expect(hours).toEqual(['Tue, 07', 'Tue, 12', 'Mon, 19']);
});

// Near misses, each close to something that would be written. "אשתי שוקלת 64" has a weight but not
// "אני" before the verb. "10 על 40" names neither an exercise nor a word such as "חזרות", so
// without a live workout `setsIn` gives null rather than its hint about workouts.
test.each([
  'בשבת אכלתי חמין',
  'הבן שלי אכל פיצה',
  'לפני שנה שקלתי 80',
  'אשתי שוקלת 64',
  'מה אכלתי?',
  'לא אכלתי לחם',
  'לא שתיתי קפה היום',
  'לא הבנתי כמה מים נשאר לי',
  'בא לי פיצה',
  'יש לי בבית ביצים',
  'מחר שניצל',
  'אכלתי יותר מדי',
  '10 על 40',
  'שתיתי 0 כוסות',
  'שתיתי 99999 ליטר',
])('"%s" tells of nothing to write down', (text) => {
  expect(after(text)).toEqual({ offer: undefined, records: [] });
});

// Pairs each known food with five ways to give an amount. What is expected comes from `portionsIn`
// itself, so this holds the offer and the record to that reading; it doesn't show that the grams
// are right, which the rows with literal amounts do.
test('every press about a food writes what it says, on the day that it says', () => {
  const { trainee } = signedInWith('joined');
  const amounts = ['', '2 ', 'חצי ', '150 גרם ', 'קצת '];
  // Gathers the failing meals instead of stopping at the first, so one run lists them all. A
  // single trainee serves for every pair, hence meals and water are emptied before each.
  const wrong = FOODS.flatMap(({ label }) => amounts.map((amount) => `${amount}${label}`)).filter((meal) => {
    Object.assign(trainee, { meals: [], water: [] });
    told({ trainee, origin: '', text: `אתמול אכלתי ${meal}` })?.offers?.[0]?.act();
    const meant = portionsIn(meal).map(({ label, grams }) => `אתמול ${label} ${grams}`);
    return recordsOf(trainee).join() !== meant.join();
  });
  expect(wrong).toEqual([]);
});

/**
 * Reads one exercise only; sets written to another one don't appear. As a `const` it may stand
 * below `recordsOf`, which is first called when the tests run, after the whole module has loaded.
 */
const pulldownsOf = ({ workouts }: Trainee): string[] =>
  workouts.flatMap(({ session }) =>
    session.exercises.flatMap(({ performedName, sets }) =>
      performedName === 'פולי עליון' ? sets.map(({ reps, loadKg }) => `${reps} ${loadKg}`) : [],
    ),
  );

/** The pulldowns of a live workout, after messages whose presses were taken. */
function setsAfter(...texts: string[]): string[] {
  const { trainee } = signedInWith('runningWorkout');
  for (const text of texts) told({ trainee, origin: '', text })?.offers?.[0]?.act();
  return pulldownsOf(trainee);
}

// A set is read back as reps, then kilos. "100 על 5" turns round, since the larger number is the
// weight, and four sets repeat it. A comma parts sets in "12,12,10" but is a decimal point in
// "22,5". "12 חזרות ביד אחת" tells no weight, so the 20 is the usual load of the exercise.
test.each([
  ['פולי עליון 60 קילו 8 פעמים', '8 60'],
  ['פולי עליון 60 על 8', '8 60'],
  ['פולי עליון 12 על 10', '12 10'],
  ['פולי עליון 10 על 22 וחצי', '10 22.5'],
  ['בפולי עליון 12 חזרות ביד אחת', '12 20'],
  ['פולי עליון 100 על 5, 4 סטים', '5 100', '5 100', '5 100', '5 100'],
  ['פולי עליון 60 קילו 3 סטים של 8', '8 60', '8 60', '8 60'],
  ['לאט פולדאון 14 קילו בכל יד 3x10', '10 14', '10 14', '10 14'],
  ['פולי עליון 45 קילו 12 12 10', '12 45', '12 45', '10 45'],
  ['פולי עליון 45 קילו 12,12,10', '12 45', '12 45', '10 45'],
  ['פולי עליון 12x3 ב22,5', '12 22.5', '12 22.5', '12 22.5'],
  ['פולי עליון 20 כל יד 10 חזרות', '10 20'],
  ['פולי עליון 10 חזרות עם 40 קילו ו־8 חזרות עם 45 קילו', '10 40', '8 45'],
  ['פולי עליון 10 על 40 ואז 8 על 45, 6 על 50', '10 40', '8 45', '6 50'],
  ['פולי עליון סט ראשון 12 עם 15 סט שני 10 עם 17.5', '12 15', '10 17.5'],
  ['פולי עליון 3 סטים, 10 10 ו8, כולם עם 30', '10 30', '10 30', '8 30'],
])('"%s" tells of these sets: %s', (text, ...sets) => {
  expect(setsAfter(text)).toEqual(sets);
});

// "סט 1" points at the first of two sets, and the second keeps its place after it. With no place
// named, the last set is meant, so 9 becomes 8 and the first stays.
test('a set that stands is corrected in its place, or deleted', () => {
  const [first, second] = ['פולי עליון 10 על 40', 'פולי עליון 9 על 40'];
  const fixed = ['8 40', '9 40'];
  expect(setsAfter(first, second, 'צריך לתקן את סט 1 של פולי עליון: 8 חזרות')).toEqual(fixed);
  expect(setsAfter(first, second, 'תיקון: 8 חזרות')).toEqual(['10 40', '8 40']);
  expect(setsAfter(first, second, 'תמחק את הסט האחרון')).toEqual(['10 40']);
});

test('a set of an exercise that the workout lacks is written to no other', () => {
  const { trainee } = signedInWith('runningWorkout');
  const said = told({ trainee, origin: '', text: 'בנץ 40 קילו 10 חזרות' });
  // The whole answer is compared, so an offer beside the text would fail. The text has the
  // catalogue's name for "בנץ", which shows that the exercise was recognised and only its slot was
  // lacking.
  expect(said).toEqual({ content: expect.stringContaining('לחיצת חזה עם מוט') });
});

/** Holds a talk, in which "+" presses what the coach offers first. `goOn` holds more of it. */
async function talked(talk: string) {
  // The first word picks the records: a talk about sets has to begin with "פולי" to get a live
  // workout.
  const { trainee, api } = signedInWith(talk.startsWith('פולי') ? 'runningWorkout' : 'joined');
  const { id: conversationId } = await api.chat.daily();
  const weightBefore = trainee.answers.b03?.weightKg;
  let presses: string[] = [];
  async function goOn(more: string) {
    for (const text of more.split(' > ')) {
      // A press goes through the same door as typed words, so the coach has to know its own label
      // again. With nothing on offer, "+" sends an empty message.
      const said = text === '+' ? (presses[0] ?? '') : text;
      const { reply } = await api.chat.send({ conversationId, text: said });
      // Replaced after each reply, so "+" means the latest choice only. That is how "+ > +" takes
      // back what was just written: the second one presses the first option under the reply to the
      // first.
      presses = reply?.options?.map(({ label }) => label) ?? [];
    }
    return (await api.chat.history({ conversationId })).messages.at(-1);
  }
  await goOn(talk);
  // `presses` is handed out as it stood after the first talk; a later `goOn` renews the inner
  // variable, not this value.
  return { trainee, api, weightBefore, presses, goOn };
}

// Amounts show what was kept and what was replaced. After "טעות, 3 ביצים" the eggs go from 120 to
// 180 and the water stays at 250; one more "+" brings back 120. "עוד אחת" repeats the banana that
// was told last, but "עוד סט" reaches past it to the set.
test.each([
  ['אכלתי בננה > + > לא, תפוח > +', 'תפוח 160'],
  ['אכלתי בננה > + > לא אכלתי בננה, אכלתי תפוח > +', 'תפוח 160'],
  ['אכלתי 2 ביצים ושתיתי כוס מים > + > טעות, 3 ביצים > +', 'מים 250', 'ביצה 180'],
  ['אכלתי 2 ביצים ושתיתי כוס מים > + > טעות, 3 ביצים > + > +', 'מים 250', 'ביצה 120'],
  ['אכלתי 2 ביצים > + > תמחק את הביצים > +'],
  ['אכלתי חצי פיתה עם חומוס > + > בעצם פיתה שלמה > +', 'פיתה 100', 'חומוס 80'],
  ['אכלתי עוגיה > ועוד אחת > +', 'עוגייה 15', 'עוגייה 15'],
  ['שתיתי כוס מים > כן ותוסיף גם בננה > +', 'מים 250', 'בננה 110'],
  ['שתיתי 4 כוסות > כן אבל 3 > סבבה', 'מים 750'],
  ['שתיתי 2 כוסות > + > התכוונתי ל3 > לא > כן', 'מים 500'],
  ['שתיתי 2 כוסות > + > סליחה, מה האימון היום? > כן', 'מים 500'],
  ['שקלתי 70 > + > זה היה אתמול > +', 'אתמול 70 ק״ג'],
  ['שקלתי 70 > + > טעות, 71 > + > +', '70 ק״ג'],
  ['שקלתי 70 > + > +'],
  ['פולי עליון 10 על 40 > + > טעות, 12 חזרות > +', '12 40'],
  ['פולי עליון 10 על 40 > + > טעות, 12 חזרות > + > +', '10 40'],
  ['פולי עליון 10 על 40 > + > בעצם היה 42.5 > +', '10 42.5'],
  ['פולי עליון 10 על 40 > + > שתיתי כוס מים > + > בעצם 12 חזרות > +', 'מים 250', '12 40'],
  ['פולי עליון 10 על 40 > + > 9 > + > טעות בסט הראשון, היה 11 > +', '11 40', '9 40'],
  ['פולי עליון 3 סטים של 10 עם 40 > + > לא, 12 > +', '12 40', '12 40', '12 40'],
  ['פולי עליון 10 על 40 > + > אפשר למחוק את הסט האחרון? > כן'],
  ['פולי עליון 3 סטים של 10 עם 40 > + > לא, השלישי היה 7 > +', '10 40', '10 40', '7 40'],
  ['פולי עליון 3 סטים של 10 עם 40 > השלישי היה 7 > +', '10 40', '10 40', '7 40'],
  ['פולי עליון 10 על 40 > + > לא, השני היה 7 > +', '10 40', '7 40'],
  ['פולי עליון 10 על 40 > + > האחרון היה 8 > +', '8 40'],
  ['פולי עליון 10 על 40 > + > לא 40, 45 > +', '10 45'],
  ['פולי עליון 10 על 40 > + > אכלתי בננה > + > עוד אחת > +', 'בננה 110', 'בננה 110', '10 40'],
  ['פולי עליון 10 על 40 > + > אכלתי בננה > + > עוד סט > +', 'בננה 110', '10 40', '10 40'],
  ['שתיתי 2 כוסות > + > תודה > עוד אחת > +', 'מים 500', 'מים 250'],
  ['שתיתי 3 כוסות > לא 3, 2 > 👍🏼', 'מים 500'],
  ['אכלתי שניצל וצ׳יפס > לא צ׳יפס, פירה > +', 'שניצל 150', 'פירה 130'],
  ['אכלתי יוגורט וקפה הפוך > הקפה היה עם חלב סויה > +', 'יוגורט 3% 200', 'קפה עם חלב סויה 240'],
  ['אכלתי פיתה ושלושה תמרים > לא שלושה, חמישה > תרשום', 'פיתה 100', 'תמר 100'],
  ['אכלתי יוגורט עם גרנולה > + > בעצם בלי גרנולה > +', 'יוגורט 3% 200'],
  ['אכלתי יוגורט עם גרנולה > + > בלי גרנולה > + > +', 'יוגורט 3% 200', 'גרנולה 40'],
  ['אכלתי יוגורט עם גרנולה > + > תמחק גם את הגרנולה > +', 'יוגורט 3% 200'],
  ['אכלתי בננה > + > ותפוח > +', 'בננה 110', 'תפוח 160'],
  ['אכלתי בננה > תוסיף', 'בננה 110'],
  ['אכלתי סלט > וטונה > +', 'סלט ירקות 150', 'טונה במים 120'],
  // Of two ways, neither is a yes.
  ['אכלתי בננה > אכלתי תפוח > כן'],
  ['אכלתי בננה > אכלתי תפוח > +', 'בננה 110', 'תפוח 160'],
  ['אכלתי סלט > סלט עם כף שמן זית > +', 'סלט ירקות 150', 'שמן זית 15'],
  ['אכלתי עוגה > וגם קולה > זירו > +', 'עוגה 80', 'קולה זירו 330'],
  ['שתיתי קפה שחור > בלי סוכר > +', 'קפה שחור 200'],
  ['אכלתי סלט > וגם קרואסון > תמחק את הקרואסון, בסוף לא אכלתי > +', 'סלט ירקות 150'],
  ['אכלתי יוגורט > + > אכלתי בננה > + > היוגורט היה 150 גרם > +', 'בננה 110', 'יוגורט 3% 150'],
  ['אכלתי יוגורט > + > מחק את הקוטג׳ > כן', 'יוגורט 3% 200'],
  ['כמה קלוריות יש בתמר? > אכלתי שניים > +', 'תמר 40'],
  ['פולי עליון 10 על 40 > 9 > 8 > +', '10 40', '9 40', '8 40'],
  ['פולי עליון 10 על 40 > ועוד סט של 9 עם אותו משקל > הבא היה 8 > +', '10 40', '9 40', '8 40'],
  ['פולי עליון 10 על 40 > כנ״ל > עוד אחד אותו דבר > +', '10 40', '10 40', '10 40'],
  ['פולי עליון 3 סטים של 10 עם 40 > תמחק את הסט האחרון > +', '10 40', '10 40'],
  ['פולי עליון 10 על 40, 8 על 45 > השלישי 6 עם 50 > +', '10 40', '8 45', '6 50'],
  ['פולי עליון 10 על 40, 8 על 45 > הראשון היה 9 > +', '9 40', '8 45'],
  ['פולי עליון 10 על 40, 8 על 45 > תמחק את הסט הראשון > +', '8 45'],
  ['פולי עליון 10 על 40 > עוד סט אחד > +', '10 40', '10 40'],
  ['פולי עליון 10 על 40 > + > עוד שניים כאלה > +', '10 40', '10 40', '10 40'],
  ['פולי עליון 10 על 40 > + > אותו דבר כמו מקודם > +', '10 40', '10 40'],
  ['פולי עליון 10 על 40 > + > שנייה לא, 12 > +', '12 40'],
  ['פולי עליון 10 על 40, 8 על 45 > + > לא עשיתי את הסט השני > +', '10 40'],
  ['פולי עליון חמש עשרה חזרות עם שלושים וחמש > +', '15 35'],
  ['פולי עליון 10 על 40 > פולי עליון 8 על 45 > +', '10 40', '8 45'],
  ['פולי עליון 10 על 40 > + > טעיתי, היו 9 > +', '9 40'],
  ['פולי עליון 10 על 40 > + > עוד אחד עם 42.5 > +', '10 40', '10 42.5'],
  ['פולי עליון 10 על 40 > + > המשקל בסט האחרון היה 42.5 > +', '10 42.5'],
  ['שתיתי בירה > ואכלתי תפוח > +', 'בירה 330', 'תפוח 160'],
  ['שתיתי 2 כוסות מים > עוד כוס > טעיתי, רק אחת > +', 'מים 250'],
  ['אכלתי ביצה ולחם > + > והלחם היה מלא > +', 'ביצה 60', 'לחם מלא 60'],
  ['אכלתי 3 משולשי פיצה > + > תמחק משולש אחד > +', 'פיצה 220'],
  ['אכלתי 8 יחידות סושי > תוריד 2 > +', 'סושי 150'],
  ['אכלתי עוגה > + > תמחק חצי > +', 'עוגה 40'],
  ['אכלתי המבורגר > שכחתי גם קולה > +', 'המבורגר 230', 'קולה 330'],
  ['אכלתי אורז > תוסיף כף טחינה > +', 'אורז לבן 180', 'טחינה 15'],
  ['אכלתי תפוח > + > תוסיף גם לחם > + > תבטל את הלחם > +', 'תפוח 160'],
  ['אכלתי חביתה ולחם > + > תחליף את הלחם בפיתה > +', 'חביתה 125', 'פיתה 100'],
  ['אכלתי עוף > + > לא אכלתי עוף אכלתי הודו > +', 'הודו 140'],
  // A question leaves the offer.
  ['אכלתי המבורגר > כמה זה קלוריות? > כמה נשאר לי להיום? > כן', 'המבורגר 230'],
  ['תוסיף ליומן של אתמול תפוח > +', 'אתמול תפוח 160'],
])('after the talk "%s" there stands %s', async (talk, ...records) => {
  const { trainee, weightBefore } = await talked(talk);
  expect(recordsOf(trainee)).toEqual(records);
  // The weight in the answers must follow the weigh-ins, also when one is taken back: "שקלתי 70 >
  // + > +" leaves none, so the weight from before the talk has to return.
  expect(trainee.answers.b03?.weightKg).toBe(trainee.weighIns.at(-1)?.valueKg ?? weightBefore);
});

// A plain array must match wholly, order included; the matchers ask only that a label is there or
// isn't. "טעות, 3" fits both foods, so each gets its own press instead of a guess. Two exercises
// in one message get no press, since `setsIn` answers with text.
test.each([
  ['לא אכלתי לחם', expect.not.arrayContaining([expect.stringContaining('לרשום')])],
  ['אכלתי 2 ביצים ו־2 תמרים > + > טעות, 3', ['לרשום 3 ביצים במקום 2 ביצים', 'לרשום 3 תמרים במקום 2 תמרים']],
  ['אכלתי בננה ותפוח > לא, אגס', ['לרשום אגס ותפוח', 'לרשום בננה ואגס', 'לרשום אגס']],
  ['אכלתי תפוח > לא, השני היה יותר טוב', ['לרשום תפוח']],
  ['כואב לי הגרון ויש לי קצת חום > 37.9', ['לא לזה התכוונתי']],
  ['פולי עליון 10 על 40, לחיצת רגליים 8 על 60', []],
  ['פולי עליון 10 על 40 > + > אני רוצה להתאמן 4 פעמים בשבוע', []],
  [
    'פולי עליון 10 על 40 > + > לא מצליח לסיים את הסט',
    expect.not.arrayContaining([expect.stringContaining('למחוק')]),
  ],
  [
    'פולי עליון 10 על 40 > לחיצת רגליים 8 על 60 > 9',
    expect.arrayContaining(['לרשום 9 חזרות עם 60 קילו בלחיצת רגליים']),
  ],
  [
    'פולי עליון 10 על 40 > + > לא, 99999 קילו',
    expect.not.arrayContaining([expect.stringContaining('99999')]),
  ],
])('the talk "%s" ends with a choice of %j', async (talk, presses) => {
  expect((await talked(talk)).presses).toEqual(presses);
});

type Nutrition = Awaited<ReturnType<typeof talked>>['api']['nutrition'];

// Each change is made through the nutrition API, outside the chat, so what the coach remembers of
// the meal no longer matches the record.
describe.each<[string, (nutrition: Nutrition, mealId: string) => Promise<unknown>]>([
  [
    'got another food',
    ({ updateMeal }, mealId) => updateMeal({ mealId, items: [], added: [{ label: 'אורז לבן', grams: 100 }] }),
  ],
  ['was eaten in half', ({ updateMeal }, mealId) => updateMeal({ mealId, items: [], portionEaten: 0.5 })],
  ['was rated', ({ setMealAftermath }, mealId) => setMealAftermath({ mealId, rating: 'loved' })],
  ['was deleted', ({ deleteMeal }, mealId) => deleteMeal({ mealId })],
])('a meal that %s on its own page since it was told', (_, change) => {
  test.each(['+', 'לא תפוח, אגס > +', 'תמחק את התפוח > +', 'תמחק > +'])(
    'stays like that after "%s", and the coach leads there',
    async (talk) => {
      const { trainee, api, goOn } = await talked('אכלתי בננה ותפוח > +');
      await change(api.nutrition, trainee.meals[0]?.meal.id ?? '');
      // A deep copy, because a change made in place would otherwise alter both sides of the
      // comparison and go unseen.
      const before = structuredClone(trainee.meals);
      const said = await goOn(talk);
      expect(trainee.meals).toEqual(before);
      // After the deletion the copy is empty, so the other wording is expected, and below it both
      // meal ids are undefined.
      expect(said?.content).toMatch(before.length ? 'בדף שלה' : 'כבר נמחקה');
      expect(said?.attachedMeal?.mealId).toBe(before[0]?.meal.id);
    },
  );
});

// The second row spells out a label, because a pear could replace either food or both, and the
// first option need not be the one for both.
test.each([
  ['אכלתי שניצל > +', 'לא, תפוח > +'],
  ['אכלתי בננה ותפוח > +', 'לא, אגס > לרשום אגס במקום בננה ותפוח'],
])('after "%s", "%s" hours later stands at the time of the first', async (talk, correction) => {
  const { trainee, goOn } = await talked(talk);
  const eatenAt = () => trainee.meals.map(({ meal }) => meal.occurredAt);
  const before = eatenAt();
  clock.set(new Date(Date.now() + 5 * 60 * 60 * 1000));
  await goOn(correction);
  clock.set(new Date());
  // One record means that the correction took the place of the meal and wasn't added beside it.
  expect(recordsOf(trainee)).toHaveLength(1);
  expect(eatenAt()).toEqual(before);
});

test.each(['אכלתי שניצל', 'בבוקר אכלתי שניצל'])(
  'after "%s", the same again stands at its own time',
  async (text) => {
    const { trainee, goOn } = await talked(`${text} > +`);
    const later = Date.now() + 5 * 60 * 60 * 1000;
    clock.set(new Date(later));
    await goOn('אותו דבר > +');
    clock.set(new Date());
    const times = trainee.meals.map(({ meal }) => Date.parse(meal.occurredAt));
    // A precision of -4 allows five seconds either way. The second meal has to stand at the new
    // time, even where the first was told as eaten in the morning.
    expect(times).toEqual([expect.any(Number), expect.closeTo(later, -4)]);
  },
);

test('one more of what was logged yesterday isn’t written there', async () => {
  const { trainee } = await talked('אכלתי תפוח > +');
  // `told` writes nothing by itself, so the same words can be tried on both days. The single offer
  // on the first day shows that the null after 24 hours comes from the change of day.
  const again = () => told({ trainee, origin: '', text: 'עוד אחד' });
  expect(again()?.offers).toHaveLength(1);
  clock.set(new Date(Date.now() + 24 * 60 * 60 * 1000));
  expect(again()).toBeNull();
});
