/*
 * Pins the carousel's arithmetic with plain numbers, without rendering anything: where a card
 * stands, when its words appear, how far a drag goes and where a release settles.
 */
import { cardFrame, cardTravel, dragPosition, releaseTarget, revealFrame } from './carouselMotion';

/**
 * Makes the travel from card to card 390 - 2 * 40 + 8 = 318.
 */
const STAGE = 390;

test('later cards wait to the left, turned away; earlier ones mirror them', () => {
  const next = cardFrame(1, STAGE);
  expect(next).toMatchObject({ translateX: -318, scale: 0.95, rotateY: -11, rotateZ: -2.2 });
  expect(cardFrame(-1, STAGE)).toEqual({ ...next, translateX: 318, rotateY: 11, rotateZ: 2.2 });
  expect(cardFrame(3, STAGE).opacity).toBe(0.55);
});

test('a card says nothing until the position has nearly caught up', () => {
  const words = (distance: number) => {
    const { title, description } = revealFrame(distance);
    return [title.opacity, description.opacity];
  };
  expect(words(0.42)).toEqual([0, 0]);
  // Nearness is 1 - 0.3 / 0.42 = 0.286, past the title's start at 0.12 but short of the
  // description's at 0.34.
  expect(words(0.3)).toEqual([expect.closeTo(0.465, 3), 0]);
  expect(words(0)).toEqual([1, 1]);
});

test('the cards follow the finger, a little past either end', () => {
  expect(dragPosition(0, cardTravel(STAGE), STAGE, 3)).toBe(1);
  expect(dragPosition(0, -500, STAGE, 3)).toBe(-0.35);
  expect(dragPosition(2, 500, STAGE, 3)).toBe(2.35);
  // A stage without width still leaves the gap of 8 as travel, so nothing is divided by zero.
  expect(dragPosition(0, 4, 0, 3)).toBe(0.5);
});

test.each([
  ['a slow release short of the middle goes back', 0, 0.47, 0, 0],
  ['half way counts as the next', 0, 0.5, 0, 1],
  ['a flick is enough', 0, 0.1, 3.2, 1],
  ['the strongest fling moves one card', 0, 0.09, 25, 1],
  ['there is nothing past the last', 2, 2.35, 3, 2],
])('%s', (_, from, position, velocity, expected) => {
  // The fling of 25 is capped at 14 and carries 2.24 cards, yet lands on 1, the neighbour of
  // `from`.
  expect(releaseTarget({ from, position, velocity, count: 3 })).toBe(expected);
});
