/*
 * Plays the launch of a cover with a card that is measured when the test says so, before or after
 * the workout lands. The shared flight must end up landing in either order, and stay null where
 * there is nothing to rise from.
 */
import { renderHook } from '@testing-library/react-native';
import type { ViewInstance } from 'react-native';
import { clearCover, landCover, sessionFlight, useCoverAnchor, useCoverLaunch } from './sessionCover';

let measured = (_x: number, _y: number, _width: number, _height: number): void => {};
const card = {
  measureInWindow: (answer: typeof measured) => {
    measured = answer;
  },
} as ViewInstance;

async function launch(view: ViewInstance | null) {
  const { result } = await renderHook(() => ({
    anchor: useCoverAnchor('workout-hero.webp', 'רגליים'),
    launch: useCoverLaunch(),
  }));
  result.current.anchor(view);
  result.current.launch();
}

afterEach(clearCover);

test('the cover rises from the card and lands once the workout can be seen, however soon that is', async () => {
  await launch(card);
  expect(sessionFlight.get()).toBeNull();
  measured(20, 120, 350, 200);
  expect(sessionFlight.get()).toMatchObject({ rect: { x: 20, y: 120 }, label: 'רגליים', landing: false });
  landCover();
  expect(sessionFlight.get()?.landing).toBe(true);

  clearCover();
  await launch(card);
  // No flight exists yet, so this landing is only remembered; the measurement that follows starts
  // the flight with `landing` already true.
  landCover();
  measured(20, 120, 350, 200);
  expect(sessionFlight.get()?.landing).toBe(true);
});

test('without a card in sight there is no cover', async () => {
  await launch(card);
  measured(0, 0, 0, 0);
  await launch(null);
  landCover();
  expect(sessionFlight.get()).toBeNull();
});
