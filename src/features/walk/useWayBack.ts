import { useWindowDimensions } from 'react-native';
import type { Rect } from '@/ui/chrome/drawerGeometry';
import { livePillBottom, livePillHeight } from '@/ui/chrome/pillMetrics';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { useFontScale } from '@/ui/kit/text/textScale';

const SIDE = 20;
/** The plus button beside the tabs, and what lies under it. */
const PLUS = { size: 62, gap: 4 };

/** Where the screen goes when it is pulled away: into the pill of the activity, or the button that opened it. */
export function useWayBack(isUnderWay: boolean): Rect {
  const { width, height } = useWindowDimensions();
  const inset = useStableBottomInset();
  const fontScale = useFontScale();
  const tabBar = PLUS.size + PLUS.gap + inset;
  if (!isUnderWay) return { left: SIDE, top: height - tabBar, width: PLUS.size, height: PLUS.size };
  const pill = livePillHeight(fontScale);
  return { left: SIDE, top: height - livePillBottom(tabBar) - pill, width: width - 2 * SIDE, height: pill };
}
