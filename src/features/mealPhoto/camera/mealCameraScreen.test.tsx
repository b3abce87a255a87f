/*
 * Walks the camera screen from a picked library photo to its stage, on to taking another shot, and
 * back by the system's back event.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { folder } from '@/platform/files';
import { openApp, traineeWith } from '@/testing/trainee';
import { MealCameraScreen } from './mealCameraScreen';

jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  useRouter: () => ({}),
  usePathname: () => '/meal-camera',
}));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/imageEditor', () => ({ openPicture: () => Promise.reject(new Error()) }));
/**
 * Jest lifts the mock factories above the imports and lets them refer to outer variables whose
 * names start with "mock". The array is read when photos are picked, so a push inside the test
 * still counts.
 */
const mockPicked: MealPhotoSubject[] = [];
jest.mock('./pickShots', () => ({ pickShots: async () => mockPicked }));

test("the phone's back leads from the camera to the shots that it has", async () => {
  URL.createObjectURL = () => 'blob:shot';
  URL.revokeObjectURL = () => {};
  mockPicked.push({ uri: folder('cache', 'picked').write('shot.jpg', btoa('shot')), temporaryFile: true });
  const { wrapper } = await openApp(traineeWith('joined'));
  await render(<MealCameraScreen reading={() => null} />, { wrapper });
  await fireEvent.press(await screen.findByTestId('meal-open-library'));
  await fireEvent.press(await screen.findByTestId('meal-add-shot'));
  // Adding another shot takes the stage away, and its send button with it; back has to restore
  // both.
  expect(screen.queryByTestId('meal-send')).toBeNull();
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(await screen.findByTestId('meal-send')).toBeOnTheScreen();
});
