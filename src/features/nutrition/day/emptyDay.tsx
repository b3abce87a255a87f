/*
 * Shows a card with a title handed in by the caller and a translated body, which differs between
 * today and a past day.
 */
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { Text } from '@/ui/kit/text/text';

/** In place of the meals of a day that has none. */
export function EmptyDay({ title, isToday }: { title: string; isToday: boolean }) {
  // Read on each render, since a hook can't be called conditionally, though only the text for
  // today ends in this suffix.
  const address = useAddressSuffix();
  return (
    <View testID="nutrition-empty-day" className="items-center gap-1 rounded-2xl bg-muted p-4">
      <Text className="text-center font-sans-semibold text-base">{title}</Text>
      <Text className="text-center text-muted-foreground text-sm">
        {t(isToday ? `app:nutrition.scene.emptyTodayBody${address}` : 'app:nutrition.scene.emptyPastBody')}
      </Text>
    </View>
  );
}
