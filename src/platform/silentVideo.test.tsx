/*
 * Follows one looping film through mount, leaving the app, coming back and unmount, by counting
 * calls on a fake player. `AppState` is replaced so that `goTo` can play the system's part.
 */
import { render } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { SilentVideo } from './silentVideo';

const mockPlayer = { play: jest.fn(), pause: jest.fn(), release: jest.fn() };
jest.mock('expo-video', () => ({ createVideoPlayer: () => mockPlayer, VideoView: () => null }));

test('a film moves on when the trainee is back in the app, and rests once nobody sees it', async () => {
  const listeners = new Set<(state: 'active' | 'background') => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) } as never;
  });
  const goTo = (state: 'active' | 'background') => {
    for (const listener of listeners) listener(state);
  };
  const { unmount } = await render(<SilentVideo source={1} loop />);
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
  goTo('background');
  goTo('active');
  // One start at mount and one at the return; going to the background adds none.
  expect(mockPlayer.play).toHaveBeenCalledTimes(2);

  await unmount();
  // A looping player is kept for its source, so it is paused and not released.
  expect(mockPlayer.pause).toHaveBeenCalledTimes(1);
  goTo('active');
  // The count stays at 2 because unmounting has removed the listener.
  expect(mockPlayer.play).toHaveBeenCalledTimes(2);
});
