import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Text, type TextProps } from './text';

export interface TextWithIconProps extends TextProps {
  icon: ReactNode;
  iconSide?: 'leading' | 'trailing';
}

/**
 * A centred text and its icon, in a row. A text that breaks takes all the room there is, however short its lines: the
 * icon comes up to them, so that it doesn't drift away.
 */
export function TextWithIcon({ icon, iconSide = 'leading', ...rest }: TextWithIconProps) {
  const [inset, setInset] = useState(0);
  const isLeading = iconSide === 'leading';
  const besideText = <View style={isLeading ? { start: inset } : { end: inset }}>{icon}</View>;
  return (
    <>
      {isLeading && besideText}
      <Text
        {...rest}
        onTextLayout={({ nativeEvent: { lines } }) =>
          setInset(Math.floor(Math.min(...lines.map(({ x }) => x))))
        }
      />
      {!isLeading && besideText}
    </>
  );
}
