import type { Key, ReactNode } from 'react';
import { View } from 'react-native';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { Text } from '@/ui/kit/text/text';

interface SectionProps {
  title?: string;
  /** A small note under the content. */
  footer?: string;
  className?: string;
  /** A new key has title and footer measure their texts anew. */
  textLayoutKey?: Key;
  cardClassName?: string;
  surface?: 'card' | 'none';
  children: ReactNode;
}

/** A titled group of a page. */
export function Section({
  title,
  footer,
  className,
  textLayoutKey = 'text',
  cardClassName,
  surface = 'card',
  children,
}: SectionProps) {
  const Surface = surface === 'card' ? Card : View;
  return (
    <View className={cn('flex-col gap-2', className)}>
      {title !== undefined && <SectionTitle key={`title-${textLayoutKey}`}>{title}</SectionTitle>}
      <Surface className={cardClassName}>{children}</Surface>
      {footer !== undefined && (
        <Text key={`footer-${textLayoutKey}`} className="px-4 text-muted-foreground text-xs">
          {footer}
        </Text>
      )}
    </View>
  );
}
