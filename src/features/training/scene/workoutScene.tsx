import { LinearGradient } from 'expo-linear-gradient';
import { createContext, type ReactNode, use } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { ScopedTheme } from 'uniwind';
import { PageTop } from '@/ui/chrome/pageTop';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import { useScreenScroll } from '@/ui/chrome/useScreenScroll';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { SEAM } from '@/ui/kit/seam';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { paintingFrame, ScenePainting } from '@/ui/scene/scenePainting';
import type { Painting } from './sceneArt';
import { SceneTypeBand } from './typeBand';

/** The ground that the figures stand on, at the paintings' lower edge. */
const FLOOR = '#161617';
/** From the header down to the day's headline. */
const PICTURE_ROOM = 190;
const PARALLAX = 0.45;
/** On a wide page the picture stands in the middle. */
const WIDEST_PICTURE = 520;

/** Hears how far down the painted ground reaches. */
export const SceneGround = createContext<(height: number) => void>(() => {});

interface WorkoutSceneProps {
  painting: Painting;
  label: string;
  /** Stands over the headline. */
  notices?: ReactNode;
  /** The day's headline. */
  day: ReactNode;
  /** What there is to do now, on the picture's ground. */
  ways: ReactNode;
  /** The rest of the page. */
  children: ReactNode;
}

/** The painted top of the training tab, with the page rising over its ground. It is dark in both schemes. */
export function WorkoutScene({ painting, label, notices, day, ways, children }: WorkoutSceneProps) {
  const width = Math.min(useWindowDimensions().width, WIDEST_PICTURE);
  const headerHeight = useHeaderHeight();
  const frame = paintingFrame(width, headerHeight - 24, painting.figure);
  const still = useReducedMotionPref();
  const scroll = useScreenScroll();
  const reportGround = use(SceneGround);
  const drift = useAnimatedStyle(() => ({
    transform: [{ translateY: scroll && !still ? Math.max(0, scroll.get()) * PARALLAX : 0 }],
  }));
  return (
    <View>
      <ScopedTheme theme="dark">
        <PageTop
          className="overflow-hidden"
          style={{ backgroundColor: FLOOR }}
          onLayout={({ nativeEvent }) => reportGround(nativeEvent.layout.height)}
        >
          <AnimatedView
            className="absolute inset-x-0 top-0 overflow-hidden"
            style={[{ height: frame.top + frame.height, backgroundColor: painting.sky }, drift]}
          >
            <ScenePainting source={painting.source} label={label} frame={frame} />
            <SceneTypeBand
              key={painting.word}
              word={painting.word}
              cut={painting.cut}
              top={headerHeight - 10}
              frame={frame}
            />
          </AnimatedView>
          <View style={{ height: headerHeight + PICTURE_ROOM }} className="justify-end" />
          <View className="gap-4 px-5 pb-12">
            <LinearGradient pointerEvents="none" colors={[toTransparent(FLOOR), FLOOR]} style={styles.dusk} />
            <View className="pointer-events-none" style={styles.floor} />
            {notices}
            {day}
            {ways}
          </View>
        </PageTop>
      </ScopedTheme>
      <View className="-mt-6 gap-6 rounded-t-3xl bg-background px-5 pt-6">{children}</View>
    </View>
  );
}

/** Where the painting has sunk into its ground, from the headline's top. */
const DARK_FROM = 70;

const styles = StyleSheet.create({
  dusk: { position: 'absolute', top: -110, height: 110 + DARK_FROM, left: 0, right: 0 },
  floor: {
    position: 'absolute',
    top: DARK_FROM - SEAM,
    bottom: 0,
    left: 0,
    right: 0,
    backgroundColor: FLOOR,
  },
});
