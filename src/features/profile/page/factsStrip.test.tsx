/*
 * Renders the strip with one session a week and checks that its label takes the Hebrew singular
 * for a workout.
 */
import { render, screen } from '@testing-library/react-native';
import { FactsStrip } from './factsStrip';

test('who trains once a week has one workout', async () => {
  const figures = { weightKg: 70, kcal: 2000, proteinG: 100, sessionsPerWeek: 1 };
  await render(
    <FactsStrip {...figures} weightPending={false} targetsPending={false} sessionsPending={false} />,
  );
  expect(screen.getByText(/אימון בשבוע/)).toBeTruthy();
});
