/*
 * Opens a page that leads on to a tab, and checks that it ends there with a single tabs layout in
 * the stack.
 */
import { router, Slot, Stack } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { TabInstead } from './tabInstead';

/**
 * Screens covered by others count as hidden; without this a second layout underneath would go
 * unnoticed.
 */
const hidden = { includeHiddenElements: true };
const routes = {
  _layout: () => <Stack />,
  '(tabs)/_layout': () => (
    <>
      <Text>tabs</Text>
      <Slot />
    </>
  ),
  '(tabs)/today': () => <Text>today</Text>,
  '(tabs)/nutrition': () => <Text>nutrition</Text>,
  camera: () => <TabInstead href="/nutrition" />,
};

// From /today the tabs already lie under the camera; starting at /camera, they don't.
test.each(['/today', '/camera'])(
  'the tabs are there once, whether they were before or not: %s',
  async (initialUrl) => {
    await renderRouter(routes, { initialUrl });
    await act(() => router.navigate('/camera'));
    expect(screen.getByText('nutrition')).toBeOnTheScreen();
    expect(screen.getAllByText('tabs', hidden)).toHaveLength(1);
  },
);
