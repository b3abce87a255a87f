import { Dimensions } from 'react-native';
import { Uniwind } from 'uniwind';
import { capFontScale, type TextSurface } from '@/ui/kit/fontScale';
import { fontSizes, type Scheme } from '@/ui/kit/theme/tokens';

/** How the gallery shows the components, read from the address: `?scheme=dark&scale=1.4&surface=reading`. */
const search = new URLSearchParams(window.location.search);

export const settings: { scheme: Scheme; scale: number; surface: TextSurface } = {
  scheme: search.get('scheme') === 'dark' ? 'dark' : 'light',
  scale: Number(search.get('scale') ?? 1),
  surface: search.get('surface') === 'reading' ? 'reading' : 'dense',
};

/**
 * Browsers have no system text size: the gallery scales the sizes behind the classes as a phone would. Texts that cap
 * their own growth, and line heights outside the classes, don't hear of it.
 */
export function applySettings(): void {
  Uniwind.setTheme(settings.scheme);

  const root = document.documentElement;
  root.dir = 'rtl';
  const scale = capFontScale(settings.scale, settings.surface);
  for (const [name, { size, lineHeight }] of Object.entries(fontSizes)) {
    root.style.setProperty(`--text-${name}`, `${size * scale}px`);
    root.style.setProperty(`--text-${name}--line-height`, `${lineHeight * scale}px`);
  }

  const measure = Dimensions.get;
  Dimensions.get = (dimension) => ({ ...measure(dimension), fontScale: settings.scale });
  const listen = Dimensions.addEventListener;
  Dimensions.addEventListener = (type, tell) =>
    listen.call(Dimensions, type, () =>
      tell({ window: Dimensions.get('window'), screen: Dimensions.get('screen') }),
    );
}
