import type { ReactNode, Ref } from 'react';
import { Dimensions, StyleSheet, Text, type TextProps } from 'react-native';
import { Uniwind } from 'uniwind';
import type { TextSurface } from '@/ui/kit/text/fontScale';
import type { Scheme } from '@/ui/kit/theme/tokens';

/** How the gallery shows the components, read from the address: `?scheme=dark&scale=1.4&surface=reading`. */
const search = new URLSearchParams(window.location.search);

export const settings: { scheme: Scheme; scale: number; surface: TextSurface } = {
  scheme: search.get('scheme') === 'dark' ? 'dark' : 'light',
  scale: Number(search.get('scale') ?? 1),
  surface: search.get('surface') === 'reading' ? 'reading' : 'dense',
};

/** The browser's text, which the one that knows class names draws. */
const { type: BrowserText } = (
  Text as unknown as (props: TextProps) => {
    type: { render: (props: TextProps, ref: Ref<unknown>) => ReactNode };
  }
)({});

/**
 * Browsers have no system text size: the gallery enlarges each text as a phone would, up to the text's own cap. What
 * stands in fields doesn't grow.
 */
function enlargeTexts(scale: number): void {
  const draw = BrowserText.render;
  BrowserText.render = (props, ref) => {
    // Spans have no cap of their own and grow with the text around them.
    const zoom = Math.min(scale, props.maxFontSizeMultiplier ?? 1);
    const { height } = StyleSheet.flatten(props.style) ?? {};
    const size = typeof height === 'number' ? { zoom, height: height / zoom } : { zoom };
    return draw({ ...props, style: [props.style, size] }, ref);
  };
}

export function applySettings(): void {
  Uniwind.setTheme(settings.scheme);
  document.documentElement.dir = 'rtl';
  if (settings.scale === 1) return;

  enlargeTexts(settings.scale);
  const measure = Dimensions.get;
  Dimensions.get = (dimension) => ({ ...measure(dimension), fontScale: settings.scale });
  const listen = Dimensions.addEventListener;
  Dimensions.addEventListener = (type, tell) =>
    listen.call(Dimensions, type, () =>
      tell({ window: Dimensions.get('window'), screen: Dimensions.get('screen') }),
    );
}
