import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { RingArc } from './ringArc';

const FROM_TOP = { transform: [{ rotate: '-90deg' }] };

interface CountdownRingProps {
  size: number;
  stroke: number;
  /** The share of the time that is left; null for a ring that counts nothing. */
  left: number | null;
  tone: 'brand' | 'ink';
  children: ReactNode;
}

/** Time running out around what stands in the middle. */
export function CountdownRing({ size, stroke, left, tone, children }: CountdownRingProps) {
  const brand = useTraineeColor('session-brand');
  const ink = useTraineeColor('session-fg');
  const circle = { cx: size / 2, cy: size / 2, r: (size - stroke) / 2, strokeWidth: stroke };
  return (
    <View
      // What changes each second is painted apart from the page.
      className="items-center justify-center web:will-change-transform"
      style={{ width: size, height: size }}
    >
      <Svg width={size} height={size} style={FROM_TOP}>
        <Circle {...circle} fill="none" stroke={ink} strokeOpacity={left === null ? 0.28 : 0.14} />
        {left !== null && <RingArc {...circle} stroke={tone === 'ink' ? ink : brand} share={left} />}
      </Svg>
      <View className="pointer-events-none absolute inset-0 items-center justify-center">{children}</View>
    </View>
  );
}
