import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { installFootPublisher } from './pinnedFoot';
import { ScreenLayout, type ScreenLayoutProps } from './screenLayout';

jest.mock('react-native-safe-area-context', () => ({
  initialWindowMetrics: null,
  useSafeAreaInsets: () => ({ top: 24, bottom: 34 }),
}));

// The test's scroll view has no native half to follow.
jest.mock('./useHeaderScroll', () => ({ useHeaderScroll: () => ({ onScroll: jest.fn() }) }));

const published = jest.fn();
installFootPublisher(({ height }) => {
  published(height);
  return null;
});

/** The room above and below the content, once the dock has measured itself. */
async function roomOf(props: ScreenLayoutProps, dockHeight = 0) {
  const content = <View testID="content" />;
  await render(
    <ScreenLayout {...props} dock={<View testID="dock" />}>
      {content}
    </ScreenLayout>,
  );
  const bottomArea = screen.getByTestId('dock').parent;
  if (!bottomArea) throw new Error('no bottom area');
  // Nothing is laid out natively here, so the event goes by hand to the dock's parent, whose
  // handler stores the dock height.
  await fireEvent(bottomArea, 'layout', { nativeEvent: { layout: { height: dockHeight } } });
  // Found by position: a wrapper added around the content would shift this lookup off the element
  // that holds the padding.
  const list = screen.getByTestId('content').parent?.parent;
  const { paddingTop, paddingBottom } = StyleSheet.flatten(list?.props.contentContainerStyle);
  return { paddingTop, paddingBottom, foot: published.mock.lastCall?.[0] };
}

// With a dock of 80 the content keeps 80 + 12 = 92, while the foot takes the larger of 34 and 80.
test.each<[string, ScreenLayoutProps, number, object]>([
  ['under a header', {}, 0, { paddingTop: 130, paddingBottom: 34, foot: 34 }],
  ['headerless', { headerless: true, bottomInset: 10 }, 0, { paddingTop: 24, paddingBottom: 44, foot: 44 }],
  ['bleeding to the top', { bleedTop: true }, 0, { paddingTop: 0 }],
  ['above a dock', {}, 80, { paddingBottom: 92, foot: 80 }],
  ['that minds its dock itself', { dockManagesItsOwnRoom: true }, 80, { paddingBottom: 34, foot: 80 }],
])('a screen %s', async (_, props, dockHeight, room) => {
  expect(await roomOf(props, dockHeight)).toMatchObject(room);
});
