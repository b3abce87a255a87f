/*
 * Checks that a drawing loaded on demand replaces its fallback, is there without delay when
 * mounted again, and leaves the fallback standing when loading fails.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { drawing } from './drawing';

const Ring = ({ value }: { value: number }) => <Text>ring {value}</Text>;
const Plain = jest.fn(({ value }: { value: number }) => <Text>plain {value}</Text>);

test('a drawing takes the place of its fallback, and stands there at once the next time', async () => {
  const Drawing = drawing(async () => ({ default: Ring }), Plain);
  const first = await render(<Drawing value={7} />);
  expect(await screen.findByText('ring 7')).toBeTruthy();
  expect(Plain).toHaveBeenCalled();
  await first.unmount();

  // The first render has called the fallback, so its calls are forgotten before the second is
  // judged.
  Plain.mockClear();
  await render(<Drawing value={8} />);
  // Looks without waiting, unlike the first time: a drawing that came late would fail here.
  expect(screen.getByText('ring 8')).toBeTruthy();
  expect(Plain).not.toHaveBeenCalled();
});

test('where a drawing can’t be had, its fallback stays', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const Drawing = drawing<{ value: number }>(() => Promise.reject(new Error('offline')), Plain);
  await render(<Drawing value={7} />);
  expect(screen.getByText('plain 7')).toBeTruthy();
  expect(warn).toHaveBeenCalled();
});
