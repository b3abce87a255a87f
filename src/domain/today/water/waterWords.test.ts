/*
 * Checks the number pad's editing and the wording of cups, shown and spoken, and holds the presets
 * against the service's own schema.
 */
import { waterAmountSchema } from '@/contracts/today/water';
import { editWaterAmount, WATER_PRESETS, waterGoalCups, waterProgressLabel, waterSpoken } from './waterWords';

// A fifth digit is refused whole: '9999' and '1' stay '9999'. Backspace shortens the text even
// when a new amount is due.
test.each([
  ['250', '5', true, '5'],
  ['25', '0', false, '250'],
  ['9999', '1', false, '9999'],
  ['0', '7', false, '7'],
  ['', 'backspace', false, ''],
  ['250', 'backspace', true, '25'],
  ['250', '.', false, '250'],
])('"%s" becomes after the key %s (anew: %s) "%s"', (text, key, replace, edited) => {
  expect(editWaterAmount(text, key, replace)).toBe(edited);
});

// 375 / 250 gives 1.5 and 2000 / 250 gives 8; a target of 100 rounds to 0 and is raised to one
// cup.
test.each([
  [250, null, '1 כוס', 'כוס אחת'],
  [375, 2000, '1.5/8 כוסות', '1.5 מתוך 8 כוסות'],
  [0, 2000, '0/8 כוסות', '0 מתוך 8 כוסות'],
  [0, 100, '0/1 כוסות', '0 מתוך כוס אחת'],
])('%d ml of %s reads "%s"', (total, target, shown, spoken) => {
  expect(waterProgressLabel(total, target)).toBe(shown);
  expect(waterSpoken(total, target)).toBe(spoken);
});

test('no target is no goal', () => {
  expect([waterGoalCups(0), waterGoalCups(null)]).toEqual([null, null]);
});

test('the service takes whatever is offered', () => {
  expect(WATER_PRESETS.filter((ml) => !waterAmountSchema.safeParse(ml).success)).toEqual([]);
});
