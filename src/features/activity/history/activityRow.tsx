/*
 * Draws one history entry as a card that opens its detail route when pressed, and builds the line
 * of distance and energy that the shared text uses as well. The texts are prepared once, then both
 * shown and joined into the label that is read aloud.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { type ActivityHistoryEntry, isWaiting } from '@/domain/walks/activityHistory';
import { dateAndTimeLabel } from '@/domain/walks/activityLabels';
import { modeLabel } from '@/domain/walks/activityModes';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ActivityModeFigure } from '../figures/modeBadge';

/** The distance and the energy, as far as they are known. */
export const figuresLine = ({ distanceKm, energyKcal }: ActivityHistoryEntry): string =>
  [
    ...(distanceKm === null ? [] : [`${distanceKm.toFixed(2)} ${t('app:walk.km')}`]),
    ...(energyKcal === null ? [] : [t('common:values.kcalShort', { amount: energyKcal })]),
  ].join(' · ');

export function ActivityRow({ entry }: { entry: ActivityHistoryEntry }) {
  const router = useRouter();
  // Just the id travels to the detail route, where the activity is read again.
  const { id, mode, startedAt, minutes } = entry;
  // Empty when neither figure is known, and the row then leaves out that line. A distance of 2.5
  // is written as 2.50, and a known 0 is still shown.
  const figures = figuresLine(entry);
  const when = dateAndTimeLabel(startedAt);
  // Either the note or false; false is dropped from the spoken label and draws nothing in the row.
  const note = isWaiting(entry) && t('app:walk.notSavedToHealth');
  const time = t('app:workout.minutesValue', { amount: minutes, count: minutes });
  // The label gathers the mode, date, time, figures and note in one phrase. The filter keeps out
  // what is missing, so an entry without figures or note reads as mode, date and time with no
  // stray commas. The test id carries the entry's id, which is how the tests tell waiting rows
  // from stored ones.
  return (
    <Card>
      <PressRow
        testID={`activity-${id}`}
        accessibilityLabel={[modeLabel(mode), when, time, figures, note].filter(Boolean).join(', ')}
        onPress={() => router.push({ pathname: '/activity/[id]', params: { id } })}
        className="flex-row items-center gap-3 p-3.5"
      >
        <View className="size-10 items-center justify-center rounded-full bg-secondary">
          <ActivityModeFigure mode={mode} size={21} className="text-secondary-foreground" />
        </View>
        <View className="min-w-0 flex-1">
          <View className="flex-row items-baseline justify-between gap-3">
            <Text className="shrink font-sans-semibold">{modeLabel(mode)}</Text>
            <NumericText className="font-sans-semibold">{time}</NumericText>
          </View>
          <NumericText className="text-muted-foreground text-xs">{when}</NumericText>
          {figures !== '' && <NumericText className="text-muted-foreground text-xs">{figures}</NumericText>}
          {note && <Text className="text-muted-foreground text-xs">{note}</Text>}
        </View>
      </PressRow>
    </Card>
  );
}
