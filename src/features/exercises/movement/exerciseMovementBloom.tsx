/*
 * Paints two overlapping glows behind other content, without taking touches. The view measures
 * itself first, and the shares in `GLOWS` are then turned into the units of the drawing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, RadialGradient, Rect, Stop } from 'react-native-svg';
import { useBrandColor } from '@/ui/kit/theme/useColors';

/** Shares of the width, for heights of the height. */
const GLOWS = [
  { id: 'movement-glow-near', x: 0.84, y: 0.01, width: 0.52, height: 0.22, opacity: 0.3, end: 0.72 },
  { id: 'movement-glow-far', x: 0.78, y: 0.08, width: 1.2, height: 0.7, opacity: 0.15, end: 0.62 },
];

/** A soft green light from the corner where lines begin. */
export function ExerciseMovementBloom() {
  // Zero until the first layout. Nothing is drawn before that, which also keeps the division by
  // the width below from dividing by zero.
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const color = useBrandColor('umo-green');
  return (
    <View
      className="pointer-events-none absolute inset-0"
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      {width > 0 && (
        <Svg width={width} height={height} style={StyleSheet.absoluteFill}>
          <Defs>
            {GLOWS.map((glow) => {
              // At 400 by 800 the near glow has a radius of 208 and should reach 176 up and down,
              // so its flatness is 176 / 208, about 0.85.
              const [radius, flatness] = [glow.width * width, (glow.height * height) / (glow.width * width)];
              // Browsers know round lights only, so a round one is pressed flat.
              const place = `translate(${glow.x * width} ${glow.y * height}) scale(1 ${flatness})`;
              // The circle is centred on the origin, so pressing it flat doesn't shift it; the
              // move to its place, 336 by 8 in that example, comes after.
              return (
                <RadialGradient
                  key={glow.id}
                  id={glow.id}
                  gradientUnits="userSpaceOnUse"
                  gradientTransform={place}
                  cx={0}
                  cy={0}
                  r={radius}
                >
                  <Stop offset={0} stopColor={color} stopOpacity={glow.opacity} />
                  <Stop offset={glow.end} stopColor={color} stopOpacity={0} />
                </RadialGradient>
              );
            })}
          </Defs>
          {GLOWS.map(({ id }) => (
            <Rect key={id} width={width} height={height} fill={`url(#${id})`} />
          ))}
        </Svg>
      )}
    </View>
  );
}
