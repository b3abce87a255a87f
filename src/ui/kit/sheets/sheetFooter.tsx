/*
 * Draws the foot of a sheet and the gradient that hides what scrolls towards it. The two don't
 * know of each other: `fade` only swaps the footer's border for a card background, and the sheet's
 * body places the scrim itself, in the card colour too, so that they run into one another.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { withUniwind } from 'uniwind';
import { cn } from '../classList';
import { SEAM } from '../seam';
import { toTransparent } from '../theme/colorText';
import type { SemanticColor } from '../theme/tokens';
import { useSemanticColor } from '../theme/useColors';
import { SHEET_INSET_CLASSNAME, sheetFooterClassName } from './sheetMetrics';

const FOOTER_SCRIM_RISE = 56;

const Gradient = withUniwind(LinearGradient);

interface FooterScrimProps {
  rise?: number;
  surface?: SemanticColor;
}

/** Right above its parent, so that what scrolls under a footer fades out. */
export function FooterScrim({ rise = FOOTER_SCRIM_RISE, surface = 'background' }: FooterScrimProps) {
  const color = useSemanticColor(surface);
  // With a rise of 56 it starts 56 points above the parent's top edge and ends SEAM below it.
  return (
    <Gradient
      className="pointer-events-none absolute inset-x-0"
      colors={[toTransparent(color), color]}
      style={{ top: -rise, height: rise + SEAM }}
    />
  );
}

interface SheetFooterProps {
  children: ReactNode;
  /** No border: the body fades out over it. */
  fade: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
  /**
   * Zero is applied as a padding; only undefined leaves it to the class name.
   */
  paddingBottom?: number;
  paddingBottomClassName?: string;
}

export const SheetFooter = ({
  children,
  fade,
  onLayout,
  paddingBottom,
  paddingBottomClassName,
}: SheetFooterProps) => (
  <View
    className={cn(
      sheetFooterClassName(fade),
      fade && 'bg-card',
      'pt-3',
      paddingBottomClassName,
      SHEET_INSET_CLASSNAME,
    )}
    style={paddingBottom === undefined ? undefined : { paddingBottom }}
    onLayout={onLayout}
  >
    {children}
  </View>
);
