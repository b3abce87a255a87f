/*
 * Draws a pill with a label and an optional icon, in a large and a compact build. Variant and tone
 * pick fill and colours from one table, and the same content is then laid into either build. In
 * the large one the pressable is itself the pill; in the compact one it is a taller touch area
 * around a smaller pill, which is why the fill goes to a different element in each. A press gives
 * a light haptic before it runs the handler.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { View } from 'react-native';
import { cn } from '../classList';
import { Icon } from '../icon';
import { APP_MAX_FONT_SCALE } from '../text/fontScale';
import { Text } from '../text/text';
import { TextWithIcon } from '../text/textWithIcon';
import { impactLight } from './haptics';
import { Pressable } from './pressable';

/** Controls that stand beside compact pills take their height. */
export const GLASS_PILL_HEIGHT = 32;

/**
 * A tone added here needs a look under both variants, or the `LOOKS` table no longer type-checks.
 */
type PillTone = 'default' | 'on-dark' | 'destructive' | 'brand' | 'ink' | 'paper' | 'plain';

interface PillLook {
  fill: string;
  label: string;
  /** Where it differs from the label's colour. */
  glyph?: string;
}

const RAISED = 'border border-foreground/10 bg-card shadow-sm';
const ON_DARK = { fill: 'bg-artwork-foreground', label: 'text-brand-gradient-foreground' };
const BRAND_TINT = { fill: 'bg-brand/12', label: 'text-brand' };

/**
 * Looked up by variant, then tone. Four compact tones share one tint, so in that build only
 * `on-dark`, `destructive` and `plain` change anything against the default.
 */
const LOOKS: Record<'activity' | 'compact', Record<PillTone, PillLook>> = {
  activity: {
    default: { fill: RAISED, label: 'text-foreground', glyph: 'text-brand' },
    'on-dark': ON_DARK,
    destructive: { fill: RAISED, label: 'text-destructive' },
    brand: { fill: 'bg-brand', label: 'text-brand-foreground' },
    ink: { fill: 'bg-primary', label: 'text-primary-foreground' },
    paper: { fill: 'bg-brand-gradient-foreground', label: 'text-artwork-foreground' },
    plain: { fill: RAISED, label: 'text-foreground' },
  },
  compact: {
    default: BRAND_TINT,
    'on-dark': ON_DARK,
    destructive: { fill: 'bg-destructive/10', label: 'text-destructive' },
    brand: BRAND_TINT,
    ink: BRAND_TINT,
    paper: BRAND_TINT,
    plain: { fill: 'bg-muted', label: 'text-foreground' },
  },
};

interface GlassPillButtonProps {
  label: string;
  /** Without it nothing is drawn. */
  onPress?: () => void;
  /** The call to action of sheets and flows, or a small action beside content. */
  variant?: 'activity' | 'compact';
  tone?: PillTone;
  /** An activity pill fills its parent or hugs its label. */
  width?: 'fill' | 'hug';
  /**
   * The component, not an element: the pill sets its weight, size and colour itself.
   */
  icon?: Glyph;
  glyphSide?: 'leading' | 'trailing';
  glyphMirrored?: boolean;
  /**
   * Dims the pill just as `disabled` does; the two differ in what assistive technology is told.
   */
  busy?: boolean;
  disabled?: boolean;
  testID?: string;
  accessibilityLabel?: string;
}

export function GlassPillButton({
  label,
  onPress,
  variant = 'compact',
  tone = 'default',
  width = 'fill',
  icon,
  glyphSide = 'leading',
  glyphMirrored = false,
  busy = false,
  disabled = false,
  testID,
  accessibilityLabel = label,
}: GlassPillButtonProps) {
  // No hook is called in this component. One added below this return would run on some renders and
  // not on others, which React forbids.
  if (!onPress) return null;
  const compact = variant === 'compact';
  // A look without a glyph colour lends the icon its label's colour. The default activity pill has
  // a `text-brand` glyph beside a `text-foreground` label, while the destructive one uses
  // `text-destructive` for both.
  const { fill, label: labelColor, glyph = labelColor } = LOOKS[variant][tone];
  // Calls `onPress` without the event, and after the haptic, so the pulse doesn't wait for the
  // handler's work.
  const press = () => {
    impactLight();
    onPress();
  };
  const text = {
    className: cn('shrink text-center font-sans-bold', compact ? 'text-2xs' : 'text-button-cta', labelColor),
    maxFontSizeMultiplier: APP_MAX_FONT_SCALE,
    children: label,
  };
  // Stays undefined without an icon, which makes the content below a plain text.
  const drawnIcon = icon && (
    <Icon
      as={icon}
      weight="bold"
      preset={compact ? 'status' : 'field'}
      mirrored={glyphMirrored}
      className={cn('shrink-0', glyph)}
    />
  );
  const content = drawnIcon ? (
    <TextWithIcon {...text} icon={drawnIcon} iconSide={glyphSide} />
  ) : (
    <Text {...text} />
  );
  // The opacity classes exclude each other: a busy or disabled pill stays at 45% and doesn't dim
  // further under a finger.
  return (
    <Pressable
      testID={testID}
      role="button"
      aria-label={accessibilityLabel}
      aria-busy={busy}
      // A busy pill ignores presses without being announced as disabled.
      disabled={disabled}
      onPress={busy ? undefined : press}
      className={cn(
        compact
          ? 'min-h-11 justify-center self-center'
          : 'min-h-13 flex-row items-center justify-center gap-1.5 rounded-full px-6 py-1.5',
        !compact && fill,
        !compact && (width === 'fill' ? 'w-full' : 'self-start'),
        busy || disabled ? 'opacity-45' : 'active:opacity-70',
      )}
    >
      {compact ? (
        <View
          className={cn('flex-row items-center justify-center gap-1 rounded-full px-3 py-1', fill)}
          style={{ minHeight: GLASS_PILL_HEIGHT }}
        >
          {content}
        </View>
      ) : (
        content
      )}
    </Pressable>
  );
}
