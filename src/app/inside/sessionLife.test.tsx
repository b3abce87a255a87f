import { render, waitFor } from '@testing-library/react-native';
import { openGym } from '@/testing/gym';
import { moment } from '@/testing/pass';
import { mend, spoil } from '@/testing/trainee';
import { SessionLife } from './sessionLife';

test('a set logged without a connection is sent whatever page the app opens at next', async () => {
  const gym = await openGym();
  const [row] = gym.rows();
  if (!row) throw new Error('There is nothing to do');
  for (const procedure of ['workoutSession.logSet', 'workoutSession.active']) {
    spoil({ procedure, effect: { kind: 'drop' } });
  }
  const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3 };
  gym.logging().confirm({ ...row, reps: 8, loadKg: 60 }, row.slotId, null, context);

  await moment();
  const app = await gym.reopenElsewhere();
  mend();
  expect(gym.there().exercises[0]?.sets).toEqual([]);
  await render(<SessionLife ready />, { wrapper: app.wrapper });
  await waitFor(() => expect(gym.there().exercises[0]?.sets).toMatchObject([{ reps: 8 }]));
});
