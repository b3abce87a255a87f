/*
 * Drives the pages of the interview through labels, test ids and accessibility actions, and checks
 * the answers they leave behind or the text they show. Page stands in for the owner of the
 * answers: it keeps them in state, merges each change, and copies the result into a variable the
 * tests read. A test first opens a step with some known answers laid over the empty ones, then
 * presses its way through.
 */
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { type ReactNode, useEffect, useState } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { EMPTY_INTAKE_ANSWERS, type IntakeAnswers } from '@/domain/intake/intakeAnswers';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { SheetHost } from '@/ui/kit/sheets/sheetHost';
import { IntakeStepBody } from './intakeStepBody';

// A user event press waits between its touches; under fake timers the library moves the clock on
// itself, so no real time passes.
jest.useFakeTimers();
// Jest lifts this call above the imports, so the library's own mock is required inside the
// factory.
jest.mock('react-native-keyboard-controller', () =>
  jest.requireActual('react-native-keyboard-controller/jest'),
);

/**
 * SafeAreaProvider holds back its children until it knows the insets, and nothing native measures
 * them in a test.
 */
const PHONE = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, bottom: 24, left: 0, right: 0 },
};
const Phone = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView>
    <SafeAreaProvider initialMetrics={PHONE}>
      <SheetHost>{children}</SheetHost>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

/**
 * Written by Page after each change. Until the next page has been opened it still holds the
 * answers of the test before.
 */
let intake: IntakeAnswers;

function Page({ stepId, known }: { stepId: OnboardingStepId; known: Partial<IntakeAnswers> }) {
  const [answers, setAnswers] = useState({ ...EMPTY_INTAKE_ANSWERS, ...known });
  useEffect(() => {
    intake = answers;
  }, [answers]);
  // The changes are merged into the latest state by an updater function, so a press that sends two
  // changes in a row keeps both. The fixed address decides the Hebrew forms that the tests look
  // for.
  return (
    <IntakeStepBody
      stepId={stepId}
      intake={answers}
      updateIntake={(changes) => setAnswers((latest) => ({ ...latest, ...changes }))}
      address="feminine"
    />
  );
}
const open = (stepId: OnboardingStepId, known: Partial<IntakeAnswers> = {}) =>
  render(<Page stepId={stepId} known={known} />, { wrapper: Phone });

/**
 * Pressed one after another and awaited, so that each label is looked up on the page as the press
 * before it left it.
 */
const press = async (...names: string[]) => {
  for (const name of names) await userEvent.press(screen.getByLabelText(name));
};
/**
 * One workout more, and one fewer.
 */
const MORE = 'אימון אחד יותר';
const LESS = 'אימון אחד פחות';

describe('the week', () => {
  // The empty answers begin with three sessions on sun, tue and thu. Days stay in the order they
  // were chosen: Monday, added last, stands after Thursday. In the second case two presses add sat
  // and one day more, and the press for less takes only that last one away.
  test.each<[string, string[], number, string]>([
    ['another session brings a day of its own', [MORE], 4, 'sun tue thu sat'],
    ['one less drops the day chosen last, wherever it lies', [MORE, MORE, LESS], 4, 'sun tue thu sat'],
    ['another day is another session', ['שני'], 4, 'sun tue thu mon'],
    ['without any day there are no sessions', ['ראשון', 'שלישי', 'חמישי'], 0, ''],
    ['from none it starts again', ['ראשון', 'שלישי', 'חמישי', MORE], 1, 'sun'],
  ])('%s', async (_, presses, sessions, days) => {
    await open(STEP.week);
    await press(...presses);
    expect([intake.sessionsPerWeek, intake.preferredDays.join(' ')]).toEqual([sessions, days]);
  });

  test('says how many days are missing of saved answers', async () => {
    // Five sessions with three days leave two to choose, which is what the sentence says.
    await open(STEP.week, { sessionsPerWeek: 5, preferredDays: ['sun', 'tue', 'thu'] });
    expect(screen.getByText(/חסרים עוד יומיים/)).toBeOnTheScreen();
  });
});

describe('food', () => {
  test('a food that was taken off is never folded away', async () => {
    await open(STEP.nutrition, { removedFoods: ['pasta'] });
    // Pasta is hidden on a fresh page, as the next test shows, but has to appear once it is among
    // the removed foods, or nobody could bring it back. Pressing it does so, and pressing chicken
    // removes that one instead.
    expect(screen.getByLabelText('פסטה')).not.toBeChecked();
    await press('פסטה', 'עוף');
    expect(intake.removedFoods).toEqual(['chicken']);
  });

  test('foods and dislikes of their own are kept without blanks, and go at a tap', async () => {
    await open(STEP.nutrition);
    expect(screen.queryByLabelText('פסטה')).toBeNull();
    // Changing the text alone adds nothing; it is the blur that makes the field hand over its
    // entry.
    const add = async (where: 'food' | 'exclusion', text: string) => {
      await userEvent.press(screen.getByTestId(`${where}-add`));
      await fireEvent.changeText(screen.getByTestId(`${where}-add-input`), text);
      await fireEvent(screen.getByTestId(`${where}-add-input`), 'blur');
    };
    // The first entry is kept without its outer spaces, and the second, made of spaces only, must
    // leave no trace.
    await add('food', ' טחינה ');
    await add('food', '   ');
    await add('exclusion', 'בלי חציל');
    await press('בלי פטריות');
    expect(intake).toMatchObject({
      customFoods: ['טחינה'],
      exclusions: ['no_mushrooms'],
      customExclusions: ['בלי חציל'],
    });
    // The same labels pressed again take back both kinds of exclusion and the food that was typed
    // in.
    await press('טחינה', 'בלי חציל', 'בלי פטריות');
    expect(intake).toMatchObject({ customFoods: [], exclusions: [], customExclusions: [] });
  });

  // With no answer the row starts from three, so one step up gives 4. A saved 10 less one is 9,
  // which is cut to 8. At 8 and at 1 the step changes nothing, so the known answer stays.
  test.each([
    ['counts from three until it is answered', null, 'increment', 4],
    ['comes back into its bounds', 10, 'decrement', 8],
    ['stops at the most', 8, 'increment', 8],
    ['stops at one', 1, 'decrement', 1],
  ])('the number of meals %s', async (_, mealsPerDay, actionName, next) => {
    await open(STEP.nutrition, { mealsPerDay });
    await fireEvent(screen.getByTestId('meals-per-day'), 'accessibilityAction', {
      nativeEvent: { actionName },
    });
    expect(intake.mealsPerDay).toBe(next);
  });
});

describe('training', () => {
  test('an own session length counts once it is confirmed, and is where the sheet opens again', async () => {
    // Closing the sheet at 50 leaves 45 stored. The next visit must start from 45 again, since
    // five more minutes have to offer 50 and not 55. After 50 is confirmed, the third visit starts
    // there and goes down to 45.
    await open(STEP.training, { sessionLength: '45' });
    const pick = async (...names: string[]) => {
      await userEvent.press(screen.getByTestId('custom-duration-open'));
      await press(...names);
    };
    await pick('חמש דקות יותר', 'סגירה');
    expect(intake.sessionLength).toBe('45');
    await pick('חמש דקות יותר', 'סגרנו על 50 דקות');
    expect(intake.sessionLength).toBe('50');
    await pick('חמש דקות פחות', 'סגרנו על 45 דקות');
    expect(intake.sessionLength).toBe('45');
  });

  test('nobody is advanced without ever having trained', async () => {
    await open(STEP.training, { trainingLevel: 'beginner', trainingBackground: 'none' });
    // Choosing advanced clears the background of none, and the choice for having no experience
    // disappears from the page.
    await press('מתקדמת');
    expect(intake.trainingBackground).toBeNull();
    expect(screen.queryByLabelText('בלי ניסיון')).toBeNull();
  });
});

test('an injury is asked about while it is the answer, and what was said is not forgotten', async () => {
  await open(STEP.safety);
  expect(screen.queryByLabelText('ברך')).toBeNull();
  await userEvent.press(screen.getByTestId('safety-injury'));
  await press('גב', 'ברך');
  await userEvent.press(screen.getByTestId('injury-avoid-avoid_overhead'));
  expect(screen.getByLabelText(/גב, ברך, בלי הרמות מעל הראש/)).toBeOnTheScreen();
  // Another answer hides the follow-up but leaves its details stored. Back is therefore still
  // chosen on the return, and pressing it removes it, leaving the knee and the overhead limit.
  await userEvent.press(screen.getByTestId('safety-medical'));
  expect(screen.queryByLabelText('ברך')).toBeNull();
  await userEvent.press(screen.getByTestId('safety-injury'));
  await press('גב');
  expect(intake.injury).toEqual({ regions: ['knee'], avoid: ['avoid_overhead'] });
});

describe('the target weight', () => {
  const stats = { weight: '90', height: '175', age: '34' };
  const goals = { ...EMPTY_INTAKE_ANSWERS.goals, fat_loss: true };

  // For 90 kg at 175 cm a target of 20 is passed over and 83.5 is shown in its place, while 80 is
  // shown as given.
  test.each([
    ['a target beyond reason gives way to the recommendation', '20', /83.5 ק״ג/],
    ['a target within reason stands', '80', /80 ק״ג/],
  ])('%s', async (_, targetWeight, shown) => {
    await open(STEP.targetWeight, { stats, goals, targetWeight });
    expect(screen.getByText(shown)).toBeOnTheScreen();
  });

  test('asks for a pace only where weight is to be lost', async () => {
    const { unmount } = await open(STEP.targetWeight, { stats, goals });
    expect(screen.getByLabelText('רגוע')).toBeOnTheScreen();
    await unmount();
    // Opened without the fat loss goal, so the empty answers' goals apply and no pace is offered.
    await open(STEP.targetWeight, { stats });
    expect(screen.queryByLabelText('רגוע')).toBeNull();
  });

  test('has nothing to show for a height that tells nothing', async () => {
    await open(STEP.targetWeight, { stats: { ...stats, height: '99' }, goals });
    expect(screen.queryByRole('heading')).toBeNull();
  });
});
