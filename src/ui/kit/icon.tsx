import type { Icon as Glyph, IconProps as GlyphProps, IconWeight } from 'phosphor-react-native';
import { use } from 'react';
import { Platform } from 'react-native';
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

const inBrowser = Platform.OS === 'web';

interface DrawnGlyphProps extends GlyphProps {
  as: Glyph;
}

/** Draws nothing where a newer service tells of what this app has no icon for. */
const DrawnGlyph = ({ as: Drawing, ...rest }: DrawnGlyphProps) => Drawing && <Drawing {...rest} />;

/**
 * On a phone the colour is a property of the drawing, read out of its classes. A browser would style the whole page anew
 * to tell it, for each icon, and the classes colour a drawing there by themselves.
 */
const StyledGlyph = withUniwind(DrawnGlyph, {
  style: { fromClassName: 'className' },
  ...(!inBrowser && { color: { fromClassName: 'className', styleProperty: 'color' } }),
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
      color={color ?? (inBrowser ? 'currentColor' : undefined)}
      className={color ? className : cn('shrink-0 text-foreground', inherited, className)}
    />
  );
}
