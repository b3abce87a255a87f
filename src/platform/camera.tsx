import { Camera, CameraView, type PermissionResponse } from 'expo-camera';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';

/** "askable" until the trainee has answered for good. */
export type CameraPermission = 'granted' | 'askable' | 'blocked';
export type Flash = 'auto' | 'on' | 'off';
/** A file of the cache, and its size in pixels as it is shown. */
export type Picture = { uri: string; width: number; height: number };
export type CameraHandle = { takePicture: () => Promise<Picture | undefined> };

const permissionOf = ({ granted, canAskAgain }: PermissionResponse): CameraPermission => {
  if (granted) return 'granted';
  return canAskAgain ? 'askable' : 'blocked';
};

export const HAS_FLASH = true;

export const cameraPermission = {
  read: async (): Promise<CameraPermission> => permissionOf(await Camera.getCameraPermissionsAsync()),
  request: async (): Promise<CameraPermission> => permissionOf(await Camera.requestCameraPermissionsAsync()),
};

export interface CameraFeedProps {
  ref: Ref<CameraHandle>;
  flash: Flash;
  onReady: () => void;
  /** There is no camera, or another app holds it. */
  onUnavailable: () => void;
}

/**
 * What the back camera sees, covering its parent around the middle. The phone opens it as soon as this is drawn, once
 * and for good: without the permission it would stay black.
 */
export function CameraFeed({ ref, flash, onReady, onUnavailable }: CameraFeedProps) {
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    takePicture: async () => view.current?.takePictureAsync({ quality: 0.8, exif: false }),
  }));
  return (
    <CameraView
      ref={view}
      style={StyleSheet.absoluteFill}
      facing="back"
      flash={flash}
      onCameraReady={onReady}
      onMountError={onUnavailable}
    />
  );
}
