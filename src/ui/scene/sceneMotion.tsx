import { createContext, type ReactNode, use, useEffect, useRef } from 'react';
import { FadeIn, FadeInDown, FadeOut, LinearTransition } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';

/**
 * What a painted scene does when it turns to another day or state: the picture and the words on it go first, then the
 * blocks under it rise one after another. In milliseconds from the change.
 */
const SCENE_BEATS = { picture: 320, sheet: 420, stagger: 70 };

const PICTURE_FADE_MS = 700;
/** By then a new picture covers the one before it. */
export const PICTURE_SETTLED_MS = SCENE_BEATS.picture + PICTURE_FADE_MS + 80;

const BeatsContext = createContext(false);

/** `beats` is on for the one render in which the scene turns. */
export const SceneMotionProvider = ({ beats, children }: { beats: boolean; children: ReactNode }) => (
  <BeatsContext value={beats}>{children}</BeatsContext>
);

/** Whether a scene turns in this render. What comes after "loading" isn't a turn. */
export function useFrameChange(current: string): boolean {
  'use no memo'; // What the last drawing showed stands in a ref, or it would take another drawing to end the turn.
  const previous = useRef<string>(undefined);
  useEffect(() => {
    previous.current = current;
  });
  const { current: before } = previous;
  return before !== undefined && before !== 'loading' && before !== current;
}

/** The ways in which the pieces of a scene come, go and make room; none for those who want no motion. */
export function useSceneMotion() {
  const beats = use(BeatsContext);
  const still = useReducedMotionPref();
  const after = (ms: number) => (beats ? ms : 0);
  if (still) return { blockIn: () => undefined };
  return {
    glide: LinearTransition.springify().damping(26).stiffness(220).mass(1),
    out: FadeOut.duration(200),
    pictureIn: FadeIn.duration(beats ? PICTURE_FADE_MS : 200).delay(after(SCENE_BEATS.picture)),
    wordsIn: FadeIn.duration(300).delay(after(SCENE_BEATS.picture)),
    wordsOut: FadeOut.duration(180).delay(after(260)),
    // Initial values of its own would leave a block out of the page's flow in browsers.
    blockIn: (order: number) =>
      FadeInDown.duration(360).delay(after(SCENE_BEATS.sheet + order * SCENE_BEATS.stagger)),
  };
}

interface SceneBlockProps {
  /** From the top. */
  order?: number;
  /** Something above it matters more. */
  dim?: boolean;
  children: ReactNode;
}

/** A piece of the page under a painted scene. */
export function SceneBlock({ order = 0, dim = false, children }: SceneBlockProps) {
  const { glide, out, blockIn } = useSceneMotion();
  return (
    <AnimatedView layout={glide} entering={blockIn(order)} exiting={out}>
      <AnimatedView className={dim ? 'opacity-85' : undefined}>{children}</AnimatedView>
    </AnimatedView>
  );
}
