/*
 * Strikes the coin of a design, hands its faces to the component that turns it, and lays a glare
 * over it at the same size. The preference for reduced motion drops the fade and is passed on to
 * the turning coin.
 */
import type { MedallionDesign } from '@/domain/journey/medallions';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { ENTER_FADE } from '../entrance';
import { MedallionGlare } from './medallionGlare';
import { strikeCoin } from './strikeCoin';
import { type CoinFaces, coinFaces, TurningCoin } from './turningCoin';

/** null where it can't be drawn: the sheet around it says as much in words. */
function facesOf(design: MedallionDesign): CoinFaces | null {
  // Covers both the striking and the making of the faces. This runs during render, so an error
  // that got out would take the surrounding tree with it; null leaves out just the turning coin.
  try {
    return coinFaces(strikeCoin(design), design.family);
  } catch (error) {
    console.warn('[awards] the coin stays undrawn', error);
    return null;
  }
}

export interface DrawnMedallionProps {
  design: MedallionDesign;
  size: number;
}

export default function DrawnMedallion({ design, size }: DrawnMedallionProps) {
  const reduceMotion = useReducedMotionPref();
  const faces = facesOf(design);
  return (
    <AnimatedView entering={reduceMotion ? undefined : ENTER_FADE}>
      {faces && <TurningCoin faces={faces} size={size} reduceMotion={reduceMotion} />}
      <MedallionGlare size={size} />
    </AnimatedView>
  );
}
