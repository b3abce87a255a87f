/*
 * Gathers what is known of the trainee's progress and draws the page with the sheets that open
 * over it. The summary is completed with the last weigh-in and the last measurements, and from the
 * result come the tiles, the sections and the values that the entry sheets start with. Pressing
 * something on the page sets which sheet is open; saving there goes through the shared writes, and
 * a successful weigh-in or round leads on to the award celebrations. While the trainee is held for
 * safety, only a notice is shown, without tiles, sections or sheets.
 */
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { View } from 'react-native';
import { useCurrentWeight, withLastWeighIn } from '@/domain/journey/currentWeight';
import { useJourney } from '@/domain/journey/useJourney';
import { buildProgressEntrySeeds, NO_SEEDS } from '@/domain/progress/bodyEntries';
import { buildGlanceTiles, isEarlyJourney, todayKeyOf } from '@/domain/progress/glanceTiles';
import { useLastMeasurements, withLastMeasurements } from '@/domain/progress/lastMeasurements';
import { buildProgressView } from '@/domain/progress/progressView';
import type { RoundWrite } from '@/domain/progress/round';
import type { StepsRange } from '@/domain/progress/stepsHero';
import type { TonnageMilestone } from '@/domain/progress/tonnage';
import { useProgress } from '@/domain/progress/useProgress';
import { useProgressWrites } from '@/domain/progress/useProgressWrites';
import { useWeightMoment } from '@/domain/progress/useWeightMoment';
import { openAppleHealth } from '@/domain/walks/healthLink';
import { useAppleHealth } from '@/domain/walks/useAppleHealth';
import { AwardsSection } from '@/features/awards/awardsSection';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { TabScreen } from '@/ui/chrome/tabScreen';
import { SafetyHoldNotice } from '@/ui/kit/noticeBanner';
import { QueryState } from '@/ui/kit/queryState';
import { useScheme, useTraineeColor } from '@/ui/kit/theme/useColors';
import { AwardCelebrations } from './awardCelebrations';
import { WeightEntrySheet } from './body/weightEntrySheet';
import { WeightChangeMoment } from './moment/weightChangeMoment';
import { ProgressSections } from './progressSections';
import { RecordHistorySheet } from './records/recordHistorySheet';
import { MeasurementRoundSheet } from './round/measurementRoundSheet';
import { GlanceTiles, GlanceTilesSkeleton } from './scene/glanceTiles';
import { type ProgressArt, ProgressBackdrop, ProgressScene } from './scene/progressScene';
import { useGlanceJump } from './scene/useGlanceJump';
import { HealthStepsPermissionSheet } from './steps/healthStepsPermissionSheet';
import { StepsGoalSheet } from './steps/stepsGoalSheet';
import { TonnageMilestoneSheet } from './tonnage/tonnageMilestoneSheet';

/**
 * The last weigh-in or measurement may be older than this, which is why both are also read on
 * their own and merged into the summary.
 */
const RANGE_DAYS = 30;

/** What can be opened over the page. */
type Opened = 'weight' | 'measurements' | 'stepsGoal' | 'healthGuide' | 'records';

interface ProgressScreenProps {
  /** What another screen or a notice wants open. */
  asked?: 'weight' | 'measurements';
  /**
   * Called once the ask has been turned into an open sheet, so that the owner can drop it. If
   * asked kept its value, a second ask for the same sheet would be no change and would open
   * nothing.
   */
  onAskedTaken: () => void;
}

/** How far the trainee has come, and the ways to add to it. */
export function ProgressScreen({ asked, onAskedTaken }: ProgressScreenProps) {
  const bootstrap = useBootstrap().data;
  const isHeld = bootstrap?.safetyHeld === true;
  const summary = useProgress(RANGE_DAYS);
  // While the bootstrap is still loading, isHeld and this flag are both false: the page doesn't
  // show the notice yet, but the journey isn't asked for either.
  const journeyQuery = useJourney(bootstrap?.safetyHeld === false);
  const { data: summed, refetch: refetchSummary } = summary;
  const { data: journey, refetch: refetchJourney } = journeyQuery;
  const weighed = useCurrentWeight(bootstrap?.safetyHeld === false);
  const measured = useLastMeasurements();
  // Undefined until the summary is there. The journey and the measurements may come later, and
  // each arrival gives a more complete progress.
  const progress = summed && withLastMeasurements(withLastWeighIn(summed, journey), measured.measurements);
  const health = useAppleHealth();
  const { food } = useToday();

  const [stepsRange, setStepsRange] = useState<StepsRange>('day');
  // One value for five sheets, so two of them can't be open together. The milestone has a state of
  // its own because it also says which one to show.
  const [opened, setOpened] = useState<Opened | null>(null);
  const [milestone, setMilestone] = useState<TonnageMilestone | null>(null);
  const [celebrates, setCelebrates] = useState(false);
  const close = () => setOpened(null);
  // An effect event sees the latest onAskedTaken without being a dependency. The effect therefore
  // runs when asked changes, and not whenever the parent passes a new function, which would open a
  // closed sheet again.
  const takeAsked = useEffectEvent(() => {
    setOpened(asked ?? null);
    onAskedTaken();
  });
  useEffect(() => {
    if (asked) takeAsked();
  }, [asked]);

  // What is entered sets out from the last readings: until they are there, or can't be had, no sheet opens.
  const seeds = useMemo(() => (progress ? buildProgressEntrySeeds(progress) : NO_SEEDS), [progress]);
  // Also true when the summary has failed, so a trainee can still enter something, starting from
  // NO_SEEDS.
  const isRead = progress !== undefined || !summary.isPending;
  // Opening is remembered in the meantime: if a notice asks for the weight sheet while readings
  // are loading, opened is already "weight" and the sheet comes up once this turns true.
  const canEnter = isRead && !weighed.isPending && !measured.isPending;
  const moment = useWeightMoment({ bootstrap, journey, progress, seeds });
  // A weigh-in shows its moment before the service has agreed, so a refusal has to be able to
  // clear it.
  const writes = useProgressWrites({ onWeightRefused: moment.clear });

  // Who is refused hears of it from the writes.
  const saveWeight = (entry: { valueKg: number }) =>
    moment.save(writes, entry).then(
      () => setCelebrates(true),
      () => {},
    );
  // If the save rejects, there is no celebration and the rejection goes on to the sheet, whereas
  // saveWeight ends its own quietly.
  const saveRound = (round: RoundWrite[]) => writes.saveRound(round).then(() => setCelebrates(true));

  // While progress is loading this is "trail", so the picture changes only when the data shows an
  // early journey.
  const art: ProgressArt = !isHeld && progress && isEarlyJourney(progress) ? 'trailhead' : 'trail';
  const isDark = useScheme() === 'dark';
  const refreshTint = useTraineeColor(isDark ? 'brand-gradient-foreground' : 'artwork-foreground');
  // These belong together: the tiles call jump, the sections carry the anchors, and the scroll
  // view supplies the ref and its position.
  const { scrollRef, onScroll, anchors, jump } = useGlanceJump();
  // Shared by the held page and the full one, so both have the same title, backdrop and colours.
  const screen = {
    tab: 'progress',
    title: t('common:tabs.progress'),
    ambient: 'progress',
    bleedTop: true,
    overMedia: true,
    overDark: isDark,
    overLight: !isDark,
    backdrop: <ProgressBackdrop art={art} />,
    refreshTint,
  } as const;
  // Stands after the last hook, since React needs the same hooks to run in every render, held or
  // not.
  if (isHeld) {
    return (
      <TabScreen {...screen}>
        <ProgressScene art={art}>
          <View className="-mx-5">
            <SafetyHoldNotice />
          </View>
        </ProgressScene>
      </TabScreen>
    );
  }

  const today = progress ? todayKeyOf(progress, food) : food;
  const view = progress && buildProgressView(progress, stepsRange, today);
  // Health goes first and is awaited, so that the summary fetched next can include the newest
  // steps. If it fails, the summary and the journey are fetched all the same.
  const refresh = async () => {
    // The service tells of the steps that it has.
    await health.refresh().catch(() => {});
    await Promise.all([refetchSummary(), refetchJourney()]);
  };
  const isUnavailable = progress?.availability === 'unavailable';
  // Given to both the tiles and the sections, so they agree. Attempted means that health is on and
  // no steps grant is known to be missing; connecting then opens the guide, and otherwise asks for
  // permission.
  const steps = {
    healthPossible: health.available,
    stepsAccessAttempted: health.enabled && !health.stepsGrantMissing,
  };
  // Without data there is a skeleton, but only while the summary is pending. After a failure, or
  // when progress is unavailable, the place stays empty and QueryState does the telling.
  const tiles =
    progress && view && !isUnavailable ? (
      <GlanceTiles
        onJump={jump}
        tiles={buildGlanceTiles({
          progress,
          toldKg: weighed.weightKg,
          today,
          freshRecord: view.recordHero !== null,
          ...steps,
        })}
      />
    ) : (
      summary.isPending && <GlanceTilesSkeleton />
    );
  return (
    <>
      <TabScreen
        {...screen}
        scrollRef={scrollRef}
        onScroll={onScroll}
        busy={summary.isRefetching || journeyQuery.isRefetching}
        onRefresh={refresh}
      >
        <ProgressScene art={art} tiles={tiles}>
          <QueryState
            flush
            pending={summary.isPending}
            error={summary.isError}
            refetchError={summary.isRefetchError}
            hasData={progress !== undefined}
            availability={isUnavailable ? 'unavailable' : undefined}
          >
            {view && (
              <ProgressSections
                {...steps}
                view={view}
                journey={journey}
                awards={journey && <AwardsSection awards={journey.awards} />}
                timeZone={bootstrap?.timezone}
                anchors={anchors}
                stepsRange={stepsRange}
                onStepsRangeChange={setStepsRange}
                onEditStepsGoal={() => setOpened('stepsGoal')}
                onConnectHealth={() =>
                  steps.stepsAccessAttempted ? setOpened('healthGuide') : health.requestPermissions()
                }
                onAddWeight={() => setOpened('weight')}
                onAddMeasurement={() => setOpened('measurements')}
                onOpenRecords={() => setOpened('records')}
                onOpenMilestone={setMilestone}
              />
            )}
          </QueryState>
        </ProgressScene>
      </TabScreen>
      <HealthStepsPermissionSheet
        open={opened === 'healthGuide'}
        onClose={close}
        onOpenHealth={openAppleHealth}
      />
      <StepsGoalSheet
        open={opened === 'stepsGoal'}
        targetPerDay={view?.stepsGoal ?? null}
        onClose={close}
        onSave={(goal) => writes.setStepsGoal({ steps: goal }).catch(() => {})}
      />
      <WeightEntrySheet
        open={opened === 'weight' && canEnter}
        seeds={seeds}
        toldKg={weighed.weightKg}
        onClose={close}
        onSave={saveWeight}
      />
      <WeightChangeMoment change={moment.moment} onClose={moment.clear} />
      <MeasurementRoundSheet
        open={opened === 'measurements' && canEnter}
        seeds={seeds}
        onClose={close}
        onSave={saveRound}
      />
      <RecordHistorySheet open={opened === 'records'} records={view?.records.all ?? []} onClose={close} />
      <TonnageMilestoneSheet
        milestone={milestone}
        view={view?.tonnage ?? null}
        onClose={() => setMilestone(null)}
      />
      {celebrates && moment.moment === null && <AwardCelebrations onDone={() => setCelebrates(false)} />}
    </>
  );
}
