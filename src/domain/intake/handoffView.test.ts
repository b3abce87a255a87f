/*
 * Pins the texts of the handoff summary: how daily targets are rounded, and which rows stand there
 * for which answers. The expected values are the Hebrew copy itself, so a change of wording or of
 * row order shows up here.
 */
import { handoffSummaryRows, handoffTargets } from './handoffView';
import { EMPTY_INTAKE_ANSWERS, type IntakeAnswers } from './intakeAnswers';

test('targets are whole numbers, and no number while there are none', () => {
  // 999.5 rounds up and gets a thousands separator as calories, while 1200 grams stay without one.
  // The fibre has no row of its own.
  const targets = { kcal: 999.5, proteinG: 152.5, carbsG: 1200, fatG: 60.4, fiberG: 0 };
  const values = ({ value, macros }: ReturnType<typeof handoffTargets>) => [
    value,
    ...macros.map((macro) => macro.value),
  ];
  expect(values(handoffTargets(targets))).toEqual(['1,000', '153', '1200', '60']);
  expect(values(handoffTargets(null))).toEqual(['–', '–', '–', '–']);
});

test.each<[Partial<IntakeAnswers>, string[]]>([
  [{}, ['עוד לא נבחרה מטרה', '3 אימונים בשבוע', 'בלי הגבלות']],
  [
    {
      goals: { fat_loss: false, strength: true, fitness: true, energy: false },
      safety: 'injury',
      injury: { regions: ['knee', 'back'], avoid: ['no_jumping'] },
      sessionsPerWeek: 2,
      exclusions: ['vegan', 'kosher'],
      customExclusions: ['בלי שומשום'],
    },
    [
      'להתחזק ולבנות שריר · לשפר את הכושר',
      'ברך, גב, בלי קפיצות',
      'שני אימונים בשבוע',
      'טבעונות, כשרות, בלי שומשום',
    ],
  ],
  [{ safety: 'injury' }, ['עוד לא נבחרה מטרה', 'בלי פירוט', '3 אימונים בשבוע', 'בלי הגבלות']],
])('%j are summed up', (answers, values) => {
  // A case names only what differs from the empty answers, whose three sessions a week show up
  // wherever it names no other number.
  const rows = handoffSummaryRows({ ...EMPTY_INTAKE_ANSWERS, ...answers });
  expect(rows.map(({ value }) => value)).toEqual(values);
});
