/*
 * Lays a bar over the top of the workout, with the map's control at one end, the coach's and the
 * menu's at the other and the clock in the middle. The clock has a layer of its own across the
 * whole row, so it is centred on the bar although the ends differ in width, and that layer lets
 * touches through to the controls. The map and the menu are opened by the caller; the coach is a
 * route pushed from here.
 */
import { router } from 'expo-router';
import { DotsThreeIcon } from 'phosphor-react-native/src/icons/DotsThree';
import { ListBulletsIcon } from 'phosphor-react-native/src/icons/ListBullets';
import { View } from 'react-native';
import { sessionElapsedLabel } from '@/domain/words/elapsedTime';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { useWorkoutSeconds } from '@/domain/workout/live/useWorkoutSeconds';
import { HEADER_CONTROL_TOP } from '@/ui/kit/headerMetrics';
import { Icon } from '@/ui/kit/icon';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { useFocusTopInset } from './insets';

/**
 * Used for the row and for the clock's layer alike, which keeps the clock level with the controls.
 * It is part of the bar's height, too.
 */
const PADDING_BOTTOM = 4;
/**
 * Counts twice in the clock's inset as well, as 16 beside the two controls, so a wider gap leaves
 * the clock less room on both sides.
 */
const CORNER_GAP = 8;

/** Under the top inset. */
export const FOCUS_BAR_HEIGHT = HEADER_CONTROL_TOP + GLASS_NAVIGATION_CONTROL_SIZE + PADDING_BOTTOM;

/** Two controls, and some air before the clock. */
const CLOCK_INSET = 2 * GLASS_NAVIGATION_CONTROL_SIZE + 2 * CORNER_GAP;

/** The coach, over the workout, which goes on beneath. */
const openUmoFromSession = () => router.push({ pathname: '/chat', params: { over: 'session' } });

interface FocusBarProps {
  onOpenExerciseMap: () => void;
  onOpenMenu: () => void;
}

/** The live workout's thin top bar: its exercises, how long it has lasted, the coach and the menu. */
export function FocusBar({ onOpenExerciseMap, onOpenMenu }: FocusBarProps) {
  // Padding outside the row. `FOCUS_BAR_HEIGHT` doesn't include it, so whoever places something
  // below the bar has to add both.
  const top = useFocusTopInset();
  return (
    <View className="absolute inset-x-0 top-0" style={[PASS_TOUCHES, { paddingTop: top }]}>
      <View
        className="flex-row justify-between px-5"
        style={{ paddingTop: HEADER_CONTROL_TOP, paddingBottom: PADDING_BOTTOM }}
      >
        <GlassIconButton
          size={GLASS_NAVIGATION_CONTROL_SIZE}
          surface="media"
          fallbackIcon={<Icon as={ListBulletsIcon} preset="navigation" weight="bold" />}
          accessibilityLabel={SESSION_COPY.allExercises}
          onPress={onOpenExerciseMap}
        />
        <View className="flex-row" style={{ gap: CORNER_GAP }}>
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            surface="media"
            fallbackIcon={<UmoFace />}
            accessibilityLabel={SESSION_COPY.askUmo}
            onPress={openUmoFromSession}
          />
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            surface="media"
            fallbackIcon={<Icon as={DotsThreeIcon} preset="navigation" weight="bold" />}
            accessibilityLabel={SESSION_COPY.exerciseMenu}
            onPress={onOpenMenu}
          />
        </View>
        <View
          className="pointer-events-none absolute inset-0 items-center justify-center"
          style={{
            paddingTop: HEADER_CONTROL_TOP,
            paddingBottom: PADDING_BOTTOM,
            paddingHorizontal: CLOCK_INSET,
          }}
        >
          <Clock />
        </View>
      </View>
    </View>
  );
}

/** In a component of its own: nothing else is drawn anew each second. */
function Clock() {
  // The same label is shown and, after its description, read aloud. The least scale is the inverse
  // of the greatest: if text may grow 1.5 times, it may shrink by 1.5 again, back to its plain
  // size.
  const elapsed = sessionElapsedLabel(useWorkoutSeconds());
  return (
    <NumericText
      testID="focus-bar-clock"
      aria-label={`${SESSION_COPY.elapsedLabel}, ${elapsed}`}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={1 / HERO_MAX_FONT_SCALE}
      maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
      className="font-sans-bold text-base text-session-fg"
    >
      {elapsed}
    </NumericText>
  );
}
