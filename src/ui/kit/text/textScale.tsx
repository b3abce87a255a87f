import { type ComponentType, createContext, type ReactNode, use } from 'react';
import { useWindowDimensions } from 'react-native';
import { capFontScale, type TextSurface } from './fontScale';

const TextScaleContext = createContext<TextSurface>('dense');

export const TextScaleProvider = TextScaleContext.Provider;

export const useTextScaleSurface = (): TextSurface => use(TextScaleContext);

/** The system's text scale as far as this surface follows it: for heights and line counts that must keep up. */
export const useFontScale = (): number =>
  capFontScale(useWindowDimensions().fontScale, useTextScaleSurface());

export const ReadingSurface = ({ children }: { children: ReactNode }) => (
  <TextScaleProvider value="reading">{children}</TextScaleProvider>
);

export function withReadingText<Props extends object>(Screen: ComponentType<Props>): ComponentType<Props> {
  return function ReadingScreen(props: Props) {
    return (
      <ReadingSurface>
        <Screen {...props} />
      </ReadingSurface>
    );
  };
}
