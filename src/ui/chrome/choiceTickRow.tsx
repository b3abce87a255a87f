/*
 * Renders a pressable option whose look follows the `selected` it is given; the row keeps no
 * selection of its own. A press goes to the caller, and the new value that comes back changes the
 * border, the ground and the accessibility state at once, while the tick animates towards it.
 * `multiple` changes the role and the mark, but enforces nothing about how many rows are chosen.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { CHOICE_ROW_TYPE } from '@/ui/kit/choiceRow';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { toTransparent, withAlpha } from '@/ui/kit/theme/colorText';
import { useBrandColor, useSemanticColor } from '@/ui/kit/theme/useColors';
import { useTickMotion } from '@/ui/kit/useTickMotion';

/**
 * The keys are also the values `surface` may take. A selected row uses the brand classes instead,
 * so there the surface makes no difference.
 */
const UNSELECTED = { canvas: 'border-border bg-card', sheet: 'border-border bg-muted' };

interface ChoiceTickRowProps {
  label: string;
  /** A small mark right after the label. */
  labelMark?: ReactNode;
  supportingCopy?: string;
  selected: boolean;
  /** Called on every press: the caller decides whether a chosen row can be let go. */
  onSelectedChange: () => void;
  disabled?: boolean;
  /**
   * Picks the type classes of the label and the supporting copy together, so the two stay matched.
   */
  density?: keyof typeof CHOICE_ROW_TYPE;
  /** Several rows may be chosen. */
  multiple?: boolean;
  /** The ground on which the row lies. */
  surface?: keyof typeof UNSELECTED;
  testID?: string;
}

/** One option of a list to choose from. */
export function ChoiceTickRow({
  label,
  labelMark,
  supportingCopy,
  selected,
  onSelectedChange,
  disabled = false,
  density = 'compact',
  multiple = false,
  surface = 'canvas',
  testID,
}: ChoiceTickRowProps) {
  const type = CHOICE_ROW_TYPE[density];
  const choose = () => {
    // The haptic marks only a new choice. Pressing a chosen row gives none, though the caller is
    // still told.
    if (!selected) selectionTick();
    onSelectedChange();
  };
  // It may shrink, so that a long label wraps beside its mark instead of pushing it out of the
  // row.
  const name = <Text className={cn('shrink font-sans-semibold', type.label)}>{label}</Text>;
  return (
    <Pressable
      analyticsKind="row"
      role={multiple ? 'checkbox' : 'radio'}
      aria-checked={selected}
      disabled={disabled}
      className={cn(
        'flex-row items-center gap-3 rounded-notice border px-3.5 py-3.5 active:opacity-60',
        selected ? 'border-brand bg-card-selected' : UNSELECTED[surface],
        disabled && 'opacity-45',
      )}
      onPress={choose}
      testID={testID}
    >
      <ChoiceTickDot selected={selected} multiple={multiple} />
      <View className="min-w-0 flex-1 gap-1">
        {labelMark ? (
          <View className="flex-row items-start gap-0.5">
            {name}
            {labelMark}
          </View>
        ) : (
          name
        )}
        {supportingCopy ? (
          <Text className={cn('text-muted-foreground', type.supporting)}>{supportingCopy}</Text>
        ) : null}
      </View>
    </Pressable>
  );
}

interface ChoiceTickDotProps {
  selected: boolean;
  multiple?: boolean;
}

/** The ring of an option, with a dot in it, or a check mark where several may be chosen. */
function ChoiceTickDot({ selected, multiple = false }: ChoiceTickDotProps) {
  const brand = useBrandColor('umo-green');
  const restEdge = useSemanticColor('input-strong');
  // Two values follow the selection: `paint` drives the ring's colours, `size` the mark inside it.
  const { size, paint } = useTickMotion(selected);
  // Both ends come from the brand colour, so the ring's ground gains strength without passing
  // through another hue. Fully painted, it has the brand at 0.15.
  const grounds = [toTransparent(brand), withAlpha(brand, 0.15)];
  const ring = useAnimatedStyle(() => ({
    borderColor: interpolateColor(paint.get(), [0, 1], [restEdge, brand]),
    backgroundColor: interpolateColor(paint.get(), [0, 1], grounds),
  }));
  // The mark stays mounted in unselected rows and is merely invisible at size 0. That lets it
  // shrink away when the choice is let go, where unmounting would cut it off.
  const mark = useAnimatedStyle(() => ({ opacity: size.get(), transform: [{ scale: size.get() }] }));
  return (
    <View className="size-pick-tick shrink-0 items-center justify-center">
      <AnimatedView
        className="size-5.5 items-center justify-center rounded-full border-emphasis"
        style={ring}
      >
        <AnimatedView style={mark}>
          {multiple ? (
            <Icon as={CheckIcon} preset="compact" weight="bold" className="text-brand" />
          ) : (
            <View className="size-pick-dot rounded-full bg-brand" />
          )}
        </AnimatedView>
      </AnimatedView>
    </View>
  );
}
