import type { ComponentPropsWithRef } from 'react';
import { View } from 'react-native';
import { cn } from './classList';

const VARIANTS = {
  default: 'bg-card shadow-hairline',
  warm: 'bg-card-warm',
};

type CardVariant = keyof typeof VARIANTS;

/** The card's classes, for surfaces that draw a view of their own. */
export const cardClassName = (variant: CardVariant = 'default', extra?: string): string =>
  cn('overflow-hidden rounded-card border border-border', VARIANTS[variant], extra);

interface CardProps extends ComponentPropsWithRef<typeof View> {
  variant?: CardVariant;
}

/** The opaque surface of lists and forms. Its padding is the caller's. */
export const Card = ({ variant, className, ...rest }: CardProps) => (
  <View {...rest} className={cardClassName(variant, className)} />
);

interface CardSeparatorProps {
  vertical?: boolean;
  className?: string;
}

export const CardSeparator = ({ vertical = false, className }: CardSeparatorProps) => (
  <View className={cn('bg-border', vertical ? 'w-px self-stretch' : 'h-px', className)} />
);
