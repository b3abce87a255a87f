import type { ClipVideoProps } from './clipVideoProps';

/** A phone's player fills the transparent ground of a film: pictures stand in for them there. */
export const ClipVideo = (_: ClipVideoProps) => null;
