/*
 * Draws the screen of one session and holds the state of its editing. The planned rows are merged
 * with today's changes, which come from the day's edits at first and from the workout once it has
 * exercises of its own. The merged sections feed the arranging mode and the opened row, and the
 * amounts are counted from the same changes applied to the session. Tapping a row opens a sheet,
 * whose actions either restore the row directly or set the step that the edit sheets show. Once
 * the flow has left its plan stage, the menu, the arranging and the actions on a row are withheld.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import {
  lengthLabel,
  type PlanSession,
  type SessionAmounts,
  sessionAmounts,
} from '@/domain/program/planSession';
import {
  buildWorkoutPlan,
  dominantMuscleFamily,
  rowNow,
  type WorkoutPlanRow,
} from '@/domain/program/workoutPlan';
import { sessionOfToday } from '@/domain/workout/flow/sessionOfToday';
import { isPrepChange } from '@/domain/workout/flow/todaysChanges';
import type { SessionScreenContext } from '@/domain/workout/flow/useSessionContext';
import { useCoverAnchor } from '@/features/workout/cover/sessionCover';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';
import { pickWorkoutArt } from '@/ui/scene/workoutArt';
import { PlanContent } from '../edit/planContent';
import { PlanEditSheets, type PlanEditStep } from '../edit/planEditSheets';
import { PlanExerciseSheet } from '../edit/planExerciseSheet';
import { workingRowsOf } from '../edit/planOrder';
import { changeOfRow } from '../edit/rowChanges';
import { planOfToday } from '../edit/todaysPlan';
import { useDayEdits } from '../edit/useDayEdits';
import { usePlanArranging } from '../edit/usePlanArranging';
import { DayFootBar } from './dayFoot';
import { DayFrame } from './dayFrame';
import { DayMenu } from './dayMenu';
import { planInWorkout } from './planInWorkout';
import { LiveReadout, PlanReadout } from './sessionReadout';
import { WorkoutHeroCard } from './workoutHeroCard';

/**
 * Kept outside the component, so each render without a workout passes the same set.
 */
const NONE: ReadonlySet<string> = new Set();

interface SessionDayProps {
  context: SessionScreenContext;
  training: Training;
  program: WorkoutProgram;
  session: PlanSession;
  notices: ReactNode;
  logged: ReactNode;
  /**
   * Docked under the content, except while exercises are arranged, when the bar with the done
   * button takes its place.
   */
  foot: ReactNode;
  onRefresh: () => Promise<unknown>;
}

/** A session with its exercises, which can be changed until it runs. */
export function SessionDay({
  context,
  training,
  program,
  session,
  notices,
  logged,
  foot,
  onRefresh,
}: SessionDayProps) {
  const { sessionIndex, flow } = context;
  // Decides what may be edited. Where the changes come from is judged separately below, by whether
  // the workout has exercises yet.
  const running = flow.stage !== 'plan';
  const edits = useDayEdits({ program, session, sessionIndex, startedAt: flow.view?.startedAt });
  const planned = buildWorkoutPlan(session);
  // The workout has taken over what was changed of its exercises, and may have been changed since.
  // Before the service has answered its start, it has no exercises yet.
  const workout = context.provisional ? null : flow.session;
  // Stays falsy until there is both a view and a session that isn't provisional; until then the
  // day's edits count in full.
  const inWorkout = flow.view && workout && planInWorkout(planned, workout);
  // planInWorkout passes over preparation rows, so the edits of these have to be kept from the
  // day. The other edits are dropped, since the workout reports its own swaps, additions and
  // removals and they could be counted twice.
  const changes = inWorkout ? [...edits.changes.filter(isPrepChange), ...inWorkout.changes] : edits.changes;
  // Only exercises that aren't the programme's own have to be looked up.
  const palette = useExercisePickCandidates(changes.length > 0);
  const sections = planOfToday(planned, changes, palette.candidates);

  // Counted after today's changes, so the length in the frame and the figures in the hero follow
  // an edit.
  const amounts = sessionAmounts(sessionOfToday(session, changes));
  const arranging = usePlanArranging(sections);
  // The done button, the frame's back and the system's back all end here, so leaving the arranging
  // keeps the new order instead of dropping it.
  const saveOrder = () => {
    // The list goes by muscle: unmoved, it may still differ from the session's order.
    if (arranging.isMoved) edits.reorder(workingRowsOf(arranging.sections, session));
    arranging.end();
  };
  const isArranging = arranging.mode !== null;
  useSystemBack(isArranging ? saveOrder : undefined);

  // The edit under way, set by the menu and by the sheet of a row; null when there is none.
  const [step, setStep] = useState<PlanEditStep | null>(null);
  // Holds the row as it was when tapped. On each render it is looked up again in the current
  // sections, so that the sheet follows later changes, and it counts as closed if nothing is
  // found.
  const [openedRow, setOpened] = useState<WorkoutPlanRow | null>(null);
  const opened = (openedRow && rowNow(sections, openedRow)) ?? null;
  // A changed row that isn't pending offers restore in place of remove. A pending one keeps
  // remove, which takes its change back. Neither is offered while the workout runs.
  const isChanged = opened !== null && changeOfRow(changes, opened) !== undefined;
  // Removing a pending row only undoes its change, so it happens at once. Any other row goes
  // through the scope step first.
  const remove = (row: WorkoutPlanRow) => {
    if (row.pending) edits.restore(row);
    else setStep({ step: 'scope', edit: { kind: 'remove', row } });
  };
  return (
    <DayFrame
      context={context}
      length={lengthLabel(amounts.exercises, amounts.minutes)}
      onRefresh={onRefresh}
      onBack={isArranging ? saveOrder : undefined}
      menu={
        !running &&
        !isArranging && (
          <DayMenu
            training={training}
            session={session}
            sessionIndex={sessionIndex}
            isLive={context.live !== null}
            onAdd={() => setStep({ step: 'add' })}
            onArrange={() => arranging.start('rows')}
          />
        )
      }
      dock={
        isArranging ? (
          <DayFootBar>
            <Text className="text-center text-muted-foreground text-sm">
              {arranging.mode === 'rows'
                ? t('training:planEdit.orderHint')
                : t('training:planEdit.groupHint')}
            </Text>
            <GlassPillButton
              variant="activity"
              tone="brand"
              testID="plan-order-done"
              label={t('training:planEdit.orderDone')}
              onPress={saveOrder}
            />
          </DayFootBar>
        ) : (
          foot
        )
      }
    >
      {notices}
      <Hero context={context} session={session} amounts={amounts} family={dominantMuscleFamily(planned)} />
      <PlanContent
        arranging={arranging}
        session={session}
        changes={changes}
        skipped={inWorkout?.skipped ?? NONE}
        canArrange={!running}
        onOpenRow={setOpened}
      />
      {logged}

      <PlanExerciseSheet
        row={opened}
        onClose={() => setOpened(null)}
        onSwap={running ? undefined : (row) => setStep({ step: 'swap', row })}
        onRemove={running || (isChanged && !opened?.pending) ? undefined : remove}
        onRestore={!running && isChanged && !opened?.pending ? edits.restore : undefined}
      />
      <PlanEditSheets
        current={step}
        onChange={setStep}
        session={session}
        sessionIndex={sessionIndex}
        edits={edits}
      />
    </DayFrame>
  );
}

interface HeroProps {
  context: SessionScreenContext;
  session: PlanSession;
  amounts: SessionAmounts;
  /**
   * Taken from the planned rows without today's changes, so swapping an exercise for today doesn't
   * alter the picture.
   */
  family: string | null;
}

/**
 * The live figures need a view and a start that is no longer provisional. Until both are there,
 * the amounts of the plan stay up.
 */
function Hero({ context: { flow, provisional }, session, amounts, family }: HeroProps) {
  // The bootstrap data may not be there yet, in which case the art is picked with an undefined
  // sex.
  const { image, label } = pickWorkoutArt(family, session.title, useBootstrap().data?.sex);
  // The anchor needs a native view behind its ref. The wrapper has no style of its own, and React
  // Native could flatten it out of the native tree if collapsable weren't false.
  const anchor = useCoverAnchor(image, label);
  return (
    // The cover of the live workout rises from here.
    <View ref={anchor} collapsable={false}>
      <WorkoutHeroCard image={image} label={label}>
        <View className="px-4 pt-4 pb-3">
          {flow.view && !provisional ? <LiveReadout view={flow.view} /> : <PlanReadout {...amounts} />}
        </View>
      </WorkoutHeroCard>
    </View>
  );
}
