/*
 * Writes the theme's style sheet as one string from the token tables. Small helpers turn each
 * table into lines, and `tokensCss` joins them in a fixed order: theme values, shadow utilities,
 * then the colours of each scheme. Nothing is written to disk here.
 */
import { namedColors } from './schemeColors';
import {
  classColors,
  faces,
  fontSizes,
  namedRadii,
  namedSizes,
  pfPrimitives,
  type Scheme,
  scales,
  shadows,
} from './tokens';

const HEAD = '/* Made from tokens.ts by `npx tsx scripts/tokens.ts`. */';

/**
 * Numbers are taken for lengths: `input: 52` under `spacing-` gives `--spacing-input: 52px;`. Font
 * weights therefore don't come through here, as 400 would turn into `400px`.
 */
function declarations(prefix: string, values: Record<string, string | number>): string[] {
  return Object.entries(values).map(
    ([name, value]) => `  --${prefix}${name}: ${typeof value === 'number' ? `${value}px` : value};`,
  );
}

function withPrefix(prefix: string): Record<string, number> {
  // The prefix needs its closing hyphen: `radius-` makes `card` of `radius-card`.
  return Object.fromEntries(
    Object.entries(scales).flatMap(([key, value]) =>
      key.startsWith(prefix) ? [[key.slice(prefix.length), value]] : [],
    ),
  );
}

function textSizes(): string[] {
  return Object.entries(fontSizes).flatMap(([name, { size, lineHeight, letterSpacing }]) => [
    `  --text-${name}: ${size}px;`,
    `  --text-${name}--line-height: ${lineHeight}px;`,
    ...(letterSpacing === undefined ? [] : [`  --text-${name}--letter-spacing: ${letterSpacing}px;`]),
  ]);
}

function colors(scheme: Scheme): string[] {
  // On a shared name `classColors` would win. The added spaces only fit the nesting.
  return declarations('color-', { ...namedColors(scheme), ...classColors[scheme] }).map(
    (line) => `    ${line}`,
  );
}

/** The style sheet that lets class names speak of the tokens. */
export function tokensCss(): string {
  // The `initial` lines clear Tailwind's own values and so come before ours. The last empty string
  // ends the sheet with a line break.
  return [
    HEAD,
    '@theme {',
    ...['color', 'font', 'text', 'radius', 'shadow', 'tracking'].map((group) => `  --${group}-*: initial;`),
    '  --spacing: 4px;',
    `  --default-font-family: ${pfPrimitives['font-family']};`,
    ...declarations('font-', faces),
    ...Object.entries(withPrefix('font-weight-')).map(
      ([name, weight]) => `  --font-weight-${name}: ${weight};`,
    ),
    ...textSizes(),
    '  --tracking-tight: -0.02em;',
    '  --tracking-caption: 0.02em;',
    `  --radius: ${scales['radius-sm']}px;`,
    ...declarations('radius-', { ...withPrefix('radius-'), ...namedRadii }),
    ...declarations('border-width-', {
      emphasis: scales['border-width-emphasis'],
      checkbox: scales['border-width-emphasis'],
    }),
    ...declarations('spacing-', namedSizes),
    '}',
    '',
    // Tailwind's own shadow classes would hang four empty shadows on every card of the phone.
    ...Object.entries(shadows).map(([name, shadow]) => `@utility shadow-${name} { box-shadow: ${shadow}; }`),
    '',
    // Declared in a scheme only: a colour that also stood in @theme would keep its light value behind `/75`.
    '@layer theme {',
    '  :root {',
    '    @variant light {',
    ...colors('light'),
    '    }',
    '    @variant dark {',
    ...colors('dark'),
    '    }',
    '  }',
    '}',
    '',
  ].join('\n');
}
