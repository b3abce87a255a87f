/*
 * Mounts two claimants under one provider and checks that covering and hushing are counted claims
 * rather than switches, so a flag falls only when its last claim is withdrawn.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { AmbientProvider, useAmbient, useAmbientCover, useAmbientStill } from './ambient';

function Screen({ covers, hushes }: { covers: boolean; hushes: boolean }) {
  useAmbientCover(covers);
  useAmbientStill(hushes);
  return null;
}

function State() {
  const { covered, still } = useAmbient();
  return <Text>{`covered: ${covered}, still: ${still}`}</Text>;
}

test('the backdrop stays covered until the last screen that covers it has left or let go', async () => {
  // The two screens let go in different ways: the first stays mounted and turns its prop off, the
  // second unmounts and leaves its effect's cleanup to withdraw both claims.
  const app = (camera: boolean, session: boolean) => (
    <AmbientProvider>
      <State />
      <Screen covers={camera} hushes={false} />
      {session && <Screen covers hushes />}
    </AmbientProvider>
  );
  const { rerender } = await render(app(true, true));
  expect(screen.getByText('covered: true, still: true')).toBeOnTheScreen();
  await rerender(app(true, false));
  expect(screen.getByText('covered: true, still: false')).toBeOnTheScreen();
  await rerender(app(false, false));
  expect(screen.getByText('covered: false, still: false')).toBeOnTheScreen();
});
