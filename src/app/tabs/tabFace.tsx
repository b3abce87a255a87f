import { View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { Text } from '@/ui/kit/text/text';
import { useIsCramped } from '@/ui/kit/text/textScale';
import { APP_TABS, type AppTab } from './tabList';
import { useThumbStyle } from './useTabThumb';

const ICON_SIZE = 24;

interface TabFaceProps {
  tab: AppTab;
  lit?: boolean;
}

/** A tab's icon over its label. */
export function TabFace({ tab, lit = false }: TabFaceProps) {
  const ink = lit ? 'text-brand' : 'text-foreground';
  return (
    <View className="flex-1 items-center justify-center gap-0.5">
      <Icon as={tab.icon} size={ICON_SIZE} selected={lit} selectedWeight={tab.litWeight} className={ink} />
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={0.7}
        // Only the longest would shrink again, and the four be of different sizes.
        maxFontSizeMultiplier={useIsCramped() ? 1 : undefined}
        className={cn('font-sans-medium text-tab-label', ink)}
      >
        {tab.label}
      </Text>
    </View>
  );
}

interface TabCoverageProps {
  place: SharedValue<number>;
  scale: SharedValue<number>;
}

/** The thumb: a window onto the faces once more, lit. */
export function TabCoverage({ place, scale }: TabCoverageProps) {
  const window = useThumbStyle(place, scale);
  // The row goes the other way, so that it seems to stand still.
  const row = useAnimatedStyle(() => ({
    transform: [{ translateX: `${(100 * place.get()) / APP_TABS.length}%` }],
  }));
  return (
    <AnimatedView
      {...DECORATIVE}
      className="pointer-events-none absolute inset-y-0 start-0 w-1/4 overflow-hidden rounded-full bg-muted dark:bg-input"
      style={window}
    >
      <AnimatedView className="h-full w-[400%] flex-row" style={row}>
        {APP_TABS.map((tab) => (
          <TabFace key={tab.name} tab={tab} lit />
        ))}
      </AnimatedView>
    </AnimatedView>
  );
}
