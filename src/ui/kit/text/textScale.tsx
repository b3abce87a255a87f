import { type ComponentType, createContext, type ReactNode, use } from 'react';
import { useWindowDimensions } from 'react-native';
import { capFontScale, type TextSurface } from './fontScale';

const TextScaleContext = createContext<TextSurface>('dense');

export const TextScaleProvider = TextScaleContext.Provider;

export const useTextScaleSurface = (): TextSurface => use(TextScaleContext);

/** The system's text scale as far as this surface follows it: for heights and line counts that must keep up. */
export const useFontScale = (): number =>
  capFontScale(useWindowDimensions().fontScale, useTextScaleSurface());

/** The least room for lines that hold more than words, in points of text at its usual size. */
const ROOMY_WIDTH = 270;

/** Large text on a narrow phone: a line's words need the room of what stands beside them. */
export const useIsCramped = (): boolean => useWindowDimensions().width / useFontScale() < ROOMY_WIDTH;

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
