/*
 * Drives a mocked keyboard up and down under the chat scroll view and reads the props that the
 * mocked package receives. A keyboard that was up at the first render must freeze the package and
 * reserve room until it is gone; a later one must do neither.
 */
import { act, render } from '@testing-library/react-native';
import type { KeyboardChatScrollViewProps } from 'react-native-keyboard-controller';
import { makeMutable } from 'react-native-reanimated';
import { pass } from '@/testing/pass';
import { ChatScrollView } from './chatScrollView';

const mockKeyboard = { progress: makeMutable(0), shift: makeMutable(0) };
jest.mock('./keyboard', () => ({ useKeyboardMotion: () => mockKeyboard }));

let mockGiven: KeyboardChatScrollViewProps = {};
jest.mock('react-native-keyboard-controller', () => ({
  KeyboardChatScrollView(props: object) {
    mockGiven = props;
    return null;
  },
}));

/** Lets the keyboard go so far up. */
const rise = (part: number) =>
  act(async () => {
    mockKeyboard.progress.set(part);
    mockKeyboard.shift.set(-300 * part);
    await pass(100);
  });

test.each([
  ['that rises later is left to the package', 0, [0, 0, 0, 0]],
  ['that was up before has its room until it goes', 1, [380, 240, 0, 0]],
])('a keyboard %s', async (_, atFirst, least) => {
  await rise(atFirst);
  const onCovered = jest.fn();
  await render(<ChatScrollView extraContentPadding={makeMutable(100)} offset={20} onCovered={onCovered} />);
  await rise(atFirst);
  const seen: unknown[] = [];
  // With 100 of padding and an offset of 20, full height covers 100 + 300 - 20 = 380, and half
  // covers 100 + 150 - 10 = 240.
  for (const part of [1, 0.5, 0, 1]) {
    await rise(part);
    expect(mockGiven.freeze).toBe(seen.length < 2 && atFirst > 0);
    seen.push(mockGiven.blankSpace?.get());
  }
  expect(seen).toEqual(least);
  expect(onCovered.mock.lastCall).toEqual([380]);
});
