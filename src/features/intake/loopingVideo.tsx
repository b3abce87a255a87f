import { createVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurImage } from '@/ui/kit/blurImage';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/fontScale';
import type { ImageId } from '@/ui/kit/imageCatalog';

/** One for each source, kept for the life of the app: a picture that comes back moves on at once. */
const players = new Map<number, VideoPlayer>();

function playerOf(source: number): VideoPlayer {
  const known = players.get(source);
  if (known) return known;
  const player = createVideoPlayer(source);
  player.loop = true;
  player.muted = true;
  player.audioMixingMode = 'mixWithOthers';
  player.showNowPlayingNotification = false;
  players.set(source, player);
  return player;
}

interface LoopingVideoProps {
  /** A bundled video. */
  source: number;
  /** Shows until the video does. */
  poster: ImageId;
  className?: string;
}

/** A picture that moves by itself, without a sound. It is decoration. */
export function LoopingVideo({ source, poster, className }: LoopingVideoProps) {
  const player = playerOf(source);
  useEffect(() => player.play(), [player]);
  return (
    <View {...DECORATIVE} className={cn('pointer-events-none overflow-hidden', className)}>
      <BlurImage source={poster} className="absolute inset-0" />
      <VideoView
        player={player}
        contentFit="cover"
        nativeControls={false}
        // The other kind of surface knows no round corners and doesn't fade with its page.
        surfaceType="textureView"
        style={styles.fill}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { position: 'absolute', width: '100%', height: '100%' } });
