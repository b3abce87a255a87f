import { useEffect, useState } from 'react';
import { ensureExerciseFile } from '@/domain/exercises/exerciseFiles';
import { type MovementFace, type MovementGuide, movementFaceOf } from '@/domain/exercises/movementGuide';
import { useFeatureFlag } from '@/session/flags/useFeatureFlag';
import { traceMovement, traceMovementError } from './movementTrace';

const AT_START = {
  /** What moves has been drawn and may be shown. */
  ready: false,
  modelFailed: false,
  videoUri: null as string | null,
  videoFailed: false,
  playing: true,
  /** The place in the movement, from 0 to 1. */
  progress: 0,
  howToOpen: false,
};

/**
 * What an exercise's sheet shows: the moving figure; its video where the figure fails; then the picture, or the steps
 * alone. A failure is no message: it takes the next best thing.
 */
export function useExerciseMovement(guide: MovementGuide | null, open: boolean) {
  const model3d = useFeatureFlag('exercise_3d_preview');
  const model = (model3d && guide?.media?.model) || null;
  const video = model?.video ?? null;

  const [state, setState] = useState(AT_START);
  const change = (next: Partial<typeof AT_START>) => setState((last) => ({ ...last, ...next }));
  // Every opening and every other figure begins anew.
  const subject = `${open} ${model?.hash}`;
  const [shown, setShown] = useState(subject);
  if (shown !== subject) {
    setShown(subject);
    setState(AT_START);
  }

  const { modelFailed, videoFailed } = state;
  useEffect(() => {
    if (!open || !modelFailed) return;
    if (!video) {
      setState((last) => ({ ...last, videoFailed: true }));
      return;
    }
    let current = true;
    const settle = (next: Partial<typeof AT_START>) =>
      current && setState((last) => ({ ...last, ready: false, ...next }));
    ensureExerciseFile(video, 'mp4').then(
      (videoUri) => settle({ videoUri }),
      (error) => {
        traceMovementError('video download failed', error, { video: video.hash.slice(0, 12) });
        settle({ videoFailed: true });
      },
    );
    return () => {
      current = false;
    };
  }, [open, modelFailed, video]);

  const stillFailing = modelFailed && videoFailed;
  const face: MovementFace = guide
    ? movementFaceOf(guide, { model3d: model !== null && !stillFailing })
    : 'none';
  useEffect(() => {
    if (open) traceMovement('face', { face, modelFailed, videoFailed });
  }, [open, face, modelFailed, videoFailed]);

  return {
    ...state,
    face,
    /** It began with a figure, whatever has become of it. */
    hadModel: model !== null,
    model: modelFailed ? null : model,
    onReady: () => change({ ready: true }),
    onModelFailed(error: Error) {
      traceMovementError('viewer failed', error);
      change({ modelFailed: true });
    },
    onVideoFailed(error: Error) {
      traceMovementError('video failed', error);
      change({ videoFailed: true });
    },
    onProgress: (progress: number) => change({ progress }),
    /** Stops, to look at one moment. */
    scrubTo: (share: number) => change({ playing: false, progress: Math.min(Math.max(share, 0), 1) }),
    togglePlaying: () => setState((last) => ({ ...last, playing: !last.playing })),
    setHowTo: (howToOpen: boolean) => change({ howToOpen }),
  };
}

export type ExerciseMovement = ReturnType<typeof useExerciseMovement>;
