import { useState } from 'react';
import { SilentVideo } from '@/platform/silentVideo';
import { useReducedMotionPref } from '@/ui/kit/motion';

/** Sets the picture that it lies on in motion, once and without a sound. */
export const QuickActionClip = ({ source }: { source: number }) =>
  useReducedMotionPref() ? null : <Clip key={source} source={source} />;

function Clip({ source }: { source: number }) {
  // Until then, and where a clip can't be played, the picture shows through.
  const [drawn, setDrawn] = useState(false);
  return <SilentVideo source={source} opacity={drawn ? 1 : 0} onFirstFrame={() => setDrawn(true)} />;
}
