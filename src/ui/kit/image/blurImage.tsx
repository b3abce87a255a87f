import { Image, type ImageContentPosition, type ImageLoadEventData, type ImageProps } from 'expo-image';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { withUniwind } from 'uniwind';
import { AnimatedView } from '../animatedViews';
import { cn } from '../classList';
import { DECORATIVE } from '../decorative';
import { useReducedMotionPref } from '../motion';
import { blurPlaceholder } from './blurPlaceholder';
import { IMAGE_CATALOG, type ImageId } from './imageCatalog';
import { imageSeenSharp, markImageSeenSharp } from './imagePreload';

/** The image view of the app: it caches, and shows placeholders until a picture has come. */
export const ExpoImage = withUniwind(Image);

const REVEAL_MS = 1200;
const FADE = { duration: REVEAL_MS, easing: Easing.bezier(0.16, 1, 0.3, 1) };
const SETTLE = { duration: REVEAL_MS, easing: Easing.out(Easing.cubic) };
const BLUR_RADIUS = 12;
const PICTURE_SETTLE_FROM = 1.08;

type RemotePicture = { uri: string } & ({ blurhash: string } | { thumbnailUri: string });

/** One of the app's own pictures, or one that the service holds. */
export type PictureSource = ImageId | RemotePicture;

function resolve(source: PictureSource) {
  if (typeof source === 'string') {
    const { source: picture, blurhash } = IMAGE_CATALOG[source];
    return { id: source, picture, placeholder: blurPlaceholder(blurhash), remote: false };
  }
  const { uri } = source;
  const placeholder = 'blurhash' in source ? blurPlaceholder(source.blurhash) : { uri: source.thumbnailUri };
  return { id: uri, picture: { uri }, placeholder, remote: true };
}

interface BlurImageProps {
  source: PictureSource;
  /** Without one the picture is decoration. */
  accessibilityLabel?: string;
  /** Size and place of the box, which the picture covers. */
  className?: string;
  /** What stays in view where the picture is cut. */
  contentPosition?: ImageContentPosition;
  /** On a transparent ground: nothing stands in for it while it loads. */
  cutout?: boolean;
  allowDownscaling?: boolean;
}

/** A picture that comes out of a blur the first time it is shown, and is simply there from then on. */
export function BlurImage({
  source,
  accessibilityLabel,
  className,
  contentPosition = 'center',
  cutout = false,
  allowDownscaling,
}: BlurImageProps) {
  const still = useReducedMotionPref();
  const { id, picture, remote, ...resolved } = resolve(source);
  const placeholder = cutout ? undefined : resolved.placeholder;

  const [shownId, setShownId] = useState(id);
  const [veil, setVeil] = useState<'down' | 'lifting' | 'gone'>(imageSeenSharp(id) ? 'gone' : 'down');
  if (id !== shownId) {
    setShownId(id);
    // Where one picture stands clear, the next replaces it without a show.
    if (veil !== 'gone') setVeil(imageSeenSharp(id) ? 'gone' : 'down');
  }

  const onLoad = ({ cacheType }: ImageLoadEventData) => {
    const cached = remote && cacheType !== 'none';
    markImageSeenSharp(id);
    if (veil === 'down') setVeil(still || cached ? 'gone' : 'lifting');
  };

  const fill: ImageProps = { contentFit: 'cover', contentPosition, style: StyleSheet.absoluteFill };
  const waiting: ImageProps = { ...fill, source: picture, placeholder, placeholderContentFit: 'cover' };
  return (
    <View
      className={cn('overflow-hidden', className)}
      {...(accessibilityLabel
        ? { accessible: true, role: 'img', 'aria-label': accessibilityLabel }
        : DECORATIVE)}
    >
      <View {...DECORATIVE} className="pointer-events-none absolute inset-0">
        {placeholder && <Image {...fill} source={placeholder} />}
        <Image {...waiting} allowDownscaling={allowDownscaling} onLoad={onLoad} />
        {veil !== 'gone' && (
          <Veil key={id} lifting={veil === 'lifting'} onLifted={() => setVeil('gone')}>
            <Image {...waiting} blurRadius={BLUR_RADIUS} />
          </Veil>
        )}
      </View>
    </View>
  );
}

interface VeilProps {
  lifting: boolean;
  onLifted: () => void;
  /** The picture's blurred copy. */
  children: ReactNode;
}

/** Lies over a picture a little enlarged, and settles to its size while it fades. */
function Veil({ lifting, onLifted, children }: VeilProps) {
  const progress = useSharedValue(0);
  const settle = useSharedValue(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it lifts once.
  useEffect(() => {
    if (!lifting) return;
    settle.set(withTiming(1, SETTLE));
    progress.set(
      withTiming(1, FADE, (finished) => {
        if (finished) scheduleOnRN(onLifted);
      }),
    );
    return () => cancelAnimation(progress);
  }, [lifting]);
  const style = useAnimatedStyle(() => ({
    opacity: 1 - progress.get(),
    transform: [{ scale: interpolate(settle.get(), [0, 1], [PICTURE_SETTLE_FROM, 1]) }],
  }));
  return <AnimatedView style={[StyleSheet.absoluteFill, style]}>{children}</AnimatedView>;
}
