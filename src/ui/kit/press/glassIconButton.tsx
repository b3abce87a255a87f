import type { ReactNode } from 'react';
import { cn } from '../classList';
import { TextClassContext } from '../text/text';
import { useSemanticColor } from '../theme/useColors';
import { Pressable, type PressableProps } from './pressable';
import { glassIconButtonHitSlop, MEDIA_CHROME_FOREGROUND } from './roundControl';

const SURFACES = {
  content: 'border-foreground/12 bg-foreground/5',
  /** Directly over a photo, video or the camera. */
  media: 'border-transparent bg-media-chrome/55',
  /** Over media, on a frosted field. */
  'media-material': 'border-transparent bg-media-chrome-foreground/24',
};

export interface GlassIconButtonProps {
  /** Diameter in points. However small, the button answers to a full touch target. */
  size: number;
  fallbackIcon: ReactNode;
  /** In place of the icon, for a drawing that can't inherit its colour. */
  glyph?: (color: string) => ReactNode;
  surface?: keyof typeof SURFACES;
  /** Fills the button, under a white glyph. */
  glassTint?: string;
  disabled?: boolean;
  onPress?: () => void;
  accessibilityLabel?: string;
  ref?: PressableProps['ref'];
}

/** The round, icon-only button. */
export function GlassIconButton({
  size,
  fallbackIcon,
  glyph,
  surface = 'content',
  glassTint,
  disabled = false,
  onPress,
  accessibilityLabel,
  ref,
}: GlassIconButtonProps) {
  const foreground = useSemanticColor('foreground');
  const overMedia = glassTint !== undefined || surface === 'media';
  return (
    <Pressable
      ref={ref}
      role="button"
      aria-label={accessibilityLabel}
      disabled={disabled}
      hitSlop={glassIconButtonHitSlop(size)}
      onPress={onPress && (() => onPress())}
      className={cn(
        'items-center justify-center rounded-full border',
        // Browsers know no hit slop.
        'web:before:absolute web:before:size-11',
        SURFACES[surface],
        glassTint && 'border-transparent',
        disabled ? 'opacity-40' : 'active:opacity-70',
      )}
      style={{ width: size, height: size, backgroundColor: glassTint }}
    >
      <TextClassContext value={overMedia ? 'text-media-chrome-foreground' : 'text-foreground/90'}>
        {glyph ? glyph(overMedia ? MEDIA_CHROME_FOREGROUND : foreground) : fallbackIcon}
      </TextClassContext>
    </Pressable>
  );
}
