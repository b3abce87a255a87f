import { BreadIcon } from 'phosphor-react-native/src/icons/Bread';
import { CubeIcon } from 'phosphor-react-native/src/icons/Cube';
import { DropIcon } from 'phosphor-react-native/src/icons/Drop';
import { DropHalfIcon } from 'phosphor-react-native/src/icons/DropHalf';
import { EggIcon } from 'phosphor-react-native/src/icons/Egg';
import { FlameIcon } from 'phosphor-react-native/src/icons/Flame';
import { LeafIcon } from 'phosphor-react-native/src/icons/Leaf';

/** The colour and glyph by which each nutrient is known. */
export const NUTRIENT_MARK = {
  protein: { tone: 'text-macro-protein', glyph: EggIcon },
  carbs: { tone: 'text-macro-carbs', glyph: BreadIcon },
  fat: { tone: 'text-macro-fat', glyph: DropIcon },
  sugar: { tone: 'text-macro-sugar', glyph: CubeIcon },
  fiber: { tone: 'text-macro-fiber', glyph: LeafIcon },
  sodium: { tone: 'text-macro-sodium', glyph: DropHalfIcon },
  calories: { tone: 'text-foreground', glyph: FlameIcon },
};
