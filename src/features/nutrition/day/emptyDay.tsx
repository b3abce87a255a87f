import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { Text } from '@/ui/kit/text/text';

/** In place of the meals of a day that has none. */
export function EmptyDay({ title, isToday }: { title: string; isToday: boolean }) {
  const address = useAddressSuffix();
  return (
    <View testID="nutrition-empty-day" className="flex-row items-center gap-3 rounded-2xl bg-muted p-4">
      <UmoFace />
      <View className="min-w-0 flex-1">
        <Text className="font-sans-semibold text-base">{title}</Text>
        <Text className="text-muted-foreground text-sm">
          {t(isToday ? `app:nutrition.scene.emptyTodayBody${address}` : 'app:nutrition.scene.emptyPastBody')}
        </Text>
      </View>
    </View>
  );
}
