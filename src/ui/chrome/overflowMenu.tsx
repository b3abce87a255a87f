/*
 * Shows a round button that opens a popover list of actions, or acts as a plain button when there
 * are none. The trigger's ref is the link between the two halves: choosing an item closes the
 * popover through it and then runs the item's action. The items are a component of their own
 * inside the panel, so their hooks run when the list mounts.
 */
import type { TriggerRef } from '@rn-primitives/popover';
import { DotsThreeIcon } from 'phosphor-react-native/src/icons/DotsThree';
import { type ReactElement, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton, type GlassIconButtonProps } from '@/ui/kit/press/glassIconButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { Text } from '@/ui/kit/text/text';
import { useReadingPlace } from '@/ui/kit/useReadingPlace';
import { Popover, PopoverContent, PopoverTrigger } from './popover';

export interface OverflowMenuItem {
  /** Unique in its menu. */
  key: string;
  /**
   * Also the start of the spoken name: with a description, a screen reader gets "label,
   * description" as one text.
   */
  label: string;
  description?: string;
  /**
   * Only colours the label; the item is pressed and closed like the others.
   */
  destructive?: boolean;
  onPress: () => void;
}

export interface OverflowMenuProps {
  items: OverflowMenuItem[];
  accessibilityLabel: string;
  size?: number;
  fallbackIcon?: ReactElement;
  surface?: GlassIconButtonProps['surface'];
  /** For a button that does one thing at once: used while there are no items. */
  onPress?: () => void;
}

const THREE_DOTS = <Icon as={DotsThreeIcon} preset="navigation" weight="bold" />;

/** The round button with three dots and its short menu. */
export function OverflowMenu({
  items,
  accessibilityLabel,
  size = GLASS_NAVIGATION_CONTROL_SIZE,
  fallbackIcon = THREE_DOTS,
  surface,
  onPress,
}: OverflowMenuProps) {
  // Lets an item close the popover from outside the trigger, without the open state being held
  // here.
  const trigger = useRef<TriggerRef>(null);
  const button = { size, fallbackIcon, surface, accessibilityLabel };
  // With items present `onPress` is not passed on, since a press then belongs to the popover
  // trigger.
  if (items.length === 0) return <GlassIconButton {...button} onPress={onPress} />;
  return (
    <Popover>
      <PopoverTrigger ref={trigger} asChild>
        <GlassIconButton {...button} />
      </PopoverTrigger>
      <MenuPanel items={items} onSelect={() => trigger.current?.close()} testID="overflow-menu-panel" />
    </Popover>
  );
}

interface MenuPanelProps {
  items: OverflowMenuItem[];
  /** Called before the item's own action, to close the menu. */
  onSelect: () => void;
  testID?: string;
}

/**
 * The test id stays on the panel; the remaining props go through to the items.
 */
const MenuPanel = ({ testID, ...menu }: MenuPanelProps) => (
  <PopoverContent align="end" className="w-56" testID={testID}>
    <MenuItems {...menu} />
  </PopoverContent>
);

/** They are there only while the menu is open. */
function MenuItems({ items, onSelect }: Pick<MenuPanelProps, 'items' | 'onSelect'>) {
  // Attached to the item at place 0 alone, so reading begins at the top of the list when the menu
  // opens.
  const first = useRef<ViewInstance>(null);
  useReadingPlace(first);
  return items.map(({ key, label, description, destructive, onPress }, place) => (
    <Pressable
      key={key}
      ref={place === 0 ? first : undefined}
      analyticsKind="menu_item"
      role="button"
      aria-label={description ? `${label}, ${description}` : label}
      className="min-h-11 justify-center gap-0.5 rounded-xl px-3 py-2 active:bg-foreground/8"
      onPress={() => {
        // Closing comes first, so the menu is already told to go when the action navigates or
        // opens something else.
        onSelect();
        onPress();
      }}
      testID={`overflow-menu-item-${key}`}
    >
      <Text className={cn('font-sans-semibold text-sm', destructive && 'text-destructive')}>{label}</Text>
      {description ? <Text className="text-2xs text-muted-foreground">{description}</Text> : null}
    </Pressable>
  ));
}
