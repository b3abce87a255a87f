import { useEffect, useRef } from 'react';
import type { WorkoutProgram } from '@/contracts/training/records';
import { changedPlanSession, type PlanChange } from '@/domain/program/edit/planChange';
import { planEditAdvice, planEditRefusal } from '@/domain/program/edit/planEditCopy';
import { isHeldUp } from '@/domain/program/edit/planEdits';
import { usePlanEdit } from '@/domain/program/edit/usePlanEdit';
import type { PlanSession } from '@/domain/program/planSession';
import { changesFollowProgram, followExercises } from '@/domain/workout/flow/changesFollowProgram';
import type { TodaysChange, TodaysChangesScope } from '@/domain/workout/flow/storedChanges';
import { updateTodaysChanges } from '@/domain/workout/flow/todaysChanges';
import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';

export interface EditedDay {
  program: WorkoutProgram;
  session: PlanSession;
  sessionIndex: number;
}

/**
 * Changes a session for good. Several changes may be under way: only what the service refuses comes back, and what was
 * changed for today stays with its exercises.
 */
export function usePlanSaves(
  { program, session, sessionIndex }: EditedDay,
  scope: TodaysChangesScope,
  todaysChanges: readonly TodaysChange[],
) {
  useSessionObject(changesFollowProgram);
  const plan = usePlanEdit({ sessions: program.sessions, sessionIndex });

  /** Every saved change gives the programme another id. */
  const planId = useRef(program.id);
  useEffect(() => {
    planId.current = program.id;
  }, [program.id]);
  /** The session without the changes that are under way, and these in their order. */
  const told = useRef(session);
  const underWay = useRef<readonly PlanChange[]>([]);
  const expected = () => underWay.current.reduce(changedPlanSession, told.current);
  const settle = (change: PlanChange) => {
    underWay.current = underWay.current.filter((one) => one !== change);
  };

  /** `forToday` makes the same change for today only. */
  async function save(change: PlanChange, forToday?: () => void): Promise<void> {
    if (underWay.current.length === 0) told.current = session;
    const before = expected();
    underWay.current = [...underWay.current, change];
    const changed = expected();
    const falling = todaysChanges.filter((one) => followExercises([one], before, changed).length === 0);
    updateTodaysChanges(scope, (all) => followExercises(all, before, changed));
    try {
      const saved = await plan.save(change, before);
      told.current = changedPlanSession(told.current, change);
      settle(change);
      if (!saved) return;
      // Nobody draws the new one any more once the page is closed.
      planId.current = saved.planId;
      const advice = planEditAdvice(saved.advisories);
      if (advice) showToast(advice, { tone: 'notice' });
    } catch (error) {
      if (!heedFailure('plan-edit', 'planEdit.save', error)) return;
      const shown = expected();
      settle(change);
      const left = expected();
      plan.show(left);
      updateTodaysChanges({ ...scope, planId: planId.current }, (all) => [
        ...followExercises(all, shown, left),
        ...followExercises(falling, before, left),
      ]);
      await tellRefusal(error, forToday);
    }
  }
  return {
    save,
    now() {
      const now = plan.now();
      return now ? { planId: now.program.id, session: now.session } : { planId: planId.current, session };
    },
  };
}

/** Says why, and what can be done instead: a change for today needs neither a connection nor the service. */
async function tellRefusal(error: unknown, forToday: (() => void) | undefined): Promise<void> {
  const answer = await showDialog({
    title: t('training:planEdit.refusedTitle'),
    body: planEditRefusal(error),
    buttons: [
      ...(isHeldUp(error) && forToday ? [{ id: 'today', label: t('training:planEdit.todayInstead') }] : []),
      { id: 'ok', label: t('training:session.focus.failureAck'), kind: 'cancel' },
    ],
  });
  if (answer === 'today') forToday?.();
}
