import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { currentAppState, onAppStateChange } from '@/platform/appState';
import { ClipVideo } from '@/platform/clipVideo';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';

/** A clip that is played once between two rounds of the loop. */
export interface Surprise {
  id: string;
  source: number;
  /** How many rounds it waits for. */
  afterLoops: number;
  /** It has begun. */
  onPlayed: () => void;
}

interface UmoClipVideoProps {
  fit?: 'cover' | 'fill';
  /** Played once at first. */
  intro: number | null;
  loop: number;
  onFirstFrame: () => void;
  running: boolean;
  surprise?: Surprise | null;
}

const FADE = { duration: 400 };
const UNSEEN = { opacity: 0 };

/** The coach in motion. All his clips begin and end in the same pose, so that each can take the other's place. */
export function UmoClipVideo({
  fit = 'fill',
  intro,
  loop,
  onFirstFrame,
  running,
  surprise = null,
}: UmoClipVideoProps) {
  const [phase, setPhase] = useState<'intro' | 'loop' | 'surprise'>(intro === null ? 'loop' : 'intro');
  const playing = useSyncExternalStore(onAppStateChange, currentAppState) === 'active' && running;

  // One that has begun is played to its end and fades out, whatever comes next.
  const [begun, setBegun] = useState<Surprise | null>(null);
  const surprises = [...new Set([begun, surprise])].filter((one) => one !== null);
  const waiting = useRef({ id: '', loops: 0, loaded: '', played: false });
  const endLoop = () => {
    if (phase !== 'loop' || !surprise) return;
    const { id, afterLoops, onPlayed } = surprise;
    const now = waiting.current;
    if (now.id !== id) Object.assign(now, { id, loops: 0, played: false });
    now.loops += 1;
    // On a slow line it comes a round later: nobody would stand there until it has loaded.
    if (now.played || now.loops < afterLoops || now.loaded !== id) return;
    now.played = true;
    setBegun(surprise);
    setPhase('surprise');
    onPlayed();
  };

  const [loopDrawn, setLoopDrawn] = useState(false);
  const isLoopSeen = loopDrawn && phase !== 'intro';
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is told once.
  useEffect(() => {
    if (isLoopSeen) onFirstFrame();
  }, [isLoopSeen]);

  const mix = useSharedValue(0);
  useEffect(() => {
    mix.set(withTiming(phase === 'surprise' ? 1 : 0, FADE));
  }, [mix, phase]);
  const isIntro = phase === 'intro';
  const loopFade = useAnimatedStyle(() => ({ opacity: isIntro ? 0 : 1 - mix.get() ** 2 }));
  const surpriseFade = useAnimatedStyle(() => ({ opacity: mix.get() }));

  return (
    <View {...DECORATIVE} className="pointer-events-none absolute inset-0">
      <AnimatedView style={[StyleSheet.absoluteFill, loopFade]}>
        <ClipVideo
          source={loop}
          fit={fit}
          playing={playing && phase === 'loop'}
          onFirstFrame={() => setLoopDrawn(true)}
          onEnd={endLoop}
        />
      </AnimatedView>
      {intro !== null && (
        <View style={[StyleSheet.absoluteFill, { opacity: isIntro ? 1 : 0 }]}>
          <ClipVideo
            source={intro}
            fit={fit}
            playing={playing && isIntro}
            onFirstFrame={onFirstFrame}
            onEnd={() => setPhase('loop')}
          />
        </View>
      )}
      {surprises.map((one) => (
        <AnimatedView key={one.id} style={[StyleSheet.absoluteFill, one === begun ? surpriseFade : UNSEEN]}>
          <ClipVideo
            source={one.source}
            fit={fit}
            playing={playing && phase === 'surprise' && one === begun}
            onFirstFrame={() => {
              waiting.current.loaded = one.id;
            }}
            onEnd={() => one === begun && setPhase('loop')}
          />
        </AnimatedView>
      ))}
    </View>
  );
}
