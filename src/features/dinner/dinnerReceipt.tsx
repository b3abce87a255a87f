/*
 * Draws a tappable row that tells that a dish was recorded, with its name, energy and protein. The
 * texts are put together once and serve both the eye and the screen reader. A tap first clears the
 * date held in the shell state and then goes to the food page.
 */
import { useRouter } from 'expo-router';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import type { PantryRecipe } from '@/domain/dinner/dinnerEntry';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { dispatchShell } from '@/session/shell/shellState';
import { BUBBLE_TAIL_WIDTH } from '@/ui/chat/chatMetrics';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/** A dish was cooked and eaten; it leads to the day's meals. */
export function DinnerReceipt({ recipe: { nameHe, nutrition } }: { recipe: PantryRecipe }) {
  const router = useRouter();
  // Title and details are kept apart because the label joins them with the hint of what a tap
  // opens, while the row shows them on two lines.
  const title = t('app:dinnerFlow.receipt.title');
  const meta = t('app:dinnerFlow.receipt.meta', {
    kcal: fmt(nutrition.kcal),
    name: nameHe,
    protein: fmt(nutrition.proteinG),
  });
  return (
    <Pressable
      testID="dinner-receipt"
      analyticsKind="row"
      role="button"
      aria-label={[title, meta, t('app:dinnerFlow.receipt.open')].join(', ')}
      onPress={() => {
        // The food page may still be on a past day.
        dispatchShell({ type: 'CLEAR_DATE' });
        // Goes back to the food page if it is already in the stack, so that no second copy lies
        // over it. The date is cleared before this, so the page comes up without the old one.
        router.dismissTo('/nutrition');
      }}
      className="max-w-11/12 flex-row items-center gap-3 self-start rounded-card border border-brand bg-brand/10 px-3.5 py-2.5 active:opacity-80"
      style={{ marginStart: BUBBLE_TAIL_WIDTH }}
    >
      <Icon as={CheckIcon} preset="compact" weight="bold" className="text-brand" />
      <View className="min-w-0 shrink">
        <Text className="font-sans-semibold text-sm">{title}</Text>
        <NumericText className="text-muted-foreground text-xs">{meta}</NumericText>
      </View>
      <Icon as={CaretLeftIcon} preset="compact" weight="bold" className="text-brand" />
    </Pressable>
  );
}
