/*
 * Renders a set with 0 kg beside one with 60 kg and checks that only the second line names a
 * weight.
 */
import { render, screen } from '@testing-library/react-native';
import { sampleTraining } from '@/testing/sampleTraining';
import { LoggedToday } from './loggedToday';

test('what was done without a weight names none', async () => {
  const set = { completedAt: '2026-03-01T16:00:00.000Z', reps: 12, durationSeconds: null };
  const completedSets = [
    { ...set, id: 'a', exerciseName: 'שכיבות סמיכה', loadKg: 0 },
    { ...set, id: 'b', exerciseName: 'סקוואט', loadKg: 60 },
  ];
  await render(
    <LoggedToday training={{ ...sampleTraining(), completedSets }} live={null} timeZone="Asia/Jerusalem" />,
  );
  // Matches the whole text, so the other line, which has 12 repetitions too but goes on with its
  // weight, is not found here.
  expect(screen.getByText('12 חזרות')).toBeOnTheScreen();
  expect(screen.getAllByText(/ק״ג/)).toHaveLength(1);
});
