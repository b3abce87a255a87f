/*
 * Draws the parts that the menu variants have in common: a row, its glyph, the list of rows and
 * the button that opens a menu. Glyph and label take their colour from one function, so they
 * match. The trigger passes on ref, test id and press handler, which lets a popover or a sheet
 * drive it, while its role and label stay fixed.
 */
import { Fragment } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable, type PressableProps } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import type { MenuLabItem, MenuLabMenuProps } from './menuLabItems';

/**
 * `inert` is asked first, so an item that is both inert and destructive looks muted and does not
 * warn of an action it cannot take.
 */
const toneOf = ({ inert, destructive }: MenuLabItem): string => {
  if (inert) return 'text-muted-foreground';
  return destructive ? 'text-destructive' : 'text-foreground';
};

export const MenuLabGlyph = ({ item, size = 18 }: { item: MenuLabItem; size?: number }) => (
  <Icon as={item.icon} size={size} className={toneOf(item)} />
);

interface MenuLabRowProps {
  item: MenuLabItem;
  onSelect: MenuLabMenuProps['onSelect'];
  /** The taller row of drawers and sheets. */
  compact?: boolean;
  /**
   * For a caller that draws the glyph itself, outside the row.
   */
  hideGlyph?: boolean;
}

export const MenuLabRow = ({ item, onSelect, compact = false, hideGlyph = false }: MenuLabRowProps) => (
  <Pressable
    testID={`menu-lab-row-${item.key}`}
    role="button"
    aria-label={item.label}
    aria-disabled={item.inert}
    disabled={item.inert}
    onPress={() => {
      // An inert row is disabled, so its press gives neither the tap nor a choice.
      impactLight();
      onSelect(item.key);
    }}
    className={cn(
      'flex-row items-center gap-3 px-4',
      compact ? 'py-3.5' : 'py-2.5',
      !item.inert && 'active:bg-foreground/6',
    )}
  >
    <View className="min-w-0 flex-1">
      <Text className={toneOf(item)}>{item.label}</Text>
      {item.note && <Text className="text-muted-foreground text-xs">{item.note}</Text>}
    </View>
    {!hideGlyph && <MenuLabGlyph item={item} />}
  </Pressable>
);

/**
 * Returns the rows without a view around them, so the parent decides the surface, the corners and
 * the width. Lines stand only between rows: four items get three, one item gets none, and an empty
 * list draws nothing. Without `compact` the row falls back to its own default, the lower form.
 */
export const MenuLabList = ({ items, onSelect, compact }: MenuLabMenuProps & { compact?: boolean }) =>
  items.map((item, place) => (
    <Fragment key={item.key}>
      {place > 0 && <View className="h-px bg-border" />}
      <MenuLabRow item={item} onSelect={onSelect} compact={compact} />
    </Fragment>
  ));

/** The three dots of an exercise. */
export const MenuLabTrigger = (props: Pick<PressableProps, 'ref' | 'testID' | 'onPress'>) => (
  <Pressable
    {...props}
    role="button"
    aria-label={t('training:session.exerciseMenu')}
    hitSlop={10}
    className="px-1 active:opacity-60"
  >
    <Text className="text-2xl text-muted-foreground">⋯</Text>
  </Pressable>
);
