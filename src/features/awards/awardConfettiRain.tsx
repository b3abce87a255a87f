/*
 * Lays a band of falling confetti over the top of a sheet after a delay. It renders nothing before
 * its time has come, and nothing at all for those who prefer reduced motion. The canvas is passed
 * as an import function, which leaves its loading to the drawing helper.
 */
import { drawing } from '@/platform/drawing';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { SHEET_INSET, SHEET_TOP_INSET } from '@/ui/kit/sheets/sheetMetrics';
import { confettiEnterMs, ENTER_FADE, useEnterAfter } from './entrance';
import { RAIN_BAND_HEIGHT } from './rain/rainDrops';

const RainCanvas = drawing(() => import('./rain/rainCanvas'));

/** Confetti that falls over the top of a sheet, from edge to edge. */
export function AwardConfettiRain() {
  const isDue = useEnterAfter(confettiEnterMs());
  const still = useReducedMotionPref();
  // Both hooks stand above this return, as React needs them called in the same order at every
  // render.
  if (still || !isDue) return null;
  // The negative offsets undo the sheet's insets so the band reaches the edges. It clips the drops
  // at its borders and lets touches through to what lies below.
  return (
    <AnimatedView
      {...DECORATIVE}
      entering={ENTER_FADE}
      testID="award-confetti"
      className="pointer-events-none absolute overflow-hidden"
      style={{ top: -SHEET_TOP_INSET, left: -SHEET_INSET, right: -SHEET_INSET, height: RAIN_BAND_HEIGHT }}
    >
      <RainCanvas />
    </AnimatedView>
  );
}
