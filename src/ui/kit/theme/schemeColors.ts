import {
  type Scheme,
  type SemanticColor,
  type Skin,
  semanticColors,
  skinColors,
  type TraineeColor,
  traineeColors,
} from './tokens';

export const themeColor = (token: SemanticColor, scheme: Scheme): string => semanticColors[scheme][token];

export const traineeColor = (token: TraineeColor, scheme: Scheme): string => traineeColors[scheme][token];

export const brandColor = (skin: Skin, scheme: Scheme): string => skinColors[skin][scheme].primary;

export const brandGradient = (skin: Skin, scheme: Scheme): [start: string, end: string] => [
  skinColors[skin][scheme]['primary-gradient-start'],
  skinColors[skin][scheme]['primary-gradient-end'],
];

const channels = (color: string): number[] =>
  [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));

/** The colours that classes and code know by the same name. */
export function namedColors(scheme: Scheme): Record<string, string> {
  const [start, end] = brandGradient('umo-green', scheme);
  return {
    ...semanticColors[scheme],
    ...traineeColors[scheme],
    brand: brandColor('umo-green', scheme),
    'brand-gradient-start': start,
    'brand-gradient-end': end,
  };
}

/** The named colours as "r g b" components, by the name of a style variable. Our own classes follow `ScopedTheme`. */
export function schemeCssVariables(scheme: Scheme): Record<string, string> {
  return Object.fromEntries(
    Object.entries(namedColors(scheme)).map(([token, color]) => {
      if (!/^#[0-9a-f]{6}$/i.test(color)) {
        throw new Error(`schemeCssVariables: expected a #rrggbb token, got ${color}`);
      }
      return [`--${token}`, channels(color).join(' ')];
    }),
  );
}
