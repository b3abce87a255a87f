import { useState } from 'react';
import type { TextLayoutEvent } from 'react-native';
import { Text, type TextProps } from './text';

/** A text on several lines is as wide as its widest, so that what stands beside it doesn't drift away. */
export function SnugText({ style, ...rest }: TextProps) {
  const [width, setWidth] = useState<number>();
  const hug = ({ nativeEvent: { lines } }: TextLayoutEvent) => {
    if (lines.length > 1) setWidth(Math.ceil(Math.max(...lines.map((line) => line.width))));
  };
  return <Text {...rest} style={[style, { width }]} onTextLayout={hug} />;
}
