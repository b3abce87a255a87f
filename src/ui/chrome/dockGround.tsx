import { View } from 'react-native';
import { FooterScrim } from '@/ui/kit/sheets/sheetFooter';
import type { SemanticColor } from '@/ui/kit/theme/tokens';
import { useSemanticColor } from '@/ui/kit/theme/useColors';

/** Low enough for the page's last line, which ends close above the dock. */
const SCRIM_RISE = 24;

interface DockGroundProps {
  /** That of the page. */
  surface?: SemanticColor;
  /** How far it goes on below its parent, which a keyboard or a live pill may lift. */
  below?: number;
}

/** Behind a dock over a page that scrolls: what runs under the dock fades out at its upper edge, and is gone below. */
export function DockGround({ surface = 'background', below = 0 }: DockGroundProps) {
  const backgroundColor = useSemanticColor(surface);
  return (
    <View
      className="pointer-events-none absolute inset-x-0 top-0"
      style={{ bottom: -below, backgroundColor }}
    >
      <FooterScrim rise={SCRIM_RISE} surface={surface} />
    </View>
  );
}
