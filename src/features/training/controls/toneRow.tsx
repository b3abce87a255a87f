/*
 * Draws one row in the colours of a tone: a round badge with an icon, a title with a time beside
 * it, and a line of details below. The same title, time and details, joined by commas, make up
 * what a screen reader says.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon, type IconProps } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import type { Tone } from '@/ui/scene/tones';

interface ToneBadgeProps {
  tone: Tone;
  icon: IconProps['as'];
  /**
   * Comes after the icon inside the badge, so something placed absolutely, like the log's small
   * plus, lies on top of it.
   */
  children?: ReactNode;
}

const ToneBadge = ({ tone, icon, children }: ToneBadgeProps) => (
  <View className={cn('size-10 items-center justify-center rounded-full', tone.solid)}>
    <Icon as={icon} size={18} weight="bold" className={tone.ink} />
    {children}
  </View>
);

interface ToneRowProps extends ToneBadgeProps {
  title: string;
  /** Beside the title. */
  time?: string | null;
  /** Under it, side by side; what is missing leaves no gap. */
  lines: readonly (string | number | null | undefined)[];
  onPress?: () => void;
  testID: string;
}

/** Something done or to do, in the colour of its kind. */
export function ToneRow({ tone, icon, children, title, time, lines, onPress, testID }: ToneRowProps) {
  // Drops empty strings and 0 along with null and undefined. ['45 min', null] becomes "45 min",
  // ['45 min', 'Legs'] becomes "45 min · Legs", and with nothing left the result is '', for which
  // no line is drawn.
  const line = lines.filter(Boolean).join(' · ');
  return (
    <PressRow
      testID={testID}
      accessibilityLabel={[title, time, line].filter(Boolean).join(', ')}
      className={cn('min-h-16 flex-row items-center gap-3 rounded-card px-3.5 py-3', tone.tint)}
      onPress={onPress}
    >
      <ToneBadge tone={tone} icon={icon}>
        {children}
      </ToneBadge>
      <View className="min-w-0 flex-1">
        <View className="flex-row items-baseline gap-2">
          <Text numberOfLines={1} className="shrink font-sans-semibold">
            {title}
          </Text>
          {time && <Text className="text-foreground/70 text-sm">{time}</Text>}
        </View>
        {line !== '' && <Text className="text-foreground/70 text-row-subtitle">{line}</Text>}
      </View>
    </PressRow>
  );
}
