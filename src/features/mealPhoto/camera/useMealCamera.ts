import { useIsFocused, usePathname, useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { MEAL_CAMERA_HREF } from '@/domain/meals/flow/mealCameraHref';
import {
  closeMealPhotoFlow,
  getMealPhotoFlow,
  startMealPhotoRead,
  subscribeMealPhotoFlow,
  useMealPhotoFlow,
} from '@/domain/meals/flow/mealPhotoFlow';
import { keepMealShotInGallery, useMealGalleryRead } from '@/domain/meals/photos/mealGallery';
import { mealPhotoReader } from '@/domain/meals/reading/mealPhotoReader';
import { needsTrainee } from '@/domain/meals/reading/reviewRules';
import type { CameraHandle, Flash } from '@/platform/camera';
import { useSharedState } from '@/platform/sharedState';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import type { MealCameraMode, Size } from './frameShapes';
import { pickShots } from './pickShots';
import { createShotTray, isFull } from './shotTray';
import { takeShot } from './takeShot';
import { useCameraAccess } from './useCameraAccess';

const FLASHES: readonly Flash[] = ['auto', 'on', 'off'];
const HOME = '/nutrition';

const tellFailure = (key: 'shotFailed' | 'libraryFailed' | 'galleryFailed') =>
  showToast(t(`app:nutrition.capture.${key}`), { tone: 'failure' });

/** The meal camera: its shots, and the way from them to a reading. */
export function useMealCamera() {
  const { access, onUnavailable } = useCameraAccess();
  useMealGalleryRead();
  const { phase } = useMealPhotoFlow();
  const looks = useIsFocused() && phase === 'idle' && access === 'granted';
  const camera = useRef<CameraHandle>(null);
  const preview = useRef<Size>({ width: 0, height: 0 });
  const [ready, setReady] = useState(false);
  const pressedEarly = useRef(false);
  const [flash, setFlash] = useState<Flash>('auto');
  const [mode, setMode] = useState<MealCameraMode>('plate');
  const [shooting, setShooting] = useState(false);
  // It is opened anew each time, and a picture that it was taking may never come.
  if (!looks && (ready || shooting)) {
    setReady(false);
    setShooting(false);
  }
  const [tray] = useState(createShotTray);
  const shots = useSharedState(tray.shots);
  const isOpen = useSharedState(tray.open);
  useEffect(() => () => tray.close(), [tray]);
  const leave = useLeaveAfterFlow();

  async function take(): Promise<void> {
    if (!camera.current || shooting || isFull(shots)) return;
    setShooting(true);
    await takeShot(camera.current, preview.current, mode)
      .then(async (shot) => {
        tray.add(shot);
        if (tray.open.get() && (await keepMealShotInGallery(shot.uri)) === 'failed')
          tellFailure('galleryFailed');
      })
      .catch((error: unknown) => {
        console.error('[trainee/meal-camera] shot failed', error);
        if (tray.open.get()) tellFailure('shotFailed');
      });
    setShooting(false);
  }

  async function openLibrary(): Promise<void> {
    await pickShots()
      .then((picked) => picked.forEach(tray.add))
      .catch((error: unknown) => {
        if (!tray.open.get()) return;
        console.error('[trainee/meal-capture] library failed', error);
        tellFailure('libraryFailed');
      });
  }

  return {
    camera,
    access,
    /** The camera is open: not while a meal is read or another page lies over it, which would cost battery. */
    looks,
    shots,
    isOpen,
    full: isFull(shots),
    flash,
    mode,
    setMode,
    shooting,
    onCameraReady() {
      setReady(true);
      if (pressedEarly.current) take();
      pressedEarly.current = false;
    },
    onUnavailable,
    cycleFlash: () => setFlash(FLASHES[(FLASHES.indexOf(flash) + 1) % FLASHES.length] ?? 'auto'),
    /** Whoever is quicker than the camera gets the first picture that it sees. */
    shoot() {
      if (ready) take();
      else pressedEarly.current = true;
    },
    onPreviewLayout: (size: Size) => {
      preview.current = size;
    },
    removeShot: tray.remove,
    finish: (page = 0, note?: string) => startMealPhotoRead(tray.send(), { page, note }),
    /** Over again, with other shots. */
    retry() {
      leave.stay();
      closeMealPhotoFlow();
      tray.reopen();
    },
    openLibrary,
    close() {
      tray.close();
      leave.now();
    },
  };
}

export type MealCamera = ReturnType<typeof useMealCamera>;

let cameras = 0;

/** The camera goes once the meal that it was opened for is done with; and a meal that has landed, with the camera. */
function useLeaveAfterFlow() {
  const router = useRouter();
  const { sendLater } = useSessionObject(mealPhotoReader);
  const path = usePathname();
  const { phase } = useMealPhotoFlow();
  const sawFlow = useRef(false);

  useEffect(() => {
    if (phase !== 'idle') sawFlow.current = true;
    else if (sawFlow.current && path === MEAL_CAMERA_HREF) {
      sawFlow.current = false;
      leaveRoute(router, HOME);
    }
  }, [phase, path, router]);

  useEffect(() => {
    cameras += 1;
    return () => {
      cameras -= 1;
      goOnWithoutCamera(sendLater);
    };
  }, [sendLater]);

  return {
    now: () => leaveRoute(router, HOME),
    stay: () => {
      sawFlow.current = false;
    },
  };
}

/**
 * Nobody looks at the meal any more: the flow ends as soon as the meal finds its way without it. One that wants something
 * of the trainee goes the way of those that the app was closed over, and waits for them in its day.
 */
function goOnWithoutCamera(sendLater: () => void): void {
  const stop = subscribeMealPhotoFlow(look);
  function look() {
    const flow = getMealPhotoFlow();
    const { phase } = flow;
    if (cameras > 0 || phase === 'idle') stop();
    else if (phase === 'saving' || phase === 'landed') {
      stop();
      closeMealPhotoFlow();
    } else if (phase === 'clarifying' || phase === 'failed' || needsTrainee(flow)) {
      stop();
      sendLater();
    }
  }
  look();
}
