/*
 * Runs plan edits through the API of a signed-in test trainee and reads the programme back to see
 * what became of it. `sessionOf` gives the first session's lines together with the indexes of the
 * working ones, by which edits name their targets, and `save` sends an edit that is to hold from
 * now on. The tests follow a chain of edits, a session shortened for today, a workout taken up
 * again, refusals, a healed injury and a load that is too heavy.
 */
import type { TraineeApiClient } from '@/contracts/client';
import type { PlanEdit } from '@/contracts/training/planEdit';
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';

async function sessionOf(api: TraineeApiClient) {
  const { program } = await api.training.current({});
  const lines = program?.sessions[0]?.exercises ?? [];
  // These are places among all lines of the session, preparation included; `keys` has the same
  // order as `working`.
  const working = lines.flatMap(({ prescribed }, index) =>
    prescribed?.setKind === 'working' ? [index] : [],
  );
  return {
    id: program?.id,
    lines,
    working,
    keys: working.map((index) => lines[index]?.prescribed?.exerciseKey),
  };
}

const save = (api: TraineeApiClient, edit: PlanEdit) => api.planEdit.save({ edit, scope: 'from_now_on' });

test('the programme itself changes, and stays explained', async () => {
  const { api } = signedInWith('joined');
  const before = await sessionOf(api);
  const [first = 0, second = 0, third = 0] = before.working;

  const offered = await api.planEdit.alternatives({ sessionIndex: 0, exerciseIndex: second });
  if (offered.kind === 'none') throw new Error(offered.reason);
  const exerciseKey = offered.alternatives[0]?.exerciseKey ?? '';
  const swap = { kind: 'swap_exercise', sessionIndex: 0, exerciseIndex: second, exerciseKey } as const;
  expect(await save(api, swap)).toMatchObject({ status: 'saved' });
  expect((await sessionOf(api)).keys[1]).toBe(exerciseKey);

  const pair = {
    kind: 'pair_exercises',
    sessionIndex: 0,
    exerciseIndex: third,
    partnerExerciseIndex: second,
  };
  await save(api, pair as PlanEdit);
  const paired = await sessionOf(api);
  expect(paired.lines[second]?.prescribed?.supersetWithNext).not.toBeNull();

  await save(api, { kind: 'reorder_exercises', sessionIndex: 0, order: [...paired.working].reverse() });
  const turned = await sessionOf(api);
  expect(turned.keys).toEqual([...paired.keys].reverse());
  // Turned round, the partner stands before the exercise that carried the mark, so the superset
  // can't stay.
  expect(turned.lines.every(({ prescribed }) => !prescribed?.supersetWithNext)).toBe(true);

  await save(api, { kind: 'remove_exercise', sessionIndex: 0, exerciseIndex: turned.working[0] ?? 0 });
  await save(api, { kind: 'add_exercise', sessionIndex: 0, exerciseKey: 'Face Pull' });
  const { program, rationale } = await api.training.current({});
  expect(program).toMatchObject({ source: 'user_edited' });
  expect(program?.sessions[0]?.exercises.map(({ metadata }) => metadata?.nameEn)).toContain('Face Pull');
  expect(rationale?.sessions[0]?.exercises).toHaveLength(program?.sessions[0]?.exercises.length ?? 0);
  // Preparation lines stand before the first working one. The fallback of 0, for a session without
  // working lines, would fail here too.
  expect(first).toBeGreaterThan(0);
});

test('a session that was shortened for today stays so when the programme itself changes', async () => {
  const { api } = signedInWith('joined');
  const whole = await sessionOf(api);
  await api.training.prepareShortSession({ planSessionIndex: 0, minutes: 25 });
  const short = await sessionOf(api);
  // This counts on the short session being the beginning of the whole one, so that what follows
  // its length is what was left out.
  const left = whole.keys.slice(short.keys.length);
  expect(left.length).toBeGreaterThan(0);

  const target = { sessionIndex: 0 };
  const order = [...short.working].reverse();
  await save(api, { kind: 'reorder_exercises', ...target, order });
  await save(api, { kind: 'add_exercise', ...target, exerciseKey: 'Face Pull' });
  // This exercise isn't shown today but still belongs to the programme, so adding it would make it
  // double tomorrow.
  const again = save(api, { kind: 'add_exercise', ...target, exerciseKey: left[0] ?? '' });
  await expect(again).rejects.toMatchObject({ data: { reason: 'movement_already_in_session' } });
  const todays = [...short.keys.toReversed(), 'Face Pull'];
  expect((await sessionOf(api)).keys).toEqual(todays);
  // 86,400,000 ms are 24 hours. The short form was for today, so a day later the lines it left out
  // are back, behind the edited ones.
  clock.set(new Date(clock.now().getTime() + 86_400_000));
  expect((await sessionOf(api)).keys).toEqual([...todays, ...left]);
});

test('a workout that was cut short can be taken up again after its programme was edited', async () => {
  const { api, trainee } = signedInWith('joined', 'runningWorkout');
  const sessionId = trainee.workouts.at(-1)?.session.id ?? '';
  // Saving an edit is refused while a workout is live, so this one has to be finished first.
  await api.workoutSession.finish({ sessionId });
  await save(api, { kind: 'add_exercise', sessionIndex: 0, exerciseKey: 'Face Pull' });
  const { session } = await api.workoutSession.resumePartial({ sessionId });
  expect(session.status).toBe('in_progress');
});

test('an edit that makes no sense is refused, and the programme stays as it was', async () => {
  const { api } = signedInWith('joined', 'injured');
  const { id, keys, working } = await sessionOf(api);
  const target = { sessionIndex: 0 };
  // Each edit stands with the reason it should get. The order with 0 in front is also longer than
  // the list of exercises, but preparation lines are checked for first.
  const refused: [PlanEdit, string][] = [
    [{ kind: 'add_exercise', ...target, exerciseKey: keys[0] ?? '' }, 'movement_already_in_session'],
    [{ kind: 'add_exercise', ...target, exerciseKey: 'Barbell Back Squat' }, 'not_available'],
    [{ kind: 'reorder_exercises', ...target, order: working.slice(1) }, 'order_incomplete'],
    [{ kind: 'reorder_exercises', ...target, order: [0, ...working] }, 'order_moves_preparation'],
    [{ kind: 'remove_exercise', sessionIndex: 9, exerciseIndex: 0 }, 'not_found'],
  ];
  for (const [edit, reason] of refused) {
    await expect(save(api, edit)).rejects.toMatchObject({
      code: 'PLAN_EDIT_TARGET_INVALID',
      data: { reason },
    });
  }
  // The index is that of a real exercise, so it is the scope that gets this edit refused.
  const removal = { kind: 'remove_exercise', ...target, exerciseIndex: working[0] ?? 0 } as const;
  await expect(api.planEdit.save({ edit: removal, scope: 'today_only' })).rejects.toMatchObject({
    code: 'PLAN_EDIT_SCOPE_UNSUPPORTED',
  });
  // The same id after six refused edits is the sign that none of them was saved.
  expect((await sessionOf(api)).id).toBe(id);
});

test('what strains an injury can be added once that has healed', async () => {
  const { api, trainee } = signedInWith('joined', 'injured');
  const add = () => save(api, { kind: 'add_exercise', sessionIndex: 0, exerciseKey: 'Leg Extension' });
  await expect(add()).rejects.toMatchObject({ data: { reason: 'not_available' } });
  // The same edit is sent again. What harms the trainee is worked out anew on each call, so the
  // changed answer counts at once.
  trainee.answers.b05 = { safety: 'none' };
  expect(await add()).toMatchObject({ status: 'saved' });
});

test('an exercise whose empty bar is too heavy is turned down by name', async () => {
  const { api, trainee } = signedInWith('joined');
  Object.assign(trainee.answers, { b03: { ...trainee.answers.b03, weightKg: 45 } });
  const heavy = { kind: 'add_exercise', sessionIndex: 0, exerciseKey: 'Barbell Curl' } as const;
  // A failed check comes back as a status, not as an error like the refusals above. The list has
  // to match in full, so no advisory may come with it.
  expect(await save(api, heavy)).toMatchObject({ status: 'rejected', failedChecks: ['load_floor'] });
});
