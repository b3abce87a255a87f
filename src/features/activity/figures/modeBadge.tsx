/*
 * Turns an activity mode into its icon, either bare or inside a round brand-coloured badge.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { PersonSimpleBikeIcon } from 'phosphor-react-native/src/icons/PersonSimpleBike';
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { View } from 'react-native';
import type { ActivityMode } from '@/domain/walks/activityModes';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon, type IconProps } from '@/ui/kit/icon';

/**
 * Complete by type: a new mode needs an icon here before the code compiles.
 */
const GLYPHS: Record<ActivityMode, Glyph> = {
  walk: PersonSimpleWalkIcon,
  run: PersonSimpleRunIcon,
  cycle: PersonSimpleBikeIcon,
};

/**
 * The icon is set after the spread and kept out of the props, so the mode alone decides it.
 */
export const ActivityModeFigure = ({ mode, ...look }: Omit<IconProps, 'as'> & { mode: ActivityMode }) => (
  <Icon {...look} as={GLYPHS[mode]} />
);

/**
 * Marked as decorative, so whoever uses it should also give the mode in words.
 */
export const ModeBadge = ({ mode }: { mode: ActivityMode }) => (
  <View {...DECORATIVE} className="size-9.5 items-center justify-center rounded-full bg-brand">
    <ActivityModeFigure mode={mode} size={21} className="text-brand-foreground" />
  </View>
);
