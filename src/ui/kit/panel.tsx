/*
 * Stacks a surface from the bottom up: a blur, or an opaque fill when transparency is reduced,
 * then a card tint, the children and a hairline. The order is the paint order, so the line stays
 * visible over the content, and it lets touches through. The box clips all layers to its corners,
 * which is why the hairline has to be given the same radius as the box.
 */
import { BlurView } from 'expo-blur';
import type { ComponentPropsWithRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { cn } from './classList';
import { insetHairline } from './insetHairline';
import { useReduceTransparency } from './motion';
import { withAlpha } from './theme/colorText';
import { themeColor } from './theme/schemeColors';
import { pfPrimitives, type Scheme } from './theme/tokens';
import { useScheme } from './theme/useColors';

/**
 * The alpha is written as a byte over 255, so 0x1a / 255 is about 0.1. It counts in the dark
 * scheme only.
 */
const VARIANTS = {
  card: { blur: pfPrimitives['blur-card'], darkHairlineAlpha: 0x1a / 255 },
  header: { blur: pfPrimitives['blur-header'], darkHairlineAlpha: 0x14 / 255 },
  nav: { blur: pfPrimitives['blur-nav'], darkHairlineAlpha: 0x1f / 255 },
};

/**
 * Matches a class that itself starts with bg-, as in "p-4 bg-muted". One behind a prefix, such as
 * "dark:bg-muted", doesn't match, and the tint stays.
 */
const hasBackground = (className = '') => /(^|\s)bg-/.test(className);
/**
 * Takes the first rounded- class, so "w-full rounded-full" gives "rounded-full"; without one it
 * falls back to the radius that the box has by default.
 */
const radiusClass = (className = '') => /(?:^|\s)(rounded-\S+)/.exec(className)?.[1] ?? 'rounded-panel';

const defaultHairline = (scheme: Scheme, alpha: number) =>
  scheme === 'dark' ? withAlpha(themeColor('foreground', scheme), alpha) : themeColor('input-strong', scheme);

interface PanelProps extends ComponentPropsWithRef<typeof View> {
  /** Padding and layout of what the panel holds; a `bg-` class replaces the card tint. */
  surfaceClassName?: string;
  variant?: keyof typeof VARIANTS;
  /** null draws no hairline. */
  hairlineColor?: string | null;
  /**
   * Outranks the rounded classes and a borderRadius in style, for the box and its hairline alike.
   */
  radius?: number;
}

/** The translucent surface of floating controls and chrome. */
export function Panel({
  children,
  className,
  surfaceClassName,
  variant = 'card',
  hairlineColor,
  radius,
  style,
  ...rest
}: PanelProps) {
  const scheme = useScheme();
  const opaque = useReduceTransparency();
  const { blur, darkHairlineAlpha } = VARIANTS[variant];
  // Compared with undefined on purpose: the ?? operator would turn null, which asks for no line,
  // into the default colour.
  const hairline = hairlineColor === undefined ? defaultHairline(scheme, darkHairlineAlpha) : hairlineColor;
  const corners = radius === undefined ? undefined : { borderRadius: radius };
  return (
    <View
      {...rest}
      // A browser would scroll what is only hidden to the field that one writes in.
      className={cn('overflow-hidden rounded-panel web:overflow-clip', className)}
      style={[style, corners]}
    >
      {opaque ? (
        <View className="absolute inset-0 bg-card" />
      ) : (
        <BlurView intensity={blur} tint={scheme} style={StyleSheet.absoluteFill} />
      )}
      {!hasBackground(surfaceClassName) && (
        <View className="pointer-events-none absolute inset-0 bg-card/75" />
      )}
      <View className={surfaceClassName}>{children}</View>
      {hairline !== null && (
        <View
          className={cn('pointer-events-none absolute inset-0', radiusClass(className))}
          style={[insetHairline(hairline), corners]}
        />
      )}
    </View>
  );
}
