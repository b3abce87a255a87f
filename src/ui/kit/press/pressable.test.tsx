import { fireEvent, render, screen } from '@testing-library/react-native';
import { Pressable } from './pressable';

const mockOrder: unknown[] = [];

jest.mock('@/session/analytics/tracker', () => ({
  analytics: {
    currentScreen: () => null,
    track: (_name: string, props: object, event: { target: string }) => mockOrder.push([event.target, props]),
  },
}));

test('a press is counted under its fixed name before its handler runs', async () => {
  await render(
    <Pressable
      testID="dismiss"
      analyticsId="stale-plan:dismiss"
      analyticsKind="row"
      onPress={() => mockOrder.push('pressed')}
      onLongPress={() => mockOrder.push('held')}
    />,
  );
  await fireEvent.press(screen.getByTestId('dismiss'));
  await fireEvent(screen.getByTestId('dismiss'), 'longPress');
  expect(mockOrder).toEqual([
    ['stale-plan:dismiss', { kind: 'row' }],
    'pressed',
    ['stale-plan:dismiss', { kind: 'row', long: true }],
    'held',
  ]);
});
