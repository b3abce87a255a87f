/*
 * Answers three calls about the trainee's current plan: what could replace a line, what a line
 * could be paired with, and saving an edit. The first two read the plan, and give a reason where
 * there is nothing to offer. `save` has `edited` change the session as the trainee sees it today,
 * puts what that form leaves out back behind it, and checks the plan before and after. A revision
 * is stored if the edit brings no new blocking failure.
 */
import type { Exercise } from '@/contracts/exercises/prescription';
import type { PlanPairings, PlanSwapAlternatives } from '@/contracts/training/planEdit';
import { minutesOf } from '../../coaching/prescription';
import { canPair, pairingOf } from '../../coaching/supersets';
import { signedIn } from '../../procedures';
import { substitutesFor } from '../exercises/circumstances';
import { requestNow } from '../training/basis';
import { checkPlan, exerciseOfLine } from '../training/planChecks';
import { parted, preparedAfter, preparedToday } from '../training/preparedSession';
import { revisePlan } from '../training/programs';
import { liveWorkout } from '../workoutSession/workouts';
import { edited, InvalidTarget } from './edits';

const { planEdit: procedures } = signedIn;

const MOST_ALTERNATIVES = 8;

const alternatives = procedures.alternatives.handler(
  ({ input, context: { trainee } }): PlanSwapAlternatives => {
    const { plan } = trainee.training;
    if (!plan) return { kind: 'none', reason: 'no_active_plan' };
    const lines = plan.program.sessions[input.sessionIndex]?.exercises ?? [];
    const line = lines[input.exerciseIndex];
    if (!line) return { kind: 'none', reason: 'row_not_found' };
    const exercise = exerciseOfLine(line);
    if (!exercise || !line.prescribed) return { kind: 'none', reason: 'row_states_no_prescription' };
    const taken = lines.map(({ prescribed }) => prescribed?.exerciseKey);
    // Filtered before it is cut, so up to eight usable ones remain. `nameEn` doubles as the
    // exercise key, which is why it can be compared with the keys in `taken`.
    const fitting = substitutesFor(exercise, trainee)
      .filter((one) => !one.objection && !taken.includes(one.exercise.nameEn))
      .slice(0, MOST_ALTERNATIVES)
      .map(({ exercise: { nameEn, nameHe, equipment } }) => ({
        exerciseKey: nameEn,
        nameHe,
        nameEn,
        equipment: [...equipment],
      }));
    return fitting.length
      ? { kind: 'available', alternatives: fitting }
      : { kind: 'none', reason: 'no_other_movement_in_group' };
  },
);

const pairings = procedures.pairings.handler(({ input, context: { trainee } }): PlanPairings => {
  const { plan } = trainee.training;
  if (!plan) return { kind: 'none', reason: 'no_active_plan' };
  const lines = plan.program.sessions[input.sessionIndex]?.exercises ?? [];
  const line = lines[input.exerciseIndex];
  if (!line) return { kind: 'none', reason: 'row_not_found' };
  const exercise = exerciseOfLine(line);
  if (!exercise) return { kind: 'none', reason: 'movement_unresolved' };
  if (line.prescribed?.setKind !== 'working' || !canPair(exercise)) {
    return { kind: 'none', reason: 'row_not_pairable' };
  }
  // `flatMap` hands over the place among all lines of the session; filtering first would lose it.
  const partners = lines.flatMap((other, exerciseIndex) => {
    const partner = exerciseOfLine(other);
    const isOpen = other !== line && other.prescribed?.setKind === 'working' && partner && canPair(partner);
    return isOpen ? [{ exerciseIndex, ...pairingOf(exercise, partner) }] : [];
  });
  return partners.length ? { kind: 'available', partners } : { kind: 'none', reason: 'no_partner_in_day' };
});

const save = procedures.save.handler(({ input: { edit, scope }, context: { trainee }, errors }) => {
  const { plan } = trainee.training;
  if (!plan) throw errors.NO_ACTIVE_PLAN();
  // What is for today only is kept by the phone until the workout starts.
  if (scope === 'today_only') throw errors.PLAN_EDIT_SCOPE_UNSUPPORTED();
  if (liveWorkout(trainee)) throw errors.REBUILD_BLOCKED_BY_SESSION();
  const invalid = ({ field, reason }: InvalidTarget) =>
    errors.PLAN_EDIT_TARGET_INVALID({ data: { field, reason } });
  const session = plan.program.sessions[edit.sessionIndex];
  if (!session) throw invalid(new InvalidTarget('session', 'not_found'));

  // The trainee sees today's form of the session, and keeps it: what that leaves out stays behind the others.
  const { prepared } = trainee.training;
  const form = preparedToday(trainee, edit.sessionIndex);
  // Without a form for today the whole session is shown. The edit's indexes count in `shown`;
  // `leftOut` goes along so that an exercise hidden today can't be added a second time.
  const [shown, leftOut] = form ? parted(session.exercises, form) : [session.exercises, []];
  let todays: Exercise[];
  try {
    todays = edited(trainee, plan, shown, edit, leftOut);
  } catch (error) {
    throw error instanceof InvalidTarget ? invalid(error) : error;
  }
  const exercises = [...todays, ...leftOut];
  const sessions = plan.program.sessions.map((one) =>
    one === session ? { ...one, exercises, estimatedMinutes: Math.round(minutesOf(exercises)) } : one,
  );
  const request = requestNow(trainee, plan);
  // An edit answers for what it causes itself: with x failing before, and x and y after, y alone
  // blocks it. A plan that already fails a check can therefore still be edited.
  const before = checkPlan(trainee, plan.program.sessions, request);
  const after = checkPlan(trainee, sessions, request);
  const failedChecks = after.blocking.filter((code) => !before.blocking.includes(code));
  const advisories = after.remarks.filter((code) => !before.remarks.includes(code));
  // This returns before `revisePlan`, so a rejected edit leaves the plan as it was. New advisories
  // are listed behind the failures.
  if (failedChecks.length)
    return { status: 'rejected' as const, failedChecks: [...failedChecks, ...advisories] };

  const source = 'user_edited' as const;
  // The revision is given all remarks on the plan, while the answer to the client names the new
  // ones.
  const planId = revisePlan(trainee, plan, { sessions, source, advisories: after.remarks });
  // `prepared` was read before the revision and is set after it, so it holds whatever the revision
  // does to that field. Where today has a form of its own, it is brought in line with the edited
  // lines.
  trainee.training.prepared = form ? preparedAfter(form, shown, todays) : prepared;
  return { status: 'saved' as const, planId, advisories };
});

export const planEdit = { alternatives, pairings, save };
