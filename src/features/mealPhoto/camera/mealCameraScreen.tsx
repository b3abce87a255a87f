import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { closeMealPhotoFlow, useMealPhotoFlow } from '@/domain/meals/flow/mealPhotoFlow';
import { CameraFeed } from '@/platform/camera';
import { DrawerGrabber, PullDownToDismiss } from '@/ui/chrome/pullDownToDismiss';
import { ScreenStatusBar } from '@/ui/chrome/screenStatusBar';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { useAmbientCover } from '@/ui/kit/ambient';
import { MealCameraFeed } from './cameraFeed';
import { MealShotStage } from './shotStage';
import { useMealCamera } from './useMealCamera';

interface MealCameraScreenProps {
  /** What lies over the camera once the shots are sent; it can ask for others. */
  reading: (onNewPhoto: () => void) => ReactNode;
}

/** Frames a plate, takes its shots, and sends them to be read. */
export function MealCameraScreen({ reading }: MealCameraScreenProps) {
  const { phase } = useMealPhotoFlow();
  const controller = useMealCamera();
  const { shots, full, camera } = controller;
  useAmbientCover(true);

  const [index, setIndex] = useState(0);
  const [adding, setAdding] = useState(false);
  /** About the whole meal: it stays while another shot is taken. */
  const [note, setNote] = useState('');
  const [count, setCount] = useState(0);
  if (shots.length !== count) {
    setCount(shots.length);
    // A new shot is shown at once.
    if (shots.length > count) setAdding(false);
    setIndex(shots.length > count ? shots.length - 1 : Math.min(index, Math.max(0, shots.length - 1)));
  }
  const staged = shots.length > 0 && !adding;
  const idle = phase === 'idle';
  const backToShots = adding && shots.length > 0 ? () => setAdding(false) : undefined;
  useSystemBack(idle ? backToShots : undefined);
  // Not once more when the meal is done with and the camera leaves: the shots' files are gone then.
  const toSend = idle && controller.isOpen;
  return (
    <PullDownToDismiss
      enabled={idle || phase === 'landed'}
      onDismiss={phase === 'landed' ? closeMealPhotoFlow : controller.close}
    >
      <ScreenStatusBar overDark />
      <View
        className="flex-1 bg-media-chrome"
        onLayout={({ nativeEvent: { layout } }) => controller.onPreviewLayout(layout)}
      >
        {controller.looks && (
          <CameraFeed
            ref={camera}
            flash={controller.flash}
            onReady={controller.onCameraReady}
            onUnavailable={controller.onUnavailable}
          />
        )}
        <MealCameraFeed
          camera={controller}
          covered={staged}
          onClose={backToShots ?? controller.close}
          onDeck={() => setAdding(false)}
          onGallery={controller.openLibrary}
        />
        <MealShotStage
          shots={shots}
          index={index}
          visible={staged && (toSend || phase === 'reading')}
          sent={phase === 'reading'}
          onIndex={setIndex}
          onRemove={controller.removeShot}
          onAddAnother={full ? undefined : () => setAdding(true)}
          note={note}
          onNote={setNote}
          onSend={() => controller.finish(index, note)}
          onClose={controller.close}
        />
        {reading(() => {
          setNote('');
          controller.retry();
        })}
        <DrawerGrabber tone="media" />
      </View>
    </PullDownToDismiss>
  );
}
