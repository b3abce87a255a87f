import { Easing } from 'react-native-reanimated';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import type { Scheme } from '@/ui/kit/theme/tokens';

/** How long a landscape's ground takes to appear. */
export const GROUND_FADE_MS = 260;

/** The layers of the landscape from back to front, in points: how deep each begins, and how far it sways. */
export const PLATES = [
  { name: 'sky', rise: 0, travel: 0 },
  { name: 'mountains', rise: 44, travel: 8 },
  { name: 'hills', rise: 76, travel: 15 },
  { name: 'terrace', rise: 112, travel: 22 },
  { name: 'props', rise: 148, travel: 28 },
] as const;
export type Plate = (typeof PLATES)[number];
/** The sway of the foremost layer. */
export const PLATE_MAX_TRAVEL = 28;

/** In the order of the layers. */
export const PLATE_KEYS: Record<Scheme, readonly ImageId[]> = {
  light: [
    'program-wait/light-1-sky.webp',
    'program-wait/light-2-mountains.webp',
    'program-wait/light-3-hills.webp',
    'program-wait/light-4-terrace.webp',
    'program-wait/light-5-props.webp',
  ],
  dark: [
    'program-wait/dark-1-sky.webp',
    'program-wait/dark-2-mountains.webp',
    'program-wait/dark-3-hills.webp',
    'program-wait/dark-4-terrace.webp',
    'program-wait/dark-5-props.webp',
  ],
};

const EASE_IN_OUT = Easing.bezierFn(0.42, 0, 0.58, 1);
const DRIFT_MS = 24_000;

/** The slow sway that all scenes share: to 1 and back to 0, without end. */
export function drift(elapsed: number): number {
  'worklet';
  const way = (Math.max(0, elapsed) / DRIFT_MS) % 2;
  return EASE_IN_OUT(way < 1 ? way : 2 - way);
}
