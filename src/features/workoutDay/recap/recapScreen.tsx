/*
 * Loads a finished workout by the id in the route and shows it as title, figures, rating,
 * exercises and records. The session, the time zone, the programme and the data from before swaps
 * are combined into one memoised view, which `Recap` only lays out. Ratings go from the effort
 * card to the rating hook. Deleting starts in the header menu and runs through `useDiscarding`,
 * which leaves the screen before the outcome is known.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useMemo } from 'react';
import { View } from 'react-native';
import type { WorkoutPersonalRecord, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { useTraining } from '@/domain/program/useTraining';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { useSessionRecords } from '@/domain/workout/flow/useSessionRecords';
import { SESSION_RECAP_COPY } from '@/domain/workout/recap/recapCopy';
import { buildSessionRecapView, type SessionRecapView } from '@/domain/workout/recap/recapView';
import { useBeforeSwaps } from '@/domain/workout/recap/useBeforeSwaps';
import { useFinishedSession, useRateFinishedSession } from '@/domain/workout/recap/useFinishedSession';
import { settledWorkouts } from '@/domain/workout/settledWorkouts';
import { showDialog } from '@/platform/dialogs';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { OverflowMenu } from '@/ui/chrome/overflowMenu';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Card } from '@/ui/kit/card';
import { QueryState } from '@/ui/kit/queryState';
import { StateMessage } from '@/ui/kit/stateMessage';
import { Text } from '@/ui/kit/text/text';
import { RecapEffort } from './recapEffort';
import { RecapList } from './recapList';
import { RecapSkeleton } from './recapSkeleton';
import { RecordCard } from './recordCard';
import { StatCard } from './statCard';

const HOME = '/training';

/** Looks back on a finished workout. */
export function RecapScreen() {
  // A route without the parameter gives null, which counts as gone below.
  const { session: sessionId = null } = useLocalSearchParams<{ session?: string }>();
  const { data, isPending, isError, error } = useFinishedSession(sessionId);
  // Kept apart from other errors and checked first when drawing, so a workout that doesn't exist
  // gets its own message instead of the general failed state.
  const isGone = sessionId === null || errorCode(error) === 'SESSION_NOT_FOUND';
  // The recap doesn't wait for the records: until they load, or if they fail, the list is empty
  // and no card shows.
  const records = useSessionRecords(sessionId).data?.records ?? [];
  const rate = useRateFinishedSession(sessionId);
  const askToDiscard = useDiscarding();
  // UTC serves until the bootstrap data is there; the view is then rebuilt with the trainee's own
  // zone.
  const timeZone = useBootstrap().data?.timezone ?? 'UTC';
  const program = useTraining().data?.program ?? null;
  const { setsOfDay, exercises } = useBeforeSwaps(data?.session, timeZone);
  // Stays undefined until the session is loaded, which `hasData` relies on. The object with the
  // two parts is made inside, and the parts are listed as dependencies, because a new object on
  // each render would defeat the memo.
  const view = useMemo(
    () => data && buildSessionRecapView(data.session, timeZone, program, { setsOfDay, exercises }),
    [data, timeZone, program, setsOfDay, exercises],
  );
  return (
    <ScreenLayout
      ambient="workouts"
      header={(scroll) => (
        <BackTitleHeader scroll={scroll} title={SESSION_COPY.summaryTitle} home={HOME}>
          {data && (
            <OverflowMenu
              accessibilityLabel={SESSION_RECAP_COPY.menu}
              items={[
                {
                  key: 'reset',
                  label: SESSION_RECAP_COPY.resetAction,
                  destructive: true,
                  // The menu exists only once `data` does, so there is always a session to hand
                  // over, and none to delete when the workout is gone.
                  onPress: () => askToDiscard(data.session),
                },
              ]}
            />
          )}
        </BackTitleHeader>
      )}
    >
      <View className="px-5">
        {isGone ? (
          <StateMessage
            layout="inline"
            tone="wait"
            title={SESSION_RECAP_COPY.goneTitle}
            body={SESSION_RECAP_COPY.goneBody}
          />
        ) : (
          <QueryState
            pending={isPending}
            error={isError}
            hasData={view !== undefined}
            placeholder={<RecapSkeleton />}
            flush
          >
            {view && <Recap view={view} records={records} onRate={rate} />}
          </QueryState>
        )}
      </View>
    </ScreenLayout>
  );
}

/** Asks, and leaves without waiting for the service; bad news comes after. */
function useDiscarding() {
  const router = useRouter();
  const settle = useSessionObject(settledWorkouts);
  // Goes on running after the screen is left, so past that point it sets no component state and
  // speaks through `showDialog`.
  return async ({ id, finalizedAt }: WorkoutSessionView) => {
    const isSure = await askToConfirm({
      title: SESSION_RECAP_COPY.resetTitle,
      body: SESSION_RECAP_COPY.resetBody,
      confirm: SESSION_RECAP_COPY.resetConfirm,
    });
    // Declining ends it before anything is sent or left.
    if (!isSure) return;
    // Started but not awaited: awaiting here would hold the trainee on the screen until the
    // service answers.
    const discarded = settle({ id, isKept: false, finalizedAt });
    leaveRoute(router, HOME);
    try {
      // Waits for the call that is already under way, so that its failure lands in this `catch`.
      await discarded;
    } catch (error) {
      // When `heedFailure` returns false, no dialog is shown.
      if (!heedFailure('workout-session', 'discard', error)) return;
      showDialog({
        title: SESSION_RECAP_COPY.resetFailed,
        buttons: [{ id: 'close', label: t('ui:sheet.close') }],
      });
    }
  };
}

interface RecapProps {
  view: SessionRecapView;
  records: readonly WorkoutPersonalRecord[];
  /**
   * Reached through `RecapEffort`, so only with a rating that differs from `view.effort`.
   */
  onRate: (rating: number) => void;
}

/**
 * An empty workout keeps its title, figures and rating; only the exercise list gives way to a
 * short text. Records come last, one card each, keyed by both ids joined together.
 */
const Recap = ({ view, records, onRate }: RecapProps) => (
  <View className="gap-6 pb-6">
    <View className="gap-1">
      <Text role="heading" aria-level={2} className="font-sans-bold text-2xl">
        {view.title}
      </Text>
      <Text numberOfLines={2} className="text-muted-foreground">
        {view.meta}
      </Text>
    </View>
    <View className="flex-row gap-3">
      {view.stats.map((stat) => (
        <StatCard key={stat.label} {...stat} />
      ))}
    </View>
    <RecapEffort saved={view.effort} onSave={onRate} />
    <View className="gap-3">
      <Text role="heading" aria-level={2} className="font-sans-bold text-sm">
        {SESSION_COPY.summaryRecapTitle}
      </Text>
      {view.isEmpty ? (
        <Card className="p-4">
          <Text className="text-muted-foreground">{SESSION_RECAP_COPY.empty}</Text>
        </Card>
      ) : (
        <RecapList groups={view.groups} />
      )}
    </View>
    {records.map((record) => (
      <RecordCard key={record.sessionExerciseId + record.exerciseId} record={record} />
    ))}
  </View>
);
