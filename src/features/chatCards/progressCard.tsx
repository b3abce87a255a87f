/*
 * Shows a new best load with its repetitions, the load before it and the date, and leads to the
 * progress screen when pressed. The facts and the lifted amounts are put into words once, then
 * used both for the screen reader's label and for the visible text, so the two can't drift apart.
 * With large fonts the row becomes a column and its texts may run to any number of lines.
 */
import { useRouter } from 'expo-router';
import { TrophyIcon } from 'phosphor-react-native/src/icons/Trophy';
import { View } from 'react-native';
import type { AttachedWorkout } from '@/contracts/chat/messages';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { weightLabel } from '@/domain/words/weightLabel';
import { formatTraineeDate, isLocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { fmt, kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { CardFrame } from './cardFrame';

type Progress = Extract<AttachedWorkout, { kind: 'progress' }>;

/** A load that was lifted for the first time. */
export function ProgressCard({ progress }: { progress: Progress }) {
  const router = useRouter();
  const { movement: today } = useToday();
  const stacked = usesAccessibilityLayout(useFontScale());
  const { name, loadKg, reps, previousLoadKg, localDate } = progress;
  // Either fact may be null: the load before it is unknown, or the date isn't a valid local date.
  // Both uses below filter such gaps out, so no stray separator is left. A previous load of 0 is
  // still told.
  const facts = [
    previousLoadKg === null ? null : SESSION_COPY.recordPrevious(kg(previousLoadKg)),
    // A date that doesn't fit in goes to the next line as one.
    isLocalDate(localDate) ? formatTraineeDate(localDate, today).replaceAll(' ', '\u00a0') : null,
  ];
  // A fixed pair, load first and repetitions second; the right-hand column reads it by position.
  const lifted = [weightLabel(loadKg), t('common:values.reps', { amount: fmt(reps), count: reps })] as const;
  return (
    <PressRow
      accessibilityLabel={[t('app:chatCards.openProgress', { name }), ...lifted, ...facts]
        .filter(Boolean)
        .join(', ')}
      onPress={() => router.dismissTo('/progress')}
    >
      <CardFrame className={stacked ? 'items-start' : 'flex-row items-center'}>
        <View className="size-10 items-center justify-center rounded-xl bg-brand/20">
          <Icon as={TrophyIcon} preset="tab" weight="fill" className="text-brand" />
        </View>
        <View className={stacked ? 'w-full' : 'min-w-0 flex-1'}>
          <Text numberOfLines={stacked ? undefined : 2} className="font-sans-semibold">
            {name}
          </Text>
          <NumericText numberOfLines={stacked ? undefined : 2} className="text-muted-foreground text-xs">
            {facts.filter(Boolean).join(' · ')}
          </NumericText>
        </View>
        <View className={cn(!stacked && 'items-end')}>
          <NumericText className="font-sans-bold text-lg leading-6">{lifted[0]}</NumericText>
          <NumericText className="text-muted-foreground text-sm">{lifted[1]}</NumericText>
        </View>
      </CardFrame>
    </PressRow>
  );
}
