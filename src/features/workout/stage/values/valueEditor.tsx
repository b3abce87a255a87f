/*
 * Lays the controls for one value over the sets: a stepper, a ruler, a button that takes the
 * change back and a layer behind them that closes. It has no value of its own. Stepper and ruler
 * both report through `onChange` and both show what the row says, so the caller must hand down the
 * changed row for them to move. Leaving by the layer or by `useWayOut` ends in `onClose`; only the
 * button at the top calls `onCancel`.
 */
import { ArrowCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowCounterClockwise';
import { useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import { FadeIn, FadeOut } from 'react-native-reanimated';
import { FOCUS_EDIT_COPY } from '@/domain/words/focusCopy';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import { focusShownSpec, focusValueSpec, type ValueField } from '@/domain/workout/sets/setValues';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { Stepper } from '@/ui/kit/stepper';
import { Text } from '@/ui/kit/text/text';
import { useWayOut } from '@/ui/kit/useWayOut';
import { figureOf } from './figures';
import { firstValue } from './valueChange';
import { ValueRuler } from './valueRuler';

interface ValueEditorProps {
  field: ValueField;
  row: SessionRow;
  /** Of the exercise. */
  name: string;
  /** `value` as it is shown. */
  onChange: (value: number) => void;
  /**
   * Takes the changes back, where `onClose` leaves them. In `useValueEditing` this restores the
   * rows as they were at the opening, and closing can even store the target that was shown.
   */
  onCancel: () => void;
  onClose: () => void;
}

/** Chooses a value of a set by buttons or by a drag. It lies over the sets; the buttons below them stay in reach. */
export function ValueEditor({ field, row, name, onChange, onCancel, onClose }: ValueEditorProps) {
  // Limits and steps are in the unit that is shown, as `value` is. For a cardio set that means
  // minutes, although the row keeps seconds.
  const spec = focusShownSpec(focusValueSpec(field, row));
  const { format, label, unit } = figureOf(field, row);
  // Falls back from the value of the row to its target and then to the least allowed: with no load
  // and a target of 60 the stepper begins at 60. Showing it writes nothing to the row.
  const value = firstValue(field, row);
  const title = `${label} · ${name}`;
  const surface = useRef<ViewInstance>(null);
  // Given `onClose` and not `onCancel`, so that going out this way keeps what was chosen.
  useWayOut(surface, true, onClose);
  // The closing layer is the first child, so that the buttons, the stepper and the ruler are drawn
  // over it. It reaches upward far beyond the editor but ends at its bottom edge, which leaves the
  // buttons below uncovered.
  return (
    <AnimatedView
      ref={surface}
      role="group"
      aria-label={title}
      tabIndex={-1}
      entering={FadeIn.duration(240)}
      exiting={FadeOut.duration(200)}
      testID="focus-value-editor"
      className="absolute inset-0 web:outline-none"
    >
      <Pressable
        testID="focus-value-ruler-dismiss"
        role="button"
        aria-label={t('ui:sheet.close')}
        className="absolute inset-x-0 -top-500 bottom-0"
        onPress={onClose}
      />
      <View className="absolute inset-0 justify-between px-6">
        <View className="flex-row items-center gap-3">
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            fallbackIcon={
              <Icon
                as={ArrowCounterClockwiseIcon}
                preset="navigation"
                weight="bold"
                className="text-session-fg"
              />
            }
            accessibilityLabel={t('common:actions.cancel')}
            onPress={onCancel}
          />
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.7}
            className="shrink font-sans-semibold text-session-fg"
          >
            {title}
          </Text>
        </View>
        <Stepper
          testID="focus-value-stepper"
          shape="round"
          value={value}
          min={spec.min}
          max={spec.max}
          step={spec.nudge}
          format={format}
          label={unit}
          decrementAccessibilityLabel={FOCUS_EDIT_COPY.less(label)}
          incrementAccessibilityLabel={FOCUS_EDIT_COPY.more(label)}
          onValueChange={onChange}
        />
        <ValueRuler value={value} spec={spec} onChange={onChange} />
      </View>
    </AnimatedView>
  );
}
