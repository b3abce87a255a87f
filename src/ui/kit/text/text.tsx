import { Slot } from '@rn-primitives/slot';
import { type ComponentPropsWithRef, createContext, type ReactNode, use } from 'react';
import { Platform, Text as PlatformText, StyleSheet } from 'react-native';
import { cn, cva } from '../classList';
import { HEBREW, LTR_TEXT_STYLE, RTL_TEXT_STYLE } from '../direction';
import { FittingText } from './fittingText';
import { cappedFontSizeMultiplier } from './fontScale';
import { keepTogether } from './numericRuns';
import { useTextScaleSurface } from './textScale';

const LOOKS = {
  default: '',
  display: 'font-sans-bold text-display tracking-tight leading-none',
  heading: 'font-sans-bold text-heading tracking-tight',
  title: 'font-sans-semibold text-title',
  bodyStrong: 'font-sans-semibold text-body-strong',
  body: 'font-sans text-body',
  label: 'font-sans-semibold text-label text-muted-foreground',
  caption: 'font-sans-bold text-caption tracking-caption text-muted-foreground',
  h1: 'text-center font-sans-bold text-4xl tracking-tight',
  h2: 'border-border border-b pb-2 font-sans-semibold text-3xl tracking-tight',
  h3: 'font-sans-semibold text-2xl tracking-tight',
  h4: 'font-sans-semibold text-xl tracking-tight',
  p: 'mt-3 leading-7 sm:mt-6',
  blockquote: 'mt-4 border-border border-s-2 ps-3 italic sm:mt-6 sm:ps-6',
  code: 'relative rounded bg-muted px-inline-code-x py-inline-code-y font-mono font-semibold text-sm',
  lead: 'text-muted-foreground text-xl',
  large: 'font-sans-semibold text-lg',
  small: 'font-sans-medium text-sm leading-none',
  muted: 'text-muted-foreground text-sm',
};

export type TextVariant = keyof typeof LOOKS;

const textVariants = cva('text-start font-sans text-base text-foreground', {
  variants: { variant: LOOKS },
  defaultVariants: { variant: 'default' },
});

const HEADING_LEVELS: Partial<Record<TextVariant, number>> = {
  display: 1,
  heading: 2,
  title: 3,
  h1: 1,
  h2: 2,
  h3: 3,
  h4: 4,
};

/** Classes that a parent gives to the texts and icons inside it, such as a button's content colour. */
export const TextClassContext = createContext<string | undefined>(undefined);

export interface TextProps extends ComponentPropsWithRef<typeof PlatformText> {
  variant?: TextVariant;
  /** Gives the look to the only child instead of drawing a text. */
  asChild?: boolean;
}

export function Text(props: TextProps) {
  const inherited = use(TextClassContext);
  const surface = useTextScaleSurface();
  const {
    variant = 'default',
    asChild = false,
    className,
    style,
    maxFontSizeMultiplier,
    accessibilityLanguage = 'he',
    children,
    ...rest
  } = props;
  const level = HEADING_LEVELS[variant];
  const direction = StyleSheet.flatten(style)?.writingDirection;
  const leftToRight = direction ? direction === 'ltr' : isLatin(children);
  const merged = cn(textVariants({ variant }), inherited, className);
  // A centred text breaks into lines of one length, so that no word is left alone under it.
  const centred = merged.split(' ').includes('text-center');
  // Browsers put the dots of a cut one beside its last line, without centring that anew: they may need room outside.
  const isCutBeside = centred && (rest.numberOfLines ?? 0) > 1;
  const classes = cn(merged, centred && 'web:text-balance', isCutBeside && 'web:overflow-x-visible!');
  const look = {
    ...(level && { role: 'heading' as const, 'aria-level': level }),
    ...(Platform.OS !== 'web' && { accessibilityLiveRegion: liveRegionOf(rest) }),
    accessibilityLanguage,
    lang: accessibilityLanguage,
    textBreakStrategy: centred ? ('balanced' as const) : undefined,
    ...rest,
    className: leftToRight ? withAppSides(classes) : classes,
    style: [RTL_TEXT_STYLE, style, leftToRight && LTR_TEXT_STYLE],
    maxFontSizeMultiplier: cappedFontSizeMultiplier(maxFontSizeMultiplier, surface),
  };
  if (asChild) return <Slot {...look}>{children}</Slot>;
  const Drawing = rest.adjustsFontSizeToFit ? FittingText : PlatformText;
  return <Drawing {...look}>{leftToRight ? children : asHebrew(children)}</Drawing>;
}

/** On phones a text's `aria-live` is lost, and an alert isn't read out by itself. */
function liveRegionOf({ role, 'aria-live': live }: TextProps): TextProps['accessibilityLiveRegion'] {
  if (live) return live === 'off' ? 'none' : live;
  return role === 'alert' ? 'polite' : undefined;
}

const SWAPPED: Record<string, string> = { 'text-start': 'text-end', 'text-end': 'text-start' };

/** Start and end stay the app's sides in a text that itself runs from left to right. */
const withAppSides = (classes: string): string =>
  classes
    .split(' ')
    .map((name) => SWAPPED[name] ?? name)
    .join(' ');

const isWords = (node: ReactNode): node is string | number =>
  typeof node === 'string' || typeof node === 'number';

const LATIN = /[a-z\u00c0-\u024f]/i;

/** Such a text runs from left to right, so that its end is cut where it doesn't fit, not its beginning. */
function isLatin(children: ReactNode): boolean {
  const parts: ReactNode[] = Array.isArray(children) ? children : [children];
  const text = parts.join('');
  return parts.every(isWords) && LATIN.test(text) && !HEBREW.test(text);
}

/** The mark makes a paragraph that begins with a number or a Latin word order and align as Hebrew. */
const RIGHT_TO_LEFT_MARK = '\u200f';

/** Phones settle the direction of each paragraph anew. */
const inHebrew = (text: string): string => keepTogether(text).replaceAll('\n', `\n${RIGHT_TO_LEFT_MARK}`);

function asHebrew(children: ReactNode): ReactNode {
  if (isWords(children)) return holdRanges(RIGHT_TO_LEFT_MARK + inHebrew(String(children)));
  if (!Array.isArray(children)) return children;
  return children.map((child: ReactNode, index) => {
    if (!isWords(child)) return child;
    return holdRanges((index === 0 ? RIGHT_TO_LEFT_MARK : '') + inHebrew(String(child)));
  });
}

/** For figures that stay on one line, such as "8-10". */
export const UNBROKEN = 'web:whitespace-nowrap';

const RANGE = /(\d+(?:[-–]\d+)+)/;

/** Browsers would break the line at a range's hyphen. */
function holdRanges(text: string): ReactNode {
  if (Platform.OS !== 'web' || !RANGE.test(text)) return text;
  return text.split(RANGE).map((part, index) =>
    index % 2 === 0 ? (
      part
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: a range has no identity beyond its place.
      <PlatformText key={index} className={UNBROKEN}>
        {part}
      </PlatformText>
    ),
  );
}
