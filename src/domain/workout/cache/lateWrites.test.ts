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
