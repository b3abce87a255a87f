export interface ClipVideoProps {
  /** A bundled film on a transparent ground. */
  source: number;
  /** Plays on from where it stands, again and again; otherwise it rests there. */
  playing: boolean;
  fit: 'cover' | 'fill';
  onFirstFrame?: () => void;
  /** Its last frame is shown, or it can't go on. Whatever plays on from here starts at its beginning. */
  onEnd: () => void;
}
