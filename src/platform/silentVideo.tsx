import { createVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import { useEffect, useState } from 'react';
import { playInSight, silence } from './silentPlayer';
import type { SilentVideoProps } from './silentVideoProps';

/** One for each looping source, kept for the life of the app: a picture that comes back moves on at once. */
const looping = new Map<number, VideoPlayer>();

function playerOf(source: number, loop: boolean): VideoPlayer {
  const known = looping.get(source);
  if (loop && known) return known;
  const player = createVideoPlayer(source);
  silence(player, loop);
  if (loop) looping.set(source, player);
  return player;
}

/** Fills its parent, plays by itself and takes no touches. Another source needs another key. */
export function SilentVideo({ source, loop = false, opacity = 1, onFirstFrame }: SilentVideoProps) {
  const [player] = useState(() => playerOf(source, loop));
  useEffect(() => {
    const leave = playInSight(player);
    return () => {
      leave();
      // It would go on unseen, with the app away, too: the phone itself only stops what is drawn.
      if (loop) player.pause();
      else player.release();
    };
  }, [player, loop]);
  return (
    <VideoView
      player={player}
      contentFit="cover"
      nativeControls={false}
      // The other kind of surface knows no round corners and can't be seen through.
      surfaceType="textureView"
      style={{
        position: 'absolute',
        width: '100%',
        height: '100%',
        backgroundColor: 'transparent',
        pointerEvents: 'none',
        opacity,
      }}
      onFirstFrameRender={onFirstFrame}
    />
  );
}
