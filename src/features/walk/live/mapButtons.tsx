/*
 * Places the buttons that float over the live map and swaps them as it opens. The corner at the
 * end side changes at once with `expanded`, from closing the screen to recentring the map. The
 * expand button and the way back stay mounted and fade with `progress`, while `expanded` decides
 * which of them can be touched.
 */
import { ArrowsOutIcon } from 'phosphor-react-native/src/icons/ArrowsOut';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { CrosshairIcon } from 'phosphor-react-native/src/icons/Crosshair';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Extrapolation, interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';

/** Of the buttons at the top, below the safe area. */
export const HEADER_INSET = 24;
export const BUTTON_SIZE = 44;

interface MapButtonsProps {
  /**
   * Must agree with where `progress` is heading, or the button that can be seen is not the one
   * that takes touches.
   */
  expanded: boolean;
  progress: SharedValue<number>;
  safeTop: number;
  /** Where the map's window begins. */
  mapTop: number;
  backLabel: string;
  /**
   * Leaves the screen, and is offered only while the map is small; `onReturn` only shrinks the map
   * again.
   */
  onClose: () => void;
  onReturn: () => void;
  /** Null while something lies over the map's window. */
  onExpand: (() => void) | null;
  onRecenter: () => void;
}

/** What stands around the map: out of the screen, into the map, back to the board, and back to the walker. */
export function ActivityMapNavigationButton({
  expanded,
  progress,
  safeTop,
  mapTop,
  backLabel,
  onClose,
  onReturn,
  onExpand,
  onRecenter,
}: MapButtonsProps) {
  // Gone by 0.35, while the way back starts at 0.55. Between them, at 0.45 for instance, neither
  // is seen, so they never overlap in sight.
  const expand = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.35], [1, 0], Extrapolation.CLAMP),
  }));
  const back = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0.55, 1], [0, 1], Extrapolation.CLAMP),
  }));
  // Shared by the corner button and the way back, so they line up: a safe area of 47 gives 71. The
  // expand button hangs on `mapTop` instead.
  const top = safeTop + HEADER_INSET;
  return (
    <>
      <View className="absolute end-6" style={{ top }}>
        {expanded ? (
          <RecenterButton onPress={onRecenter} />
        ) : (
          <Round label={t('ui:sheet.close')} onPress={onClose}>
            <Icon as={XIcon} size={20} />
          </Round>
        )}
      </View>
      {onExpand && (
        <AnimatedView
          {...(expanded && DECORATIVE)}
          className={cn('absolute start-7', expanded && 'pointer-events-none')}
          style={[{ top: mapTop + 12 }, expand]}
        >
          <Round label={t('app:activity.live.expandMap')} onPress={onExpand}>
            <Icon as={ArrowsOutIcon} size={20} />
          </Round>
        </AnimatedView>
      )}
      <AnimatedView
        {...(!expanded && DECORATIVE)}
        className={cn('absolute start-4.5', !expanded && 'pointer-events-none')}
        style={[{ top }, back]}
      >
        <GlassPillButton
          variant="activity"
          tone="plain"
          width="hug"
          icon={CaretRightIcon}
          label={backLabel}
          onPress={onReturn}
        />
      </AnimatedView>
    </>
  );
}

/** On a map, where a translucent button would be lost. */
const Round = ({ label, onPress, children }: { label: string; onPress: () => void; children: ReactNode }) => (
  <View className="rounded-full bg-card shadow-sm">
    <GlassIconButton
      size={BUTTON_SIZE}
      accessibilityLabel={label}
      onPress={onPress}
      fallbackIcon={children}
    />
  </View>
);

/**
 * Takes the close button's place in the corner while the map is open, with the same round backing,
 * so that the spot keeps its look and size.
 */
export const RecenterButton = ({ onPress }: { onPress: () => void }) => (
  <Round label={t('app:activity.live.recenterMap')} onPress={onPress}>
    <Icon as={CrosshairIcon} size={20} />
  </Round>
);
