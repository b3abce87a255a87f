/*
 * Draws a pill with a short label and, for some variants, an icon. The variant picks a look, which
 * brings the colours, a default icon and sometimes a fixed direction; the props can replace the
 * icon and add classes and styles. The content colour reaches the icon and the text through
 * TextClassContext, not through their own classes.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ArrowUpIcon } from 'phosphor-react-native/src/icons/ArrowUp';
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { LightningIcon } from 'phosphor-react-native/src/icons/Lightning';
import { TrophyIcon } from 'phosphor-react-native/src/icons/Trophy';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { cn } from './classList';
import { CONTROL_DIRECTIONS, type Direction } from './controlDirection';
import { HEBREW, RTL_TEXT_STYLE } from './direction';
import { Icon } from './icon';
import { READ_AS_ONE } from './readAsOne';
import { APP_MAX_FONT_SCALE } from './text/fontScale';
import { Text, TextClassContext } from './text/text';

interface TagLook {
  /**
   * Classes of the pill itself.
   */
  face: string;
  /**
   * Text colour class, shared through the context with what is inside.
   */
  content: string;
  icon?: Glyph;
  /** Its icon stands before a value such as "+12". */
  leftToRight?: boolean;
}

/**
 * Spread into the looks that differ from "inverse" only by their icon.
 */
const INK = { face: 'bg-primary', content: 'text-primary-foreground' };

/**
 * `satisfies` checks each look and still keeps the exact keys, from which the type of `variant` is
 * made.
 */
const LOOKS = {
  neutral: { face: 'bg-secondary shadow-status-tag-outline', content: 'text-secondary-accent' },
  success: { face: 'bg-brand/10', content: 'text-brand' },
  warning: { face: 'bg-warning/20', content: 'text-foreground' },
  danger: { face: 'bg-destructive/8', content: 'text-foreground' },
  brand: { face: 'bg-brand', content: 'text-brand-foreground' },
  inverse: INK,
  pending: { face: 'px-0', content: 'text-status-warning-foreground', icon: ClockIcon },
  exp: { ...INK, icon: LightningIcon, leftToRight: true },
  delta: {
    face: 'bg-brand/10 shadow-status-tag-success',
    content: 'text-brand',
    icon: ArrowUpIcon,
    leftToRight: true,
  },
  achievement: { ...INK, icon: TrophyIcon },
} satisfies Record<string, TagLook>;

const SIZES = {
  default: 'min-h-6 px-2.5',
  compact: 'min-h-status-tag-compact px-2',
};

interface StatusTagProps {
  label: string;
  variant?: keyof typeof LOOKS;
  /** In place of the variant's own icon; null shows none. */
  icon?: Glyph | null;
  size?: keyof typeof SIZES;
  /**
   * Sets the language for screen readers as well. A look with `leftToRight` overrides it for the
   * layout only.
   */
  direction?: Direction;
  /** How urgently a change of the label is announced. */
  live?: 'off' | 'polite' | 'assertive';
  /**
   * Read out in place of the label, which it equals by default.
   */
  accessibilityLabel?: string;
  className?: string;
  style?: StyleProp<ViewStyle>;
  nativeID?: string;
  testID?: string;
}

/** A small pill that names a status. */
export function StatusTag({
  label,
  variant = 'neutral',
  icon,
  size = 'default',
  direction = 'rtl',
  live = 'off',
  accessibilityLabel = label,
  className,
  style,
  ...rest
}: StatusTagProps) {
  // Widened to TagLook, so that `icon` and `leftToRight` can be read from looks that don't have
  // them.
  const look: TagLook = LOOKS[variant];
  // Undefined takes the look's icon, while null must pass through to show none; `??` would mix the
  // two up.
  const glyph = icon === undefined ? look.icon : icon;
  // An "exp" tag with "+12" is laid out from left to right even where the direction is "rtl". The
  // text follows too, unless the label matches HEBREW, which gives it the right-to-left style.
  const { view, textStyle } = CONTROL_DIRECTIONS[look.leftToRight ? 'ltr' : direction];
  // The passed props are spread first, so that the direction and the reading as one element win
  // over them. The passed style comes last and wins over that of the direction.
  return (
    <View
      {...rest}
      {...view}
      {...READ_AS_ONE}
      accessibilityLanguage={direction === 'rtl' ? 'he' : 'en'}
      aria-label={accessibilityLabel}
      aria-live={live}
      className={cn(
        'max-w-full flex-row items-center justify-center gap-1 self-start rounded-full',
        SIZES[size],
        look.face,
        className,
      )}
      style={[view.style, style]}
    >
      <TextClassContext value={look.content}>
        {glyph && (
          <Icon
            as={glyph}
            preset="status"
            weight={variant === 'exp' ? 'fill' : 'bold'}
            className="shrink-0"
          />
        )}
        <Text
          numberOfLines={1}
          className="shrink font-sans-bold text-2xs"
          style={HEBREW.test(label) ? RTL_TEXT_STYLE : textStyle}
          maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
        >
          {label}
        </Text>
      </TextClassContext>
    </View>
  );
}
