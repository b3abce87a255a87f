import { Asset } from 'expo-asset';
import { useEffect, useRef, useState } from 'react';
import type { ClipVideoProps } from './clipVideoProps';

/** Fills its parent, makes no sound and takes no touches. Another source needs another key. */
export function ClipVideo({ source, playing, fit, onFirstFrame, onEnd }: ClipVideoProps) {
  const element = useRef<HTMLVideoElement>(null);
  const [ends, setEnds] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: at its end it has stopped by itself.
  useEffect(() => {
    // A start that the browser refuses, or that a pause follows at once, leaves the picture.
    if (playing) element.current?.play().catch(() => {});
    else element.current?.pause();
  }, [playing, ends]);
  return (
    <video
      ref={element}
      src={Asset.fromModule(source).uri}
      muted
      playsInline
      preload="auto"
      aria-hidden
      tabIndex={-1}
      onLoadedData={onFirstFrame}
      onEnded={() => {
        onEnd();
        setEnds(ends + 1);
      }}
      onError={onEnd}
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: fit, pointerEvents: 'none' }}
    />
  );
}
