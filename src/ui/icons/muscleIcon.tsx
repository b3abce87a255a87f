import Svg, { Path } from 'react-native-svg';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { MUSCLE_ICON_PATHS, MUSCLE_ICON_VIEWBOX } from './muscleIconPaths';

interface MuscleIconProps {
  /** A name that no glyph is known for leaves an empty box. */
  group: MuscleGroup | (string & {});
  size: number;
  color: string;
}

export const MuscleIcon = ({ group, size, color }: MuscleIconProps) => (
  <Svg viewBox={MUSCLE_ICON_VIEWBOX} width={size} height={size}>
    {(MUSCLE_ICON_PATHS as Record<string, readonly string[]>)[group]?.map((path) => (
      <Path key={path} d={path} fill={color} fillRule="evenodd" />
    ))}
  </Svg>
);
