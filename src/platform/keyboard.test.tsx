/*
 * Checks when a keyboard that hides also ends the writing, counted by calls of `Keyboard.dismiss`.
 * Each row sends its app events first, then both hide events, and sets the focused field anew
 * between them.
 */
import { act, render } from '@testing-library/react-native';
import { AppState, DeviceEventEmitter, Keyboard, TextInput, type TextInputInstance } from 'react-native';
import { KeyboardProvider } from './keyboard';

// The provider listens on the emitter that the test sends through. It is required in here because
// jest lifts the mock above the imports.
jest.mock('react-native-keyboard-controller', () => {
  const { DeviceEventEmitter: events } = jest.requireActual('react-native');
  return { KeyboardProvider: 'KeyboardProvider', KeyboardEvents: events };
});

const [name, note] = [{}, {}] as TextInputInstance[];

test.each([
  ["ends the writing with the phone's back", [], name, 1],
  ['leaves a field alone that was entered meanwhile', [], note, 0],
  ['comes back with the app that it went with', ['blur'], name, 0],
  ['ends the writing once the app is back', ['blur', 'focus'], name, 1],
])('the keyboard %s', async (_, before, fieldAfter, times) => {
  jest
    .spyOn(AppState, 'addEventListener')
    .mockImplementation((type, listener) => DeviceEventEmitter.addListener(type, listener));
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(name);
  // The spy outlives a row, so without the reset its calls would add up.
  const dismiss = jest.spyOn(Keyboard, 'dismiss').mockReset();
  await render(<KeyboardProvider>{null}</KeyboardProvider>);
  const tell = (event: string) => act(() => DeviceEventEmitter.emit(event));
  for (const event of before) await tell(event);
  await tell('keyboardWillHide');
  focused.mockReturnValue(fieldAfter);
  await tell('keyboardDidHide');
  expect(dismiss).toHaveBeenCalledTimes(times);
});
