/*
 * Shares two pictures from different folders and checks that each folder is emptied by its own
 * timer. No file is written: `mockFilled` holds the names of the folders that have a copy in them.
 */
import { createRef } from 'react';
import type { ViewInstance } from 'react-native';
import { shareViewAsPicture } from './sharePicture';

jest.mock('react-native-view-shot', () => ({
  captureRef: async () => '/tmp/capture.png',
  releaseCapture: () => {},
}));
jest.mock('expo-sharing', () => ({ shareAsync: async () => {} }));

/**
 * Jest lets a mock factory use an outside variable only when its name starts with `mock`.
 */
const mockFilled = new Set<string>();
jest.mock('./files', () => ({
  folder: (_place: string, name: string) => ({
    make: () => {},
    copyIn: (file: string) => {
      mockFilled.add(name);
      return file;
    },
    removeAll: () => mockFilled.delete(name),
  }),
}));

test('every shared picture leaves the phone a while later, whatever is shared meanwhile', async () => {
  jest.useFakeTimers();
  const view = createRef<ViewInstance>();
  for (const folderName of ['walk', 'meal']) {
    await shareViewAsPicture(view, { name: 'umo', folderName, title: '' });
  }
  expect(Array.from(mockFilled)).toEqual(['walk', 'meal']);
  jest.runAllTimers();
  expect(mockFilled.size).toBe(0);
});
