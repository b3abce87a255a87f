import { act, waitFor } from '@testing-library/react-native';

/** Lets so many milliseconds pass, as the app measures them. */
export const pass = (ms: number) => act(() => new Promise<void>((later) => setTimeout(later, ms)));

/** By then a call over a good line is answered, and the device has written down what it should. */
export const moment = () => pass(50);

/** Waits for what may take several tries, of which each may be left without an answer. */
export const until = (isSo: () => boolean) => waitFor(() => expect(isSo()).toBe(true), { timeout: 180_000 });
