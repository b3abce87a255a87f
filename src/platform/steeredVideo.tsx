import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { playInSight, showMoment, silence } from './silentPlayer';
import { SAME_MOMENT, type SteeredVideoProps } from './steeredVideoProps';

const POSITION_INTERVAL_S = 0.08;

/** A silent video that plays over and over, or stands at any of its moments. */
export function SteeredVideo({ uri, playing, progress, onProgress, onReady, onFailed }: SteeredVideoProps) {
  const player = useVideoPlayer(uri, (made) => {
    silence(made, true);
    made.timeUpdateEventInterval = POSITION_INTERVAL_S;
  });
  const told = useRef(0);
  const hear = (status: string, message?: string) => {
    if (status === 'readyToPlay') onReady();
    if (status === 'error') onFailed(new Error(message ?? `video ${uri} failed`));
  };
  useEventListener(player, 'statusChange', ({ status, error }) => hear(status, error?.message));
  useEventListener(player, 'timeUpdate', ({ currentTime }) => {
    if (player.duration <= 0) return;
    told.current = currentTime / player.duration;
    onProgress(told.current);
  });
  // It may have been ready before anybody listened.
  const hearNow = useEffectEvent(() => hear(player.status));
  useEffect(() => {
    if (player) hearNow();
  }, [player]);

  useEffect(() => {
    if (playing) return playInSight(player);
    player.pause();
  }, [player, playing]);
  useEffect(() => {
    if (playing || player.duration <= 0 || Math.abs(progress - told.current) < SAME_MOMENT) return;
    showMoment(player, progress * player.duration);
  }, [player, playing, progress]);

  return (
    <VideoView
      player={player}
      contentFit="contain"
      nativeControls={false}
      // The other kind of surface neither fades nor moves with what is around it.
      surfaceType="textureView"
      style={StyleSheet.absoluteFill}
    />
  );
}
