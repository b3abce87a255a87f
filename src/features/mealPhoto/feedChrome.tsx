import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

/** Of any text that stands straight on a photo or on what the camera sees. */
export const TEXT_ON_FEED = {
  textShadowColor: 'rgba(0,0,0,0.55)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 6,
} as const;

/** The first row of controls over a photo, under the safe area and the grabber. */
export const FEED_CHROME_TOP_INSET_CLASSNAME = 'pt-10';

/** The thumbnails of shots. */
export const SHOT_THUMBNAIL_SIZE = 52;
export const SHOT_THUMBNAIL_CLASSNAME =
  'size-13 overflow-hidden rounded-xl border border-media-chrome-foreground/70';

const STOPS = [0, 0.3, 0.58, 1] as const;
const SHADES = ['rgba(0,0,0,0)', 'rgba(0,0,0,0.04)', 'rgba(0,0,0,0.36)', 'rgba(0,0,0,0.72)'] as const;

/** Darkens the foot of a photo, so that what stands there can be read. */
export const FeedScrim = ({ rise = 240 }: { rise?: number }) => (
  <View className="pointer-events-none absolute inset-x-0 bottom-0" style={{ height: rise }}>
    <LinearGradient colors={SHADES} locations={STOPS} style={StyleSheet.absoluteFill} />
  </View>
);
