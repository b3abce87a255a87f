/*
 * Checks the confetti's slots and falling pieces at chosen frame times, without rendering.
 */
import { allIdle, askForBurst, confettiPieces, NO_BURSTS, pieceAt, slotsAt } from './confettiFall';

test('a fifth burst takes the place of the oldest, and slots are free again after their fall', () => {
  let slots = NO_BURSTS;
  for (const now of [1000, 1100, 1200, 1300]) slots = slotsAt(askForBurst(slots), now);
  expect(slots).toEqual([1000, 1100, 1200, 1300]);
  slots = slotsAt(askForBurst(slots), 1400);
  expect(slots).toEqual([1400, 1100, 1200, 1300]);
  // The newest burst began at 1400 and lasts 900 + 1500 = 2400 ms, so its slot frees at 3800.
  expect(allIdle(slotsAt(slots, 3799))).toBe(false);
  expect(allIdle(slotsAt(slots, 3800))).toBe(true);
});

test('pieces fall only while their burst does', () => {
  const slots = slotsAt(askForBurst(NO_BURSTS), 1000);
  const falling = (now: number) => confettiPieces().filter((piece) => pieceAt(piece, slots, now, 286)).length;
  expect(falling(1000)).toBe(0);
  // 1200 ms in, every delay is over and no fall is.
  expect(falling(2200)).toBe(42);
  expect(falling(3400)).toBe(0);
});
