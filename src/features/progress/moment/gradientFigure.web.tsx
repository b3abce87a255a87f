/*
 * Fills text with a gradient through CSS alone, by clipping a background to the letters.
 */
import type { TextStyle } from 'react-native';
import { BidiText } from '@/ui/kit/text/bidiText';
import type { GradientFigureProps } from './gradientFigureProps';

/** A large figure filled with a gradient. */
export function GradientFigure({ pair, className, figure }: GradientFigureProps) {
  // The transparent colour lets the background show through; the cast admits CSS values meant for
  // the web.
  const fill = {
    color: 'transparent',
    backgroundClip: 'text',
    backgroundImage: `linear-gradient(135deg, ${pair.join(', ')})`,
  } as TextStyle;
  return (
    <BidiText maxFontSizeMultiplier={1} className={className} style={fill}>
      {figure}
    </BidiText>
  );
}
