import { fireEvent } from './library';

/** Presses a control as a finger does, by the clock of `performance.now`; `fireEvent.press` does it without a touch. */
export const tap = (control: Parameters<typeof fireEvent>[0], x = 0) =>
  fireEvent(control, 'press', {
    currentTarget: control,
    nativeEvent: { changedTouches: [{ timestamp: performance.now(), pageX: x, pageY: 0 }] },
  });
