import { View } from 'react-native';
import {
  useAddFoodPreference,
  useFoodPreferences,
  useRemoveFoodPreference,
} from '@/domain/meals/recipes/useFoodPreferences';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { READ_OUT } from '@/ui/kit/readOut';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { Text } from '@/ui/kit/text/text';

/** Each word is both what the trainee reads and what the profile keeps. */
const AVOID_PROTEIN_LABELS = ['טופו', 'דגים', 'עוף', 'בשר בקר', 'הודו', 'כבש', 'ביצים'];

/** What the trainee never eats. Unlike the filters above it, this stays in the profile. */
export function ProteinPreferences() {
  const { data, isError } = useFoodPreferences();
  const add = useAddFoodPreference();
  const remove = useRemoveFoodPreference();
  // Without the list a press would store a dislike that may be there already.
  const disabled = !data || add.isPending || remove.isPending;
  const isUnknown = isError && !data;
  return (
    <View className="gap-2.5">
      <CardSeparator className="mb-3" />
      <View>
        <SectionTitle className="px-0">{t('app:mealDiscovery.filters.avoidTitle')}</SectionTitle>
        <Text {...READ_OUT} className="text-muted-foreground text-xs">
          {t(`app:mealDiscovery.filters.${isUnknown ? 'avoidUnknown' : 'avoidHint'}`)}
        </Text>
      </View>
      <View className="flex-row flex-wrap gap-2">
        {AVOID_PROTEIN_LABELS.map((labelHe) => {
          const stored = data?.items.find((item) => item.kind === 'dislike' && item.labelHe === labelHe);
          return (
            <ChoiceChip
              key={labelHe}
              pill
              label={labelHe}
              selected={stored !== undefined}
              disabled={disabled}
              onSelectedChange={() =>
                stored ? remove.mutate(stored) : add.mutate({ kind: 'dislike', labelHe, strength: 'hate' })
              }
            />
          );
        })}
      </View>
    </View>
  );
}
