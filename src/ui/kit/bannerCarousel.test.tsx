/*
 * Checks that the carousel draws its pages from the window's width before any layout event has
 * come.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { BannerCarousel } from './bannerCarousel';

const PAGES = [{ key: 'photo' }, { key: 'ideas' }];

test('pages stand before they are measured, and while their tab is hidden', async () => {
  await render(
    <BannerCarousel
      pages={PAGES}
      page={0}
      onPageChange={() => {}}
      renderPage={(index) => <Text>{PAGES[index]?.key}</Text>}
    />,
  );
  expect(screen.getByText('photo')).toBeOnTheScreen();
  // A width of 0 is falsy, so the layout handler keeps the width it already holds.
  if (screen.root) await fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 0 } } });
  expect(screen.getByText('photo')).toBeOnTheScreen();
});
