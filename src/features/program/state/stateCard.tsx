/*
 * Lays out a notice in the middle of a card: an icon on a tinted tile, the texts, whatever the
 * caller puts beneath them, and at most one button. The copy brings the words and the action, and
 * the kind of that action decides which of the two handlers the button runs.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ProgramNoticeCopy } from '@/domain/program/programCopy';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon, type IconProps } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';

/**
 * The keys are also the values that the `tone` prop accepts, so a new entry here extends the prop.
 */
const TONES = {
  neutral: { tile: 'bg-muted', icon: 'text-muted-foreground' },
  caution: { tile: 'bg-warning/15', icon: 'text-status-warning-foreground' },
};

interface StateCardProps {
  copy: ProgramNoticeCopy;
  icon: IconProps['as'];
  tone: keyof typeof TONES;
  testID: string;
  onRetry?: () => void;
  onAnswerMissing?: () => void;
  /** Stands between the texts and the button. */
  children?: ReactNode;
}

/** Why there is no programme here, and the way on. */
export function StateCard({ copy, icon, tone, testID, onRetry, onAnswerMissing, children }: StateCardProps) {
  const { tile, icon: iconColor } = TONES[tone];
  const { title, detail, action } = copy;
  // Any kind but "retry" goes to `onAnswerMissing`. The handlers don't stand in for each other: a
  // "retry" action without `onRetry` gives undefined here, and then no button is drawn even if the
  // other handler was passed.
  const onPress = action?.kind === 'retry' ? onRetry : onAnswerMissing;
  return (
    <Card testID={testID} className="items-center gap-3 p-5">
      <View className={cn('size-12 items-center justify-center rounded-xl', tile)}>
        <Icon as={icon} size={22} weight="bold" className={iconColor} />
      </View>
      <View className="gap-1">
        <Text className="text-center font-sans-bold text-lg">{title}</Text>
        <Text className="text-center text-muted-foreground text-sm">{detail}</Text>
      </View>
      {children}
      {action && onPress && (
        <Button variant="ink" className="w-full" onPress={onPress}>
          {action.label}
        </Button>
      )}
    </Card>
  );
}
