/*
 * Draws an ellipse with a single view, filled either evenly or by a CSS gradient between two
 * opacities of the same colour.
 */
import { View } from 'react-native';
import { withAlpha } from '@/ui/kit/theme/colorText';

export type DiscPaint = { kind: 'radial' } | { kind: 'linear'; angle: number } | { kind: 'flat' };

interface SoftDiscProps {
  width: number;
  height: number;
  /** "#rrggbb" */
  color: string;
  /**
   * A flat disc takes only the first of the opacities; the second has no effect on it.
   */
  paint: DiscPaint;
  /** From where the colour begins to where it ends. */
  opacities: readonly [from: number, to: number];
}

/** A large, faint ellipse of one colour, for grounds. */
export const SoftDisc = ({ width, height, color, paint, opacities: [from, to] }: SoftDiscProps) => (
  <View
    style={{
      width,
      height,
      borderRadius: '50%',
      ...(paint.kind === 'flat'
        ? { backgroundColor: withAlpha(color, from) }
        : { backgroundImage: gradient(paint, withAlpha(color, from), withAlpha(color, to)) }),
    }}
  />
);

/**
 * The radial one is centred a little up and to the left, and reaches its end opacity at 70% of its
 * radius, so the rim beyond that is even.
 */
const gradient = (paint: Exclude<DiscPaint, { kind: 'flat' }>, from: string, to: string): string =>
  paint.kind === 'linear'
    ? `linear-gradient(${paint.angle}deg, ${from}, ${to})`
    : `radial-gradient(ellipse 85% 85% at 40% 40%, ${from}, ${to} 70%)`;
