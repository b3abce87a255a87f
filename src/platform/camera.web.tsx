/*
 * Shows the back camera in a browser and takes pictures through the handle given to the parent.
 * Permission answers are reduced to three states, and a failing call becomes one of them instead
 * of rejecting. Each picture is checked for blackness before it is handed on, so taking one may
 * last several tries.
 */
import { Camera, CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { CameraFeedProps, CameraHandle, CameraPermission, Flash, Picture } from './camera';

export type { CameraHandle, CameraPermission, Flash, Picture };

/** Browsers call a refusal askable, and refuse again without asking. */
const permissionOf = ({ granted, status }: { granted: boolean; status: string }): CameraPermission => {
  if (granted) return 'granted';
  return status === 'denied' ? 'blocked' : 'askable';
};

export const HAS_FLASH = false;

export const cameraPermission = {
  // A failed read leaves asking open, while a failed request counts as refused.
  read: async (): Promise<CameraPermission> =>
    Camera.getCameraPermissionsAsync().then(permissionOf, () => 'askable' as const),
  request: async (): Promise<CameraPermission> =>
    Camera.requestCameraPermissionsAsync().then(permissionOf, () => 'blocked' as const),
};

const SAMPLE = 8;
const DARK = 10;
const TRIES = 6;
const RETRY_MS = 150;

async function isBlack(uri: string): Promise<boolean> {
  const picture = new Image();
  picture.src = uri;
  await picture.decode();
  const pen = Object.assign(document.createElement('canvas'), { width: SAMPLE, height: SAMPLE }).getContext(
    '2d',
  );
  // Without a canvas nothing can be judged, so the picture passes as visible.
  if (!pen) return false;
  pen.drawImage(picture, 0, 0, SAMPLE, SAMPLE);
  const { data } = pen.getImageData(0, 0, SAMPLE, SAMPLE);
  // Every fourth value is opacity and is skipped; a single colour value of 10 or more makes the
  // picture visible.
  return data.every((channel, place) => place % 4 === 3 || channel < DARK);
}

/** A camera that was just opened says that it is ready, and still sees nothing for a moment. */
async function takeVisible(view: CameraView): Promise<Picture> {
  for (let left = TRIES; ; left -= 1) {
    const picture = await view.takePictureAsync({ quality: 0.8, exif: false });
    // The last try is returned unchecked, so the loop ends after at most six pictures and five
    // pauses, 750 ms in all.
    if (left <= 1 || !(await isBlack(picture.uri))) return picture;
    await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
  }
}

/** The browser's camera has no flash. */
export function CameraFeed({ ref, onReady, onUnavailable }: CameraFeedProps) {
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    takePicture: async () => (view.current ? takeVisible(view.current) : undefined),
  }));
  return (
    <CameraView
      ref={view}
      style={StyleSheet.absoluteFill}
      facing="back"
      onCameraReady={onReady}
      onMountError={onUnavailable}
    />
  );
}
