/*
 * Runs the search over a palette built by the service's own code, with the names, half words and
 * misspellings people type in Hebrew and English. The tests fix what must be found and roughly how
 * high, not exact scores, so the ranking can be tuned as long as these searches hold. The last
 * test compares the known exercises with the service's catalogue, because the search looks up
 * aliases and movement patterns by English name.
 */
import { KNOWN_EXERCISES } from '@/contracts/exercises/knownExercises';
import { sampleImportCandidate } from '@/testing/sampleImport';
import { CATALOGUE } from '../../../service/areas/exercises/catalogue';
import { exercisePalette } from '../../../service/areas/exercises/exerciseRecords';
import { phrasesOf, searchCandidates } from './searchCandidates';

/**
 * The tests share these objects, and the search remembers its description of each by identity, so
 * each is described once.
 */
const palette = exercisePalette({
  outOfReach: [],
  level: 'advanced',
  injury: { regions: [], avoid: [] },
  gentle: false,
});
const search = (text: string) => searchCandidates(palette, text).map(({ nameEn }) => nameEn);

/** What people type, and what they mean by it: names in both languages, half words, other spellings and slips. */
const TYPED: Record<string, string[]> = {
  'Barbell Bench Press': [
    'bench',
    'בנץ׳',
    'לחיצת חזה',
    'חזה במוט',
    'לחיצת חזהה',
    'benchpress',
    'bensh press',
  ],
  'Incline Dumbbell Bench Press': ['חזה עליון', 'בנץ עליון', 'incline', 'שיפוע'],
  'Machine Chest Press': ['chest press', 'לחיצת חזה מכונה'],
  'Push-Up': ['שכיבות שמיכה', 'push up', 'פוש אפ'],
  'Lat Pulldown': ['פולי', 'lat pull down', 'לט פולדאון'],
  'Pull-Up': ['מתח', 'pullups'],
  'Seated Cable Row': ['חתירה', 'פולי תחתון'],
  'One-Arm Dumbbell Row': ['חתירה יד אחת'],
  'Dumbbell Shoulder Press': ['לחיצת כתפים', 'shoulder press'],
  'Dumbbell Lateral Raise': ['הרחקות', 'laterl raise'],
  'Face Pull': ['פיס פול'],
  'Dumbbell Biceps Curl': ['יד קדמית', 'ביצפס', 'bicep curl'],
  'Hammer Curl': ['פטישים', 'hamer'],
  'Cable Triceps Pushdown': ['יד אחורית', 'tricep'],
  'Parallel Bar Dip': ['מקבילים'],
  'Barbell Back Squat': ['סקו', 'סקוואט', 'סקואט', 'סקוט', 'squt', 'בק סקוואט'],
  'Bulgarian Split Squat': ['בולגרי', 'bulgerian'],
  'Leg Press': ['לג פרס', 'לחיצת רגלים'],
  'Walking Lunge': ['לאנג׳ים', 'מכרע'],
  'Barbell Deadlift': ['דדליפט', 'דדלפיט', 'dead lift'],
  'Dumbbell Romanian Deadlift': ['rdl', 'דד רומני'],
  'Barbell Hip Thrust': ['היפ טרסט', 'hip thurst'],
  'Leg Extension': ['פשיטת ברך', 'leg extention'],
  'Standing Calf Raise': ['תאומים'],
  Plank: ['פלנק'],
  Crunch: ['בטן', 'קרנצ׳ים'],
  'Russian Twist': ['סיבובים רוסיים'],
};

test('finds what people mean, first or second', () => {
  const typed = Object.entries(TYPED).flatMap(([name, texts]) => texts.map((text) => ({ name, text })));
  expect(typed.length).toBeGreaterThanOrEqual(60);
  // Collecting the misses, rather than stopping at the first, shows every failing text at once.
  expect(typed.filter(({ name, text }) => !search(text).slice(0, 2).includes(name))).toEqual([]);
});

test.each([
  ['סקווט', 'סקוואט'],
  ['dumbel', 'dumbbell'],
])('%s finds as much as %s', (typed, meant) => {
  // Sorted, because both spellings must find the same exercises but may rank them differently.
  expect(search(typed).sort()).toEqual(search(meant).sort());
});

test.each([
  [['chest', 'חזה'], ['chest']],
  [['biceps', 'יד קדמית', 'דו ראשי'], ['biceps']],
  [['תלת ראשי'], ['triceps']],
  [['ארבע ראשי'], ['quadriceps']],
  [['ירכיים'], ['quadriceps', 'hamstrings']],
  [['אמה'], ['forearms']],
  [['דלתא'], ['shoulders']],
  [['abs', 'בטן'], ['abdominals']],
  [
    ['זרועות', 'arms'],
    ['biceps', 'triceps', 'forearms'],
  ],
  [
    ['legs', 'רגליים'],
    ['quadriceps', 'hamstrings', 'glutes', 'adductors', 'abductors', 'calves'],
  ],
])('%j finds every exercise that is for %j', (texts, muscles) => {
  const meant = palette.filter((one) => one.muscles.some((muscle) => muscles.includes(muscle)));
  for (const text of texts) {
    const found = searchCandidates(palette, text);
    expect(meant.filter((one) => !found.includes(one))).toEqual([]);
    // Other finds are allowed further down, but the first must be for the muscle.
    expect(meant).toContain(found[0]);
  }
});

test.each(['קרדיו', 'אירובי', 'cardio'])('%s finds what gets the heart going, first', (text) => {
  const machines = ['Brisk Walk', 'Elliptical Trainer', 'Incline Treadmill Walk', 'Stationary Bike'];
  // Sorted to match the alphabetical list, so membership of the first four counts, not their
  // order.
  expect(search(text).slice(0, 4).sort()).toEqual(machines);
});

test.each(['  ', ''])('leaves everything as it is for the text "%s"', (text) => {
  // toBe asks for the very same array, not an equal copy.
  expect(searchCandidates(palette, text)).toBe(palette);
});

test('finds nothing where nothing is alike', () => {
  // An empty answer means that even the last resort failed, where at least half of the typed
  // letter pairs must occur in one of an exercise's names.
  expect(search('9')).toEqual([]);
  expect(search('אבגדהו')).toEqual([]);
});

test('finds an exercise that it has never heard of by its names and by the parts of its muscles', () => {
  // Without an entry among the known exercises it has no aliases or movement patterns, so it must
  // be found by what its names and muscles yield.
  const unknown = sampleImportCandidate({
    index: 900,
    nameHe: 'לחיצת לנדמיין',
    nameEn: 'Landmine Incline Press',
    muscles: ['chest'],
    secondaryMuscles: [],
  });
  const found = (text: string) => searchCandidates([...palette, unknown], text);
  expect(found('לנדמיין')).toEqual([unknown]);
  expect(found('חזה עליון')).toContain(unknown);
  expect(found('חזה תחתון')).not.toContain(unknown);
});

test('keeps known phrases together, the longest first', () => {
  const phrases = new Set(['חזה עליון', 'חזה עליון פנימי']);
  // At "חזה" the run of three words is tried before the run of two, so the shorter phrase can't
  // cut the longer one. "פרפר" starts no phrase and stands alone.
  expect(phrasesOf(['פרפר', 'חזה', 'עליון', 'פנימי'], phrases)).toEqual(['פרפר', 'חזה עליון פנימי']);
});

test('knows exercises by the names that the service gives them, and what movement they are', () => {
  const patterns = new Map(CATALOGUE.map(({ nameEn, pattern }) => [nameEn, [pattern]]));
  const known = Object.entries(KNOWN_EXERCISES).map(([name, exercise]) => [name, exercise?.patterns]);
  // A known name that the catalogue lacks yields undefined here and so differs from its list of
  // patterns; catalogue exercises without a known entry are no error.
  expect(known).toEqual(known.map(([name]) => [name, patterns.get(String(name))]));
});
