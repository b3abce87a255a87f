import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { signedInWith } from '../../../../clientForTests';
import { todayOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { FOODS } from '../../../nutrition/foods';
import { portionsIn } from '../../../nutrition/portions';
import type { Said } from '../answer';
import { told } from './telling';

/** Says a message to somebody whose records are empty, and tells what stands in them then. */
function after(
  text: string,
  ...pieces: Parameters<typeof signedInWith>
): { said: Said | null; records: string[] } {
  const { trainee } = signedInWith(...(pieces.length ? pieces : (['joined'] as const)));
  return { said: told({ trainee, origin: '', text }), records: recordsOf(trainee) };
}

function recordsOf(trainee: Trainee): string[] {
  const today = todayOf(trainee);
  const on = (day: string) => (day === today ? '' : day === shiftDayKey(today, -1) ? 'אתמול ' : `${day} `);
  return [
    ...trainee.water.map(({ localDate, amountMl }) => `${on(localDate)}מים ${amountMl}`),
    ...trainee.meals.flatMap(({ localDate, meal }) =>
      meal.items.map(({ name, grams }) => `${on(localDate)}${name} ${grams}`),
    ),
    ...trainee.weighIns.map(({ localDate, valueKg }) => `${on(localDate)}${valueKg} ק״ג`),
  ];
}

test.each([
  ['אכלתי סלט ושתי ביצים', 'סלט ירקות 150', 'ביצה 120'],
  ['שתיתי 2 כוסות מים ואכלתי תפוח', 'מים 500', 'תפוח 160'],
  ['אכלתי את השניצל של אתמול', 'שניצל 150'],
  ['אתמול בערב אכלתי פיצה שלמה ושתיתי בירה', 'אתמול פיצה 880', 'אתמול בירה 330'],
  ['אתמול אכלתי פיצה והיום סלט', 'אתמול פיצה 110', 'סלט ירקות 150'],
  ['אכלתי סלט ואתמול פיצה', 'סלט ירקות 150', 'אתמול פיצה 110'],
  ['קערה גדולה של סלט 400 גרם ועוד 2 תמרים', 'סלט ירקות 400', 'תמר 40'],
  ['הלכתי 3000 צעדים ושתיתי 1,5 ליטר', 'מים 1500'],
  ['אתמול שתיתי 3 כוסות', 'אתמול מים 750'],
  ['תוסיף לי שווארמה בלאפה ליומן', 'שווארמה 180', 'לאפה 220'],
  ['אכלתי סלט בלי טונה', 'סלט ירקות 150'],
  ['צהריים היה שניצל עם פירה', 'שניצל 150', 'פירה 200'],
])('"%s" is written down whole', (text, ...records) => {
  expect(after(text)).toEqual({ said: expect.objectContaining({ wrote: true }), records });
});

test('what was eaten at another time of the day stands there, and what is yet to come was yesterday', () => {
  const { trainee } = signedInWith('joined');
  const say = (text: string) => told({ trainee, origin: '', text });
  say('בבוקר אכלתי ביצים');
  expect(say('בערב אכלתי שניצל')?.presses?.[0]).toBe('אתמול בערב אכלתי שניצל');
  say('אתמול בערב אכלתי שניצל');
  const hours = trainee.meals.map(({ meal: { occurredAt } }) =>
    new Date(occurredAt).toLocaleString('en-GB', {
      timeZone: trainee.account.timezone,
      weekday: 'short',
      hour: 'numeric',
    }),
  );
  expect(hours).toEqual(['Tue, 07', 'Mon, 19']);
});

test.each([
  'בשבת אכלתי חמין',
  'לפני יומיים אכלתי פיצה ושתיתי 40 ליטר מים',
  'אכלתי פיצה כמו של השכנים',
  'הבן שלי אכל פיצה',
  'אכלתי פיצה?',
  'אכלתי קוטג׳ ושמפלונקה',
  'אכלתי תפוח ושני כדורים',
  'אכלתי גלידה היום ואתמול',
  'אכלתי 40 ביצים',
  'שתיתי 6 ליטר מים',
  'לפני שנה שקלתי 80',
  'אשתי שוקלת 64',
  'ביצים ולחם',
  'בננה לפני האימון ושייק חלבון אחרי',
])('"%s" is asked about, and a press writes it down', (text) => {
  const { said, records } = after(text);
  expect(records).toEqual([]);
  const [press = ''] = said?.presses ?? [];
  expect(after(press)).toEqual({
    said: expect.objectContaining({ wrote: true }),
    records: expect.arrayContaining([expect.any(String)]),
  });
});

test.each([
  'מה אכלתי?',
  'לא אכלתי לחם',
  'בא לי פיצה',
  'יש לי בבית ביצים',
  'מחר שניצל',
  'אכלתי יותר מדי',
  '10 על 40',
])('"%s" tells of nothing that was', (text) => {
  expect(after(text)).toEqual({ said: null, records: [] });
});

test('every press about a food writes what it says, on the day that it says', () => {
  const { trainee } = signedInWith('joined');
  const say = (text: string) => told({ trainee, origin: '', text });
  const amounts = ['', '2 ', 'חצי ', '150 גרם ', 'קצת '];
  const wrong = FOODS.flatMap(({ label }) => amounts.map((amount) => `${amount}${label}`)).filter((meal) => {
    const meant = portionsIn(meal).map(({ label, grams }) => `${label} ${grams}`);
    const written = say(`בשבת אכלתי ${meal}`)?.presses?.map((press) => {
      Object.assign(trainee, { meals: [], water: [] });
      say(press);
      return recordsOf(trainee).join();
    });
    return written?.join() !== `${meant.map((one) => `אתמול ${one}`)},${meant}`;
  });
  expect(wrong).toEqual([]);
});

test('sets are written down where the trainee trains, and only believable ones', () => {
  const { trainee } = signedInWith('runningWorkout');
  const say = (text: string) => told({ trainee, origin: '', text });
  const sets = () =>
    trainee.workouts.flatMap(({ session }) =>
      session.exercises.flatMap((slot) =>
        slot.sets.map(({ reps, loadKg }) => `${slot.performedName} ${reps} ${loadKg}`),
      ),
    );
  const names = trainee.workouts.flatMap(({ session }) =>
    session.exercises.map(({ performedName }) => performedName),
  );
  const before = sets();
  expect(say('יכול לעשות 10 חזרות עם 40 קילו?')?.presses).toEqual(['עשיתי 10 חזרות עם 40 קילו']);
  expect(say('10 על 400')?.presses).toEqual(['באמת עשיתי 10 חזרות עם 400 קילו']);
  expect(sets()).toEqual(before);
  say(`עשיתי 9 חזרות ב${names[1]} עם 20 קילו ושתיתי כוס מים`);
  expect(sets()).toEqual([...before, `${names[1]} 9 20`]);
  say('תיקון: 8 חזרות');
  expect(sets()).toEqual([...before, `${names[1]} 8 20`]);
  say('תמחק את הסט האחרון');
  expect(sets()).toEqual(before);
});

test.each([
  ['60 קילו 8 פעמים', '8 60'],
  ['60 על 8', '8 60'],
  ['12 על 10', '12 10'],
  ['10 על 22 וחצי', '10 22.5'],
  ['בפולי עליון 10 חזרות, לא 12, על 40', '10 40'],
  ['12 חזרות ביד אחת', '12 null'],
  ['25 על 12', '12 25', 'ככה'],
  ['פולי עליון 100 על 5, 4 סטים', '5 100', 'אחד אחד'],
  ['פולי עליון 60 קילו 3 סטים של 8', '8 60', 'אחד אחד'],
  ['לאט פולדאון 14 קילו בכל יד 3x10', '10 14', 'אחד אחד'],
  ['פולי עליון 45 קילו 12 12 10', '12 45', 'אחד אחד'],
  ['סליחה זה היה 12 על 30 ולא על 40', '12 30', 'ככה'],
])('"%s" is a set of %s', (text, figures, question = '') => {
  const { trainee } = signedInWith('runningWorkout');
  const say = (said: string) => told({ trainee, origin: '', text: said });
  const pulldowns = () =>
    trainee.workouts[0]?.session.exercises[1]?.sets.map(({ reps, loadKg }) => `${reps} ${loadKg}`);
  const said = say(text);
  if (question) {
    expect(said?.content).toContain(question);
    expect(pulldowns()).toEqual([]);
    say(said?.presses?.[0] ?? '');
  }
  expect(pulldowns()).toEqual([figures]);
});

test('a set of an exercise that the workout lacks is written to no other', () => {
  const { trainee } = signedInWith('runningWorkout');
  const said = told({ trainee, origin: '', text: 'בנץ 40 קילו 10 חזרות' });
  expect(said).toEqual({ content: expect.stringContaining('לחיצת חזה עם מוט') });
});
