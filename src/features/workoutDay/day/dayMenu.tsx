/*
 * Builds the overflow menu of a day and holds the sheet that moves the session to another weekday.
 * Adding and arranging are handed to the caller, while moving and doing the session again are
 * handled here. Which entries appear depends on the weekday found for the session, on its
 * completion and on whether a workout runs.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import type { Training } from '@/contracts/training/records';
import { dayMoves } from '@/domain/program/changes/dayMoves';
import { isDone, type PlanSession, sessionTitle } from '@/domain/program/planSession';
import { sessionWeekdays, weekMoves } from '@/domain/program/week/sessionWeekdays';
import { sessionHref } from '@/domain/program/workoutLinks';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { OverflowMenu } from '@/ui/chrome/overflowMenu';
import { DayMoveSheet } from './dayMoveSheet';

interface DayMenuProps {
  training: Training;
  session: PlanSession;
  sessionIndex: number;
  /** A workout runs, be it another session's. */
  isLive: boolean;
  onAdd: () => void;
  onArrange: () => void;
}

/** What can be done with the day as a whole. */
export function DayMenu({ training, session, sessionIndex, isLive, onAdd, onArrange }: DayMenuProps) {
  const { program, preferredTrainingDays: days, trainingHistory, localDate } = training;
  const router = useRouter();
  const move = useSessionObject(dayMoves);
  // Kept here and not in the sheet, because the menu opens it and both a move and a dismissal
  // close it.
  const [isMoving, setIsMoving] = useState(false);
  const count = program?.sessions.length ?? 0;
  const moves = weekMoves(trainingHistory);
  // This week's moves are counted in, so it can be another day than planned. Without a day there
  // is nothing to move from, and both the menu entry and the sheet are left out.
  const current = sessionWeekdays(count, days, moves)[sessionIndex] ?? null;
  // Looks for this session only. A move of another session in the same week does not count, though
  // it is in the same list.
  const isMovedThisWeek = moves.some((one) => one.sessionIndex === sessionIndex);
  return (
    <>
      <OverflowMenu
        accessibilityLabel={t('training:dayMove.menuLabel')}
        items={[
          { key: 'add-exercises', label: t('training:planEdit.addRow'), onPress: onAdd },
          { key: 'reorder', label: t('training:planEdit.reorder'), onPress: onArrange },
          ...(current
            ? [
                {
                  key: 'reschedule',
                  label: t('training:dayMove.rowLabel'),
                  onPress: () => setIsMoving(true),
                },
              ]
            : []),
          ...(isDone(session) && !isLive
            ? [
                {
                  key: 'again',
                  label: t('training:workoutDay.again'),
                  // The same link as for a first start. The entry is offered only when the session
                  // is done and no workout runs, so that it can't start a second one beside it.
                  onPress: () => router.push(sessionHref(sessionIndex, { start: true })),
                },
              ]
            : []),
        ]}
      />
      {current && (
        <DayMoveSheet
          open={isMoving}
          sessionName={sessionTitle(session)}
          sessionIndex={sessionIndex}
          current={current}
          days={days}
          onMove={(day) => {
            // The sheet closes as soon as a day is confirmed and does not wait for the move to go
            // through.
            setIsMoving(false);
            move({ days, sessionIndex, day, localDate, isMovedThisWeek });
          }}
          onClose={() => setIsMoving(false)}
        />
      )}
    </>
  );
}
