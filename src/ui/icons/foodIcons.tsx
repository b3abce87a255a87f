/*
 * Gives each food a trainee can name its icon. Most come from the icon set; the others are drawn
 * here from path data by `glyph`, which turns a drawing into a component of the same type, so
 * whoever looks up an icon need not know which sort it gets. The drawn ones follow size, color,
 * style and testID only: other icon props, such as weight, change nothing in them.
 */
import type { Icon as Glyph, IconProps } from 'phosphor-react-native';
import { AcornIcon } from 'phosphor-react-native/src/icons/Acorn';
import { BirdIcon } from 'phosphor-react-native/src/icons/Bird';
import { BowlFoodIcon } from 'phosphor-react-native/src/icons/BowlFood';
import { BreadIcon } from 'phosphor-react-native/src/icons/Bread';
import { CarrotIcon } from 'phosphor-react-native/src/icons/Carrot';
import { CheeseIcon } from 'phosphor-react-native/src/icons/Cheese';
import { CowIcon } from 'phosphor-react-native/src/icons/Cow';
import { EggIcon } from 'phosphor-react-native/src/icons/Egg';
import { FishIcon } from 'phosphor-react-native/src/icons/Fish';
import { FishSimpleIcon } from 'phosphor-react-native/src/icons/FishSimple';
import { GrainsIcon } from 'phosphor-react-native/src/icons/Grains';
import { JarIcon } from 'phosphor-react-native/src/icons/Jar';
import { OrangeSliceIcon } from 'phosphor-react-native/src/icons/OrangeSlice';
import Svg, { Path } from 'react-native-svg';
import type { TraineeFoodKey } from '@/contracts/intake/kyc';

/**
 * The drawing is scaled from its box to the size asked for, and the outline with it: a stroke of
 * 1.5 in a box of 24 comes out 3 wide at size 48. A stroke of 0 counts as none, so the shapes are
 * filled.
 */
type Drawing = {
  /** Side of the square that the paths are drawn in. */
  box: number;
  /**
   * Each path is also its React key, so no two in one drawing may be the same. Later paths are
   * painted over earlier ones.
   */
  paths: string[];
  /** Width of the outline; without one the shapes are filled. */
  stroke?: number;
};

/** A glyph of our own, for foods that the icon set doesn't know. */
const glyph =
  ({ box, paths, stroke }: Drawing): Glyph =>
  ({ size = 24, color = 'currentColor', style, testID }: IconProps) => (
    <Svg viewBox={`0 0 ${box} ${box}`} width={size} height={size} style={style} testID={testID}>
      {paths.map((path) => (
        <Path
          key={path}
          d={path}
          {...(stroke
            ? {
                fill: 'none',
                stroke: color,
                strokeWidth: stroke,
                strokeLinecap: 'round',
                strokeLinejoin: 'round',
              }
            : { fill: color, fillRule: 'evenodd' })}
        />
      ))}
    </Svg>
  );

/**
 * Only outlined, never filled, so the lines of all three paths show where they cross.
 */
const DrumstickIcon = glyph({
  box: 24,
  stroke: 1.5,
  paths: [
    'M8.7 15.3C5.6 11.8 6 6.6 9.6 3.9C13 1.3 18 1.6 20.5 4.7C23 7.9 22.3 12.1 19.3 14.9C16.2 17.7 11.8 18.3 8.7 15.3Z',
    'M7.4 13.6L5.5 15.5A2.2 2.2 0 1 0 3.9 19.1A2.2 2.2 0 1 0 7.6 19.6A2.2 2.2 0 0 0 8.5 18.5L10.4 16.6',
    'M16.4 5.9C17.8 6.4 18.6 7.6 18.5 9.1',
  ],
});

/**
 * Has no stroke, so its outline is itself a filled shape: the first path holds an outer and an
 * inner contour, and the even-odd rule leaves the inside of the inner one empty. Each of the other
 * paths is a dot made of two half circles of radius 1.3.
 */
const PotatoIcon = glyph({
  box: 32,
  paths: [
    'M12.2 5.2C17.4 3.3 22.6 5.6 25.7 10.2C29.3 15.6 29.2 22.3 24.6 25.5C20.2 28.5 14.6 26.2 9.6 24.3C4.9 22.5 2.6 19.1 3.4 14.4C4.1 10.1 7.9 6.8 12.2 5.2ZM12.9 7.1C9.2 8.4 6 11.3 5.4 14.8C4.8 18.5 6.4 20.9 10.3 22.4C15.3 24.3 20 26.2 23.4 23.8C26.8 21.5 27.1 16 24 11.3C21.4 7.4 17.2 5.5 12.9 7.1Z',
    'M13.2 11.3A1.3 1.3 0 1 1 13.2 13.9A1.3 1.3 0 1 1 13.2 11.3Z',
    'M19.4 13.7A1.3 1.3 0 1 1 19.4 16.3A1.3 1.3 0 1 1 19.4 13.7Z',
    'M13.9 17.5A1.3 1.3 0 1 1 13.9 20.1A1.3 1.3 0 1 1 13.9 17.5Z',
  ],
});

/**
 * The larger box needs a larger stroke to match the other outlines: 16 / 256 is the same share as
 * 1.5 / 24, so at size 24 both come out 1.5 wide.
 */
const PastaIcon = glyph({
  box: 256,
  stroke: 16,
  paths: [
    'M32 136H224A96 80 0 0 1 164 208V216H92V208A96 80 0 0 1 32 136Z',
    'M56 136C56 104 84 88 108 98C120 76 160 78 168 104C188 98 204 114 202 136',
    'M92 136C92 120 110 112 124 120',
    'M140 136C140 122 152 116 164 120',
    'M176 100L208 32',
  ],
});

/**
 * The second path is left open, which works because outlined shapes get no fill.
 */
const BeanIcon = glyph({
  box: 24,
  stroke: 1.5,
  paths: [
    'M8.2 3.9C12 2.6 15.2 5 15.4 8.2C15.5 10.3 16.4 11 18.2 11.7C21 12.8 21.9 15.9 20.2 18.3C17.7 21.7 12 21.6 7.8 17.8C3.7 14.1 2.6 8.6 5 5.6C5.8 4.7 6.9 4.3 8.2 3.9Z',
    'M12 7.4C12.2 11.2 13.8 13.5 16.9 14.9',
  ],
});

/**
 * The Record type asks for an entry for every key of the contract, so a food added there fails the
 * type check until it has an icon here.
 */
export const FOOD_ICONS: Record<TraineeFoodKey, Glyph> = {
  chicken: DrumstickIcon,
  beef: CowIcon,
  turkey: BirdIcon,
  fish: FishIcon,
  eggs: EggIcon,
  tuna: FishSimpleIcon,
  cheese: CheeseIcon,
  yogurt: JarIcon,
  rice: BowlFoodIcon,
  potatoes: PotatoIcon,
  pasta: PastaIcon,
  bread: BreadIcon,
  oats: GrainsIcon,
  legumes: BeanIcon,
  nuts: AcornIcon,
  vegetables: CarrotIcon,
  fruit: OrangeSliceIcon,
};
