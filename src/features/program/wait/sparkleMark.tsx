/*
 * Builds one SVG path from three stars when the module loads, and draws it in the given colour;
 * its coordinates belong to a 24 by 24 view box, which scales to any size.
 */
import Svg, { Path } from 'react-native-svg';

/** A star of four points with hollow sides. */
function star(x: number, y: number, reach: number): string {
  const waist = reach * 0.16;
  const tips = [
    [0, -1],
    [1, 0],
    [0, 1],
    [-1, 0],
  ] as const;
  // Each side is a curve pulled towards the centre. For `star(9, 12, 7.5)` the waist is 1.2, so
  // the first side runs from the top at 9 4.5 as "Q10.2 10.8 16.5 12". The modulo leads the last
  // side back to the first tip.
  const sides = tips.map(([dx, dy], index) => {
    const [nextX, nextY] = tips[(index + 1) % tips.length] ?? [0, 0];
    const turn = `${x + (dx + nextX) * waist} ${y + (dy + nextY) * waist}`;
    return `Q${turn} ${x + nextX * reach} ${y + nextY * reach}`;
  });
  return `M${x} ${y - reach}${sides.join('')}Z`;
}

const SPARKLES = star(9, 12, 7.5) + star(18, 5.25, 3.75) + star(16.5, 18.75, 3.75);

interface SparkleMarkProps {
  color: string;
  size?: number;
}

/** The coach at work. */
export const SparkleMark = ({ color, size = 24 }: SparkleMarkProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path d={SPARKLES} fill={color} />
  </Svg>
);
