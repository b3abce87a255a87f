export type MealCameraMode = 'plate' | 'barcode';
export type Size = { width: number; height: number };
/** A part of a picture, in its whole pixels. */
type CropRect = Size & { originX: number; originY: number };

/** The framing window: at most these shares of the preview, as wide as `aspect` times its height. */
const MEAL_FRAME_SHAPES: Record<
  MealCameraMode,
  { widthFraction: number; heightFraction: number; aspect: number }
> = {
  plate: { widthFraction: 0.92, heightFraction: 0.56, aspect: 3 / 4 },
  barcode: { widthFraction: 0.92, heightFraction: 0.3, aspect: 2 },
};

const hasArea = ({ width, height }: Size) => width > 0 && height > 0;

/** The window stands in the middle of its preview. */
export function mealFrameSize(preview: Size, mode: MealCameraMode): Size {
  const { widthFraction, heightFraction, aspect } = MEAL_FRAME_SHAPES[mode];
  const width = Math.min(preview.width * widthFraction, preview.height * heightFraction * aspect);
  return { width, height: width / aspect };
}

/** What the window showed of a picture that covers the preview around its middle. */
export function mealFrameRect(preview: Size, picture: Size, mode: MealCameraMode): CropRect | undefined {
  if (!hasArea(preview) || !hasArea(picture)) return undefined;
  const frame = mealFrameSize(preview, mode);
  const scale = Math.max(preview.width / picture.width, preview.height / picture.height);
  // The middles of window, preview and picture are one point.
  const edge = (whole: number, part: number) => Math.max(0, Math.round((whole - part / scale) / 2));
  const originX = edge(picture.width, frame.width);
  const originY = edge(picture.height, frame.height);
  const rect = {
    originX,
    originY,
    width: Math.min(Math.round(frame.width / scale), picture.width - originX),
    height: Math.min(Math.round(frame.height / scale), picture.height - originY),
  };
  return hasArea(rect) ? rect : undefined;
}

/** Left, top, right and bottom of a part, in thousandths of its picture. */
export function shareOf(
  { originX, originY, width, height }: CropRect,
  picture: Size,
): [left: number, top: number, right: number, bottom: number] {
  const across = (x: number) => Math.round((1000 * x) / picture.width);
  const down = (y: number) => Math.round((1000 * y) / picture.height);
  return [across(originX), down(originY), across(originX + width), down(originY + height)];
}
