import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Skeleton } from '@/ui/kit/skeleton';
import { ThinkingGlint } from '@/ui/meal/thinkingGlint';

/** A meal that is still being read, among others in rows. */
export const MealCardPending = () => (
  <View
    accessible
    role="progressbar"
    aria-label={t('app:nutrition.scene.stillReading')}
    testID="meal-row-reading"
    className="flex-row items-center gap-3 px-4 py-3"
  >
    <View className="min-w-0 flex-1 gap-2">
      <View className="flex-row justify-between">
        <Skeleton pulse className="h-4 w-2/5" />
        <Skeleton pulse className="h-4 w-12" />
      </View>
      <Skeleton pulse className="h-3 w-3/5" />
    </View>
    <View className="size-13 items-center justify-center rounded-xl bg-foreground/5">
      <ThinkingGlint size={36} />
    </View>
  </View>
);
