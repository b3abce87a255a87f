import { act, render, screen } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Text } from '../text/text';
import { Sheet } from './sheet';
import { removeLayers, SheetHost } from './sheetHost';

const PHONE = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, bottom: 24, left: 0, right: 0 },
};

const sheet = (open: boolean, words: string) => (
  <GestureHandlerRootView>
    <SafeAreaProvider initialMetrics={PHONE}>
      <SheetHost>
        <Sheet open={open} title="ארוחות" onClose={() => undefined}>
          <Text>{words}</Text>
        </Sheet>
      </SheetHost>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

test('a sheet that was taken away stays away, whatever changes in it, until it opens anew', async () => {
  const { rerender } = await render(sheet(true, 'אתמול'));
  await rerender(sheet(true, 'היום'));
  expect(screen.getByText(/היום/)).toBeOnTheScreen();

  await act(removeLayers);
  await rerender(sheet(true, 'מחר'));
  expect(screen.queryByText(/מחר/)).toBeNull();

  await rerender(sheet(false, 'מחר'));
  await rerender(sheet(true, 'מחר'));
  expect(screen.getByText(/מחר/)).toBeOnTheScreen();
});
