/**
 * Finds the names by which people may look for an exercise, from its Hebrew and English names.
 * Word swaps are tried on the Hebrew name; rules matched against the English name add fixed
 * phrases and at times a renamed Hebrew one. The results are gathered in that order, then
 * unchanged names and duplicates are dropped.
 */
type Swap = readonly [from: string, to: string];

/** People say the English words in Hebrew letters. */
const SPOKEN: readonly Swap[] = [
  ['משקולות', 'דאמבלים'],
  ['משקולת', 'דאמבל'],
  ['בפולי', 'בכבל'],
  ['עם פולי', 'עם כבל'],
  ['סמית משין', 'סמית'],
  ['לאנג׳', 'לאנג'],
];

type Rule = {
  /** All of them occur in the English name. */
  when: readonly RegExp[];
  /**
   * Given as they stand, whatever the Hebrew name is.
   */
  add: readonly string[];
  /** Replaces a part of the Hebrew name. */
  rename?: Swap;
};

/**
 * Every rule that matches contributes, so an incline dumbbell bench press collects from three of
 * them. The patterns are in lower case and have no `g` flag, with which `test` would remember its
 * position between calls.
 */
const RULES: readonly Rule[] = [
  { when: [/bench press/], add: ['בנץ פרס'], rename: ['לחיצת חזה', 'בנץ פרס'] },
  { when: [/bench press/, /barbell/], add: ['בנץ עם מוט', 'בנץ פרס עם מוט'] },
  { when: [/bench press/, /dumbbell/], add: ['בנץ עם דאמבלים', 'בנץ פרס עם משקולות'] },
  { when: [/bench press/, /incline/], add: ['בנץ עליון', 'בנץ פרס עליון', 'בנץ בשיפוע חיובי'] },
  { when: [/bench press/, /decline/], add: ['בנץ תחתון', 'בנץ פרס תחתון', 'בנץ בשיפוע שלילי'] },
  {
    when: [/shoulder press|overhead press|military press/],
    add: ['מיליטרי פרס', 'אוברהד פרס', 'פרס כתפיים'],
    rename: ['לחיצת כתפיים', 'מיליטרי פרס'],
  },
  { when: [/deadlift/], add: ['דדליפט', 'דד ליפט'] },
  { when: [/squat/], add: ['סקוואט', 'כריעה'] },
  { when: [/lunge/], add: ['לאנג׳', 'לאנג', 'מכרעים'] },
  { when: [/hip thrust/], add: ['היפ תראסט', 'היפ טראסט', 'הרמת אגן'] },
  { when: [/push.?up/], add: ['שכיבות סמיכה', 'פוש אפ'] },
  { when: [/pull.?up|chin.?up/], add: ['מתח', 'פול אפ'] },
  { when: [/lat pulldown/], add: ['פולי עליון', 'לאט פולדאון'] },
  { when: [/row/], add: ['חתירה', 'רואו'] },
  {
    when: [/cable.*fly|fly.*cable|cable crossover/],
    add: ['פרפר בפולי', 'פרפר בכבל'],
    rename: ['פולי', 'כבל'],
  },
  { when: [/chest fly|flye|pec deck/], add: ['פרפר', 'פליי'] },
  // Legs and wrists curl, too.
  { when: [/(?<!leg |wrist )curl/], add: ['כפיפת מרפקים', 'יד קדמית', 'קרל'] },
  {
    when: [/triceps.*extension|triceps.*pushdown|skullcrusher/],
    add: ['פשיטת מרפקים', 'יד אחורית', 'טרייספס'],
  },
  { when: [/lateral raise/], add: ['הרחקת כתפיים', 'הרחקה לצדדים'] },
  { when: [/leg press/], add: ['לחיצת רגליים', 'לג פרס'] },
  { when: [/leg extension/], add: ['פשיטת ברכיים', 'לג אקסטנשן'] },
  { when: [/leg curl/], add: ['כפיפת ברכיים', 'לג קרל'] },
  { when: [/calf raise|calf press/], add: ['תאומים', 'הרמת עקבים'] },
  { when: [/dip/], add: ['מקבילים', 'דיפס'] },
  { when: [/plank/], add: ['פלאנק', 'בטן סטטית'] },
  { when: [/crunch/], add: ['כפיפות בטן', 'קראנץ'] },
  { when: [/face pull/], add: ['פייס פול'] },
];

/** What people call an exercise besides its names. */
export function spokenNames({ nameHe, nameEn }: { nameHe: string; nameEn: string }): string[] {
  // Needed because the patterns match lower case only.
  const english = nameEn.toLowerCase();
  // Each swap starts from the original `nameHe`, so swaps don't build on one another. One that
  // finds nothing returns the name unchanged, which the last line removes.
  const names = [
    ...SPOKEN.map(([from, to]) => nameHe.replaceAll(from, to)),
    ...RULES.filter(({ when }) => when.every((words) => words.test(english))).flatMap(({ add, rename }) => [
      ...add,
      ...(rename ? [nameHe.replace(...rename)] : []),
    ]),
  ];
  // For "Barbell Bench Press" and "לחיצת חזה עם מוט" the first rule's rename gives "בנץ פרס עם
  // מוט", which the second rule adds again; only the first is kept, and three names remain.
  return names.filter((name, index) => name !== nameHe && names.indexOf(name) === index);
}
