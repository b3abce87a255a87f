import { View } from 'react-native';
import type { WorkoutSession } from '@/contracts/training/records';
import { rendersProgram } from '@/domain/program/gate/pageState';
import { nextSession, sessionLength, sessionTitle, workingRows } from '@/domain/program/planSession';
import { useProgramPage } from '@/features/program/state/useProgramPage';
import { WithoutProgram } from '@/features/program/state/withoutProgram';
import { t } from '@/session/i18n/t';
import { TabScreen } from '@/ui/chrome/tabScreen';
import { Card, CardSeparator } from '@/ui/kit/card';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { QueryState } from '@/ui/kit/queryState';
import { Skeleton } from '@/ui/kit/skeleton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';

/** The greeting, and what the programme holds for the trainee next. */
export function TodayScreen() {
  const page = useProgramPage();
  const { state, training, stale, refresh } = page;
  return (
    <TabScreen tab="today" ambient="today" onRefresh={refresh}>
      {state.kind === 'loading' || rendersProgram(state) ? (
        <QueryState
          pending={state.kind === 'loading'}
          error={false}
          refetchError={stale}
          hasData={training !== undefined}
          placeholder={<Skeleton className="mx-5 h-96 rounded-card" glint />}
        >
          {training && <NextTraining training={training} />}
        </QueryState>
      ) : (
        <WithoutProgram page={page} />
      )}
    </TabScreen>
  );
}

const ART = {
  planned: { light: 'workout-hero.webp', dark: 'workout-hero-dark.webp' },
  rest: { light: 'rest-day-hero.webp', dark: 'rest-day-hero-dark.webp' },
} as const;

function NextTraining({ training }: { training: WorkoutSession }) {
  const scheme = useScheme();
  const session = nextSession(training);
  const isToday = training.todayTraining?.state === 'planned';
  return (
    <Card className="mx-5">
      <BlurImage source={ART[isToday ? 'planned' : 'rest'][scheme]} className="aspect-4/3" />
      <View className="gap-1 p-4">
        {session && <Text variant="label">{isToday ? t('today:next.today') : t('today:next.rest')}</Text>}
        <Text variant="title">{session ? sessionTitle(session) : t('today:next.weekDone')}</Text>
        {session && (
          <NumericText className="text-muted-foreground text-sm">{sessionLength(session)}</NumericText>
        )}
      </View>
      {session &&
        workingRows(session).map(({ name, prescriptionText }) => (
          <View key={name}>
            <CardSeparator />
            <View className="gap-0.5 px-4 py-3">
              <Text className="font-sans-medium text-sm">{name}</Text>
              <NumericText className="text-muted-foreground text-row-subtitle">
                {prescriptionText}
              </NumericText>
            </View>
          </View>
        ))}
    </Card>
  );
}
