/**
 * Holds the values the theme is built from: colours as light and dark pairs, lengths, corners,
 * shadows, font faces and text sizes. The pair tables are turned at load into one table for each
 * scheme, so a reader looks up the scheme first and the token second. Text sizes come from the
 * ratios of `scales` or from rows written by hand, and meet in `fontSizes`. `tokensCss` makes the
 * style sheet from these tables and a test compares it with the saved file, so a changed value or
 * a moved row there calls for running the script again.
 */
export type Scheme = 'light' | 'dark';

/** The raw palette, the font stack, and blur amounts in points. */
export const pfPrimitives = {
  'neutral-0': '#ffffff',
  'neutral-50': '#fafafa',
  'neutral-100': '#f4f4f5',
  'neutral-200': '#e9e9eb',
  'neutral-300': '#d6d6d9',
  'neutral-350': '#b4b4bb',
  'neutral-400': '#8f8f96',
  'neutral-450': '#71717a',
  'neutral-500': '#64646b',
  'neutral-600': '#52525b',
  'neutral-700': '#363638',
  'neutral-800': '#262626',
  'neutral-850': '#1c1c1f',
  'neutral-900': '#18181b',
  'neutral-925': '#141414',
  'neutral-950': '#09090b',
  'warm-50': '#f7f5f0',
  danger: '#c0151b',
  success: '#169860',
  warning: '#ebb353',
  info: '#3e85c4',
  'font-family': '"Google Sans", "Noto Sans Hebrew", system-ui, sans-serif',
  'blur-card': 22,
  'blur-header': 24,
  'blur-nav': 28,
  'blur-sheet': 32,
} as const;

/**
 * One row for each token, its light value first. The tuple has exactly two places, so a row that
 * lacks a scheme doesn't type-check. It is `readonly` because `QUIET` is a constant tuple, which a
 * mutable pair would refuse.
 */
type Pairs<Token extends string> = Record<Token, readonly [light: string, dark: string]>;

/** Tables are written with both schemes side by side, and read one scheme at a time. */
function perScheme<Token extends string>(pairs: Pairs<Token>): Record<Scheme, Record<Token, string>> {
  // Takes one side of each pair: `border: ['#e9e9eb', '#262626']` gives `#e9e9eb` for 0 and
  // `#262626` for 1. `Object.fromEntries` answers with plain string keys, so the cast puts the
  // token names back; it holds because each key is carried over unchanged.
  const pick = (side: 0 | 1) =>
    Object.fromEntries(
      Object.entries<Pairs<Token>[Token]>(pairs).map(([token, pair]) => [token, pair[side]]),
    ) as Record<Token, string>;
  // The numbers must agree with the order in `Pairs`: swapped, each scheme would show the other's
  // colours, and the types wouldn't notice, as both sides are strings. A third name in `Scheme`
  // would stop this line from compiling until it had a side of its own.
  return { light: pick(0), dark: pick(1) };
}

/**
 * Only `semanticColors` reads the palette through this: a new `neutral-800` changes its dark
 * borders and surfaces at once, while the other colour tables write their values out and stay as
 * they are. `checkbox-checked`, for one, is the same `#169860` as `success` but doesn't follow it.
 */
const p = pfPrimitives;

/** Secondary text: legible on tinted cards too (4.5 to 1). */
const QUIET = ['#65656d', '#98989f'] as const;

/**
 * Change a ground and its `-foreground` together. `primary` goes from near black to near white
 * between the schemes, so `primary-foreground` goes the other way, while `header` is dark in both
 * and keeps a light ink. `warning` is light in both, so its ink is `neutral-950` twice. Where the
 * palette colour serves the light scheme only, the dark one is written out, as `#fd6358` for
 * `destructive`.
 */
export const semanticColors = perScheme({
  background: [p['neutral-50'], p['neutral-950']],
  foreground: [p['neutral-950'], p['neutral-50']],
  card: [p['neutral-0'], p['neutral-850']],
  'card-foreground': [p['neutral-950'], p['neutral-50']],
  'card-warm': [p['warm-50'], p['neutral-800']],
  popover: [p['neutral-0'], p['neutral-850']],
  'popover-foreground': [p['neutral-950'], p['neutral-50']],
  surface: [p['neutral-100'], p['neutral-800']],
  'surface-foreground': [p['neutral-900'], p['neutral-100']],
  primary: [p['neutral-900'], p['neutral-50']],
  header: [p['neutral-900'], p['neutral-925']],
  'primary-foreground': [p['neutral-0'], p['neutral-950']],
  'header-foreground': [p['neutral-0'], p['neutral-50']],
  secondary: [p['neutral-100'], p['neutral-800']],
  'secondary-foreground': [p['neutral-900'], p['neutral-50']],
  muted: [p['neutral-100'], p['neutral-800']],
  'muted-foreground': QUIET,
  skeleton: [p['neutral-200'], p['neutral-800']],
  placeholder: [p['neutral-350'], p['neutral-400']],
  accent: [p['neutral-100'], p['neutral-800']],
  'accent-foreground': [p['neutral-900'], p['neutral-50']],
  'secondary-accent': [p['neutral-600'], p['neutral-300']],
  'secondary-accent-foreground': [p['neutral-0'], p['neutral-950']],
  destructive: [p.danger, '#fd6358'],
  'destructive-foreground': [p['neutral-0'], p['neutral-950']],
  success: [p.success, '#37c080'],
  'success-foreground': [p['neutral-0'], p['neutral-950']],
  warning: [p.warning, '#f5bd56'],
  'warning-foreground': [p['neutral-950'], p['neutral-950']],
  info: [p.info, '#56a4eb'],
  'info-foreground': [p['neutral-0'], p['neutral-950']],
  border: [p['neutral-200'], p['neutral-800']],
  input: [p['neutral-200'], p['neutral-700']],
  'input-strong': [p['neutral-300'], p['neutral-600']],
  ring: [p['neutral-900'], p['neutral-50']],
  'chart-1': [p['neutral-900'], p['neutral-50']],
  'chart-2': [p['neutral-500'], p['neutral-400']],
  'chart-3': [p['neutral-700'], p['neutral-300']],
  'chart-4': [p['neutral-400'], p['neutral-200']],
  'chart-5': [p['neutral-600'], p['neutral-500']],
  sidebar: [p['neutral-0'], p['neutral-925']],
  'sidebar-foreground': [p['neutral-900'], p['neutral-50']],
  'sidebar-primary': [p['neutral-900'], p['neutral-50']],
  'sidebar-primary-foreground': [p['neutral-0'], p['neutral-950']],
  'sidebar-accent': [p['neutral-100'], p['neutral-850']],
  'sidebar-accent-foreground': [p['neutral-900'], p['neutral-50']],
  'sidebar-border': [p['neutral-200'], p['neutral-800']],
  'sidebar-ring': [p['neutral-900'], p['neutral-50']],
});

/** The coach's green. The app reads `primary` as its brand colour and the two gradient stops. */
export const skinColors = {
  'umo-green': perScheme({
    background: ['#fafafa', '#0a0a0a'],
    foreground: ['#0a0a0a', '#f2f2f2'],
    card: ['#ffffff', '#131914'],
    'card-foreground': ['#0a0a0a', '#f2f2f2'],
    popover: ['#ffffff', '#131914'],
    'popover-foreground': ['#0a0a0a', '#f2f2f2'],
    surface: ['#f1f4f1', '#0f120f'],
    'surface-foreground': ['#0a0a0a', '#cbcbcb'],
    header: ['#0a0a0a', '#0d100e'],
    'header-foreground': ['#f2f2f2', '#f2f2f2'],
    primary: ['#026e32', '#02c65f'],
    'primary-gradient-start': ['#1fb574', '#1fb574'],
    'primary-gradient-end': ['#0b6b45', '#0b6b45'],
    'primary-gradient-foreground': ['#ffffff', '#ffffff'],
    'primary-foreground': ['#ffffff', '#0a0a0a'],
    secondary: ['#f1f4f1', '#19201b'],
    'secondary-foreground': ['#0a0a0a', '#f2f2f2'],
    muted: ['#f1f4f1', '#131914'],
    'muted-foreground': ['#6b726a', '#979897'],
    accent: ['#daf3de', '#1f2721'],
    'accent-foreground': ['#0a0a0a', '#f2f2f2'],
    'secondary-accent': ['#029a4a', '#01d86a'],
    'secondary-accent-foreground': ['#0a0a0a', '#0a0a0a'],
    border: ['#e4e7e3', '#29302a'],
    input: ['#dbe0da', '#29302a'],
    ring: ['#02c65f', '#02c65f'],
    sidebar: ['#ffffff', '#0d100e'],
    'sidebar-foreground': ['#0a0a0a', '#f2f2f2'],
    'sidebar-primary': ['#02c65f', '#02c65f'],
    'sidebar-primary-foreground': ['#0a0a0a', '#0a0a0a'],
    'sidebar-accent': ['#daf3de', '#1f2721'],
    'sidebar-accent-foreground': ['#0a0a0a', '#f2f2f2'],
    'sidebar-border': ['#e4e7e3', '#29302a'],
    'sidebar-ring': ['#02c65f', '#02c65f'],
  }),
};

/** The colours of particular screens and drawings. */
export const traineeColors = perScheme({
  'water-surface': ['#e5f1ff', '#192d45'],
  'water-ink': ['#122a43', '#ebf5ff'],
  'activity-steps': ['#7d5bb7', '#b59ae5'],
  'brand-gradient-foreground': ['#ffffff', '#ffffff'],
  'artwork-foreground': ['#09090b', '#09090b'],
  'artwork-brand': ['#026e32', '#026e32'],
  'artwork-night-sky': ['#0e213b', '#0e213b'],
  'artwork-day-sky': ['#eedbce', '#eedbce'],
  'today-focus-bg': ['#edecef', '#141416'],
  'today-focus-ink': ['#09090b', '#ffffff'],
  'splash-ground': ['#05c55f', '#000000'],
  'splash-ground-end': ['#009d4a', '#000000'],
  'splash-glow': ['#36cd7d', '#0c3f22'],
  'splash-ground-warm': ['#2ad66b', '#08170d'],
  'splash-mark': ['#ffffff', '#02c65f'],
  'splash-mark-edge': ['#8fe0b3', '#016a33'],
  'splash-mark-shine': ['#b9ffd6', '#e9fff2'],
  'splash-coin-glow': ['#2ad66be6', '#0c3f22'],
  'splash-coin-shadow': ['#003d1c', '#02c65f'],
  'flame-from': ['#f2a33c', '#f2a33c'],
  'flame-to': ['#d9432b', '#d9432b'],
  'rating-face-light': ['#ffd972', '#ffd972'],
  'rating-face-deep': ['#f3a327', '#f3a327'],
  'rating-face-ink': ['#4a2b0c', '#4a2b0c'],
  'rating-face-blush': ['#ff7f5c', '#ff7f5c'],
  'rating-face-tongue': ['#e5484d', '#e5484d'],
  'checkbox-checked': ['#169860', '#169860'],
  'checkbox-checked-foreground': ['#ffffff', '#ffffff'],
  'status-warning-foreground': ['#92600a', '#f5bd56'],
  intensity: ['#c53d16', '#ff7e4a'],
  'status-intensity-foreground': ['#a83010', '#ff7e4a'],
  'subtle-foreground': QUIET,
  'group-card': ['#ffffff', '#1c1c1e'],
  'brand-foreground': ['#ffffff', '#0a0a0a'],
  'card-selected': ['#f7fbf9', '#1b2120'],
  'session-bg': ['#fafafa', '#08080a'],
  'session-fg': ['#09090b', '#fafafa'],
  'session-brand': ['#026e32', '#02c65f'],
  'session-hair': ['#09090b', '#ffffff'],
  'session-muted': ['#71717a', '#82828c'],
  'session-card': ['#09090b', '#ffffff'],
  'session-on-brand': ['#fafafa', '#08080a'],
  'session-edge': ['#c83724', '#ff6a55'],
  'session-dim': ['#a1a1aa', '#4e4e57'],
  'effort-edge': ['#c83724', '#ff6a55'],
});

/** Colours that are only used through their classes. */
export const classColors = perScheme({
  'artwork-brand-muted': ['#6c9a80', '#6c9a80'],
  'group-card-2': ['#f4f4f5', '#2a2a2d'],
  'intensity-foreground': ['#ffffff', '#09090b'],
  'intensity-extend': ['#d98a14', '#f5bd56'],
  'status-intensity-extend-foreground': ['#855000', '#f5bd56'],
  'macro-protein': ['#1f67b6', '#6fb0f2'],
  'macro-carbs': ['#9e5b00', '#efb64e'],
  'macro-fat': ['#983f92', '#dd9ad6'],
  'macro-fiber': ['#44740f', '#a4cb6c'],
  'macro-sugar': ['#b62f69', '#f48fb6'],
  'macro-sodium': ['#1d6f84', '#84c0cd'],
  'over-target': ['#b53a10', '#ff9068'],
  separator: ['#d6d6d9', '#3f3f43'],
  'session-danger': ['#c0151b', '#fd6358'],
  'session-on-danger': ['#ffffff', '#09090b'],
  'splash-floor': ['#05c55f', '#000000'],
  'today-focus-muted': ['#62626a', '#9c9ca4'],
  'today-focus-water': ['#2f7fd8', '#5aa9f5'],
  'today-focus-nutrition': ['#169860', '#37c080'],
  'today-focus-steps': ['#7d5bb7', '#b59ae5'],
  'today-focus-training': ['#c53d16', '#ff7e4a'],
  'media-chrome': ['#000000', '#000000'],
  'media-chrome-foreground': ['#ffffff', '#ffffff'],
  'media-chrome-accent': ['#ffd60a', '#ffd60a'],
});

/** Lengths in points; `--line-height` entries are ratios of the size they follow. */
export const scales = {
  'spacing-3xs': 2,
  'spacing-2xs': 4,
  'spacing-xs': 8,
  'spacing-sm': 12,
  'spacing-md': 16,
  'spacing-lg': 24,
  'spacing-xl': 32,
  'spacing-2xl': 48,
  'spacing-3xl': 64,
  'spacing-4xl': 96,
  'radius-sm': 6,
  'radius-md': 8,
  'radius-lg': 10,
  'radius-xl': 14,
  'radius-button-compact': 12,
  'radius-card': 16,
  'radius-panel': 18,
  'radius-2xl': 20,
  'radius-3xl': 24,
  'radius-bubble': 8,
  'text-display': 44,
  'text-display--line-height': 1,
  'text-heading': 32,
  'text-heading--line-height': 1.2,
  'text-title': 22,
  'text-title--line-height': 1.4,
  'text-body-strong': 16,
  'text-body-strong--line-height': 1.6,
  'text-body': 16,
  'text-body--line-height': 1.55,
  'text-label': 14,
  'text-label--line-height': 1.4,
  'text-caption': 12,
  'text-caption--line-height': 1.4,
  'text-2xs': 12,
  'text-2xs--line-height': 1.45,
  'text-xs': 12,
  'text-xs--line-height': 1.5,
  'text-sm': 14,
  'text-sm--line-height': 1.55,
  'text-base': 16,
  'text-base--line-height': 1.6,
  'text-lg': 18,
  'text-lg--line-height': 1.55,
  'text-xl': 22,
  'text-xl--line-height': 1.4,
  'text-2xl': 28,
  'text-2xl--line-height': 1.3,
  'text-3xl': 36,
  'text-3xl--line-height': 1.2,
  'text-4xl': 48,
  'text-4xl--line-height': 1.1,
  'font-weight-normal': 400,
  'font-weight-medium': 500,
  'font-weight-semibold': 600,
  'font-weight-bold': 700,
  'font-weight-black': 700,
  'border-width-emphasis': 1.5,
} as const;

/** Corners beside those of the scales, each the class `rounded-<name>`. */
export const namedRadii = {
  checkbox: scales['radius-md'],
  icon: 12,
  notice: scales['radius-card'],
  'quick-action': scales['radius-3xl'],
  'otp-cell': scales['radius-xl'],
  'otp-focus-ring': 17,
  'session-cta': 30,
  'meal-card': scales['radius-2xl'],
  'preface-card': 28,
  'preface-row': scales['radius-xl'],
  'workout-sheet': 28,
  'nutrition-total': scales['radius-3xl'],
  'first-day-card': scales['radius-2xl'],
  'glance-tile': 26,
} as const;

/** Lengths named after their place, for every sizing and spacing class: `h-input`, `max-w-state-copy`. */
export const namedSizes = {
  input: 52,
  'input-digits': 56,
  'button-inline': 36,
  'button-handoff-secondary': 48,
  'status-tag-compact': 20,
  'choice-chip': 40,
  'choice-chip-compact': 32,
  'choice-chip-large': 48,
  'choice-chip-native-x': 16,
  'choice-chip-native-y': 8,
  'choice-chip-native-compact-x': 12,
  'choice-chip-native-compact-y': 6,
  'inline-code-x': 5,
  'inline-code-y': 2,
  'state-copy': 300,
  'onboarding-copy': 320,
  'pick-tick': 24,
  'pick-dot': 12,
  'quick-action': 188,
  'tab-bar': 62,
  'otp-group': 336,
  'otp-cell': 52,
  'otp-gap': 8,
  'otp-focus-ring': 3,
  'workout-scene': 264,
  'workout-hero': 240,
  'rating-hero': 300,
  'offer-card': 148,
  // Ten points between them make the pitch at which the awards' rail snaps.
  'award-cell': 66,
  'award-gem': 8,
  'award-name': 2,
} as const;

/** Shadows keep one value in both schemes: on dark surfaces the borders do their work. */
export const shadows = {
  hairline: '0px 1px 2px #09090b0d',
  sm: '0px 1px 3px #09090b17',
  'choice-selected': '0px 2px 6px #026e3238',
  'floating-pill': '0px 8px 24px #09090b29',
  'hero-card': '0px 12px 32px #09090b1f',
  'meal-card': '0px 4px 16px #09090b12',
  'status-tag-outline': '0px 0px 0px 1px #80808a26',
  'status-tag-success': '0px 0px 0px 1px #1698602e',
} as const;

/** The font file behind each `font-` class (fonts.ts): Android knows single faces, no stacks and no weights. */
export const faces = {
  sans: 'GoogleSans_400Regular',
  'sans-medium': 'GoogleSans_500Medium',
  'sans-semibold': 'GoogleSans_600SemiBold',
  'sans-bold': 'GoogleSans_700Bold',
  numeric: 'GoogleSans_400Regular',
  mono: 'monospace',
};

/**
 * A text size ready for use. `scales` keeps line heights as ratios, this keeps them as lengths:
 * `title` is 22 with 1.4 there, and 22 with 31 here.
 */
interface TypeSize {
  size: number;
  /**
   * In the same unit as `size`, not a factor: 1.4 here would pile the lines onto each other. It
   * may equal the size, as in `lock-clock`, 64 on 64.
   */
  lineHeight: number;
  /**
   * Negative draws the letters together: `activity-timer` has -3. Left out, no letter spacing is
   * declared for the class, which differs from 0: `textSizes` would write that as `0px`.
   */
  letterSpacing?: number;
}

/**
 * A size as the tables write it. The labels are for the reader only: all three are plain numbers,
 * so a row with two of them swapped still type-checks, and `[27, 24]` would set `focus-title` at
 * 27 on 24.
 */
type SizeRow = readonly [size: number, lineHeight: number, letterSpacing?: number];

/**
 * Gives the places of each row their names. `Name` is inferred from the keys of the table, so the
 * result knows exactly the names written there, and `fontSizes` can spread several results without
 * losing one.
 */
function typeSizes<Name extends string>(rows: Record<Name, SizeRow>): Record<Name, TypeSize> {
  // `[84, 92, -3]` becomes `{ size: 84, lineHeight: 92, letterSpacing: -3 }`, and `[24, 27]`
  // becomes `{ size: 24, lineHeight: 27 }`: a spacing that isn't given leaves no key behind, not
  // even an undefined one.
  return Object.fromEntries(
    Object.entries<SizeRow>(rows).map(([name, [size, lineHeight, letterSpacing]]) => [
      name,
      letterSpacing === undefined ? { size, lineHeight } : { size, lineHeight, letterSpacing },
    ]),
  ) as Record<Name, TypeSize>;
}

/**
 * Finds the size names among the keys of `scales`, one key at a time. `text-title` leaves `title`;
 * `text-title--line-height` leaves `title--line-height`, which the inner test drops; `radius-card`
 * doesn't begin with `text-` and drops out at once. Without the inner test, line heights would
 * pass for sizes.
 */
type ScaleText<Key> = Key extends `text-${infer Name}`
  ? Name extends `${string}--line-height`
    ? never
    : Name
  : never;
/**
 * A size added to `scales` is a valid name at once, but becomes a class only when `fontSizes` has
 * a row that calls `scaleText` with it.
 */
type ScaleTextName = ScaleText<keyof typeof scales>;

function scaleText(name: ScaleTextName): SizeRow {
  // Both lookups build their key from the name, so each `text-<name>` needs its
  // `text-<name>--line-height`. Under strict type checking a size without one fails to compile
  // here, instead of giving a line height that is not a number.
  const size = scales[`text-${name}`];
  // The line height is rounded to whole points, the size stays as it is. `title` is 22 × 1.4 =
  // 30.8, so 31; `2xs` is 12 × 1.45 = 17.4, so 17. Rounding goes either way, so a line may come
  // out slightly tighter than its ratio.
  return [size, Math.round(size * scales[`text-${name}--line-height`])];
}

/**
 * Sizes for single roles, with line heights set by hand: no ratio reaches them, so a changed size
 * may need its line height changed as well. `preface-body` is 20 on 30, and its short form, 18 on
 * 27, keeps the same 1.5. `fontSizes` spreads these after its own rows and before the focus sizes:
 * should a name stand in two of them, the later one wins silently.
 */
const typeRoles = typeSizes({
  'section-title': [13, 18],
  'screen-title': [23, 28],
  'row-subtitle': [13, 20],
  'card-title': [16, 22],
  'award-label': [10, 13],
  'chart-label': [10, 14],
  'tab-label': [10, 13],
  'quote-bubble': [13, 18],
  'preface-body': [20, 30],
  'preface-body-short': [18, 27],
  'preface-title-short': [29, 35],
  'scene-word': [52, 56],
  'scene-word-latin': [44, 50],
  'scene-word-long': [38, 44],
});

/** The live workout's focus screen. */
const focusTypeSizes = typeSizes({
  'focus-title': [24, 27],
  'focus-meta': [13, 18],
  'focus-caption': [10.5, 14],
  'focus-label': [11, 14],
  'focus-next': [17, 22],
  'focus-clock': [34, 43],
  'focus-figure': [56, 71],
  'focus-unit': [18, 23],
  'focus-pair-name': [16, 21],
  'focus-pair-meta': [12, 16],
  'focus-pair-figure': [23, 29],
  'focus-pair-unit': [10, 13],
});

/** Every text size of the app, in points: the class `text-<name>` sets size and line height together. */
export const fontSizes = {
  ...typeSizes({
    display: scaleText('display'),
    heading: scaleText('heading'),
    title: scaleText('title'),
    'body-strong': scaleText('body-strong'),
    body: scaleText('body'),
    label: scaleText('label'),
    caption: scaleText('caption'),
    '2xs': scaleText('2xs'),
    xs: scaleText('xs'),
    sm: scaleText('sm'),
    base: scaleText('base'),
    lg: scaleText('lg'),
    xl: scaleText('xl'),
    '2xl': scaleText('2xl'),
    '3xl': scaleText('3xl'),
    '4xl': scaleText('4xl'),
    '5xl': [48, 62],
    '6xl': [60, 78],
    'onboarding-hero': [42, 48],
    'water-amount': [72, 86],
    'walk-clock': [76, 95],
    'activity-timer': [84, 92, -3],
    'activity-lead': [58, 64],
    'activity-rest': [21, 26],
    'countdown-beat': [172, 190],
    'countdown-word': [64, 72],
    'lock-clock': [64, 64],
    'button-cta': [18, 23],
    'segmented-label': [15, 20],
    'segmented-count': [13, 16],
    'scale-tick': [9.5, 14],
    'volume-count': [26, 28],
    'session-load': [72, 80],
    'session-reps': [40, 46],
    'hero-value': [46, 56],
    'hero-value-strong': [52, 62],
    'choice-chip': [13.5, 18],
    'choice-chip-compact': [12.5, 17],
    'handoff-title': [27, 31],
    'handoff-value': [16, 20],
    'handoff-kcal': [44, 48],
    'handoff-heading': [23, 28],
    'handoff-tile': [18, 22],
    'food-cell': [15, 20],
    'meal-count': [18, 22],
    'handoff-status-title': [26, 31],
    'handoff-status-heading': [21, 25],
    'handoff-status-copy': [13.5, 21],
    'handoff-status-label': [12.5, 17],
    'handoff-status-value': [13.5, 18],
    'first-day-title': [23, 28],
    'first-day-heading': [21, 26],
    'first-day-copy': [13.5, 21],
    'first-day-row-title': [14.5, 19],
    'first-day-row-copy': [12.5, 17],
    'first-day-fact': [29, 31],
    'record-load': [34, 38],
    'first-day-cta': [15.5, 20],
    'splash-tagline': [15, 20],
    'consistency-headline': [14, 20],
    'consistency-label': [9, 13],
    'consistency-day': [8.5, 8.5],
    'effort-answer': [24, 27],
    'effort-answer-lg': [40, 44],
    'effort-caption': [12.5, 17],
    'effort-caption-lg': [13.5, 19],
  }),
  ...typeRoles,
  ...focusTypeSizes,
};

/**
 * Read off the light side; the dark one would do as well, since `perScheme` gives both the same
 * keys.
 */
export type SemanticColor = keyof (typeof semanticColors)['light'];
/**
 * What `useTraineeColor` accepts. Names of `classColors` aren't among them: a colour that code
 * asks for through that hook has to stand in `traineeColors`.
 */
export type TraineeColor = keyof (typeof traineeColors)['light'];
/**
 * Grows with each entry of `skinColors`. `useFilledCtaGreen` names `umo-green` outright, so
 * renaming that key has to reach the hook too.
 */
export type Skin = keyof typeof skinColors;
