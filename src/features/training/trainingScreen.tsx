import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import type { WorkoutProgram } from '@/contracts/training/records';
import { isDone, isWorking, type PlanSession, sessionSize } from '@/domain/program/planSession';
import { useTraining } from '@/domain/program/useTraining';
import { t } from '@/session/i18n/t';
import { TabScreen } from '@/ui/chrome/tabScreen';
import { BidiText, NumericText } from '@/ui/kit/bidiText';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { ProgressBar } from '@/ui/kit/progressBar';
import { QueryState } from '@/ui/kit/queryState';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text';

/** The programme's week. */
export function TrainingScreen() {
  const { data, isPending, isError, isRefetchError, refetch } = useTraining();
  const program = data?.program;
  const { currentWeek: week, totalWeeks: total } = program ?? {};
  return (
    <TabScreen
      tab="training"
      title={t('common:tabs.training')}
      subtitle={week && total ? t('training:week.place', { week, total }) : undefined}
      ambient="workouts"
      onRefresh={refetch}
    >
      <QueryState
        pending={isPending}
        error={isError}
        refetchError={isRefetchError}
        hasData={data !== undefined}
        placeholder={<Skeleton className="mx-5 h-96 rounded-card" />}
      >
        {program && <Week program={program} />}
      </QueryState>
    </TabScreen>
  );
}

function Week({ program: { sessions } }: { program: WorkoutProgram }) {
  const done = sessions.filter(isDone).length;
  return (
    <View className="gap-3 px-5">
      <View className="gap-2 pb-1">
        <NumericText className="font-sans-medium text-sm">
          {t('training:week.done', { done, total: sessions.length })}
        </NumericText>
        <ProgressBar size="md" value={done / sessions.length} accessibilityLabel={t('training:week.title')} />
      </View>
      {sessions.map((session, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a session is told by its place in the week.
        <SessionCard key={index} ordinal={index + 1} session={session} />
      ))}
    </View>
  );
}

/** As many as tell one session from the next. */
const NAMED_EXERCISES = 3;

function SessionCard({ ordinal, session }: { ordinal: number; session: PlanSession }) {
  const done = isDone(session);
  return (
    <Card className="flex-row items-center gap-3 p-4">
      <View
        className={cn('size-11 items-center justify-center rounded-full', done ? 'bg-brand/10' : 'bg-muted')}
      >
        {done ? (
          <Icon as={CheckIcon} preset="tab" weight="bold" className="text-brand" />
        ) : (
          <BidiText className="text-center font-sans-bold">{ordinal}</BidiText>
        )}
      </View>
      <View className="min-w-0 flex-1 gap-0.5">
        <Text variant="bodyStrong">{session.title}</Text>
        <Text className="text-muted-foreground text-row-subtitle">
          {session.exercises
            .filter(isWorking)
            .slice(0, NAMED_EXERCISES)
            .map(({ name }) => name)
            .join(', ')}
        </Text>
        <NumericText className="text-muted-foreground text-row-subtitle">{sessionSize(session)}</NumericText>
      </View>
    </Card>
  );
}
