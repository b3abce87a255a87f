export interface SteeredVideoProps {
  uri: string;
  playing: boolean;
  /** The place in the video, from 0 to 1. It counts while the video doesn't play. */
  progress: number;
  onProgress: (progress: number) => void;
  onReady: () => void;
  onFailed: (error: Error) => void;
}

/** Below this nobody sees that the picture isn't the one that is asked for. */
export const SAME_MOMENT = 0.001;
