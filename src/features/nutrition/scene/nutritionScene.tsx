import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { LayoutAnimationConfig, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { DateNavStrip, type DateNavStripProps } from '@/ui/chrome/dateNavStrip';
import { PageTop } from '@/ui/chrome/pageTop';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import { useScreenScroll } from '@/ui/chrome/useScreenScroll';
import { AnimatedView } from '@/ui/kit/animatedViews';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { NO_TOUCHES } from '@/ui/kit/press/touches';
import { toTransparent } from '@/ui/kit/theme/colorText';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useArtworkScrim, useScheme } from '@/ui/kit/theme/useColors';
import { SceneBlock, SceneMotionProvider, useFrameChange } from '@/ui/scene/sceneMotion';
import { paintingFrame, ScenePainting } from '@/ui/scene/scenePainting';
import { NutritionOnArt, type NutritionOnArtProps } from './nutritionOnArt';

/** The day's table, in the light of either scheme. `sky` goes on from the picture's upper edge. */
const TABLE: Record<Scheme, { source: ImageId; sky: string }> = {
  light: { source: 'nutrition-table-hero.webp', sky: '#c4bb91' },
  dark: { source: 'nutrition-table-hero-dark.webp', sky: '#10110e' },
};
/** The part of the picture over the table, which stands behind the header. */
const SKY_SHARE = 0.16;
/** How much of the table shows over the day's total. */
const PICTURE_ROOM = 96;
/** Of what stands on the picture, so that the page under it keeps its place while a day is read. */
const ON_ART_HEIGHT = 236;
const PARALLAX = 0.45;
/** Scrolled so far, the picture is fully out of focus. */
const SOFT_AT = 240;

/** Behind the page: what shows where it is pulled past its ends. */
export const NutritionBackdrop = () => (
  <View className="absolute inset-0 bg-card">
    <View className="h-1/2" style={{ backgroundColor: TABLE[useScheme()].sky }} />
  </View>
);

interface NutritionDaySceneProps extends Omit<NutritionOnArtProps, 'view'> {
  /** Not there while the day is read. */
  view: NutritionOnArtProps['view'] | undefined;
  loading: boolean;
  dateRow: DateNavStripProps;
  /** The rest of the page. */
  children: ReactNode;
}

/** A day's food on its table, with the page rising over the table's edge. */
export function NutritionDayScene({ view, loading, dateRow, children, ...onArt }: NutritionDaySceneProps) {
  const beats = useFrameChange(view?.localDate ?? (loading ? 'loading' : 'none'));
  return (
    <SceneMotionProvider beats={beats}>
      <LayoutAnimationConfig skipEntering>
        <View className="grow">
          <Table keepsRoom={loading}>{view && <NutritionOnArt view={view} {...onArt} />}</Table>
          <View className="-mt-6 grow gap-6 rounded-t-workout-sheet bg-card px-5 pt-5 pb-10">
            <SceneBlock key="date">
              <DateNavStrip bare {...dateRow} />
            </SceneBlock>
            {children}
          </View>
        </View>
      </LayoutAnimationConfig>
    </SceneMotionProvider>
  );
}

interface TableProps {
  /** For what will stand on it. */
  keepsRoom: boolean;
  children: ReactNode;
}

function Table({ keepsRoom, children }: TableProps) {
  const { source, sky } = TABLE[useScheme()];
  const { width } = useWindowDimensions();
  const headerHeight = useHeaderHeight();
  const top = headerHeight + PICTURE_ROOM;
  const still = useReducedMotionPref();
  const scroll = useScreenScroll();
  const shade = [useArtworkScrim(0), useArtworkScrim(0.15)] as const;
  const drift = useAnimatedStyle(() => ({
    transform: [{ translateY: scroll && !still ? Math.max(0, scroll.get()) * PARALLAX : 0 }],
  }));
  const softness = useDerivedValue(() => Math.min(1, Math.max(0, (scroll?.get() ?? 0) / SOFT_AT)));
  return (
    <PageTop className="overflow-hidden" style={{ backgroundColor: sky }}>
      <AnimatedView className="absolute inset-0" style={[NO_TOUCHES, drift]}>
        <ScenePainting
          source={source}
          label={t('app:nutrition.scene.artAlt')}
          softness={softness}
          frame={paintingFrame(width, headerHeight, SKY_SHARE)}
        />
        <LinearGradient colors={[sky, toTransparent(sky)]} style={[NO_TOUCHES, SKY]} />
      </AnimatedView>
      <LinearGradient colors={shade} style={[NO_TOUCHES, SHADE]} />
      <View
        className="justify-end gap-3 pb-10"
        style={{ paddingTop: top, minHeight: keepsRoom ? top + ON_ART_HEIGHT : undefined }}
      >
        {children}
      </View>
    </PageTop>
  );
}

/** Over the picture's upper edge, which would be a line where it ends between two pixels. */
const SKY = { position: 'absolute', left: 0, right: 0, top: 0, height: 40 } as const;
const SHADE = { position: 'absolute', left: 0, right: 0, bottom: 0, height: 160 } as const;
