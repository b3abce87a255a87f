/*
 * Tells that a search found nothing, with the text that was looked for and the number of exercises
 * there are without it. It holds no state: the button calls `onClear`, and the caller empties the
 * query.
 */
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';

interface ExercisePickEmptyProps {
  /**
   * As typed; spaces at its ends are trimmed for the title.
   */
  query: string;
  /** How many exercises there are without the search. */
  total: number;
  /**
   * Has to empty the query itself, since nothing is cleared here.
   */
  onClear: () => void;
}

/** For a search that found nothing. */
export const ExercisePickEmpty = ({ query, total, onClear }: ExercisePickEmptyProps) => (
  <View className="items-center gap-2 px-5 py-8">
    <Text className="text-center font-sans-semibold">
      {t('training:programBuilder.day.pickEmptyTitle', { query: query.trim() })}
    </Text>
    <Text className="text-center text-muted-foreground text-sm">
      {t('training:programBuilder.day.pickEmptyBody', { count: total })}
    </Text>
    <Button
      testID="program-builder-pick-clear-query"
      variant="secondary"
      size="compact"
      className="mt-2 self-center"
      onPress={onClear}
    >
      {t('training:programBuilder.day.pickEmptyClear')}
    </Button>
  </View>
);
