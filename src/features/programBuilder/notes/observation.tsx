/*
 * Puts a coloured dot before a line of content: the brand colour when ok, the warning colour
 * otherwise.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Text } from '@/ui/kit/text/text';

interface ObservationProps {
  /**
   * A bare string is wrapped in Text, as React Native requires; anything else goes into a View, so
   * its own strings must already be inside Text.
   */
  children: ReactNode;
  /** Nothing to do about it. */
  ok?: boolean;
  testID?: string;
}

/** One line of what was checked. */
export const Observation = ({ children, ok = false, testID }: ObservationProps) => (
  <View testID={testID} className="flex-row items-start gap-2.5">
    <View
      className={cn(
        'mt-1.75 size-1.75 shrink-0 rounded-full',
        ok ? 'bg-brand' : 'bg-status-warning-foreground',
      )}
    />
    {typeof children === 'string' ? (
      <Text className="min-w-0 flex-1 text-sm">{children}</Text>
    ) : (
      <View className="min-w-0 flex-1 gap-0.5">{children}</View>
    )}
  </View>
);
