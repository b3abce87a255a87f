/*
 * Lists what the trainee did today, sets first and activities after them, in one card. Both kinds
 * are brought into the same shape of title, detail and time, so that one row can draw either. Sets
 * get their detail from `setDetail`, activities from their duration.
 */
import { View } from 'react-native';
import type { Training } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { setsOfDay } from '@/domain/program/week/setsOfDay';
import { durationLabel } from '@/domain/words/durations';
import { weightLabel } from '@/domain/words/weightLabel';
import { deviceToday, formatTraineeTime } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { Text } from '@/ui/kit/text/text';

interface LoggedTodayProps {
  training: Training;
  /** The running workout. */
  live: WorkoutSessionView | null;
  timeZone: string;
}

/** The sets and activities of today, whatever session they belong to. */
export function LoggedToday({ training, live, timeZone }: LoggedTodayProps) {
  // The day of a set is reckoned in the trainee's time zone, which may differ from the device's,
  // and so is the time shown. Cardio sets are left out. Activities carry no time, and their row
  // leaves that place empty.
  const lines = [
    ...setsOfDay(training, live, (at) => deviceToday(timeZone, at))
      .filter(({ cardio }) => !cardio)
      .map(({ id, exerciseName, completedAt, ...set }) => ({
        id,
        title: exerciseName,
        detail: setDetail(set),
        time: formatTraineeTime(completedAt, timeZone),
      })),
    ...training.activities.items.map(({ id, type, durationMinutes }) => ({
      id,
      title: type,
      detail:
        durationMinutes === null
          ? t('app:workout.noDuration')
          : t('app:workout.minutesValue', { amount: durationMinutes, count: durationMinutes }),
      time: null,
    })),
  ];
  // Without any line the heading is left out as well, not just the card.
  if (lines.length === 0) return null;
  return (
    <View className="gap-2.5" testID="logged-today">
      <SectionTitle large>{t('app:workout.loggedToday')}</SectionTitle>
      <Card>
        {lines.map(({ id, title, detail, time }, index) => (
          <View
            key={id}
            className={cn('flex-row items-center gap-3 px-4 py-3', index > 0 && 'border-border border-t')}
          >
            <View className="min-w-0 flex-1">
              <Text numberOfLines={1} className="font-sans-semibold">
                {title}
              </Text>
              {detail !== '' && <NumericText className="text-muted-foreground text-sm">{detail}</NumericText>}
            </View>
            {time && <BidiText className="text-muted-foreground text-sm">{time}</BidiText>}
          </View>
        ))}
      </Card>
    </View>
  );
}

/**
 * Taken from the contract's own set type, so a change to these fields there shows up here.
 */
type SetValues = Pick<Training['completedSets'][number], 'reps' | 'durationSeconds' | 'loadKg'>;

function setDetail({ reps, durationSeconds, loadKg }: SetValues): string {
  // A duration goes before repetitions if a set has both. The checks are against null, so a count
  // of 0 is still written out. With neither, this is false and drops out below.
  const amount =
    durationSeconds !== null
      ? durationLabel(durationSeconds)
      : reps !== null && t('common:values.reps', { amount: reps, count: reps });
  // A walk and push-ups are kept as sets with 0.
  const load = loadKg && weightLabel(loadKg);
  // 12 repetitions with 60 kg give both parts with a dot between them, and with 0 kg just the
  // repetitions. If nothing is left the result is an empty string, for which the row draws no
  // second line.
  return [amount, load].filter(Boolean).join(' · ');
}
