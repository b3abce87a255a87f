/*
 * Fills text with a gradient by using the text as a mask, with an unseen copy inside the gradient
 * for its size.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { MaskedView } from '@/ui/kit/maskedView';
import { BidiText } from '@/ui/kit/text/bidiText';
import type { GradientFigureProps } from './gradientFigureProps';

/**
 * Diagonal, from the top left to the bottom right.
 */
const CORNER = { start: { x: 0, y: 0 }, end: { x: 1, y: 1 } };

/** A large figure filled with a gradient. */
export function GradientFigure({ pair, className, figure }: GradientFigureProps) {
  // Needs the same classes and font scale as the copy below, or mask and gradient differ in size.
  const drawn = (
    <BidiText maxFontSizeMultiplier={1} className={className}>
      {figure}
    </BidiText>
  );
  return (
    <MaskedView style={LTR_LAYOUT_STYLE} maskElement={drawn}>
      <LinearGradient {...CORNER} colors={pair}>
        {/* Gives the gradient its size. */}
        <BidiText maxFontSizeMultiplier={1} className={`${className} opacity-0`}>
          {figure}
        </BidiText>
      </LinearGradient>
    </MaskedView>
  );
}
