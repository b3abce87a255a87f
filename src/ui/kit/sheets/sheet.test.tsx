/*
 * Tests a sheet together with the host that draws it: removal from outside, sealing of the page
 * beneath, the phone's back and the focus of screen readers. The tests render the page, change the
 * sheet's props by rendering it again, and look at what can still be found or which callback ran.
 * Because `onClose` here never changes `open`, closing takes a further render with `open` false.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, BackHandler, DeviceEventEmitter } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Pressable } from '../press/pressable';
import { Text } from '../text/text';
import { Sheet } from './sheet';
import { closeSheets, removeLayers, SheetHost } from './sheetHost';

const PHONE = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, bottom: 24, left: 0, right: 0 },
};

/**
 * The words are a parameter so that a test can change what an open sheet holds and see whether the
 * change is drawn.
 */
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

  // The host's layers are emptied while `open` is still true. The next render brings new content,
  // which must not put the layer back.
  await act(removeLayers);
  await rerender(sheet(true, 'מחר'));
  expect(screen.queryByText(/מחר/)).toBeNull();

  // Only the passage through false counts as a new opening.
  await rerender(sheet(false, 'מחר'));
  await rerender(sheet(true, 'מחר'));
  expect(screen.getByText(/מחר/)).toBeOnTheScreen();
});

test('while a sheet saves it stays, and nothing beneath it is read; one without a way out leaves that in reach', async () => {
  const onClose = jest.fn();
  const page = (held: object) => (
    <GestureHandlerRootView>
      <SafeAreaProvider initialMetrics={PHONE}>
        <SheetHost>
          <Text>העמוד</Text>
          <Sheet open title="ארוחות" onClose={onClose} {...held} />
        </SheetHost>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
  const { rerender } = await render(page({ dismissible: false }));
  expect(screen.queryByText(/העמוד/)).toBeNull();
  // `closeSheets` asks sheets to close, and one that can't be dismissed must not pass this on to
  // `onClose`.
  await act(closeSheets);
  expect(onClose).not.toHaveBeenCalled();

  // With no close button either, the sheet no longer seals the page, so its text can be found
  // again.
  await rerender(page({ dismissible: false, showClose: false }));
  expect(screen.getByText(/העמוד/)).toBeOnTheScreen();
});

test('the phone’s back closes the sheet, and only then leaves the page', async () => {
  // Returning true claims the event, as a router that handles back would.
  const leavesPage = jest.fn(() => true);
  // Subscribed before the sheet is rendered: `BackHandler` asks the latest subscriber first, so
  // the sheet gets its turn before the page.
  const router = BackHandler.addEventListener('hardwareBackPress', leavesPage);
  const onClose = jest.fn();
  const page = (open: boolean, props = {}) => (
    <GestureHandlerRootView>
      <SafeAreaProvider initialMetrics={PHONE}>
        <SheetHost>
          <Sheet open={open} title="ארוחות" onClose={onClose} {...props} />
        </SheetHost>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
  const { rerender } = await render(page(true));
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  // The counts are running totals, first of closings and then of page exits. Here the sheet took
  // the event and the page never heard of it.
  expect([onClose, leavesPage].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  await rerender(page(false));
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect([onClose, leavesPage].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);

  // While it saves, nothing leaves; beneath a drawer that waits for an answer lies the page's own way out.
  await rerender(page(true, { dismissible: false }));
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  // Neither count moves: the sheet takes the event without closing.
  expect([onClose, leavesPage].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  await rerender(page(true, { dismissible: false, showClose: false }));
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect([onClose, leavesPage].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);
  // Otherwise this handler would stay subscribed during the tests that follow.
  router.remove();
});

test('a screen reader begins in the sheet, and goes back to what opened it', async () => {
  jest.useFakeTimers();
  const readFrom = jest.mocked(AccessibilityInfo.sendAccessibilityEvent);
  const page = (open: boolean) => (
    <>
      {sheet(open, 'היום')}
      <Pressable testID="opener" onPress={() => undefined} />
    </>
  );
  const { rerender } = await render(page(false));
  // Passed as the press's `currentTarget`, so that the last focus call can be recognised as going
  // to the opener.
  const opener = { is: 'the opener' };
  await fireEvent.press(screen.getByTestId('opener'), { currentTarget: opener });

  await rerender(page(true));
  await act(() => jest.advanceTimersByTime(600));
  // The full list of calls is compared, so opening must move the focus exactly once.
  expect(readFrom.mock.calls).toEqual([[expect.anything(), 'focus']]);

  await rerender(page(false));
  await act(() => jest.advanceTimersByTime(200));
  expect(readFrom).toHaveBeenLastCalledWith(expect.objectContaining(opener), 'focus');
  // Fake timers would otherwise carry over into later tests in this file.
  jest.useRealTimers();
});
