import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import type { ExerciseModel } from '@/contracts/exercises/media';
import { ensureExerciseFile } from '@/domain/exercises/exerciseFiles';
import { type MovementFace, type MovementGuide, movementFaceOf } from '@/domain/exercises/movementGuide';
import { createSharedState } from '@/platform/sharedState';
import { useFeatureFlag } from '@/session/flags/useFeatureFlag';
import type { ExerciseModelViewerProps } from './figure/exerciseModelViewer';
import { fileTail, traceMovement, traceMovementError } from './movementTrace';

/** What the figure is drawn with: its files on the device, and the code, which nothing else needs. */
type Scene = Pick<ExerciseModelViewerProps, 'modelUri' | 'room' | 'camera'> & {
  Viewer: ComponentType<ExerciseModelViewerProps>;
};

const atStart = () => ({
  scene: null as Scene | null,
  /** What moves has been drawn and may be shown. */
  ready: false,
  modelFailed: false,
  videoUri: null as string | null,
  videoFailed: false,
  playing: true,
  /** The place in the movement, from 0 to 1. It changes all the time, so that only what shows it follows it. */
  place: createSharedState(0),
  howToOpen: false,
});
type State = ReturnType<typeof atStart>;

const changed =
  (change: Partial<State>) =>
  (state: State): State => ({ ...state, ...change });

/**
 * What an exercise's sheet shows: the moving figure; its video where the figure fails; then the picture, or the steps
 * alone. A failure is no message: it takes the next best thing.
 */
export function useExerciseMovement(guide: MovementGuide | null, open: boolean) {
  const model3d = useFeatureFlag('exercise_3d_preview');
  const model = (model3d && guide?.media?.model) || null;
  const video = model?.video ?? null;
  const exercise = guide?.nameEn ?? null;

  const [state, setState] = useState(atStart);
  // Every opening and every other figure begins anew. What closes stays as it is until it has gone.
  const subject = open ? `${model?.hash}` : null;
  const [shown, setShown] = useState(subject);
  if (shown !== subject) {
    setShown(subject);
    if (open) setState(atStart());
  }

  useEffect(() => {
    if (!open) return;
    traceMovement('drawer open', { exercise });
    return () => traceMovement('drawer closed', { exercise });
  }, [open, exercise]);

  // The same figure in a fresh record of the exercise is no reason to load it anew.
  const figure = model?.hash;
  const load = useEffectEvent(() => (model ? loadScene(model) : null));
  useEffect(() => {
    if (!open || !figure) return;
    let current = true;
    load()?.then(
      (scene) => current && setState(changed({ scene })),
      (error) => {
        traceMovementError('model download failed', error, { model: figure.slice(0, 12) });
        if (current) setState(changed({ modelFailed: true }));
      },
    );
    return () => {
      current = false;
    };
  }, [open, figure]);

  const { modelFailed, videoFailed } = state;
  useEffect(() => {
    if (!open || !modelFailed || !video) return;
    let current = true;
    ensureExerciseFile(video, 'mp4').then(
      (videoUri) => current && setState(changed({ videoUri })),
      (error) => {
        traceMovementError('video download failed', error, { video: video.hash.slice(0, 12) });
        if (current) setState(changed({ videoFailed: true }));
      },
    );
    return () => {
      current = false;
    };
  }, [open, modelFailed, video]);

  const nothingMoves = model === null || (modelFailed && (videoFailed || video === null));
  const face: MovementFace = guide ? movementFaceOf(guide, { model3d: !nothingMoves }) : 'none';
  useEffect(() => {
    if (open) traceMovement('face', { face, modelFailed, videoFailed });
  }, [open, face, modelFailed, videoFailed]);

  return {
    ...state,
    face,
    /** It began with a figure, whatever has become of it. */
    hadModel: model !== null,
    scene: modelFailed ? null : state.scene,
    onReady() {
      traceMovement('media ready');
      setState(changed({ ready: true }));
    },
    onModelFailed(error: Error) {
      traceMovementError('viewer failed', error);
      setState(changed({ modelFailed: true, ready: false }));
    },
    onVideoFailed(error: Error) {
      traceMovementError('video failed', error);
      setState(changed({ videoFailed: true }));
    },
    /** Stops, to look at one moment. */
    scrubTo(share: number) {
      state.place.set(Math.min(Math.max(share, 0), 1));
      setState(changed({ playing: false }));
    },
    togglePlaying: () => setState((last) => ({ ...last, playing: !last.playing })),
    setHowTo: (howToOpen: boolean) => setState(changed({ howToOpen })),
  };
}

async function loadScene(model: ExerciseModel): Promise<Scene> {
  const begun = Date.now();
  const [modelUri, room, { ExerciseModelViewer }] = await Promise.all([
    ensureExerciseFile(model, 'glb'),
    loadRoomFiles(model),
    import('./figure/exerciseModelViewer'),
  ]);
  traceMovement('scene ready', { ms: Date.now() - begun, model: fileTail(modelUri), room: room !== null });
  return { modelUri, room, camera: model.camera, Viewer: ExerciseModelViewer };
}

/** A figure whose room can't be had stands in the open. */
async function loadRoomFiles({ environment }: ExerciseModel): Promise<Scene['room']> {
  if (!environment) return null;
  const { room, floor, characterScale } = environment;
  try {
    const files = await Promise.all([ensureExerciseFile(room, 'glb'), ensureExerciseFile(floor, 'glb')]);
    return { shell: files[0], floor: files[1], characterScale };
  } catch (error) {
    traceMovementError('room download failed', error, { room: room.hash.slice(0, 12) });
    return null;
  }
}

export type ExerciseMovement = ReturnType<typeof useExerciseMovement>;
