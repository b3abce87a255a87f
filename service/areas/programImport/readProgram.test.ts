import { readProgram } from './readProgram';

/** "Push: Barbell Bench Press 4x8-10" */
const read = (text: string) =>
  readProgram(text).map(({ rawTitle, lines }) => {
    const told = lines.map((line) => {
      const { sets, repMin, repMax, holdSeconds, restSeconds } = line;
      const reps = repMin === repMax ? repMax : `${repMin}-${repMax}`;
      return [
        line.kind === 'paired' ? line.exerciseKey : '?',
        sets && `${sets}x${(holdSeconds ? `${holdSeconds}s` : reps) ?? ''}`,
        restSeconds && `rest ${restSeconds}`,
        line.kind === 'paired' && line.technique && '+',
      ]
        .filter(Boolean)
        .join(' ');
    });
    return `${rawTitle}: ${told.join(', ')}`;
  });

test.each<[string, string, string[]]>([
  [
    'days in bold, with pictures and marks',
    '🔥 *יום א׳ – חזה* 🔥\n✅ לחיצת חזה – 3 סטים של 10\n1️⃣ הרחקות 4*12-15\n**יום ב׳**\n- [ ] מתח 4 סטים עד כשל',
    ['יום א׳ - חזה: Barbell Bench Press 3x10, Dumbbell Lateral Raise 4x12-15', 'יום ב׳: Pull-Up 4x'],
  ],
  [
    'weekdays, told from Friday on',
    'Friday - Legs\nSquat 5×5\nSunday: rest\nMonday\nBench press 4 sets x 8–10 reps\nTips: sleep well',
    ['Monday: Barbell Bench Press 4x8-10', 'Friday - Legs: Barbell Back Squat 5x5'],
  ],
  [
    'days called by what they train, with a remark in between',
    'My plan!\nPush\nBench press 4x8\nkeep your elbows in\nFly 3x12\nPull\nPull ups 3xmax\nLegs\nRDL 3x8 RPE 8, tempo 3-1-1-0, rest 2-3 min',
    [
      'Push: Barbell Bench Press 4x8, Cable Fly 3x12',
      'Pull: Pull-Up 3x',
      'Legs: Dumbbell Romanian Deadlift 3x8 rest 120',
    ],
  ],
  [
    'muscles over the exercises of a day',
    'אימון A\nחימום: 5 דקות הליכון\nחזה\nבנץ 4x8 60 ק״ג\nיד אחורית\nפושדאון 3x12\nאימון B\nפלאנק 3x45 שנ׳',
    [
      'אימון A: Incline Treadmill Walk 1x300s, Barbell Bench Press 4x8, Cable Triceps Pushdown 3x12',
      'אימון B: Plank 3x45s',
    ],
  ],
  [
    'a table',
    'Day 1\n| Exercise | Sets | Reps | Rest |\n|---|---|---|---|\n| Leg Press | 4 | 8-10 | 90s |\n| | 2 | 12 | 90s |\nDay 2\n| Plank | 3 | 40 sec | 1:30 |',
    ['Day 1: Leg Press 6x8-12 rest 90', 'Day 2: Plank 3x40s rest 90'],
  ],
  [
    'a table that has lost its lines, and one with its days in a column',
    'אימון א\nתרגיל סטים חזרות מנוחה\nפולי עליון 4 8-10 90\nאימון ב\nיום\tתרגיל\tסטים\tחזרות\nב\tסקוואט\t3\t12\n\tלחיצת רגליים\t4\t10',
    ['אימון א: Lat Pulldown 4x8-10 rest 90', 'ב: Barbell Back Squat 3x12, Leg Press 4x10'],
  ],
  [
    'numbers in rows of their own, a set or a kind in each',
    'יום 1\nלחיצת חזה\nסט 1: 12 חזרות 40 ק״ג\nסט 2: 10 חזרות 50 ק״ג\nיום 2\nLeg press\nSets: 4\nReps: 8-10\nRest: 90 sec\nSquat: 60x10, 70x8, 80x6',
    ['יום 1: Barbell Bench Press 2x10-12', 'יום 2: Leg Press 4x8-10 rest 90, Barbell Back Squat 3x6-10'],
  ],
  [
    'a whole day in a row',
    'יום א: סקוואט 3x10, בנץ 10-8-6, חתירה 12x3 סטים\nיום ב - דדליפט 3x5 / מתח 3x8',
    [
      'יום א: Barbell Back Squat 3x10, Barbell Bench Press 3x6-10, Seated Cable Row 3x12',
      'יום ב: Barbell Deadlift 3x5, Pull-Up 3x8',
    ],
  ],
  [
    'exercises in turn, of which one isn’t known',
    'Upper A\nA1. Lateral raise 3x15\nA2. Hammer curl 3x12\nסופר סט 2:\nDips 3x8\nPull ups 3x8\nLower A\nLeg extension + Leg curl 3x15\nתרגיל של המאמנת 2x20',
    [
      'Upper A: Dumbbell Lateral Raise 3x15 +, Hammer Curl 3x12, Parallel Bar Dip 3x8 +, Pull-Up 3x8',
      'Lower A: Leg Extension 3x15 +, Leg Curl 3x15, ? 2x20',
    ],
  ],
  [
    'messages of a chat, with numbers in words and none',
    '[12:03, 24.12.2026] דני: יום ראשון\nשלושה סטים של עשר חזרות לחיצת חזה\n[12:04, 24.12.2026] דני: יום רביעי\nסקוואט\nמקבילים',
    ['יום ראשון: Barbell Bench Press 3x10', 'יום רביעי: Barbell Back Squat, Parallel Bar Dip'],
  ],
  [
    'several weeks, which are alike',
    'שבוע 1\nיום 1\nסקוואט 3x10\nיום 2\nבנץ 3x10\nשבוע 2\nיום 1\nסקוואט 4x10',
    ['יום 1: Barbell Back Squat 3x10', 'יום 2: Barbell Bench Press 3x10'],
  ],
  [
    'several exercises in a row, done in turn or not',
    'יום א: סופר סט: פרפר + חתירה 3x12\nסקוואט 3 פעמים 12 בנץ 4x8\nקפיצות + מתח 3x8\nיום ב - סקוואט, דדליפט',
    [
      'יום א: Cable Fly 3x12 +, Seated Cable Row 3x12, Barbell Back Squat 3x12, Barbell Bench Press 4x8, ? 3x8, Pull-Up 3x8',
      'יום ב: Barbell Back Squat, Barbell Deadlift',
    ],
  ],
  [
    'a day that is like another, and one that is almost',
    'יום א\nסקוואט 3x10\nיום ב\nבנץ 3x10\nיום ג - כמו יום א\nיום ד: כמו יום ב רק עם מתח במקום בנץ',
    [
      'יום א: Barbell Back Squat 3x10',
      'יום ב: Barbell Bench Press 3x10',
      'יום ג: Barbell Back Squat 3x10',
      'יום ד: Barbell Bench Press 3x10, ?',
    ],
  ],
  [
    'a table in Hebrew whose repetitions come first, and one with a column for each day',
    'אימון A | חזרות | סטים | מנוחה (שנ׳)\nסקוואט | 12 | 3 | 60\n\nיום ב\tיום ג\nמתח 3x8\tבנץ 3x5\nחתירה 3x10\t',
    [
      'אימון A: Barbell Back Squat 3x12 rest 60',
      'יום ב: Pull-Up 3x8, Seated Cable Row 3x10',
      'יום ג: Barbell Bench Press 3x5',
    ],
  ],
  [
    'rounds over exercises without sets, a rest for all, and training that we don’t know',
    'יום א\nקפיצות 3 סבבים\nיום ב 3 סבבים\n20 סקוואט\nפלאנק 30 שניות\nמנוחה בין הסטים דקה\nיום ג: ריצה 5 ק״מ',
    ['יום א: ? 3x', 'יום ב 3 סבבים: Barbell Back Squat 3x20 rest 60, Plank 3x30s rest 60', 'יום ג: ?'],
  ],
  [
    'weeks that aren’t alike',
    'שבוע 1\nיום 1\nסקוואט 3x10\nשבוע 2\nיום 1\nדדליפט 3x5',
    ['יום 1: Barbell Back Squat 3x10', 'יום 1: Barbell Deadlift 3x5'],
  ],
  [
    'quoted cells, and what is lifted among them',
    '"Day","Exercise","Sets","Reps","Weight (lb)","Rest (sec)"\n"Mon","Goblet Squat","3","12","35","60"\n"Thu","Farmer Walk","4","30m","50","90"\n\nיום ג\n| תרגיל | סטים × חזרות | משקל |\n|---|---|---|\n| מתח | 4 × 6 | משקל גוף |\n| הרמות עקבים | 4 × 20 | - |',
    [
      'Mon: Goblet Squat 3x12 rest 60',
      'Thu: Farmer’s Walk 4x rest 90',
      'יום ג: Pull-Up 4x6, Standing Calf Raise 4x20',
    ],
  ],
  [
    'a label before each field',
    'אימון א\nתרגיל: חתירה בישיבה\nסטים: 3\nחזרות: 15\nמשקל: 60\nמנוחה: דקה וחצי\nExercise: Squat\nSets: 4\nReps: 8\nLoad: 40 kg\nRest: 2 min',
    ['אימון א: Seated Cable Row 3x15 rest 90, Barbell Back Squat 4x8 rest 120'],
  ],
  [
    'days within sentences, and a rest for all of them at the end',
    'בראשון לעשות שלושה סטים של סקוואט עשר חזרות עם שישים קילו ואחרי זה פלאנק שלוש פעמים חצי דקה. ברביעי מתח בשני סטים של 8\n[12/03, 21:15] דנה: דקה מנוחה בין הסטים ולא לשכוח לשתות',
    ['ראשון: Barbell Back Squat 3x10 rest 60, Plank 3x30s rest 60', 'רביעי: Pull-Up 2x8 rest 60'],
  ],
  [
    'an exercise that isn’t known, in a circuit and with a load that is none',
    'אימון בית, 4 סבבים\n40 שנ׳ ג׳אמפינג ג׳קס\n12 סקוואט קפיצה\nמתח, משקל גוף 3x8',
    ['אימון בית, 4 סבבים: ? 4x40s, ? 4x12, Pull-Up 3x8'],
  ],
  [
    'days behind what is done on them',
    'דדליפט יום 1: 60/10 80/8\nמתח 3x8\nסקוואט יום 2 - 3x5',
    ['יום 1: Barbell Deadlift 2x8-10, Pull-Up 3x8', 'יום 2: Barbell Back Squat 3x5'],
  ],
  [
    'a circuit, what comes behind it, and a superset with a letter of its own',
    'Full body circuit - 4 rounds, 60 sec rest between rounds:\n10 push ups\n12 burpees\nFinisher: jump rope 3 min\nC סופרסט: פרפר 3x12 + חתירה 3x12\nמתיחות 5 דק׳',
    [
      'אימון: Push-Up 4x10 rest 60, ? 4x12 rest 60, ? 1x180s, Cable Fly 3x12 +, Seated Cable Row 3x12, ? 1x300s',
    ],
  ],
  [
    'what stands around a programme and names nothing to do',
    'שם: דנה, גיל 34\nמשך אימון: 50-60 דקות\n3 אימונים בשבוע\nאימון 1️⃣ (45 דקות)\nחזה\nבנץ 3x8\nלחיצת חזה בשיפוע 4 x 10\nאימון 2️⃣\nמתח 4 עד כשל\nהערות:\n* להגיע 10 דקות לפני\n* לישון 8 שעות\nבהצלחה!',
    ['אימון 1 (45 דקות): Barbell Bench Press 3x8, Incline Dumbbell Bench Press 4x10', 'אימון 2: Pull-Up 4x'],
  ],
  [
    'names without a number, of exercises that aren’t known',
    'יום א\nסקוואט 3x10\nטורקיש גט אפ\nמתח 3x8\nClamshells 15\nבטן',
    ['יום א: Barbell Back Squat 3x10, ?, Pull-Up 3x8, ?, ?'],
  ],
  ['no programme', 'עוגה\n3 ביצים\n200 גרם סוכר\nנפגש ב-10 ליד הקניון', []],
])('%s', (_, text, sessions) => {
  expect(read(text)).toEqual(sessions);
});

test('what is too much for a draft is cut', () => {
  const days = Array.from({ length: 8 }, (_, day) => `יום ${day + 1}\n${'סקוואט 4x999\n'.repeat(70)}`);
  const sessions = readProgram(days.join('\n'));
  expect(sessions.map(({ lines }) => lines.length)).toEqual([60, 60, 60, 60, 60, 60]);
  expect(sessions[0]?.lines[0]).toMatchObject({ sets: 4, repMax: 100 });
});

test('a day too many stands in the draft as not understood', () => {
  const days = Array.from({ length: 7 }, (_, day) => `יום ${day + 1}\nסקוואט 4x8`);
  const last = readProgram(days.join('\n')).at(-1)?.lines.at(-1);
  expect(last).toMatchObject({ kind: 'unresolved', rawName: 'יום 7: סקוואט 4x8' });
});

const ACTIVITIES = [
  ...['הליכון', 'אופניים', 'חתירה', 'קפיצה בחבל', 'שחייה', 'מתיחות', 'ברפיז', 'גליל קצף', 'סקוואט', 'מדרגות'],
  ...['Bike', 'Rowing machine', 'Jump rope', 'Stairmaster', 'Burpees', 'Foam roll', 'Treadmill', 'Yoga'],
];
const WAYS: ((activity: string) => string)[] = [
  (activity) => `${activity} 10 דקות`,
  (activity) => `${activity} 40 דק׳ מהירות 6`,
  (activity) => `לסיום ${activity} 15 דק׳ שיפוע 10`,
  (activity) => `ואז 20 min ${activity}`,
  (activity) => `Finisher: ${activity} 3 min.`,
  (activity) => `🔥 ${activity} - חצי שעה בקצב נוח, בלי להתאמץ`,
  (activity) => `${activity} 12% שיפוע 30 דקות`,
  (activity) => `C ${activity} 1:30`,
  (activity) => `20 ${activity}`,
  (activity) => `- ${activity} 3x10`,
  (activity) => `* ${activity}`,
];

test('no row that names something to do gets lost, and none becomes a day', () => {
  const lost = ACTIVITIES.flatMap((activity, one) =>
    WAYS.flatMap((way, other) => {
      // First, between others, or last
      const rows = ['בנץ 3x8', 'מתח 3x8'].toSpliced((one + other) % 3, 0, way(activity));
      const days = readProgram(`יום א\n${rows.join('\n')}`);
      return days.length === 1 && days[0]?.lines.length === 3 ? [] : rows.join(' / ');
    }),
  );
  expect(lost).toEqual([]);
});
