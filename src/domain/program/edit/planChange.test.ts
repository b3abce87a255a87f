/*
 * Checks that a change still hits the right session and the right line after the programme has
 * moved on. Sessions come from sample trainees and are varied by copying, which gives lines of one
 * name and sessions of one title. The shown result, the edit for the service and the check whether
 * a change is already made have to agree on which line is meant.
 */
import { curl } from '@/testing/curl';
import { traineeWith } from '@/testing/trainee';
import { prepKindOf, workingRows } from '../planSession';
import {
  changedPlanSession,
  isPlanChangeMade,
  type PlanChange,
  placeOfSession,
  planEditOf,
} from './planChange';

test('a session is found again after others were removed elsewhere, though all have one title', () => {
  const sessions = traineeWith('joined').training.plan?.program.sessions ?? [];
  const [first, second, third] = sessions;
  if (!first || !second || !third) throw new Error('too few sessions');
  expect(new Set(sessions.map(({ title }) => title)).size).toBe(1);
  const places = (now: typeof sessions) =>
    sessions.map((_, sessionIndex) => placeOfSession(now, { sessions, sessionIndex }));
  expect(places(sessions)).toEqual([0, 1, 2]);
  // The list gives the present place of the first, second and third session. Here the first is
  // gone, hence −1, and the others moved up from 1 and 2 to 0 and 1.
  expect(places([second, third])).toEqual([-1, 0, 1]);
  expect(places([first, third])).toEqual([0, -1, 1]);
  expect(places([{ ...first, title: 'רגליים' }])).toEqual([-1, -1, -1]);
});

test('of an exercise that stands in a session twice, one is changed, and that only once', () => {
  const [session] = traineeWith('joined').training.plan?.program.sessions ?? [];
  const [first, second, third] = session ? workingRows(session) : [];
  if (!session || !first || !second || !third) throw new Error('too few exercises');
  // Only the text differs from the first. The order is compared by name and text, so with equal
  // texts a swap of the two would look like no change.
  const again = { ...first, prescriptionText: 'קל יותר' };
  const before = { ...session, exercises: [first, second, again, third] };
  const lineAt = (index: number) => ({ name: before.exercises[index]?.name ?? '', prepKind: null, index });
  const changes: [PlanChange, typeof before.exercises][] = [
    [{ kind: 'remove', line: lineAt(2) }, [first, second, third]],
    [{ kind: 'reorder', lines: [2, 1, 0, 3].map(lineAt) }, [again, second, first, third]],
  ];
  for (const [change, exercises] of changes) {
    expect(isPlanChangeMade(before, change, before)).toBe(false);
    expect(planEditOf(before, 0, change)).toMatchObject(
      change.kind === 'remove' ? { exerciseIndex: 2 } : { order: [2, 1, 0, 3] },
    );
    const after = changedPlanSession(before, change);
    expect(after.exercises).toEqual(exercises);
    // After the removal one line of that name still stands there. The change counts as made
    // because there were 2 in `before` and now there is 1, so a second try won't remove the other.
    expect(isPlanChangeMade(after, change, before)).toBe(true);
  }
});

test('an exercise whose superset has lost its other half is done alone, and no superset moves on to the next one', () => {
  const [session] = traineeWith('variedProgram').training.plan?.program.sessions ?? [];
  const rows = session ? workingRows(session) : [];
  const lead = rows.findIndex(({ prescribed }) => prescribed?.supersetWithNext);
  if (!session || lead < 0) throw new Error('no superset');
  const lines = rows.map(({ name }) => ({
    name,
    prepKind: null,
    index: session.exercises.findIndex((one) => one.name === name),
  }));
  const pairsAfter = (change: PlanChange) =>
    changedPlanSession(session, change).exercises.filter(({ prescribed }) => prescribed?.supersetWithNext);
  const [half, last] = [lines[lead + 1], lines.at(-1)];
  if (!half || !last) throw new Error('too few exercises');
  expect(pairsAfter({ kind: 'remove', line: half })).toEqual([]);
  // With its other half at the end, the lead is followed by another exercise. Its mark has to go,
  // or it would bind those two.
  expect(pairsAfter({ kind: 'reorder', lines: lines.toSpliced(lead + 1, 1).concat(half) })).toEqual([]);
  expect(pairsAfter({ kind: 'remove', line: last })).toEqual([rows[lead]]);
});

test('the sets that lead up to an exercise go with it, also when another takes its place', () => {
  const [session] = traineeWith('joined').training.plan?.program.sessions ?? [];
  const led = session?.exercises.findIndex((one) => prepKindOf(one) === 'ramp_up') ?? -1;
  // A set that leads up bears the name of its exercise, so the name alone would find that set
  // first. With `prepKind` null the line means the exercise itself.
  const line = { name: session?.exercises[led]?.name ?? '', prepKind: null, index: led + 1 };
  if (!session || led < 0) throw new Error('nothing leads up to an exercise');
  for (const change of [{ kind: 'remove', line } as const, { kind: 'swap', line, exercise: curl } as const]) {
    const names = changedPlanSession(session, change).exercises.map(({ name }) => name);
    expect(names).not.toContain(line.name);
  }
});
