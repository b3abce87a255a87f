import { withAlpha } from '@/ui/kit/theme/colorText';
import { traineeColor } from '@/ui/kit/theme/schemeColors';

interface SceneShadow {
  /** How far below, in points. */
  drop: number;
  blur: number;
  opacity: number;
}

/** A shadow in the light of the scene, which is the same by day and by night. */
export const sceneShadow = ({ drop, blur, opacity }: SceneShadow): string =>
  `0px ${drop}px ${blur}px ${withAlpha(traineeColor('artwork-foreground', 'light'), opacity)}`;
