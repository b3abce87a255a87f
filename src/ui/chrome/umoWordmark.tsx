/*
 * Draws the mark's two overlapping paths as a single image, announced under a translated label, at
 * whatever height the caller asks for.
 */
import Svg, { Path } from 'react-native-svg';
import { t } from '@/session/i18n/t';
import { useBrandColor } from '@/ui/kit/theme/useColors';
import { UMO_GLYPHS } from './umoGlyphs';

/**
 * About a tenth of a unit or more wider than `UMO_BOX` on each side: the right edge is 196.6 +
 * 875.7 = 1072.3, against 1072.2.
 */
const VIEW = { x: 196.6, y: 313.6, width: 875.7, height: 709 };

/** The coach's mark, in the brand's green unless it lies on artwork. */
export function UmoWordmark({ height, color }: { height: number; color?: string }) {
  const brand = useBrandColor('umo-green');
  const fill = color ?? brand;
  return (
    <Svg
      accessibilityLabel={t('app:settings.brandInitial')}
      accessibilityRole="image"
      height={height}
      width={(height * VIEW.width) / VIEW.height}
      viewBox={`${VIEW.x} ${VIEW.y} ${VIEW.width} ${VIEW.height}`}
    >
      <Path d={UMO_GLYPHS.bowl} fill={fill} />
      <Path d={UMO_GLYPHS.stem} fill={fill} />
    </Svg>
  );
}
