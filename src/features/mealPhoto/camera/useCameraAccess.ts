/*
 * Turns the camera permission into component state and looks it up again each time the app comes
 * back.
 */
import { useEffect, useRef, useState } from 'react';
import { nowAndOnAppReturn } from '@/platform/appState';
import { cameraPermission } from '@/platform/camera';
import { trackPermission } from '@/session/analytics/permissions';

type CameraAccess = 'granted' | 'pending' | 'denied' | 'unavailable';

/** Asks for the camera once. Whoever allows it in the phone's settings finds it open when they are back. */
export function useCameraAccess() {
  const [access, setAccess] = useState<CameraAccess>('pending');
  // Survives renders without causing any. On a later return the permission may still read as
  // askable; it then counts as denied, and no second request is made.
  const asked = useRef(false);

  useEffect(() => {
    let wanted = true;
    const look = async () => {
      let permission = await cameraPermission.read();
      if (permission === 'askable' && !asked.current) {
        asked.current = true;
        permission = await cameraPermission.request();
        trackPermission('camera', permission);
      }
      if (wanted) setAccess(permission === 'granted' ? 'granted' : 'denied');
    };
    // A read or request that throws ends as unavailable, unless the component is gone by then.
    const stop = nowAndOnAppReturn(() => look().catch(() => wanted && setAccess('unavailable')));
    return () => {
      wanted = false;
      stop();
    };
  }, []);
  return { access, onUnavailable: () => setAccess('unavailable') };
}
