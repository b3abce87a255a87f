/*
 * Checks that awards remain readable on a device where the drawing library can't be loaded. A coin
 * and an open drawer are rendered together, and the texts, the number and the medallion's place
 * must all be there.
 */
import { render, screen } from '@testing-library/react-native';
import { pass } from '@/testing/pass';
import { sampleAward } from '@/testing/sampleJourney';
import { openApp } from '@/testing/trainee';
import { AwardDrawer } from './awardDrawer';
import { AwardOrb } from './awardOrb';

// Jest hoists this above the imports, so whatever loads the library during the test gets the
// error.
jest.mock('@shopify/react-native-skia', () => {
  throw new Error('no drawing library');
});

test('where no coin can be drawn, its number and all that is said of it still show', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const app = await openApp();
  const award = sampleAward({ key: 'workouts-10' });
  await render(
    <>
      <AwardOrb earned value={10} tone="consistency" />
      <AwardDrawer celebrate award={award} awards={[award]} onClose={() => {}} />
    </>,
    { wrapper: app.wrapper },
  );
  expect(await screen.findByText(/נכנסים לקצב/)).toBeOnTheScreen();
  expect(screen.getByText(/בפברואר/)).toBeOnTheScreen();
  // Hidden elements are searched as well, because the number may be kept from screen readers.
  expect(screen.getByText('10', { includeHiddenElements: true } as never)).toBeTruthy();
  await pass(1000);
  expect(screen.getByTestId('award-medallion')).toBeOnTheScreen();
});
