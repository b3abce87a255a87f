import { act, render, screen, userEvent } from '@testing-library/react-native';
import type { Dispatch } from 'react';
import type { PersonalZoneAction } from '@/features/shell/reducer';
import { PersonalZoneProvider, usePersonalZone } from '@/features/shell/zone';
import { ToastHost } from './toastHost';

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ bottom: 0 }) }));
jest.mock('@/domain/notifications/restNotification', () => ({ useRestNotification: jest.fn() }));

let dispatch: Dispatch<PersonalZoneAction>;
function Remote() {
  dispatch = usePersonalZone().dispatch;
  return null;
}

beforeEach(async () => {
  jest.useFakeTimers();
  await render(
    <PersonalZoneProvider>
      <Remote />
      <ToastHost />
    </PersonalZoneProvider>,
  );
});

const say = (msg: string, run?: () => void) =>
  act(() => dispatch({ type: 'TOAST', tone: 'receipt', msg, action: run && { label: 'ביטול', run } }));

test("a toast's action runs once and takes it away", async () => {
  const undo = jest.fn();
  await say('נשמר', undo);
  await userEvent.press(screen.getByText(/ביטול/));
  expect(undo).toHaveBeenCalledTimes(1);
  expect(screen.queryByText(/נשמר/)).toBeNull();
});

test('the next toast takes the place of the last, and none lies over a takeover', async () => {
  await say('נשמר');
  await say('נמחק');
  expect(screen.queryByText(/נשמר/)).toBeNull();
  expect(screen.getByText(/נמחק/)).toBeTruthy();
  await act(() => dispatch({ type: 'TAKEOVER_OPEN' }));
  await say('עודכן');
  expect(screen.queryByText(/עודכן/)).toBeNull();
});
