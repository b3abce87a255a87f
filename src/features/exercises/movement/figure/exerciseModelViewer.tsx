/*
 * Loads a figure and, if given, its room, and draws them on a canvas that gestures can turn.
 * `ExerciseModelViewer` loads and shows nothing until that is done; `FigureView` then makes the
 * subject and the orbit once and passes them to `FigureScene`. `onLoaded` is called when the scene
 * reports that it has drawn. `onFailed` hears of a failed load, an error while rendering, or a
 * scene that hasn't drawn in time.
 */
import { Canvas, type RootState } from '@react-three/fiber';
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { NeutralToneMapping } from 'three';
import type { ExerciseModelCamera } from '@/contracts/exercises/media';
import { afterWaiting } from '@/platform/afterWaiting';
import { withRequestDeadline } from '@/session/failures';
import { traceMovementError } from '../movementTrace';
import { FigureBoundary } from './figureBoundary';
import { FigureScene, type Playback } from './figureScene';
import { type Figure, loadFigure } from './loadFigure';
import { createOrbitMotion } from './orbitMotion';
import { loadRoom, type Room, type RoomFiles } from './room';
import { useOrbitGesture } from './useOrbitGesture';

const MODEL_LOAD_TIMEOUT_MS = 12_000;
const ROOM_LOAD_TIMEOUT_MS = 8000;
const REVEAL_TIMEOUT_MS = 6000;

export interface ExerciseModelViewerProps extends Playback {
  /** Files on the device. Another figure needs another viewer. */
  modelUri: string;
  room: RoomFiles | null;
  camera: ExerciseModelCamera;
  onTogglePlaying: () => void;
  /** It stands there and may be shown. */
  onLoaded: () => void;
  onFailed: (error: Error) => void;
}

type Shown = { figure: Figure; room: Room | null };

/** An exercise as a figure that moves, and that can be turned and looked at from near by. */
export function ExerciseModelViewer({ modelUri, room, ...props }: ExerciseModelViewerProps) {
  const [shown, setShown] = useState<Shown | null>(null);
  // An effect event calls the latest `onFailed` without making it a dependency, which would load
  // everything again whenever the parent passes a new function.
  const fail = useEffectEvent(props.onFailed);
  // `room` is compared by identity, so the caller has to keep passing the same object; an equal
  // copy starts a new load.
  useEffect(() => {
    const leaving = new AbortController();
    loadScene(modelUri, room, leaving.signal).then(setShown, (cause) => {
      if (!leaving.signal.aborted) fail(new Error(`exercise model did not load: ${modelUri}`, { cause }));
    });
    // Marks the load as abandoned, so that a rejection after this isn't reported as a failure.
    return () => leaving.abort();
  }, [modelUri, room]);
  return (
    shown && (
      <FigureBoundary onFailed={props.onFailed}>
        <FigureView {...shown} {...props} />
      </FigureBoundary>
    )
  );
}

/** Without its room, the figure stands in the open. */
async function loadScene(modelUri: string, files: RoomFiles | null, leaving: AbortSignal): Promise<Shown> {
  // Started before the figure, so that both load at the same time.
  const roomLoading = files && loadRoom(files);
  // Nobody awaits the room until the figure is there. Without this handler, a room that fails
  // earlier would be an unhandled rejection. The promise itself still rejects for the wait below.
  roomLoading?.catch(() => {});
  const load = () => loadFigure(modelUri, files?.characterScale ?? 1);
  // The figure is required: its failure or timeout rejects the whole load.
  const figure = await withRequestDeadline(leaving, load, MODEL_LOAD_TIMEOUT_MS);
  if (!roomLoading) return { figure, room: null };
  // This wait begins once the figure has loaded, so the two limits can add up to 20 seconds. A
  // room that fails or comes too late becomes null and the figure is shown without it.
  const room = await withRequestDeadline(leaving, () => roomLoading, ROOM_LOAD_TIMEOUT_MS).catch(
    (error: unknown) => {
      traceMovementError('room gave up', error);
      return null;
    },
  );
  return { figure, room };
}

type FigureViewProps = Shown & Omit<ExerciseModelViewerProps, 'modelUri' | 'room'>;

function FigureView({
  figure,
  room,
  camera,
  onTogglePlaying,
  onLoaded,
  onFailed,
  ...playback
}: FigureViewProps) {
  // Held in state so that it is made once. A new subject or orbit at each render would lose the
  // turn the user has given the figure.
  const [subject] = useState(() => ({ ...figure.subject, inRoom: room !== null }));
  const [orbit] = useState(() => createOrbitMotion(camera, subject));
  const gesture = useOrbitGesture(orbit, onTogglePlaying);

  const [drawn, setDrawn] = useState(false);
  const giveUp = useEffectEvent(() => onFailed(new Error('exercise model never drew')));
  // When `drawn` turns true, the effect's cleanup calls off the wait and no new one begins.
  useEffect(() => {
    if (drawn) return;
    return afterWaiting(REVEAL_TIMEOUT_MS, () => giveUp());
  }, [drawn]);

  return (
    <GestureDetector gesture={gesture}>
      <View className="flex-1">
        <View className="pointer-events-none flex-1">
          <Canvas
            frameloop="demand"
            shadows={room ? 'percentage' : false}
            gl={RENDERER}
            onCreated={withoutChecks}
          >
            <FigureScene
              {...playback}
              figure={figure}
              room={room}
              subject={subject}
              fieldOfView={camera.home.fieldOfViewDegrees}
              orbit={orbit}
              onDrawn={() => {
                setDrawn(true);
                onLoaded();
              }}
            />
          </Canvas>
        </View>
      </View>
    </GestureDetector>
  );
}

/**
 * Kept outside the component so that each render passes the same object. It replaces the canvas's
 * default filmic tone mapping.
 */
const RENDERER = { toneMapping: NeutralToneMapping };

/**
 * The drawing library wants to be told what has left the memory, to forget a few notes about it. Where an engine can't tell,
 * they stay.
 */
globalThis.FinalizationRegistry ??= class {
  readonly [Symbol.toStringTag] = 'FinalizationRegistry';
  register(): void {}
  unregister(): boolean {
    return false;
  }
};

/** Phones answer nothing when they are asked for errors, and asking takes time everywhere. */
function withoutChecks({ gl }: RootState): void {
  gl.debug.checkShaderErrors = false;
}
