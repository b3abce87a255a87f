/*
 * Shows the number of meals between a minus and a plus button and keeps each reported number from
 * 1 to 8. The value belongs to the caller; the buttons and the screen reader's actions all go
 * through change, which works out the next number, gives a tick and reports it. Phones present the
 * pill to a screen reader as one slider, while on the web it is a group whose buttons are reached
 * one by one.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { Platform, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';

/**
 * Both bounds serve three places that have to agree: the clamping, the range told to the screen
 * reader and the disabling of the buttons.
 */
const MIN = 1;
const MAX = 8;
/**
 * Before scaling. It is multiplied by the font scale, so at a scale of 1.5 the number gets a line
 * of 36.
 */
const LINE_HEIGHT = 24;
/** Up to the edges of the pill, and halfway to the number. */
const HIT_SLOP = { top: 4, bottom: 4, left: 2, right: 2 };

/** Phones read the control as one that is swiped up and down; in a browser its buttons stand for themselves. */
const sliderOf = (value: number) =>
  ({
    accessible: true,
    role: 'slider',
    'aria-valuemin': MIN,
    'aria-valuemax': MAX,
    'aria-valuenow': value,
    'aria-valuetext': String(value),
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  }) as const;

interface MealsRowProps {
  /**
   * May lie outside the bounds, as a saved answer can; it is shown as it is until the first step
   * brings it back.
   */
  value: number;
  onChange: (value: number) => void;
}

export function MealsRow({ value, onChange }: MealsRowProps) {
  const label = t('onboarding:nutritionWorld.meals.label');
  const textScale = useFontScale();
  function change(by: 1 | -1) {
    // From 10, one step down is 9, which is cut to 8. From 1, one step down is 0, which is raised
    // to 1.
    const next = Math.min(MAX, Math.max(MIN, value + by));
    // Disabling a button does not stop the slider's actions, so at a bound it is this line that
    // prevents an empty tick and a needless report.
    if (next === value) return;
    selectionTick();
    onChange(next);
  }
  // The slider offers two actions only, so whatever is not an increment counts as a decrement. The
  // buttons are disabled by comparing with "at or beyond" the bound: at 10 the plus is off and the
  // minus still works.
  return (
    <View className="min-h-14 flex-row items-center gap-3 py-2 ps-4 pe-2.5">
      <Text className="min-w-0 flex-1">{label}</Text>
      <View
        {...(Platform.OS === 'web' ? { role: 'group' } : sliderOf(value))}
        aria-label={label}
        onAccessibilityAction={({ nativeEvent }) => change(nativeEvent.actionName === 'increment' ? 1 : -1)}
        testID="meals-per-day"
        className="flex-row items-center gap-1 rounded-full bg-muted p-1"
      >
        <StepButton
          testID="meals-per-day-decrement"
          icon={MinusIcon}
          label={t('onboarding:nutritionWorld.meals.decrement')}
          disabled={value <= MIN}
          onPress={() => change(-1)}
        />
        <View className="min-w-7 items-center">
          <AnimatedNumber
            value={value}
            lineHeight={LINE_HEIGHT * textScale}
            className="font-sans-bold text-meal-count"
          />
        </View>
        <StepButton
          testID="meals-per-day-increment"
          icon={PlusIcon}
          label={t('onboarding:nutritionWorld.meals.increment')}
          disabled={value >= MAX}
          onPress={() => change(1)}
        />
      </View>
    </View>
  );
}

interface StepButtonProps {
  icon: Glyph;
  label: string;
  disabled: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * When enabled, no colour class is given and the icon keeps its own colour.
 */
const StepButton = ({ icon, label, disabled, onPress, testID }: StepButtonProps) => (
  <Pressable
    testID={testID}
    role="button"
    aria-label={label}
    disabled={disabled}
    hitSlop={HIT_SLOP}
    className="size-9 items-center justify-center rounded-full bg-card active:opacity-60"
    onPress={onPress}
  >
    <Icon
      as={icon}
      preset="compact"
      weight="bold"
      className={disabled ? 'text-muted-foreground' : undefined}
    />
  </Pressable>
);
