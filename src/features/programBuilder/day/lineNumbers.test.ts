/*
 * Pins down the rules for editing an exercise's numbers: how the ends of a repetition range move
 * together, and how untouched proposals are kept apart from the trainee's own values.
 */
import { builderLines } from '@/domain/program/import/builderLines';
import { sampleImport } from '@/testing/sampleImport';
import { numbersToEdit, ownNumbers, withNumber } from './lineNumbers';

const numbers = { sets: 3, repMin: 8, repMax: 10, holdSeconds: null, restSeconds: null };

test('the ends of a range take each other along, and zero is no number', () => {
  expect(withNumber(numbers, 'repMin', 11)).toMatchObject({ repMin: 11, repMax: 11 });
  expect(withNumber(numbers, 'repMax', 5)).toMatchObject({ repMin: 5, repMax: 5 });
  // Zero turns into null before the order check, and with one end missing the check is skipped, so
  // the 8 survives.
  expect(withNumber(numbers, 'repMax', 0)).toMatchObject({ repMin: 8, repMax: null });
  expect(withNumber(numbers, 'sets', 0).sets).toBeNull();
});

test('only what the trainee changes becomes their own', () => {
  const { draft, candidates } = sampleImport();
  const [sample] = builderLines(draft, candidates, 0);
  if (!sample) throw new Error('the sample has a line');
  const line = { ...sample, sets: null, repMin: null, repMax: null };
  const shown = numbersToEdit(line);
  expect(shown).toMatchObject({ sets: 3, repMin: 8, repMax: 8, restSeconds: 120 });
  // Nothing was edited, so the result falls back to the line's own nulls and not to the proposed 3
  // and 8 on display.
  expect(ownNumbers(line, shown)).toMatchObject({ sets: null, repMin: null, restSeconds: null });
  expect(ownNumbers(line, withNumber(shown, 'sets', 4))).toMatchObject({ sets: 4, repMin: null });
});
