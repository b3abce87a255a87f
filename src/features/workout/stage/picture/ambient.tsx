/*
 * Paints the backdrop of the stage, with one ground per exercise that fades as the pages move. A
 * ground takes its picture's blurhash, known or made from the picture's address, and
 * `ambientPicture` turns it into a small blurred image. The opacity follows the pager's shared
 * position on the UI thread, so a swipe needs no render here. `StageAmbient` lays its two
 * gradients over whatever grounds it is given.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { type CardSource, useCardImage } from '@/features/exercises/cards/useCardImage';
import { blurhashOf } from '@/platform/blurhash';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import type { PagerMotion } from '../pager/pagerMotion';
import { ambientPicture } from './ambientPicture';
import { EmptyArt } from './emptyArt';

/** Behind the whole stage: the colours of what the exercises' pictures show, under a glow from the top edge. */
export function StageAmbient({ children }: { children: ReactNode }) {
  const ground = useTraineeColor('session-bg');
  const brand = useTraineeColor('session-brand');
  return (
    <View
      {...DECORATIVE}
      testID="focus-ambient"
      className="pointer-events-none absolute inset-0 overflow-hidden bg-session-bg"
    >
      {children}
      <LinearGradient
        colors={[withAlpha(brand, 0.1), withAlpha(brand, 0)]}
        locations={[0, 0.6]}
        style={StyleSheet.absoluteFill}
      />
      <LinearGradient
        colors={[withAlpha(ground, 0.15), withAlpha(ground, 0)]}
        locations={[0, 0.34]}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const FADE_MS = 420;

interface ExerciseGroundProps {
  media: CardMedia | null;
  /** The exercise's place among the pages. */
  index: number;
  motion: PagerMotion;
}

/** Lies over the grounds of later exercises, and clears as the pages move on to them. */
export const ExerciseGround = memo(function ExerciseGround({ media, index, motion }: ExerciseGroundProps) {
  // Taken out of `motion` so that the worklet below captures this one shared value.
  const { position } = motion;
  const still = useReducedMotionPref();
  const source = useCardImage(media);
  const blurhash = useBlurhash(source);
  // Null until there is a blurhash. The plain background shows meanwhile, and `EmptyArt` is kept
  // for an exercise that has no source at all.
  const picture = blurhash && ambientPicture(blurhash);
  const presence = useAnimatedStyle(() => {
    // At position 1.25 the ground of index 1 is at 1 + 1 - 1.25 = 0.75, that of index 2 is capped
    // at 1, and that of index 0 is at 0.
    const reach = Math.min(Math.max(1 + index - position.get(), 0), 1);
    // With reduced motion the ground switches halfway between two pages instead of fading.
    return { opacity: still ? Math.round(reach) : reach };
  });
  return (
    <AnimatedView className="absolute inset-0 bg-session-bg" style={presence}>
      {picture ? (
        <ExpoImage
          source={picture}
          contentFit="cover"
          transition={still ? 0 : FADE_MS}
          style={StyleSheet.absoluteFill}
        />
      ) : (
        source === null && <EmptyArt />
      )}
    </AnimatedView>
  );
});

/** The service's pictures come without one, which is made once they are there. */
function useBlurhash(source: CardSource | null): string | null {
  const known = typeof source === 'string' ? IMAGE_CATALOG[source].blurhash : source?.blurhash || null;
  // Stays null when the blurhash is known or there is no picture, and then nothing is made.
  const uri = known || source === null || typeof source === 'string' ? null : source.uri;
  // Kept with its address: after a change of picture, the hash of the previous one no longer
  // matches and isn't shown.
  const [made, setMade] = useState<{ uri: string; blurhash: string | null }>();
  useEffect(() => {
    if (uri) blurhashOf(uri).then((blurhash) => setMade({ uri, blurhash }));
  }, [uri]);
  return known ?? (made?.uri === uri ? (made?.blurhash ?? null) : null);
}
