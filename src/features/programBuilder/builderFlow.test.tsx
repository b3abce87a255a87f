/*
 * Walks a plan edit from the intro through the week to the first day, and checks that a notice
 * raised by tapping a weekday does not follow the trainee there.
 */
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { useProgramImport } from '@/domain/program/import/programImport';
import { pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { BuilderFlow } from './builderFlow';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));

test('what was said of the week is gone on the page of its first day', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  const { result } = await renderHook(useProgramImport, { wrapper });
  await act(async () => void result.current.actions.build('planEdit'));
  await waitFor(() => expect(result.current.flow.phase).toBe('editing'));
  await render(<BuilderFlow />, { wrapper });
  const goOn = async () => {
    // Nobody answers a page that has only just come.
    await pass(450);
    await fireEvent.press(screen.getByTestId('program-builder-continue'));
  };

  await goOn();
  await fireEvent.press(await screen.findByLabelText('ראשון'));
  await screen.findByTestId('program-builder-notice');
  await goOn();
  // The skip button is drawn only on a day page, so finding it proves that the page has changed
  // before the notice is looked for.
  await screen.findByTestId('program-builder-skip-day');
  // `queryByTestId` gives null for a missing element, where `getByTestId` would throw.
  expect(screen.queryByTestId('program-builder-notice')).toBeNull();
});
