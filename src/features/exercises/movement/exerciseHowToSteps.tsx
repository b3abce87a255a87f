/*
 * Draws the lines as a numbered list, each number in a circle with a thin line down to the next. A
 * line's text is its React key, so the lines must differ from each other.
 */
import { View } from 'react-native';
import { NumericText } from '@/ui/kit/text/bidiText';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';

/** How an exercise is done, step by step, on a line that joins the steps. */
export const ExerciseHowToSteps = ({ lines }: { lines: readonly string[] }) => (
  <View role="list">
    {lines.map((line, index) => {
      // The last step has no line and no space below. In the others that space makes the row
      // taller, and the line stretches through it to the next circle.
      const last = index === lines.length - 1;
      return (
        <View key={line} role="listitem" className="flex-row gap-3">
          <View className="items-center">
            <View className="size-7 items-center justify-center rounded-full bg-brand/12">
              <NumericText
                className="font-sans-semibold text-brand text-sm"
                maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
              >
                {String(index + 1)}
              </NumericText>
            </View>
            {!last && <View className="w-px flex-1 bg-border" />}
          </View>
          <Text className={last ? 'min-w-0 flex-1' : 'min-w-0 flex-1 pb-5'}>{line}</Text>
        </View>
      );
    })}
  </View>
);
