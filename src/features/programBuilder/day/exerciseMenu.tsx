/*
 * Builds the bottom sheet that lists what can be done with one exercise of a day. Each render
 * derives the rows from the exercise and its day, so a row's note and its disabled state follow
 * the current lines. A press gives a light haptic and then hands the action and the exercise to
 * the caller. Nothing is changed or closed here: the caller acts on the choice and clears `line`
 * to close the sheet.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { FlameIcon } from 'phosphor-react-native/src/icons/Flame';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { View } from 'react-native';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { ActionRow } from '@/ui/kit/press/actionRow';
import { impactLight } from '@/ui/kit/press/haptics';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useLastShown } from '@/ui/kit/useLastShown';
import { lineDetail } from '../list/builderRows';
import { supersetPartners } from './partnerList';

/**
 * The value goes back to the caller, and it also serves as the row's key and as the end of its
 * testID, so a renamed action changes the testID too.
 */
export type ExerciseAction = 'numbers' | 'why' | 'superset' | 'dropSet' | 'remove';

interface ExerciseMenuProps {
  /** The menu is open while there is one. */
  line: BuilderLine | null;
  /** All of the day. */
  lines: readonly BuilderLine[];
  onClose: () => void;
  onChoose: (action: ExerciseAction, line: BuilderLine) => void;
}

/**
 * An `inert` row stays in the menu, faded and disabled, and its note says why it can't be used.
 */
type Item = { action: ExerciseAction; icon: Glyph; label: string; note?: string; inert?: boolean };

function itemsOf(line: BuilderLine, lines: readonly BuilderLine[]): Item[] {
  const { allowedTechniques } = line;
  // Permission alone is not enough for a superset: another line of the day must be free as well.
  // If a day has two exercises and the other one already carries a technique, the partner list is
  // empty and the row turns inert with the no-partner note.
  const pairs = allowedTechniques.includes('superset') && supersetPartners(lines, line.lineIndex).length > 0;
  const drops = allowedTechniques.includes('drop_set');
  return [
    { action: 'numbers', icon: BarbellIcon, label: t('training:programImport.manual.editNumbers') },
    { action: 'why', icon: InfoIcon, label: t('training:programImport.why.title') },
    {
      action: 'superset',
      icon: ArrowsClockwiseIcon,
      label: t('training:exerciseList.supersetLabel'),
      note: t(`training:exerciseList.${pairs ? 'supersetNote' : 'supersetNoPartnerNote'}`),
      inert: !pairs,
    },
    {
      action: 'dropSet',
      icon: FlameIcon,
      label: t('training:exerciseList.dropLabel'),
      note: t(`training:exerciseList.${drops ? 'dropNote' : 'dropRefusedNote'}`),
      inert: !drops,
    },
    { action: 'remove', icon: TrashIcon, label: t('training:programImport.manual.removeExercise') },
  ];
}

/** What can be done with one exercise. */
export function ExerciseMenu({ line, lines, onClose, onChoose }: ExerciseMenuProps) {
  // `line` decides whether the sheet is open, while the title, subtitle and rows read `shown`. It
  // can be null, hence the checks before each use.
  const shown = useLastShown(line);
  return (
    <Sheet
      open={line !== null}
      onClose={onClose}
      initialSize="fit"
      title={shown?.name ?? ''}
      wrapTitle
      subtitle={shown ? lineDetail(shown) : undefined}
    >
      <SheetScrollView>
        {shown &&
          itemsOf(shown, lines).map(({ action, icon, label, note, inert = false }, index) => (
            <View key={action} className={cn(inert && 'opacity-45')}>
              {index > 0 && <CardSeparator />}
              <ActionRow
                testID={`program-builder-menu-${action}`}
                icon={
                  <Icon
                    as={icon}
                    size={20}
                    className={action === 'remove' ? 'text-destructive' : 'text-foreground'}
                  />
                }
                label={label}
                supporting={note}
                disabled={inert}
                onPress={() => {
                  impactLight();
                  onChoose(action, shown);
                }}
              />
            </View>
          ))}
      </SheetScrollView>
    </Sheet>
  );
}
