import { DeviceMotion } from 'expo-sensors';

export type Tilt = { x: number; y: number };

const FULL_TILT = Math.PI / 6;
const HELD_PITCH = Math.PI / 4;
const hold = (value: number) => Math.max(-1, Math.min(1, value));

/** The phone's lean, −1 to 1 on each axis and 0 as a phone is usually held; answers the function that ends it. */
export function onTilt(listener: (tilt: Tilt) => void): () => void {
  DeviceMotion.setUpdateInterval(32);
  const subscription = DeviceMotion.addListener(({ rotation }) => {
    if (!rotation) return;
    listener({ x: hold(rotation.gamma / FULL_TILT), y: hold((rotation.beta - HELD_PITCH) / FULL_TILT) });
  });
  return () => subscription.remove();
}
