/*
 * Checks how sessions are spread over the liked weekdays, first by the chosen days alone and then
 * through the API, where a new programme must mark no session as missed. The second part sets the
 * shared clock before a trainee signs in.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';
import { spreadDays } from './spreadDays';

// Equal costs go to the earliest choice: for two sessions, sun wed and sun thu both have gaps of 3
// and 4 days, 9 + 16 = 25, and sun wed comes first.
test.each<[string, number, string]>([
  ['sun mon tue wed thu', 3, 'sun tue thu'],
  ['thu wed tue mon sun', 2, 'sun wed'],
  ['sun mon tue wed thu fri sat', 1, 'sun'],
  ['mon tue wed', 2, 'mon wed'],
  ['tue fri', 2, 'tue fri'],
  ['sun tue', 3, 'sun tue thu'],
  ['', 3, ''],
])('of "%s", %i sessions take "%s"', (liked, count, days) => {
  expect(spreadDays(liked.split(' ').filter(Boolean) as TraineeWeekday[], count)).toEqual(
    days.split(' ').filter(Boolean),
  );
});

test('whatever the day on which a programme begins, nothing is missed of the days before', async () => {
  const wishes = [['sun', 'mon', 'tue', 'wed', 'thu'], ['sun', 'tue', 'thu'], ['fri']] as TraineeWeekday[][];
  for (let day = 1; day <= 7; day++) {
    clock.set(new Date(`2026-03-0${day}T20:00:00Z`));
    for (const preferredDays of wishes) {
      const { api } = signedInWith('joined');
      await api.kyc.answers.save({ step: 't02', answers: { sessionsPerWeek: 3, preferredDays } });
      for (const rebuild of [
        () => api.training.recalculateProgram({}),
        () => api.training.rebuildProgram({}),
      ]) {
        await rebuild();
        const { program, preferredTrainingDays } = await api.training.current({});
        expect(preferredTrainingDays).toHaveLength(3);
        expect(program?.sessions.map(({ completion }) => completion.state)).toEqual(
          Array(3).fill('not_started'),
        );
      }
    }
  }
});
