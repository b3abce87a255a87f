import { Asset } from 'expo-asset';
import type { SilentVideoProps } from './silentVideoProps';

/** The browser starts it by itself: a start that is asked for fails aloud when the page closes before it. */
export const SilentVideo = ({ source, loop = false, opacity = 1, onFirstFrame }: SilentVideoProps) => (
  <video
    src={Asset.fromModule(source).uri}
    autoPlay
    muted
    playsInline
    loop={loop}
    aria-hidden
    tabIndex={-1}
    onLoadedData={onFirstFrame}
    style={{
      position: 'absolute',
      width: '100%',
      height: '100%',
      objectFit: 'cover',
      pointerEvents: 'none',
      opacity,
    }}
  />
);
