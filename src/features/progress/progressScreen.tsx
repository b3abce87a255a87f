import { useQuery } from '@tanstack/react-query';
import { View } from 'react-native';
import type { Progress } from '@/contracts/journey/progress';
import { formatTraineeDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { formatCompactNumber, kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { TabScreen } from '@/ui/chrome/tabScreen';
import { Card } from '@/ui/kit/card';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { QueryState } from '@/ui/kit/queryState';
import { Skeleton } from '@/ui/kit/skeleton';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';

const RANGE_DAYS = 30;
const ART = { light: 'progress-hero.webp', dark: 'progress-hero-dark.webp' } as const;

/** How far the trainee has come, in a few figures. */
export function ProgressScreen() {
  const { api } = useSession();
  const { data, isPending, isError, isRefetchError, refetch } = useQuery({
    queryKey: queryKeys.progress(RANGE_DAYS, useToday()),
    queryFn: () => api.progress.summary({ rangeDays: RANGE_DAYS }),
  });
  return (
    <TabScreen tab="progress" title={t('common:tabs.progress')} ambient="progress" onRefresh={refetch}>
      <QueryState
        pending={isPending}
        error={isError}
        refetchError={isRefetchError}
        hasData={data !== undefined}
        placeholder={<Skeleton className="mx-5 h-96 rounded-card" glint />}
      >
        {data && <Summary progress={data} />}
      </QueryState>
    </TabScreen>
  );
}

function Summary({ progress }: { progress: Progress }) {
  const workouts = progress.volume.length;
  const figures = [
    { label: t('pages:progress.streak'), value: progress.streak?.currentWeeks ?? 0 },
    { label: t('pages:progress.workouts'), value: workouts },
    { label: t('pages:progress.volume'), value: progress.cumulativeVolumeKg },
  ];
  return (
    <View className="gap-3 px-5">
      <Card>
        <BlurImage source={ART[useScheme()]} className="aspect-4/3" />
        <Weight weighIns={progress.weight} />
      </Card>
      <View className="flex-row gap-3">
        {figures.map(({ label, value }) => (
          <Card key={label} className="flex-1 gap-1 p-3.5">
            <BidiText className="font-sans-bold text-title">{formatCompactNumber(value)}</BidiText>
            <Text className="text-muted-foreground text-xs">{label}</Text>
          </Card>
        ))}
      </View>
    </View>
  );
}

function weightChange(change: number, date: string): string {
  const key = change < 0 ? 'lost' : change > 0 ? 'gained' : 'same';
  return t(`pages:progress.${key}`, { change: kg(Math.abs(change)), date });
}

function Weight({ weighIns }: { weighIns: Progress['weight'] }) {
  const first = weighIns[0];
  const last = weighIns.at(-1);
  return (
    <View className="gap-1 p-4">
      <Text variant="label">{t('pages:progress.weight')}</Text>
      {first && last ? (
        <>
          <NumericText className="font-sans-bold text-2xl">
            {t('common:values.kg', { amount: kg(last.value) })}
          </NumericText>
          <NumericText className="text-muted-foreground text-sm">
            {weightChange(Number((last.value - first.value).toFixed(1)), formatTraineeDate(first.localDate))}
          </NumericText>
        </>
      ) : (
        <Text variant="bodyStrong">{t('pages:progress.noWeight')}</Text>
      )}
    </View>
  );
}
