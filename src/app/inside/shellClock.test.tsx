import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { onAppReturn } from '@/platform/appState';
import { hapticNotification } from '@/platform/haptics';
import { useRestCountdown } from '@/session/shell/restTimer';
import { usePersonalZone } from '@/session/shell/shellState';
import { showToast } from '@/session/shell/toasts';
import { type Session, SessionContext } from '@/session/useSession';
import { ShellClock } from './shellClock';

jest.mock('@/platform/haptics');
jest.mock('@/platform/appState', () => ({ onAppReturn: jest.fn(() => jest.fn()) }));
jest.mock('@/domain/notifications/restNotification', () => ({ useRestNotification: jest.fn() }));

const context = { exerciseName: 'סקוואט', setOrdinal: 2, setTotal: 4, sessionStartedAt: null };

let sessionGeneration = 1;
const wrapper = ({ children }: { children: ReactNode }) => (
  <SessionContext value={{ sessionGeneration } as Session}>
    <ShellClock />
    {children}
  </SessionContext>
);
const open = () => renderHook(() => ({ ...usePersonalZone(), countdown: useRestCountdown() }), { wrapper });

beforeEach(() => jest.useFakeTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('a rest counts down, is felt at its end, and leaves a little later', async () => {
  const { result } = await open();
  const at = Date.now();
  await act(() => result.current.dispatch({ type: 'START_REST', restId: 'r', seconds: 90, context, at }));
  expect(result.current.countdown).toMatchObject({ secondsLeft: 90, phase: 'running' });
  await pass(1000);
  expect(result.current.countdown?.secondsLeft).toBe(89);
  expect(hapticNotification).not.toHaveBeenCalled();
  await pass(89_000);
  expect(result.current.countdown).toMatchObject({ secondsLeft: 0, phase: 'done' });
  expect(hapticNotification).toHaveBeenCalledTimes(1);
  await pass(6000);
  expect(result.current.countdown).toBeNull();
});

test('a rest that ended while the phone slept is over at the first look', async () => {
  const { result } = await open();
  const at = Date.now();
  await act(() => result.current.dispatch({ type: 'START_REST', restId: 'r', seconds: 90, context, at }));
  const comeBack = () =>
    act(() => {
      for (const [look] of jest.mocked(onAppReturn).mock.calls) look();
    });
  // The phone's timers sleep with it.
  jest.setSystemTime(at + 60_000);
  await comeBack();
  expect(result.current.countdown).toMatchObject({ secondsLeft: 30, phase: 'running' });
  jest.setSystemTime(at + 100_000);
  await comeBack();
  expect(result.current.countdown?.phase).toBe('done');
});

test('nobody hears in the morning of a rest that ended at night', async () => {
  const { result } = await open();
  const at = Date.now();
  await act(() => result.current.dispatch({ type: 'START_REST', restId: 'r', seconds: 90, context, at }));
  // The phone slept.
  jest.setSystemTime(at + 8 * 3_600_000);
  await pass(90_000);
  expect(result.current.state.rest.phase).toBe('idle');
});

test('the same words said again live anew, and an action gets more time', async () => {
  const { result } = await open();
  const say = (action?: { label: string; run: () => void }) => act(() => showToast('נשמר', { action }));
  await say();
  await pass(4000);
  await say();
  await pass(4000);
  expect(result.current.state.toast).toBe('נשמר');
  await pass(1000);
  expect(result.current.state.toast).toBeNull();
  await say({ label: 'ביטול', run: jest.fn() });
  await pass(7999);
  expect(result.current.state.toast).toBe('נשמר');
  await pass(1);
  expect(result.current.state.toast).toBeNull();
});

test('a rest of one trainee never reaches the next', async () => {
  const { result, rerender } = await open();
  const at = Date.now();
  await act(() => result.current.dispatch({ type: 'START_REST', restId: 'r', seconds: 90, context, at }));
  expect(result.current.state.rest.phase).toBe('running');
  sessionGeneration = 2;
  await rerender({});
  expect(result.current.state.rest.phase).toBe('idle');
});
