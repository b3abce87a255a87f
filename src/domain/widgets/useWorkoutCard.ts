/*
 * Joins the running workout, its programme and the focused set into plain facts, and passes them
 * with the state of the rest to the card. The facts have three states: undefined leaves the card
 * alone, null takes it down, and an object puts it up or changes it. Keeping the app alive hangs
 * on the mere presence of facts.
 */
import { useEffect, useState } from 'react';
import { liveSessionDisplayTitle, liveSessionIndex } from '@/domain/program/liveSession';
import { useTraining } from '@/domain/program/useTraining';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useFocusCursorMark } from '@/domain/workout/focus/cursorMemory';
import { liveSessionGlance } from '@/domain/workout/focus/liveSessionGlance';
import { useShellState } from '@/session/shell/shellState';
import { keepWorkoutAlive } from './keepAlive';
import { createWorkoutCard, type SessionActivityFacts, workoutPayload } from './workoutCard';

/** Titles that begin with it say already what they are. */
const WORKOUT = 'אימון';

/** Undefined before it is known whether a workout runs. */
function useSessionActivityFacts(): SessionActivityFacts | null | undefined {
  const active = useActiveWorkoutSession().data;
  const session = active?.session;
  // The programme is wanted only while there is a session.
  const program = useTraining(undefined, Boolean(session)).data?.program;
  const mark = useFocusCursorMark(session?.id);
  if (!active) return undefined;
  const startedAt = Date.parse(session?.startedAt ?? '');
  // Without a matching session the index becomes -1, which finds nothing, and the glance is made
  // without a plan.
  const planSession = program?.sessions[liveSessionIndex(program.sessions, session) ?? -1];
  const glance = session && liveSessionGlance(session, planSession, mark);
  // A missing start parses to NaN and ends here too: the card can't count from it.
  if (!session || !glance || Number.isNaN(startedAt)) return null;
  const title = liveSessionDisplayTitle(program, session);
  const isWhole = !title || title.startsWith(WORKOUT);
  const { exerciseName, setOrdinal, setTotal, nextLoadKg } = glance;
  return {
    sessionId: session.id,
    startedAt,
    workoutName: isWhole ? title : SESSION_COPY.restActivityWorkout(title),
    exerciseName,
    setOrdinal,
    setTotal,
    nextLoadKg,
  };
}

/** Keeps a card on the locked screen, and the app alive in the background, while a workout runs. */
export function useWorkoutCard(): void {
  const rest = useShellState((state) => state.rest);
  const facts = useSessionActivityFacts();
  // One card for the life of the hook, since it remembers what is shown between calls.
  const [show] = useState(createWorkoutCard);
  // As a text: the same facts change nothing.
  const known = facts === undefined ? undefined : JSON.stringify(facts);
  useEffect(() => {
    if (known !== undefined) show(workoutPayload(rest, JSON.parse(known)));
  }, [show, rest, known]);
  // An effect of its own, so that the card comes down on leaving and not at each change of facts.
  useEffect(() => () => show(null), [show]);

  const isTraining = Boolean(facts);
  // Depends on the boolean, so going on to another set doesn't let go and begin again.
  useEffect(() => (isTraining ? keepWorkoutAlive() : undefined), [isTraining]);
}
