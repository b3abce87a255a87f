import type { CardioOption, CardioSegment, CardioTemplateId } from '@/contracts/training/cardio';
import { CARDIO_TEMPLATE_IDS } from '@/contracts/training/limits';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { objectionTo } from '../../coaching/exerciseChoice';
import { calendarTodayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { exerciseOfKey } from '../exercises/catalogue';
import { circumstancesOf } from '../exercises/circumstances';
import { idOf } from '../exercises/exerciseRecords';
import { plannedSlot } from '../workoutSession/slots';
import { openWorkout } from '../workoutSession/start';
import { liveWorkout, workoutStartedBy } from '../workoutSession/workouts';
import { CARDIO_TEMPLATES } from './cardioTemplates';
import { programInWeek, trainingOfDay } from './trainingWeek';

const { training: procedures } = signedIn;

/** The planned session that cardio would take the place of: today's, or else the next open one of the week. */
function replaceable(trainee: Trainee) {
  const { plan } = trainee.training;
  const today = calendarTodayOf(trainee);
  if (trainee.account.safetyHeld) return { status: 'held' as const };
  if (liveWorkout(trainee)) return { status: 'strength_open' as const };
  const { state, sessionIndex } = trainingOfDay(trainee, today);
  if (state === 'completed' || state === 'completed_partial') return { status: 'strength_started' as const };
  const sessions = plan ? programInWeek(trainee, plan, today).sessions : [];
  const open = sessions.findIndex(({ completion }) => completion.state === 'not_started');
  const planSessionIndex = sessionIndex ?? open;
  if (planSessionIndex < 0) return { status: 'no_planned_session' as const };
  return { status: 'ok' as const, planSessionIndex };
}

/** Null when the trainee can't do some of it. */
function optionOf(trainee: Trainee, templateId: CardioTemplateId): CardioOption | null {
  const { parts, ...words } = CARDIO_TEMPLATES[templateId];
  const segments = parts.flatMap(({ exercise: key, ...part }): CardioSegment[] => {
    const exercise = exerciseOfKey(key);
    const isOpen = exercise && !objectionTo(exercise, circumstancesOf(trainee));
    return isOpen ? [{ exerciseId: idOf(exercise), ...part }] : [];
  });
  if (segments.length < parts.length) return null;
  return {
    templateId,
    ...words,
    totalMinutes: segments.reduce((sum, { minutes }) => sum + minutes, 0),
    segments,
  };
}

export function cardioOffer(trainee: Trainee) {
  const replaced = replaceable(trainee);
  if (replaced.status !== 'ok') return replaced;
  return { ...replaced, options: CARDIO_TEMPLATE_IDS.flatMap((id) => optionOf(trainee, id) ?? []) };
}

const cardioOptions = procedures.cardioOptions.handler(({ context }) => cardioOffer(context.trainee));

const startCardio = procedures.startCardio.handler(({ input, context: { trainee } }) => {
  const known = workoutStartedBy(trainee, input.commandKey);
  if (known) return { status: 'started' as const, session: known.session };
  const replaced = replaceable(trainee);
  if (replaced.status !== 'ok') return replaced;
  const option = optionOf(trainee, input.templateId);
  if (!option) return { status: 'not_offered' as const };
  const session = openWorkout(
    trainee,
    input.commandKey,
    cardioSession(trainee, option, replaced.planSessionIndex),
  );
  return { status: 'started' as const, session };
});

const cardioSession = (
  { training: { plan } }: Trainee,
  { titleHe, segments }: CardioOption,
  replacesPlanSessionIndex: number,
): Partial<WorkoutSessionView> & Pick<WorkoutSessionView, 'exercises'> => ({
  kind: 'cardio',
  workoutPlanId: plan?.program.id ?? null,
  planSessionTitle: titleHe,
  replacesPlanSessionIndex,
  exercises: segments.map(({ exerciseId, nameHe, minutes, cueHe }, place) => ({
    ...plannedSlot({ slotIndex: place + 1, exerciseId, name: nameHe, prescription: cueHe, targetSets: 1 }),
    targetHoldSeconds: minutes * 60,
    restSeconds: 0,
  })),
});

export const cardio = { cardioOptions, startCardio };
