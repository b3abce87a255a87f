/*
 * Turns the exercises into card pictures: an athlete in mid-movement before a softly lit studio
 * wall. The figure and its gear come from the same move, which also says where the camera looks
 * and how tall the scene is. The gym pictures reuse both the wall and the performed figure.
 */
import { rgb } from '../clay/materials';
import type { Sculpture } from '../clay/render';
import { EXERCISES } from '../exercises';
import { CONTENT } from '../figure/head';
import { ATHLETES, type Athlete, figure } from '../figure/people';
import { gearOf, type Move } from '../moves/move';
import { STUDIO } from '../palette';
import type { Picture } from '../picture';
import { cycled } from '../random';

/**
 * Thirds, because density 3 then gives whole pixels: 820 by 457.
 */
const WIDTH = 820 / 3;
const HEIGHT = 457 / 3;

/** An athlete in the middle of a movement, sized to a picture's height. */
export function performed(move: Move, who: Athlete, grown = 1): Sculpture {
  const { solids } = figure(ATHLETES[who], move.pose, move.face ?? CONTENT);
  // The camera's span follows the move's height with 8 percent to spare, divided by grown. A move
  // 174 tall spans about 188; with grown at 0.84 it spans about 224, so the athlete looks smaller
  // and more of the surroundings fit in.
  return {
    solids: [...solids, ...gearOf(move)],
    camera: {
      target: move.middle,
      turn: move.turn,
      lift: move.lift ?? 5,
      distance: 560,
      span: (move.tall * 1.08) / grown,
    },
    light: STUDIO,
    floor: { height: 0, color: rgb('#3a2c1c'), strength: 0.62 },
  };
}

export const studio = (width: number, height: number): string =>
  `<defs><linearGradient id="wall" x2="0" y2="1"><stop stop-color="#e6dccb"/><stop offset="0.6" stop-color="#efe7d9"/><stop offset="1" stop-color="#dccfb9"/></linearGradient><radialGradient id="pool" cx="0.42" cy="0.36" r="0.7"><stop stop-color="#fffaf0" stop-opacity="0.9"/><stop offset="1" stop-color="#fffaf0" stop-opacity="0"/></radialGradient></defs><rect width="${width}" height="${height}" fill="url(#wall)"/><rect width="${width}" height="${height}" fill="url(#pool)"/>`;

const card = (move: Move, who: Athlete): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  density: 3,
  layers: () => [studio(WIDTH, HEIGHT), performed(move, who)],
});

/**
 * The athletes take turns in the order of EXERCISES. Putting a new exercise in the middle
 * therefore changes who shows the ones after it. The tuple type rules out an empty crew.
 */
const crew: [Athlete, ...Athlete[]] = ['noam', 'maya', 'eitan', 'selam'];

/** Who shows an exercise, on its card and as a moving figure. */
export const athleteOf = (name: string): Athlete => cycled(crew, Object.keys(EXERCISES).indexOf(name));

export const EXERCISE_PICTURES: Record<string, Picture> = Object.fromEntries(
  Object.entries(EXERCISES).map(([name, move]) => [`workouts/cards/${name}`, card(move, athleteOf(name))]),
);
