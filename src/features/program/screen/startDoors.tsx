/*
 * Shows the given ways to a first programme as a radio group with one row for each. The choice is
 * the caller's: a press only reports the door, and the tick moves when `selected` comes back
 * changed.
 */
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { ChoiceTickRow } from '@/ui/chrome/choiceTickRow';

/** The ways to a first programme. */
export type StartDoor = 'generate' | 'manual' | 'document';

interface StartDoorsProps {
  /**
   * The rows keep this order. A door's name is also part of its text keys, so "manual" needs both
   * `programDoors.manual` and `programDoors.manualNote`.
   */
  doors: readonly StartDoor[];
  selected: StartDoor;
  onSelect: (door: StartDoor) => void;
}

/** The page's button goes the way that is chosen here. */
export const StartDoors = ({ doors, selected, onSelect }: StartDoorsProps) => (
  <View role="radiogroup" className="gap-3" testID="program-start-doors">
    {doors.map((door) => (
      <ChoiceTickRow
        key={door}
        testID={`program-door-${door}`}
        label={t(`training:programDoors.${door}`)}
        supportingCopy={t(`training:programDoors.${door}Note`)}
        selected={door === selected}
        onSelectedChange={() => onSelect(door)}
      />
    ))}
  </View>
);
