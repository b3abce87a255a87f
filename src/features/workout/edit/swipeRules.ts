// How a row that is swiped sideways behaves. Positions are points to the right, speeds points a second.

/** The width of the button beneath, on which an opened row rests. */
export const OPEN_WIDTH = 88;
/** Dragged or thrown as far as this, the row is gone. */
const FAR = 200;
const THROW_SPEED = 600;
const THROW_SECONDS = 0.16;

export function isFar(position: number): boolean {
  'worklet';
  return Math.abs(position) > FAR;
}

/** The row follows the finger, but reluctantly where it would leave the screen. */
export function swipedTo(way: number, width: number): number {
  'worklet';
  const limit = width * 0.75;
  const over = Math.abs(way) - limit;
  return over > 0 ? Math.sign(way) * (limit + over / 4) : way;
}

/** Where a row goes that is let go: to one of its sides, back, or away. */
export function swipeEnd(position: number, speed: number): { gone: boolean; rest: number } {
  'worklet';
  const heading = position + speed * THROW_SECONDS;
  const thrown = Math.abs(speed) > THROW_SPEED && speed * position > 0 && isFar(heading);
  const rest = Math.abs(heading) > OPEN_WIDTH / 2 ? Math.sign(heading) * OPEN_WIDTH : 0;
  return { gone: isFar(position) || thrown, rest };
}
