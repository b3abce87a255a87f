/*
 * Draws a heading on a Skia canvas, so that each word can blur, fade and move by itself. Once the
 * font is there the parent is told, and one paragraph is built for each word, all of them laid out
 * at the same balanced width and drawn on top of each other. A clock then drives the words' frames
 * on the UI thread, and is stopped when the last word has come to rest. Without a font nothing is
 * drawn and `onReady` isn't called, which leaves the parent to fall back to plain text.
 */
import {
  Blur,
  Canvas,
  Group,
  Paint,
  Paragraph,
  Skia,
  type SkParagraph,
  type SkTypefaceFontProvider,
  TextAlign,
  TextDirection,
} from '@shopify/react-native-skia';
import { useEffect, useEffectEvent, useState } from 'react';
import { type SharedValue, useAnimatedReaction, useDerivedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { DRAWN_FACE, drawnFont, loadDrawnFont } from '@/ui/chrome/drawnFont';
import { useFrameClock } from '@/ui/chrome/useFrameClock';
import { useFontScale } from '@/ui/kit/text/textScale';
import { fontSizes } from '@/ui/kit/theme/tokens';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { wordFrame, wordsRestAt } from './timeline';

export interface WaitWordsProps {
  text: string;
  /** Of the column in which the words are set. */
  width: number;
  /** The words are shown; until then they are only made ready. */
  playing: boolean;
  onReady: () => void;
}

const TYPE = fontSizes['2xl'];
/** Room around the text for blur and travel. */
const BLEED = 32;

function useFontProvider(): SkTypefaceFontProvider | null {
  // A font that is already loaded is there on the first render, and the effect then has nothing to
  // do.
  const [provider, setProvider] = useState(drawnFont);
  useEffect(() => {
    if (provider) return;
    let gone = false;
    loadDrawnFont().then(
      (loaded) => {
        // The component may be gone before the font arrives, for instance when the heading has
        // lost patience.
        if (!gone) setProvider(loaded);
      },
      (error: unknown) => console.warn('[wait] the heading stays plain', error),
    );
    return () => {
      gone = true;
    };
  }, [provider]);
  return provider;
}

/** The narrowest width that keeps the number of lines, so that they come out about equally long. */
function balancedWidth(paragraph: SkParagraph, widest: number): number {
  // Lays the paragraph out anew on each call, so the line count belongs to the width asked for
  // last.
  const linesAt = (width: number) => {
    paragraph.layout(width);
    return paragraph.getLineMetrics().length;
  };
  const lines = linesAt(widest);
  if (lines <= 1) return widest;
  // Halves the range while `tooNarrow` gives too many lines and `enough` doesn't. From a width of
  // 300 it takes ten rounds to come within half a point.
  let tooNarrow = 0;
  let enough = widest;
  while (enough - tooNarrow > 0.5) {
    const middle = (tooNarrow + enough) / 2;
    if (linesAt(middle) > lines) tooNarrow = middle;
    else enough = middle;
  }
  // Rounded up, as a width a fraction too small could push a word onto one more line.
  return Math.ceil(enough);
}

/** The whole text once for each word, with only that word to be seen: so each has its place in the line. */
function wordParagraphs(text: string, provider: SkTypefaceFontProvider, color: string, scale: number) {
  // Split the same way as for `wordsRestAt`, so the clock runs for as many words as are drawn.
  const words = text.split(' ');
  const look = {
    fontFamilies: [DRAWN_FACE],
    fontSize: TYPE.size * scale,
    heightMultiplier: TYPE.lineHeight / TYPE.size,
    halfLeading: true,
  };
  const style = { textAlign: TextAlign.Center, textDirection: TextDirection.RTL };
  return words.map((_, shown) => {
    const builder = Skia.ParagraphBuilder.Make(style, provider);
    words.forEach((word, index) => {
      // The other words are transparent and not left out, since they still have to take up their
      // room and break the lines alike.
      builder.pushStyle({ ...look, color: Skia.Color(index === shown ? color : 'transparent') });
      builder.addText(index < words.length - 1 ? `${word} ` : word);
      builder.pop();
    });
    return builder.build();
  });
}

export default function WaitWords({ text, width, playing, onReady }: WaitWordsProps) {
  // A surface whose clock stands is not drawn again.
  const [isAtRest, setAtRest] = useState(false);
  // Being at rest is never undone, so a new text needs a new mount; the key given to the heading
  // sees to that.
  const clock = useFrameClock(playing && !isAtRest);
  const restAt = wordsRestAt(text.split(' ').length);
  useAnimatedReaction(
    () => clock.get() >= restAt,
    (now) => {
      if (now) scheduleOnRN(setAtRest, true);
    },
  );
  const provider = useFontProvider();
  const color = useSemanticColor('foreground');
  const scale = useFontScale();
  // The parent passes a new function on each render; as an effect event it doesn't make the effect
  // run again.
  const tellReady = useEffectEvent(onReady);
  useEffect(() => {
    if (provider) tellReady();
  }, [provider]);
  // Stands below all the hooks, whose order must not depend on the font.
  if (!provider) return null;

  const paragraphs = wordParagraphs(text, provider, color, scale);
  const [first] = paragraphs;
  // One paragraph is measured for all, as they differ only in colour. For a column of 300 and a
  // balanced width of 240, x becomes 32 + 30 = 62, which centres the lines on a canvas that begins
  // 32 before the column.
  const lineWidth = first ? balancedWidth(first, width) : width;
  return (
    <Canvas style={{ position: 'absolute', left: -BLEED, right: -BLEED, top: -BLEED, bottom: -BLEED }}>
      {paragraphs.map((paragraph, index) => (
        <Word
          // biome-ignore lint/suspicious/noArrayIndexKey: words repeat, and never change their order.
          key={index}
          index={index}
          clock={clock}
          paragraph={paragraph}
          x={BLEED + (width - lineWidth) / 2}
          width={lineWidth}
        />
      ))}
    </Canvas>
  );
}

interface WordProps {
  index: number;
  clock: SharedValue<number>;
  paragraph: SkParagraph;
  x: number;
  width: number;
}

function Word({ index, clock, paragraph, x, width }: WordProps) {
  // Worked out once per tick and shared by the three values below. Opacity and blur go on the
  // group's layer, so they act on the finished word.
  const frame = useDerivedValue(() => wordFrame(clock.get(), index));
  const opacity = useDerivedValue(() => frame.get().opacity);
  const transform = useDerivedValue(() => [{ translateY: frame.get().translateY }]);
  const blur = useDerivedValue(() => frame.get().blur);
  return (
    <Group
      transform={transform}
      layer={
        <Paint opacity={opacity}>
          <Blur blur={blur} />
        </Paint>
      }
    >
      <Paragraph paragraph={paragraph} x={x} y={BLEED} width={width} />
    </Group>
  );
}
