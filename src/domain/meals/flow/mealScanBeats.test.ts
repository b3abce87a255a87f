/*
 * Compares the told beats with the finished Hebrew sentences, so a changed translation fails here
 * just as changed logic does.
 */
import type { SeenFood } from './flowPhases';
import { mealScanBeats } from './mealScanBeats';

const food = (label: string, changes: Partial<SeenFood> = {}): SeenFood => ({
  label,
  certainty: 'certain',
  visible: true,
  ...changes,
});
/**
 * Beats without text are dropped, yet the received one comes first, so index 1 is the next that
 * has something to say.
 */
const tell = (seen: SeenFood[], more = {}) =>
  mealScanBeats({ shots: 1, seen, preparing: false, ...more }).map(({ text }) => text);

test('a reading is told as far as it has come', () => {
  expect(tell([])).toEqual(['התמונה אצלנו']);
  const eggs = food('ביצה', { count: 2, labelPlural: 'ביצים' });
  expect(tell([food('אורז'), food('סלט'), eggs])[1]).toBe('רואים אורז, סלט ו־2 ביצים');
  const unsure = food('רוטב', { certainty: 'unsure' });
  expect(tell([food('אורז'), unsure])[1]).toBe('רואים אורז ועוד משהו שבודקים');
  expect(tell([unsure])[1]).toBe('רואים משהו אחד, ובודקים מה זה');
  // The one food is not visible, so no identified beat appears.
  expect(tell([food('טחינה', { visible: false })], { shots: 2, preparing: true, insight: 'יפה' })).toEqual([
    '2 תמונות אצלנו',
    'ולפי ההערה, גם טחינה',
    'יפה',
    'מחשבים את הכמויות',
  ]);
});
