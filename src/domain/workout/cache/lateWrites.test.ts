import { openGym } from '@/testing/gym';
import { pass } from '@/testing/pass';
import { spoil } from '@/testing/trainee';

const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };

test('a correction on its way isn’t undone with the late one that it corrects', async () => {
  const gym = await openGym();
  const slowly = (ms: number) =>
    spoil({ procedure: 'workoutSession.editSet', effect: { kind: 'delay', ms }, times: 1 });
  const confirm = (reps: number) => {
    const [row] = gym.rows();
    if (row) gym.logging().confirm({ ...row, reps }, row.slotId, null, context);
  };
  const there = () => gym.there().exercises[0]?.sets.map(({ reps }) => reps);
  confirm(8);
  await pass(5000);
  // Given up before it is carried out, and sent again by then.
  slowly(25_000);
  confirm(9);
  await pass(11_000);
  confirm(10);
  await pass(26_000);
  expect(there()).toEqual([9]);

  slowly(8000);
  confirm(11);
  await pass(120_000);
  expect(there()).toEqual([11]);
});

test('a set that was taken back stays away, though the app is closed and opened twice before its log arrives', async () => {
  const gym = await openGym();
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'delay', ms: 20_000 }, times: 1 });
  const [row] = gym.rows();
  if (row) gym.logging().confirm({ ...row, reps: 8 }, row.slotId, null, context);
  // Given up, and sent again by then.
  await pass(12_000);
  const [logged] = gym.rows();
  if (logged) gym.logging().removeRow(logged, logged.slotId);
  await pass(1000);
  await gym.dieAndReopen();
  await gym.dieAndReopen();
  const there = () => gym.there().exercises.flatMap(({ sets }) => sets.map(({ reps }) => reps));
  expect(there()).toEqual([]);
  await pass(10_000);
  expect(there()).toEqual([8]);
  await pass(60_000);
  expect(there()).toEqual([]);
});
