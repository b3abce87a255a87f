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
  read: async (): Promise<CameraPermission> =>
    Camera.getCameraPermissionsAsync().then(permissionOf, () => 'askable' as const),
  request: async (): Promise<CameraPermission> =>
    Camera.requestCameraPermissionsAsync().then(permissionOf, () => 'blocked' as const),
};

/** The browser's camera has no flash, and goes on seeing until its view is gone. */
export function CameraFeed({ ref, active, onReady, onUnavailable }: CameraFeedProps) {
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    takePicture: async () => view.current?.takePictureAsync({ quality: 0.8, exif: false }),
  }));
  if (!active) return null;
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
