/*
 * Draws an icon as one filled path: a keyboard's frame, ten keys, a space bar and a triangle under
 * it.
 */
import Svg, { Path } from 'react-native-svg';

const dot = (x: number, y: number) => `M${x - 0.9} ${y}a.9 .9 0 1 0 1.8 0a.9 .9 0 1 0 -1.8 0Z`;
const KEYS = [5, 8.5, 12, 15.5, 19].flatMap((x) => [dot(x, 6), dot(x, 9.5)]).join('');

/**
 * Two nested shapes: by the even-odd rule the inner one is a hole, in which keys and bar are
 * filled again.
 */
const OUTLINE =
  'M4.5 2h15A2.5 2.5 0 0 1 22 4.5v9a2.5 2.5 0 0 1-2.5 2.5h-15A2.5 2.5 0 0 1 2 13.5v-9A2.5 2.5 0 0 1 4.5 2Z' +
  'M4.5 3.6a.9 .9 0 0 0-.9 .9v9c0 .5.4.9.9.9h15c.5 0 .9-.4.9-.9v-9a.9 .9 0 0 0-.9-.9Z';
const SPACE_BAR = 'M8.5 12h7v1.4h-7Z';
const DOWN = 'M8.8 18.4h6.4L12 21.8Z';

/** A keyboard that goes down. */
export const KeyboardHideMark = ({ color, size = 22 }: { color: string; size?: number }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path d={OUTLINE + KEYS + SPACE_BAR + DOWN} fill={color} fillRule="evenodd" />
  </Svg>
);
