/*
 * Draws one picture over the whole screen in a transparent modal and takes it away again. The
 * outer component mounts a body only while it is open; the body works out where the picture rests,
 * hands that frame to the zoom and flight hooks, and joins their gestures on one detector. The
 * flight's progress drives the ground, the clip, the shade and the close button, while the zoom's
 * style moves only the picture inside the clip. One finger pulls the picture away until it is
 * zoomed; from then on it moves the picture.
 */
import { BlurView } from 'expo-blur';
import { LinearGradient } from 'expo-linear-gradient';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useEffect, useEffectEvent } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  GestureDetector,
  GestureHandlerRootView,
  useSimultaneousGestures,
} from 'react-native-gesture-handler';
import { useAnimatedStyle } from 'react-native-reanimated';
import { takeSystemBack } from '@/platform/systemBack';
import { t } from '@/session/i18n/t';
import { useStableTopInset } from '@/ui/chrome/stableInsets';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { BlurImage, type PictureSource } from '@/ui/kit/image/blurImage';
import { useReduceTransparency } from '@/ui/kit/motion';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { clipAt, type Frame, type Mask, restingFrame } from './lightboxGeometry';
import { useLightboxFlight } from './useLightboxFlight';
import { usePictureZoom } from './usePictureZoom';

const GROUND_BLUR = 28;
/** The frame of a picture card in a sheet. */
const CARD_MASK: Mask = { left: 8, right: 8, top: 0, bottom: 0, topRadius: 34 };

interface LightboxProps {
  open: boolean;
  source: PictureSource;
  /** What the picture shows. */
  name: string;
  /** The picture's width over its height. */
  aspectRatio: number;
  /** Where the whole picture was drawn; without it the picture appears in the middle. */
  origin: Frame | null;
  /**
   * Its lengths belong to the small picture in its place, so clipAt divides them by the start
   * scale. Left out, CARD_MASK applies.
   */
  mask?: Mask;
  /** "#rrggbb" of a shade that lay over the picture's top in its place. */
  topShade?: string;
  /**
   * The lightbox never hides itself: it stays until the owner passes `open` as false. The modal's
   * own close request calls this directly, with no flight back.
   */
  onClose: () => void;
}

/** One picture over the whole screen: it flies out of its place, can be enlarged, and is pulled or pressed away. */
export function Lightbox({ open, ...picture }: LightboxProps) {
  // Unmounting the body drops its shared values and zoom state, so the next opening starts again
  // from the picture's place at scale 1.
  if (!open) return null;
  return (
    <Modal
      transparent
      visible
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      aria-label={picture.name}
      onRequestClose={picture.onClose}
    >
      <GestureHandlerRootView style={styles.fill}>
        <Body {...picture} />
      </GestureHandlerRootView>
    </Modal>
  );
}

/**
 * Keeps the hooks apart from the early return in Lightbox, so they run only while the picture is
 * open.
 */
function Body({
  source,
  name,
  aspectRatio,
  origin,
  mask = CARD_MASK,
  topShade,
  onClose,
}: Omit<LightboxProps, 'open'>) {
  // Lets the back handler below be registered once and still reach the latest onClose.
  const goBack = useEffectEvent(onClose);
  useEffect(() => takeSystemBack(goBack), []);
  const window = useWindowDimensions();
  const opaque = useReduceTransparency();
  const topInset = useStableTopInset();
  // A window of 400 by 800 and a ratio of 2 give a frame 400 wide and 200 high, at y 300.
  const resting = restingFrame(window, aspectRatio);
  const zoom = usePictureZoom(resting, window);
  // Has to come after the zoom, whose flag decides whether the pull is enabled.
  const flight = useLightboxFlight({ window, resting, origin, pulls: !zoom.zoomed, onClose });
  const gesture = useSimultaneousGestures(zoom.gesture, flight.pull);

  const { appear, startScale } = flight;
  // The outer view's scale shrinks this clip too, which is why the mask was enlarged first. With
  // CARD_MASK, a start scale of 0.5 and a resting y of 300, the clip begins 16 in from the sides
  // and 300 from top and bottom, with a radius of 68; all of them reach 0 as `appear` reaches 1.
  const clip = useAnimatedStyle(() => {
    const { radius, ...edges } = clipAt(mask, startScale, resting.y, 1 - appear.get());
    return { ...edges, borderTopLeftRadius: radius, borderTopRightRadius: radius };
  });
  // Keeps the picture still while the edges of its window move.
  const canvas = useAnimatedStyle(() => {
    // The canvas hangs from the clip's top left corner and has the window's fixed size, so only
    // these two edges would carry it along. A clip at left 16 and top 300 is answered by a shift
    // of -16 and -300.
    const { left, top } = clipAt(mask, startScale, resting.y, 1 - appear.get());
    return { transform: [{ translateX: -left }, { translateY: -top }] };
  });
  // Full in the picture's place and gone at full size. Without a flight `appear` starts at 1, so
  // the shade doesn't show.
  const shade = useAnimatedStyle(() => ({ opacity: 1 - appear.get() }));

  return (
    <View {...LTR_ATTRIBUTE} className="flex-1" style={LTR_LAYOUT_STYLE}>
      <AnimatedView style={[StyleSheet.absoluteFill, flight.ground]}>
        {opaque ? (
          <View className="absolute inset-0 bg-media-chrome" />
        ) : (
          <BlurView intensity={GROUND_BLUR} tint="dark" style={StyleSheet.absoluteFill} />
        )}
        <View className="absolute inset-0 bg-media-chrome/75" />
      </AnimatedView>
      <GestureDetector gesture={gesture}>
        <AnimatedView testID="lightbox-picture" style={[StyleSheet.absoluteFill, flight.picture]}>
          <AnimatedView className="absolute overflow-hidden" style={clip}>
            <AnimatedView style={[{ width: window.width, height: window.height }, canvas]}>
              <AnimatedView className="flex-1 justify-center" style={zoom.style}>
                <View style={{ height: resting.height }}>
                  <BlurImage
                    source={source}
                    accessibilityLabel={name}
                    allowDownscaling={false}
                    className="flex-1"
                  />
                </View>
              </AnimatedView>
              {topShade && (
                <AnimatedView
                  className="pointer-events-none absolute inset-x-0 h-16"
                  style={[{ top: resting.y }, shade]}
                >
                  <LinearGradient colors={[topShade, toTransparent(topShade)]} style={styles.fill} />
                </AnimatedView>
              )}
            </AnimatedView>
          </AnimatedView>
        </AnimatedView>
      </GestureDetector>
      <AnimatedView className="absolute right-5" style={[{ top: topInset + 12 }, flight.controls]}>
        <GlassIconButton
          size={GLASS_NAVIGATION_CONTROL_SIZE}
          surface="media"
          fallbackIcon={<Icon as={XIcon} preset="navigation" />}
          accessibilityLabel={t('ui:sheet.close')}
          onPress={flight.close}
        />
      </AnimatedView>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
