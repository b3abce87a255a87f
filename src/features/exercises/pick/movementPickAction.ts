/*
 * Works out the button that a movement's sheet offers while a picker is open: choose, add, drop or
 * none. Pressing it marks the exercise and then closes.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { t } from '@/session/i18n/t';
import type { MovementAction } from '../movement/exerciseMovementSheet';

type Picking = {
  index: number;
  /** One exercise is chosen instead of several ticked. */
  single: boolean;
  locked: readonly number[];
  picked: readonly number[];
  mark: (index: number) => void;
  close: () => void;
};

/** Picks the exercise that a picker's trainee is looking at. */
export function movementPickAction({
  index,
  single,
  locked,
  picked,
  mark,
  close,
}: Picking): MovementAction | null {
  // Stands before the other cases, so a locked exercise gets no button in a single choice either.
  if (locked.includes(index)) return null;
  // Adding and dropping share this handler. The picked list only decides the label, tone and icon,
  // so the mark itself has to turn the tick over.
  const onPress = () => {
    mark(index);
    close();
  };
  if (single) {
    const label = t('training:programBuilder.day.movementChoose');
    return { label, tone: 'brand', icon: CheckIcon, onPress };
  }
  return picked.includes(index)
    ? { label: t('training:programBuilder.day.movementDrop'), tone: 'plain', icon: MinusIcon, onPress }
    : { label: t('common:actions.add'), tone: 'ink', icon: PlusIcon, onPress };
}
