import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface PlanRowProps extends Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'> {
  /** The exercise's picture. */
  tile?: ReactNode;
  name: string;
  /** "3 × 8-12 · 60 ק״ג" */
  meta?: string;
  note?: ReactNode;
  /** At the end, before the caret. */
  tag?: ReactNode;
  /** In place of the caret. */
  end?: ReactNode;
  muted?: boolean;
  onPress?: () => void;
  /** For a moment it can't be pressed. */
  disabled?: boolean;
  /** A hold means something else than a tap. */
  holdMs?: number;
  testID?: string;
}

/** One exercise in a list of a workout. */
export const PlanRow = ({
  tile,
  name,
  meta,
  note,
  tag,
  end,
  muted = false,
  onPress,
  disabled = false,
  holdMs,
  ...rest
}: PlanRowProps) => (
  <Pressable
    {...rest}
    role={onPress ? 'button' : undefined}
    // A note is read out with all that the row shows.
    aria-label={note ? undefined : [name, meta].filter(Boolean).join('. ')}
    disabled={disabled || !onPress}
    delayLongPress={holdMs}
    onLongPress={holdMs === undefined ? undefined : () => {}}
    onPress={onPress}
    className="min-h-16 flex-row items-center gap-3.5 py-1.5 active:opacity-80"
  >
    {tile}
    <View className="min-w-0 flex-1 gap-0.5">
      <Text
        numberOfLines={2}
        className={cn('font-sans-semibold leading-5', muted && 'text-muted-foreground')}
      >
        {name}
      </Text>
      {meta && (
        <NumericText numberOfLines={2} className="text-muted-foreground text-sm">
          {meta}
        </NumericText>
      )}
      {note}
    </View>
    {tag && <View>{tag}</View>}
    {end ?? (onPress && <Icon as={CaretLeftIcon} preset="compact" className="text-muted-foreground" />)}
  </Pressable>
);
