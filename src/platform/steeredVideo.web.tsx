/*
 * Steers a `<video>` element from props: `playing` starts or pauses it, and `progress` moves it
 * while it rests. `told` holds the last place reported to the parent, so that a place handed back
 * doesn't cause a seek.
 */
import { useEffect, useRef } from 'react';
import { SAME_MOMENT, type SteeredVideoProps } from './steeredVideoProps';

export function SteeredVideo({ uri, playing, progress, onProgress, onReady, onFailed }: SteeredVideoProps) {
  const element = useRef<HTMLVideoElement>(null);
  const told = useRef(0);
  useEffect(() => {
    // A start that the browser refuses leaves the first picture.
    if (playing) element.current?.play().catch(() => {});
    else element.current?.pause();
  }, [playing]);
  useEffect(() => {
    const video = element.current;
    // The duration is NaN until the browser knows it. At 10 seconds, a `progress` of 0.5 seeks to
    // 5, unless `told` is already within `SAME_MOMENT` of it.
    if (!video?.duration || playing || Math.abs(progress - told.current) < SAME_MOMENT) return;
    video.currentTime = progress * video.duration;
  }, [playing, progress]);
  return (
    <video
      ref={element}
      src={uri}
      muted
      loop
      playsInline
      tabIndex={-1}
      onLoadedData={onReady}
      onError={() => onFailed(new Error(`video ${uri} failed`))}
      onTimeUpdate={({ currentTarget: { currentTime, duration } }) => {
        // A seek at rest fires this event too, and must not be reported as progress.
        if (!duration || !playing) return;
        told.current = currentTime / duration;
        onProgress(told.current);
      }}
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'contain' }}
    />
  );
}
