import type { Icon as Glyph, IconProps as GlyphProps, IconWeight } from 'phosphor-react-native';
import { use } from 'react';
import { withUniwind } from 'uniwind';
import { cn } from './classList';
import { TextClassContext } from './text/text';

/** Glyph sizes in points by the place where the glyph stands. */
export const iconPresets = {
  status: 13,
  compact: 16,
  utility: 17,
  field: 18,
  navigation: 19,
  tab: 20,
};

const DEFAULT_SIZE = 14;

interface SizedGlyphProps extends GlyphProps {
  as: Glyph;
  classWidth?: string | number;
  classHeight?: string | number;
}

const SizedGlyph = ({ as: Drawing, classWidth, classHeight, size, ...rest }: SizedGlyphProps) => (
  <Drawing {...rest} size={classHeight ?? classWidth ?? size} />
);

/** Colour and size are properties of the drawing, so their classes are read out of the list. */
const StyledGlyph = withUniwind(SizedGlyph, {
  style: { fromClassName: 'className' },
  color: { fromClassName: 'className', styleProperty: 'color' },
  classWidth: { fromClassName: 'className', styleProperty: 'width' },
  classHeight: { fromClassName: 'className', styleProperty: 'height' },
});

/** The browser's app brings along no other weights: see `babel.config.js`. */
type DrawnWeight = Exclude<IconWeight, 'thin' | 'light'>;

export interface IconProps extends Omit<GlyphProps, 'size' | 'weight'> {
  as: Glyph;
  preset?: keyof typeof iconPresets;
  size?: number;
  weight?: DrawnWeight;
  selected?: boolean;
  selectedWeight?: DrawnWeight;
  className?: string;
}

export function Icon({
  preset,
  size = preset ? iconPresets[preset] : DEFAULT_SIZE,
  weight = 'regular',
  selected = false,
  selectedWeight = 'fill',
  color,
  className,
  ...rest
}: IconProps) {
  const inherited = use(TextClassContext);
  return (
    <StyledGlyph
      {...rest}
      size={size}
      weight={selected ? selectedWeight : weight}
      color={color}
      className={color ? className : cn('shrink-0 text-foreground', inherited, className)}
    />
  );
}
