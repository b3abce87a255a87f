import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { Text } from '@/ui/kit/text/text';

interface ExercisePickReplacingProps {
  /** The exercise that goes. */
  name: string;
  /** Why there is nothing to put in its very place. */
  note?: string;
}

/** What a picker that swaps an exercise leads with. */
export const ExercisePickReplacing = ({ name, note }: ExercisePickReplacingProps) => (
  <View testID="exercise-pick-replacing" className="gap-2 px-5 pb-4">
    <View className="flex-row items-center gap-3">
      <View className="size-11 items-center justify-center rounded-full bg-brand/12">
        <Icon as={ArrowsClockwiseIcon} size={20} weight="bold" className="text-brand" />
      </View>
      <View className="min-w-0 flex-1">
        <Text className="text-muted-foreground text-sm">{t('training:planEdit.pickReplacing')}</Text>
        <Text role="heading" numberOfLines={1} className="font-sans-semibold">
          {name}
        </Text>
      </View>
    </View>
    {note && <Text variant="muted">{note}</Text>}
  </View>
);
