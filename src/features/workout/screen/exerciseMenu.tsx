/*
 * Shows the menu of an exercise as a sheet and reports which row was chosen. The rows arrive ready
 * in three groups: those of the exercise and of the set run on without a break, those of the
 * session stand below a line. What a choice does is up to the caller, who gets only its id.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { FireIcon } from 'phosphor-react-native/src/icons/Fire';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { SkipForwardIcon } from 'phosphor-react-native/src/icons/SkipForward';
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { View } from 'react-native';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { Icon } from '@/ui/kit/icon';
import { ActionRow } from '@/ui/kit/press/actionRow';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import type { FocusMenu, FocusMenuId, FocusMenuRow } from './menuRows';

/**
 * The `Record` makes the compiler ask for an icon whenever an id is added. Pairing and splitting
 * share theirs, so only the label tells them apart.
 */
const ICONS: Record<FocusMenuId, Glyph> = {
  moreAbout: InfoIcon,
  swap: ArrowsClockwiseIcon,
  pair: FireIcon,
  split: FireIcon,
  skip: SkipForwardIcon,
  addSet: PlusIcon,
  deleteSet: TrashIcon,
  finish: CheckCircleIcon,
};

interface FocusExerciseMenuProps {
  open: boolean;
  menu: FocusMenu;
  onSelect: (id: FocusMenuId) => void;
  onClose: () => void;
}

/** What can be done beside logging the next set. */
export function FocusExerciseMenu({ open, menu, onSelect, onClose }: FocusExerciseMenuProps) {
  // Closes first, so that whatever `onSelect` opens comes after the closing and not before it.
  const select = (id: FocusMenuId) => {
    onClose();
    onSelect(id);
  };
  // An empty group draws nothing. Ids serve as keys and must not occur twice within a group.
  const rows = (some: readonly FocusMenuRow[]) =>
    some.map((row) => <MenuRow key={row.id} row={row} onSelect={select} />);
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={SESSION_COPY.exerciseMenu}
      subtitle={menu.title}
      initialSize="fit"
    >
      <SheetScrollView testID="focus-exercise-menu">
        {rows(menu.exercise)}
        {rows(menu.set)}
        <View className="mt-2 border-border border-t pt-2">{rows(menu.session)}</View>
      </SheetScrollView>
    </Sheet>
  );
}

interface MenuRowProps {
  row: FocusMenuRow;
  onSelect: (id: FocusMenuId) => void;
}

/**
 * `destructive` changes only the icon's colour here. The skip icon alone is mirrored, since it
 * points in a direction.
 */
const MenuRow = ({ row: { id, label, destructive }, onSelect }: MenuRowProps) => (
  <ActionRow
    testID="focus-menu-row"
    label={label}
    icon={
      <Icon
        as={ICONS[id]}
        preset="utility"
        mirrored={id === 'skip'}
        className={destructive ? 'text-destructive' : 'text-muted-foreground'}
      />
    }
    onPress={() => onSelect(id)}
  />
);
