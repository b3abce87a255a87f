import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import { useScreenScroll } from '@/ui/chrome/useScreenScroll';
import { AnimatedView } from '@/ui/kit/animatedViews';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { NO_TOUCHES, PASS_TOUCHES } from '@/ui/kit/press/touches';
import { toTransparent } from '@/ui/kit/theme/colorText';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useArtworkScrim, useScheme } from '@/ui/kit/theme/useColors';
import { ScenePainting } from '@/ui/scene/scenePainting';

/** The way, or its beginning while there is little to look back on. */
export type ProgressArt = 'trail' | 'trailhead';

/** One picture serves both schemes: a veil makes it night. `sky` goes on from the picture's upper edge. */
const PROGRESS_SCENE_ART: Record<ProgressArt, { source: ImageId; sky: Record<Scheme, string> }> = {
  trail: { source: 'progress-trail-hero.webp', sky: { light: '#e7e2dd', dark: '#656e7c' } },
  trailhead: { source: 'progress-trailhead-hero.webp', sky: { light: '#f8e7d4', dark: '#6c7078' } },
};
const PARALLAX = 0.45;
/** Scrolled so far, the picture is fully out of focus. */
const SOFT_AT = 240;

/** Behind the page: what shows where it is pulled past its ends. */
export const ProgressBackdrop = ({ art }: { art: ProgressArt }) => (
  <View className="absolute inset-0 bg-card">
    <View className="h-1/2" style={{ backgroundColor: PROGRESS_SCENE_ART[art].sky[useScheme()] }} />
  </View>
);

interface ProgressSceneProps {
  art: ProgressArt;
  /** Rest on the picture's lower edge. */
  tiles?: ReactNode;
  /** The rest of the page. */
  children: ReactNode;
}

/** The trainee's way as a painted trail, with the page rising over its foot. */
export function ProgressScene({ art, tiles, children }: ProgressSceneProps) {
  const scheme = useScheme();
  const { source, sky: skies } = PROGRESS_SCENE_ART[art];
  const isWoman = useBootstrap().data?.sex === 'f';
  const sky = skies[scheme];
  const headerHeight = useHeaderHeight();
  const still = useReducedMotionPref();
  const scroll = useScreenScroll();
  const shade = [useArtworkScrim(0), useArtworkScrim(0.2)] as const;
  const drift = useAnimatedStyle(() => ({
    transform: [{ translateY: scroll && !still ? Math.max(0, scroll.get()) * PARALLAX : 0 }],
  }));
  const softness = useDerivedValue(() => Math.min(1, Math.max(0, (scroll?.get() ?? 0) / SOFT_AT)));
  return (
    <View testID="progress-scene">
      <View
        className="overflow-hidden"
        style={[PASS_TOUCHES, { paddingTop: headerHeight, backgroundColor: sky }]}
      >
        <AnimatedView className="absolute inset-0" style={[NO_TOUCHES, drift]}>
          <ScenePainting
            source={art === 'trail' && isWoman ? 'progress-trail-hero-female.webp' : source}
            label={t('app:progress.heroAlt')}
            softness={softness}
          />
          {scheme === 'dark' && <View className="absolute inset-0 bg-artwork-night-sky/60" />}
        </AnimatedView>
        <LinearGradient colors={[sky, toTransparent(sky)]} style={[NO_TOUCHES, styles.sky]} />
        <LinearGradient colors={shade} style={[NO_TOUCHES, styles.shade]} />
        <View className="min-h-workout-scene justify-end px-4 pb-11" style={PASS_TOUCHES}>
          {tiles}
        </View>
      </View>
      <View className="-mt-6 gap-8 rounded-t-workout-sheet bg-card px-5 pt-6 pb-10">{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  sky: { position: 'absolute', left: 0, right: 0, top: 0, height: 40 },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 192 },
});
