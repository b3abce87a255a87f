/*
 * Draws an exercise's picture across its sheet and keeps one piece of state, the frame it was
 * enlarged from. A press and a pinch both go through `enlarge`, which measures the card and stores
 * that frame. A stored frame opens the lightbox and covers the card; closing the lightbox clears
 * it and takes both away.
 */
import { useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { GestureDetector, usePinchGesture } from 'react-native-gesture-handler';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { t } from '@/session/i18n/t';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { Pressable } from '@/ui/kit/press/pressable';
import { SHEET_INSET } from '@/ui/kit/sheets/sheetMetrics';
import { Lightbox } from '@/ui/lightbox/lightbox';
import type { Frame } from '@/ui/lightbox/lightboxGeometry';
import { useCardImage } from '../cards/useCardImage';

/** Width over height of every exercise's picture. */
const CARD_ASPECT_RATIO = 820 / 457;
/** As the sheet cuts the picture's corners. */
const SHEET_MASK = { left: 0, right: 0, top: 0, bottom: 0, topRadius: 24 };

interface ExerciseMovementCardProps {
  media: CardMedia;
  name: string;
}

/** The exercise's picture, across the top of its sheet. A tap or two fingers enlarge it. */
export function ExerciseMovementCard({ media, name }: ExerciseMovementCardProps) {
  const picture = useCardImage(media);
  const card = useRef<ViewInstance>(null);
  const [origin, setOrigin] = useState<Frame | null>(null);
  const enlarge = () => {
    // Measured at the touch, since the card may have moved since the last render. Without a
    // mounted card `width` is undefined and nothing opens; a width of 0 is refused the same way.
    const { x, y, width, height } = card.current?.getBoundingClientRect() ?? {};
    if (width) setOrigin({ x: x ?? 0, y: y ?? 0, width, height: height ?? 0 });
  };
  const pinch = usePinchGesture({ runOnJS: true, onActivate: enlarge });
  // Stands below the hooks, so that their order stays the same when the picture arrives or goes.
  if (!picture) return null;
  return (
    <View
      ref={card}
      className="-mt-8 overflow-hidden bg-muted"
      style={{ marginHorizontal: -SHEET_INSET, aspectRatio: CARD_ASPECT_RATIO }}
    >
      <GestureDetector gesture={pinch}>
        <Pressable
          role="button"
          aria-label={t('training:movement.enlargePicture')}
          onPress={enlarge}
          className="flex-1"
        >
          <BlurImage source={picture} accessibilityLabel={name} className="size-full" />
        </Pressable>
      </GestureDetector>
      {/* The picture has left its place. */}
      {origin && <View className="pointer-events-none absolute inset-0 bg-media-chrome" />}
      <Lightbox
        open={origin !== null}
        source={picture}
        name={name}
        aspectRatio={CARD_ASPECT_RATIO}
        origin={origin}
        mask={SHEET_MASK}
        onClose={() => setOrigin(null)}
      />
    </View>
  );
}
