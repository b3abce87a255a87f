/*
 * Draws the coach as a small face or as a figure standing in a disc, both from one table of
 * cutouts in the image catalog. The disc version lays two clipped copies of the same picture
 * exactly over each other, which gives one figure with two different outlines. Its geometry rests
 * on the pairs of disc and figure heights, so these must be changed together.
 */
import { View } from 'react-native';
import { cn } from '../classList';
import { DECORATIVE } from '../decorative';
import { ExpoImage } from './blurImage';
import { IMAGE_CATALOG } from './imageCatalog';

const POSES = {
  'hold-on': IMAGE_CATALOG['umo/umo-cutout-hold-on.webp'],
  shrug: IMAGE_CATALOG['umo/umo-cutout-shrug.webp'],
  'offer-hand': IMAGE_CATALOG['umo/umo-cutout-offer-hand.webp'],
  binoculars: IMAGE_CATALOG['umo/umo-cutout-binoculars.webp'],
  'stop-sign': IMAGE_CATALOG['umo/umo-cutout-stop-sign.webp'],
  celebrate: IMAGE_CATALOG['umo/umo-cutout-celebrate.webp'],
  steady: IMAGE_CATALOG['umo/umo-cutout-steady.webp'],
  portrait: IMAGE_CATALOG['umo/umo-cutout-portrait.webp'],
};

/**
 * Taken from the table, so a new entry there is at once a valid pose.
 */
export type UmoPose = keyof typeof POSES;

const AVATAR_SIZE = 40;
/**
 * Used only for the round face; the tile gets its size from a class instead.
 */
const AVATAR = { width: AVATAR_SIZE, height: AVATAR_SIZE };

/** The coach beside a line of its own. */
export const UmoFace = ({ tile = false }: { tile?: boolean }) => (
  <View
    {...DECORATIVE}
    className={cn('overflow-hidden bg-card', tile ? 'size-9 rounded-lg' : 'rounded-full')}
    style={tile ? undefined : AVATAR}
  >
    <ExpoImage
      source={POSES.portrait.source}
      className="size-full"
      contentFit="contain"
      contentPosition="bottom"
    />
  </View>
);

/**
 * The figure must be taller than its disc, and the difference is what rises above it: for md 232 -
 * 208 = 24.
 */
const SIZES = {
  lg: { disc: 252, figure: 281 },
  md: { disc: 208, figure: 232 },
  sm: { disc: 116, figure: 130 },
  drawer: { disc: 148, figure: 180 },
};

interface UmoInDiscProps {
  pose: UmoPose;
  size?: keyof typeof SIZES;
  /** What the figure stands on. */
  surface?: 'card' | 'artwork';
  testID?: string;
}

/** The coach rises out of a disc: cut to the circle below its middle, free above. */
export function UmoInDisc({ pose, size = 'md', surface = 'card', testID }: UmoInDiscProps) {
  const { disc, figure } = SIZES[size];
  const circle = { width: disc, height: disc };
  // One element used in both windows, so the copies have the same size and position. The lower
  // window holds it at its bottom and cuts off what exceeds the disc; the upper one shows it from
  // the top down to the middle of the disc, for md 232 - 104 = 128.
  const picture = (
    <ExpoImage
      source={POSES[pose].source}
      contentFit="contain"
      contentPosition="bottom"
      style={{ width: disc, height: figure }}
    />
  );
  return (
    <View {...DECORATIVE} testID={testID} className="self-center" style={{ width: disc, height: figure }}>
      <View
        className={cn(
          'pointer-events-none absolute bottom-0 rounded-full',
          surface === 'artwork' ? 'bg-card/42' : 'bg-brand/10',
        )}
        style={circle}
      />
      <View className="absolute bottom-0 justify-end overflow-hidden rounded-full" style={circle}>
        {picture}
      </View>
      <View className="absolute top-0 overflow-hidden" style={{ width: disc, height: figure - disc / 2 }}>
        {picture}
      </View>
    </View>
  );
}
