import type { ReactNode, Ref } from 'react';
import { type StyleProp, View, type ViewInstance, type ViewStyle } from 'react-native';
import { cn } from '../classList';
import { Spinner } from '../spinner';
import { Text, TextClassContext } from '../text/text';
import { TextWithIcon } from '../text/textWithIcon';
import {
  BUTTON_LABEL_SIZE,
  type ButtonSize,
  type ButtonVariant,
  buttonTextVariants,
  buttonVariants,
} from './buttonVariants';
import { usePressSheen } from './pressSheen';
import { SinkingPressable } from './sinkingPressable';

const PRESS_SCALE = 0.98;
/** Faces lower than a finger answer beyond their edges. */
const HIT_SLOP: Partial<Record<ButtonSize, number>> = { icon: 6, inline: 6 };

interface ButtonProps {
  ref?: Ref<ViewInstance>;
  /** The label. */
  children?: string;
  onPress?: () => void;
  variant?: ButtonVariant;
  size?: ButtonSize;
  disabled?: boolean;
  /** A spinner covers the label, which keeps its room. */
  loading?: boolean;
  /** Takes no presses for now: another action runs, or there is nothing to do. */
  inert?: boolean;
  icon?: ReactNode;
  className?: string;
  /** Size, weight and colour of the label; icon and spinner take the colour too. */
  textClassName?: string;
  maxFontSizeMultiplier?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  /** What is left of its size while pressed. */
  glassPressScale?: number;
  /** For content laid over the button that sinks with it. */
  onGlassPressChange?: (pressed: boolean) => void;
}

export function Button({
  children,
  onPress,
  variant = 'primary',
  size = 'default',
  disabled = false,
  loading = false,
  inert = false,
  icon,
  className,
  textClassName,
  maxFontSizeMultiplier,
  accessibilityLabel = children,
  glassPressScale = PRESS_SCALE,
  onGlassPressChange,
  ...rest
}: ButtonProps) {
  const blocked = disabled || loading || inert;
  const { sheen, ...light } = usePressSheen();
  const labelClassName = cn(BUTTON_LABEL_SIZE[size], buttonTextVariants[variant], textClassName);
  const label = {
    className: cn('shrink text-center font-sans-semibold', labelClassName),
    maxFontSizeMultiplier,
    children,
  };
  return (
    <SinkingPressable
      {...rest}
      analyticsKind="button"
      role="button"
      aria-label={accessibilityLabel}
      aria-busy={loading}
      disabled={blocked}
      dip={1 - glassPressScale}
      hitSlop={HIT_SLOP[size]}
      className={cn(buttonVariants({ variant, size }), className)}
      onPress={onPress && (() => onPress())}
      onPressIn={(event) => {
        light.pressIn(event);
        onGlassPressChange?.(true);
      }}
      onPressMove={light.pressMove}
      onPressOut={() => {
        light.pressOut();
        onGlassPressChange?.(false);
      }}
    >
      {sheen}
      <TextClassContext value={cn('shrink-0', labelClassName)}>
        <View
          className={cn('max-w-full flex-row items-center justify-center gap-1.75', loading && 'opacity-0')}
        >
          {children === undefined ? (
            icon
          ) : icon ? (
            <TextWithIcon {...label} icon={icon} />
          ) : (
            <Text {...label} />
          )}
        </View>
        {loading && (
          <View className="absolute inset-0 items-center justify-center">
            <Spinner />
          </View>
        )}
      </TextClassContext>
    </SinkingPressable>
  );
}
