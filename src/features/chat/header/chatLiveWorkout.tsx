/*
 * Shows the workout that goes on as a bar under the chat's header, and unfolds its exercises on a
 * press. The session, the plan and the place in it are read through hooks; the bar itself keeps
 * whether it is open. One hook decides whether there is a workout to show, and both the bar and
 * the room kept free for it go by that answer, so they agree.
 */
import { useState } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { guideOf } from '@/domain/exercises/movementGuide';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { useTraining } from '@/domain/program/useTraining';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { usePlanWithChanges } from '@/domain/workout/flow/useRunningPlan';
import { useFocusCursorMark } from '@/domain/workout/focus/cursorMemory';
import { liveSessionGlance } from '@/domain/workout/focus/liveSessionGlance';
import { useSessionDrafts } from '@/domain/workout/kept/sessionDrafts';
import { openWarmupOf } from '@/domain/workout/view/openWarmup';
import { buildSessionScreenView } from '@/domain/workout/view/screenView';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { useGuideDoor } from '@/features/exercises/movement/useGuideDoor';
import { t } from '@/session/i18n/t';
import { Accordion } from '@/ui/chrome/accordion';
import { ExpandCaret } from '@/ui/chrome/expandCaret';
import { LiveDot } from '@/ui/chrome/liveDot';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import { Panel } from '@/ui/kit/panel';
import { PressRow } from '@/ui/kit/press/pressRow';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { ChatLiveWorkoutList } from './chatLiveWorkoutList';

/**
 * Half of it is the corner radius of the panel. With the gap it makes the room of 52 that the
 * conversation keeps free; the unfolded list isn't counted in.
 */
const BAR_HEIGHT = 44;
const GAP = 8;
/** Of the screen, for the open list. */
const LIST_SHARE = 0.45;

function useRunningWorkout() {
  const session = useActiveWorkoutSession().data?.session;
  const program = useTraining(undefined, Boolean(session)).data?.program;
  // No index becomes -1, which finds nothing, so planned is then undefined and not some other
  // session.
  const planned = program?.sessions[liveSessionIndex(program.sessions, session) ?? -1];
  const mark = useFocusCursorMark(session?.id);
  // Cardio gets no glance, and so no bar and no room.
  const glance = session && session.kind !== 'cardio' ? liveSessionGlance(session, planned, mark) : null;
  return session && glance ? { session, glance } : null;
}

/** What the workout begins with, while that isn't over. */
function useOpenWarmup(session: WorkoutSessionView | null): string | null {
  const program = useTraining(undefined, session !== null).data?.program ?? null;
  const { plan } = usePlanWithChanges(session, program);
  // Hooks can't be skipped, so this one is called without a session too; the view below is null
  // then.
  const local = useSessionDrafts(session?.id ?? '');
  const view = session && buildSessionScreenView(session, plan, local);
  // Null when no warm-up is open, which is what the bar and its list go by.
  return openWarmupOf({ view })?.warmup.name ?? null;
}

/** What the conversation keeps free for it, under the header. */
export const useChatLiveWorkoutRoom = (): number => (useRunningWorkout() ? BAR_HEIGHT + GAP : 0);

/** The workout that goes on, under the chat's header. A press unfolds its exercises. */
export function ChatLiveWorkout() {
  const running = useRunningWorkout();
  const top = useHeaderHeight();
  const { height } = useWindowDimensions();
  const [open, setOpen] = useState(false);
  const door = useGuideDoor();
  const warmup = useOpenWarmup(running?.session ?? null);
  // Stands after the last hook, so that their number and order stay the same when a workout begins
  // or ends.
  if (!running) return null;
  const { session, glance } = running;
  // The warm-up goes before the exercise. While it lasts the list gets no current id, so none of
  // its rows stands out.
  const name = warmup ?? glance.exerciseName;
  // The list is mounted just while open, so its rows enter anew at each unfolding. In a window 800
  // high it grows to 360 and scrolls beyond that.
  return (
    // Over the header, whose ground reaches down to it.
    <View className="absolute inset-x-0 z-40 px-4" style={[PASS_TOUCHES, { top }]}>
      <Panel radius={BAR_HEIGHT / 2} surfaceClassName="bg-card/95">
        <PressRow
          testID="chat-live-workout"
          accessibilityLabel={`${t('app:chat.liveWorkout.open')}, ${name}`}
          accessibilityState={{ expanded: open }}
          onPress={() => setOpen(!open)}
          className="min-h-11 flex-row items-center gap-2.5 px-4"
        >
          <LiveDot />
          <Text numberOfLines={1} className="min-w-0 flex-1 font-sans-semibold text-sm">
            {name}
          </Text>
          <ExpandCaret open={open} />
        </PressRow>
        <Accordion open={open}>
          {open && (
            <ScrollView style={{ maxHeight: height * LIST_SHARE }} contentContainerClassName="px-4 pb-3">
              <ChatLiveWorkoutList
                session={session}
                currentId={warmup === null ? glance.exerciseId : undefined}
                guideOf={({ metadata, performedName }) => guideOf(metadata ?? null, performedName)}
                onOpenMovement={door.open}
              />
            </ScrollView>
          )}
        </Accordion>
      </Panel>
      <ExerciseMovementSheet {...door.sheet} />
    </View>
  );
}
