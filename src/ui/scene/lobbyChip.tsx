/*
 * Holds a divider with a word in it and a rounded button with a coloured badge. The tone colours
 * only the badge, which shows a spinner in place of the icon while busy. A busy chip is not
 * disabled: it still receives presses, and its handler drops them.
 */
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon, type IconProps } from '@/ui/kit/icon';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Spinner } from '@/ui/kit/spinner';
import { Text } from '@/ui/kit/text/text';
import type { Tone } from './tones';

/** A line with a word in its middle. */
export const LobbyDivider = ({ label }: { label: string }) => (
  <View className="flex-row items-center gap-3">
    <View className="h-px flex-1 bg-border" />
    <Text className="font-sans-medium text-muted-foreground text-xs">{label}</Text>
    <View className="h-px flex-1 bg-border" />
  </View>
);

interface LobbyChipProps {
  label: string;
  tone: Tone;
  icon: IconProps['as'];
  onPress: () => void;
  testID: string;
  /** Of its row: its share of what is free, or everything. */
  room?: 'share' | 'all';
  busy?: boolean;
}

/**
 * `all` takes the full width of the row. Otherwise the width is capped by `max-w-72`, and `share`
 * lets the chip grow into free space up to that cap; without `room` it doesn't grow.
 */
export const LobbyChip = ({ label, tone, icon, onPress, testID, room, busy = false }: LobbyChipProps) => (
  <Pressable
    testID={testID}
    role="button"
    aria-label={label}
    aria-busy={busy}
    className={cn(
      'h-11 shrink-0 flex-row items-center justify-center gap-2 rounded-full bg-secondary ps-1.5 pe-4 active:opacity-70',
      room === 'all' ? 'w-full' : 'max-w-72',
      room === 'share' && 'grow',
    )}
    onPress={() => {
      // Comes before the haptic, so that an ignored press isn't felt as an accepted one.
      if (busy) return;
      impactLight();
      onPress();
    }}
  >
    <View className={cn('size-8 items-center justify-center rounded-full', tone.solid)}>
      {busy ? (
        <Spinner size="small" className={tone.ink} />
      ) : (
        <Icon as={icon} size={15} weight="bold" className={tone.ink} />
      )}
    </View>
    <Text numberOfLines={1} className="shrink font-sans-semibold text-sm">
      {label}
    </Text>
  </Pressable>
);
