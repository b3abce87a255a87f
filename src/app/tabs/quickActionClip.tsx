import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { DECORATIVE } from '@/ui/kit/fontScale';
import { useReducedMotionPref } from '@/ui/kit/motion';

/** Sets the picture that it lies on in motion, once and without a sound. */
export const QuickActionClip = ({ source }: { source: number }) =>
  useReducedMotionPref() ? null : <Clip key={source} source={source} />;

function Clip({ source }: { source: number }) {
  // Until then, and where a clip can't be played, the picture shows through.
  const [drawn, setDrawn] = useState(false);
  const player = useVideoPlayer(source, (made) => {
    made.muted = true;
    made.audioMixingMode = 'mixWithOthers';
    made.showNowPlayingNotification = false;
  });
  // Not while it is made: a browser only plays what has its place on the page.
  useEffect(() => player.play(), [player]);
  return (
    <VideoView
      {...DECORATIVE}
      player={player}
      contentFit="cover"
      nativeControls={false}
      // The other kind of surface knows no round corners and can't be seen through.
      surfaceType="textureView"
      style={[styles.clip, { opacity: drawn ? 1 : 0 }]}
      onFirstFrameRender={() => setDrawn(true)}
    />
  );
}

const styles = StyleSheet.create({
  clip: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    backgroundColor: 'transparent',
    pointerEvents: 'none',
  },
});
