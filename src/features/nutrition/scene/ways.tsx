/*
 * Lays out a day's actions as large pressable bars, several in a carousel or a single one by
 * itself. The carousel reports its page into local state and hands each bar a shared `progress`;
 * from its distance to that value a bar works out how faded and how solidly backed it is. State
 * decides what a press does, while the shared value drives the looks without a render. Both
 * layouts end in the same button, so feedback, label and shape agree.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { BannerCarousel } from '@/ui/kit/bannerCarousel';
import { Icon } from '@/ui/kit/icon';
import { Panel } from '@/ui/kit/panel';
import { impactLight } from '@/ui/kit/press/haptics';
import { SinkingPressable } from '@/ui/kit/press/sinkingPressable';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useTraineeColor } from '@/ui/kit/theme/useColors';

/** Something to do with the day: a large bar on its picture. */
interface NutritionWay {
  key: string;
  title: string;
  detail?: string;
  icon: Glyph;
  onPress: () => void;
}

/**
 * Used by the carousel and by the single bar alike, so the two layouts have the same side inset.
 */
const GUTTER = 28;
const GAP = 8;
const RADIUS = 30;
const PRESS_DIP = 0.03;
const NEIGHBOUR_OPACITY = 0.75;
/** How far from its place, in pages, a bar is fully backed, and from where on not at all. */
const LANDED = [0.15, 0.6];

/**
 * A title "A" with the detail "B" is read as "A, B"; without a detail the title stands alone, with
 * no comma left over.
 */
const spoken = ({ title, detail }: NutritionWay) => (detail ? `${title}, ${detail}` : title);

interface WaysProps {
  /**
   * The tuple type demands at least one way, which is what lets `ways[0]` serve as a fallback
   * below.
   */
  ways: readonly [NutritionWay, ...NutritionWay[]];
}

/** The ways side by side. A press on one that stands aside only brings it in. */
export function NutritionWays({ ways }: WaysProps) {
  // The settled page. It picks between running a way and merely selecting it, so it must follow
  // the carousel through `onPageChange`.
  const [page, setPage] = useState(0);
  const white = useTraineeColor('brand-gradient-foreground');
  return (
    <BannerCarousel
      pages={ways}
      page={page}
      onPageChange={setPage}
      gutter={GUTTER}
      gap={GAP}
      activeDotColor={white}
      getDotLabel={(index, total) =>
        t('common:carousel.dot', { title: ways[index]?.title, index: index + 1, total })
      }
      renderPage={(index, _, select, progress) => {
        // An index lookup may be undefined to the type checker; the first way is certain to exist.
        const way = ways[index] ?? ways[0];
        return (
          <Page way={way} index={index} progress={progress} onPress={index === page ? way.onPress : select} />
        );
      }}
    />
  );
}

/** The only way of a day. On a layer of its own: a browser might not round its corners otherwise. */
export const SingleNutritionWay = ({ way }: { way: NutritionWay }) => (
  <View className="web:will-change-transform" style={{ paddingHorizontal: GUTTER }}>
    <WayButton way={way} onPress={way.onPress} />
  </View>
);

interface PageProps {
  way: NutritionWay;
  index: number;
  /**
   * Counted in pages, so it can lie between two indexes while the carousel moves.
   */
  progress: SharedValue<number>;
  onPress: () => void;
}

function Page({ way, index, progress, onPress }: PageProps) {
  // Fades with distance, which is capped at one page: in place the opacity is 1, half a page away
  // 1 - 0.25 * 0.5 = 0.875, and from one page on 0.75.
  const presence = useAnimatedStyle(() => ({
    opacity: 1 - (1 - NEIGHBOUR_OPACITY) * Math.min(1, Math.abs(progress.get() - index)),
  }));
  // Solid up to 0.15 of a page away, gone from 0.6 on, and linear between: at 0.375 it is 0.5. The
  // clamp keeps the opacity from leaving 0 to 1 outside that range.
  const backing = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(progress.get() - index), LANDED, [1, 0], 'clamp'),
  }));
  return (
    <AnimatedView style={presence}>
      <WayButton
        way={way}
        onPress={onPress}
        backing={<AnimatedView className="absolute inset-0 bg-card" style={backing} />}
      />
    </AnimatedView>
  );
}

interface WayButtonProps {
  way: NutritionWay;
  onPress: () => void;
  /** Lies under the words. */
  backing?: ReactNode;
}

const WayButton = ({ way, onPress, backing }: WayButtonProps) => (
  <SinkingPressable
    dip={PRESS_DIP}
    testID={`nutrition-way-${way.key}`}
    role="button"
    aria-label={spoken(way)}
    onPress={() => {
      // Comes before the handler, so a press that only brings a bar in is felt as well.
      impactLight();
      onPress();
    }}
  >
    <Panel radius={RADIUS} surfaceClassName="bg-card/90">
      {backing}
      <View className="min-h-18 flex-row items-center gap-3 py-2 ps-6 pe-3">
        <View className="min-w-0 flex-1">
          <Text
            numberOfLines={2}
            adjustsFontSizeToFit
            minimumFontScale={0.8}
            maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
            className="font-sans-bold text-screen-title"
          >
            {way.title}
          </Text>
          {way.detail && (
            <Text
              numberOfLines={2}
              maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
              className="text-foreground/80 text-row-subtitle"
            >
              {way.detail}
            </Text>
          )}
        </View>
        <View className="size-11 items-center justify-center rounded-full bg-foreground">
          <Icon as={way.icon} size={18} weight="fill" className="text-background" />
        </View>
      </View>
    </Panel>
  </SinkingPressable>
);
