import { View } from 'react-native';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { formatTraineeDate, formatTraineeDayDate, shiftLocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { usePersonalZone } from '@/session/shell/shellState';
import { TabScreen } from '@/ui/chrome/tabScreen';
import { BidiText, NumericText } from '@/ui/kit/bidiText';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { ProgressBar } from '@/ui/kit/progressBar';
import { QueryState } from '@/ui/kit/queryState';
import { Skeleton } from '@/ui/kit/skeleton';
import { StateMessage } from '@/ui/kit/stateMessage';
import { Text } from '@/ui/kit/text';

/** What was eaten on a day, against its targets. */
export function NutritionScreen() {
  const { state, dispatch } = usePersonalZone();
  const today = useToday().food;
  const picked = state.pickedDate && state.pickedDate < today ? state.pickedDate : undefined;
  const { data, isPending, isError, isRefetchError, refetch, isPlaceholderData } = useNutritionDay(picked);

  const day = picked ?? today;
  const before = shiftLocalDate(day, -1);
  const after = shiftLocalDate(day, 1);
  const titleOf = (date: string) =>
    date === today ? `${t('common:tabs.today')}, ${formatTraineeDate(date)}` : formatTraineeDayDate(date);
  return (
    <TabScreen
      tab="nutrition"
      title={t('common:tabs.nutrition')}
      ambient="nutrition"
      busy={isPlaceholderData}
      onRefresh={refetch}
      dateRow={{
        title: titleOf(day),
        previousTitle: titleOf(before),
        onPrevious: () => dispatch({ type: 'APPLY_DATE', value: before }),
        nextTitle: picked ? titleOf(after) : undefined,
        onNext: picked
          ? () => dispatch(after < today ? { type: 'APPLY_DATE', value: after } : { type: 'CLEAR_DATE' })
          : undefined,
        onOpenCalendar: () => dispatch({ type: 'OPEN_DATE_SHEET' }),
        openCalendarLabel: t('common:actions.pickDate'),
      }}
    >
      <QueryState
        pending={isPending}
        error={isError}
        refetchError={isRefetchError}
        hasData={data !== undefined}
        placeholder={<Skeleton className="mx-5 h-80 rounded-card" />}
      >
        {data && <Day day={data} />}
      </QueryState>
    </TabScreen>
  );
}

const MACROS = [
  { key: 'proteinG', label: t('common:nutrients.protein'), fill: 'bg-macro-protein' },
  { key: 'carbsG', label: t('common:nutrients.carbs'), fill: 'bg-macro-carbs' },
  { key: 'fatG', label: t('common:nutrients.fat'), fill: 'bg-macro-fat' },
] as const;

function Day({ day: { totals, targets, meals } }: { day: DailyLedger }) {
  return (
    <View className="gap-4 px-5">
      <Card className="gap-5 p-5">
        <View className="gap-3">
          <View className="flex-row items-baseline gap-2">
            <BidiText className="font-sans-bold text-hero-value">{fmt(totals.kcal)}</BidiText>
            <NumericText className="text-muted-foreground text-sm">
              {targets
                ? t('pages:nutrition.ofKcal', { target: fmt(targets.kcal) })
                : t('common:units.kcalShort')}
            </NumericText>
          </View>
          {targets && (
            <ProgressBar
              size="lg"
              value={totals.kcal / targets.kcal}
              accessibilityLabel={t('common:nutrients.calories')}
            />
          )}
        </View>
        <View className="flex-row gap-4">
          {MACROS.map(({ key, label, fill }) => (
            <View key={key} className="flex-1 gap-1">
              <View className="flex-row items-center gap-1.5">
                <View className={cn('size-2 rounded-full', fill)} />
                <Text className="text-muted-foreground text-xs">{label}</Text>
              </View>
              <NumericText className="font-sans-semibold text-sm">
                {targets
                  ? t('pages:nutrition.ofGrams', { amount: fmt(totals[key]), target: fmt(targets[key]) })
                  : t('common:values.grams', { amount: fmt(totals[key]) })}
              </NumericText>
            </View>
          ))}
        </View>
      </Card>
      {meals.length === 0 && (
        <StateMessage
          layout="inline"
          tone="empty"
          title={t('pages:nutrition.emptyTitle')}
          body={t('pages:nutrition.emptyBody')}
        />
      )}
      {meals.map(({ id, name, totals: { kcal } }) => (
        <Card key={id} className="flex-row items-center justify-between gap-3 px-4 py-3.5">
          <Text className="min-w-0 shrink font-sans-medium">{name}</Text>
          {kcal !== null && (
            <NumericText className="text-muted-foreground text-sm">
              {t('common:values.kcalShort', { amount: fmt(kcal) })}
            </NumericText>
          )}
        </Card>
      ))}
    </View>
  );
}
