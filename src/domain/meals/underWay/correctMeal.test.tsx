/*
 * Corrects a meal by a sentence, leaves it unanswered, and follows what becomes of it. sayAndLeave
 * breaks the procedure and lets the first attempts run out; each test then mends the line or has
 * the service refuse, and waits until mealsUnderWay is empty, which means the sender has finished
 * with it.
 */
import { act, renderHook } from '@testing-library/react-native';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { pass, until } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { Effect } from '../../../../service/switches';
import { useLoggedMealWrites } from '../useLoggedMealWrites';
import { mealSender } from './mealSender';
import { mealsUnderWay } from './mealsUnderWay';

jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));

/** By then the app has said it as often as it does by itself. */
const GIVEN_UP_MS = 10_000;

async function sayAndLeave(effect: Effect) {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
  const trainee = traineeWith('joined', 'mealsToday');
  const { wrapper } = await openApp(trainee);
  // The sender is mounted beside the writes because it is what sends a left correction later.
  const { result } = await renderHook(() => [useLoggedMealWrites(), useSessionObject(mealSender)] as const, {
    wrapper,
  });
  const plate = trainee.meals.find(({ meal }) => meal.items.length > 0);
  if (!plate) throw new Error('no plate was seeded');
  spoil({ procedure: 'nutrition.correctMeal', effect });
  const said = { mealId: plate.meal.id, requestId: plate.meal.id, sentence: 'ועוד 100 גרם בננה' };
  // With isAwaited false, a failure that may still go through leaves the correction to the sender
  // instead of going back to the caller. The callback returns nothing, so act doesn't wait for the
  // answer.
  await act(() => void result.current[0].correctMeal({ ...said, isAwaited: () => false }).catch(() => {}));
  await pass(GIVEN_UP_MS);
  // A function, so that the test counts after the later attempt and not now.
  return () => plate.meal.items.filter(({ name }) => name === 'בננה').length;
}

// With 'drop' the service hasn't heard the sentence; with 'loseAnswer' it has, and sending again
// must not add a second banana. Hence the exact count of 1.
test.each<Effect>([{ kind: 'drop' }, { kind: 'loseAnswer' }])(
  'what was said of a meal whose page was left is heeded once there is a line (%o)',
  async (effect) => {
    const bananas = await sayAndLeave(effect);
    mend();
    await until(() => mealsUnderWay.all().length === 0);
    expect(bananas()).toBe(1);
  },
);

test('who has left a meal hears that what they said of it is refused in the end', async () => {
  const bananas = await sayAndLeave({ kind: 'drop' });
  mend();
  // A 422 is an answer, not a lost request, so the correction is given up and the toast says so.
  spoil({ procedure: 'nutrition.correctMeal', effect: { kind: 'fail', status: 422, code: 'HTTP_422' } });
  await until(() => mealsUnderWay.all().length === 0);
  expect(bananas()).toBe(0);
  expect(shell.get().toast).toBe(t('app:nutrition.background.uncorrected'));
});
