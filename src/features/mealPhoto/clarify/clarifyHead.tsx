/*
 * Draws the top of the clarify card: the face and name of the one who asks, how far along the
 * questions are, and the previous answer as a row that leads back to it. The bars count the
 * current question as reached: at ordinal 2 of 3, places 0 and 1 are filled and place 2 is pale. A
 * single question gets no bars and its own wording instead of a step count.
 */
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';

/** Who asks, and how far the questions have come. */
export const ClarifyHead = ({ ordinal, count }: { ordinal: number; count: number }) => (
  <View className="flex-row items-center gap-3">
    <UmoFace />
    <View className="min-w-0 flex-1">
      <View className="flex-row items-center justify-between gap-3">
        <Text className="font-sans-bold">{t('app:settings.brandInitial')}</Text>
        {count > 1 && (
          <View testID="clarify-track" className="flex-row gap-1">
            {Array.from({ length: count }, (_, place) => (
              <View
                // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place.
                key={place}
                className={cn('h-1 w-5 rounded-full', place < ordinal ? 'bg-brand' : 'bg-foreground/10')}
              />
            ))}
          </View>
        )}
      </View>
      <Text className="text-muted-foreground text-sm">
        {count > 1
          ? t('app:nutrition.photo.clarifyStep', { ordinal, count })
          : t('app:nutrition.photo.clarifyOne')}
      </Text>
    </View>
  </View>
);

/** The answer before, which can still be changed. */
export function ClarifyAnswered({ answer, onPress }: { answer: string | null; onPress: () => void }) {
  // Null stands for a question left open, which can still be returned to, so the row needs words
  // for it. The same text goes into the spoken label, as part of a sentence that says it can be
  // changed, because the visible row shows only the answer and its icons.
  const shown = answer ?? t('app:nutrition.photo.clarifySkipped');
  return (
    <PressRow
      testID="clarify-answered"
      accessibilityLabel={t('app:nutrition.photo.clarifyChange', { answer: shown })}
      className="min-h-11 flex-row items-center gap-2 rounded-2xl bg-muted px-3.5"
      onPress={onPress}
    >
      <Icon as={CaretRightIcon} preset="compact" className="text-muted-foreground" />
      <Text numberOfLines={1} className="min-w-0 flex-1 text-sm">
        {shown}
      </Text>
      <Icon as={CheckIcon} preset="compact" weight="bold" className="text-brand" />
    </PressRow>
  );
}
