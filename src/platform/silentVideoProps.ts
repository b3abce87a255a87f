export interface SilentVideoProps {
  /** A bundled video. */
  source: number;
  loop?: boolean;
  opacity?: number;
  onFirstFrame?: () => void;
}
