import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import type { Size } from '@/platform/pictureSize';

/** Left, top, right and bottom of a part of a photo, in thousandths of its sides. */
type Box = NonNullable<LoggedMealItemView['photo']>['box'];

/** Some air around the food. */
const MARGIN = 1.25;

/**
 * Where to draw a photo so that a part of it fills a frame: as large as it fits in whole, but never so small that the
 * frame shows beside the photo.
 */
export function cropPlacement(image: Size, frame: Size, [left, top, right, bottom]: Box) {
  if (Math.min(image.width, image.height, frame.width, frame.height) <= 0) return null;
  const wanted = {
    width: Math.max(1, ((right - left) / 1000) * image.width) * MARGIN,
    height: Math.max(1, ((bottom - top) / 1000) * image.height) * MARGIN,
  };
  const covering = Math.max(frame.width / image.width, frame.height / image.height);
  const fitting = Math.min(frame.width / wanted.width, frame.height / wanted.height);
  const scale = Math.max(covering, fitting);
  const [width, height] = [image.width * scale, image.height * scale];
  const place = (room: number, whole: number, middle: number) =>
    Math.min(0, Math.max(room - whole, room / 2 - (middle / 1000) * whole));
  return {
    width,
    height,
    left: place(frame.width, width, (left + right) / 2),
    top: place(frame.height, height, (top + bottom) / 2),
  };
}
