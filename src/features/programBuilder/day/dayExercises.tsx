/*
 * Shows a day's exercises and turns what is chosen in the sheets into fixes to the draft. A single
 * `opened` state names both the sheet and its line, so at most one sheet is open, and choosing in
 * the menu replaces it with the next. Saving clears that state and sends the fixes through
 * `actions.write`; removal asks for confirmation first.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { PROGRAM_IMPORT_DEFAULT_DROP_SHED } from '@/contracts/training/limits';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { CLEARED_LINE_NUMBERS } from '@/domain/program/import/lines';
import { useProgramImport } from '@/domain/program/import/programImport';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { Text } from '@/ui/kit/text/text';
import { builderRows, dayFootnote } from '../list/builderRows';
import { ExerciseList } from '../list/exerciseList';
import { DropSetSheet } from './dropSetSheet';
import { type ExerciseAction, ExerciseMenu } from './exerciseMenu';
import { NumbersSheet } from './numbersSheet';
import { PartnerSheet } from './partnerSheet';
import { ReasonsSheet } from './reasonsSheet';
import type { BuilderDay } from './useBuilderDay';

/** What is open over the list, and for which exercise. */
type Opened = { sheet: 'menu' | Exclude<ExerciseAction, 'remove'>; line: BuilderLine };

/** The exercises of a day, with the sheets in which they are changed. */
export function DayExercises({ day, view }: { day: BuilderDay; view: ProgramImportView }) {
  const { actions } = useProgramImport();
  const [opened, setOpened] = useState<Opened | null>(null);
  const { dayIndex, lines, minutes } = day;
  const rows = builderRows(lines);

  // Fixes address a line by its own `lineIndex` in the draft, not by its place in the list on
  // screen.
  const place = ({ lineIndex }: BuilderLine) => ({ sessionIndex: dayIndex, lineIndex });
  const sheetOf = (sheet: Opened['sheet']) => ({
    line: opened?.sheet === sheet ? opened.line : null,
    // A sheet may only close itself. When the menu gives way to the numbers, a late `onClose` from
    // the menu finds `numbers` open and leaves it alone.
    onClose: () => setOpened((last) => (last?.sheet === sheet ? null : last)),
  });
  // Takes several fixes, so that changes which depend on one another go out in one write and in
  // the order given.
  const write = (...fixes: Parameters<typeof actions.write>[0]) => {
    setOpened(null);
    actions.write(fixes);
  };

  async function remove(line: BuilderLine) {
    // The menu is closed before the question is put, so the two do not stand over each other. A
    // refusal leaves the draft as it was.
    setOpened(null);
    const isSure = await askToConfirm({
      title: t('training:exerciseList.removeTitle'),
      body: line.name,
      confirm: t('training:programImport.manual.removeExercise'),
    });
    if (isSure) actions.write([{ kind: 'removeLine', ...place(line) }]);
  }

  return (
    <View className="gap-2">
      <ExerciseList
        rows={rows}
        locked={day.isLocked}
        onPress={(line) => setOpened({ sheet: 'why', line })}
        onMenu={(line) => setOpened({ sheet: 'menu', line })}
      />
      {rows.length > 0 && (
        <Text testID="program-builder-day-footnote" className="px-1 text-muted-foreground text-sm">
          {dayFootnote(rows.length, minutes)}
        </Text>
      )}
      <ExerciseMenu
        {...sheetOf('menu')}
        lines={lines}
        onChoose={(action, line) => (action === 'remove' ? remove(line) : setOpened({ sheet: action, line }))}
      />
      <NumbersSheet
        {...sheetOf('numbers')}
        onSave={(line, numbers) => write({ kind: 'setNumbers', ...place(line), ...numbers })}
      />
      <DropSetSheet
        {...sheetOf('dropSet')}
        onConfirm={(line, drops) =>
          write({
            kind: 'setDropSet',
            ...place(line),
            drops,
            dropPercentOfTop: PROGRAM_IMPORT_DEFAULT_DROP_SHED,
          })
        }
      />
      <PartnerSheet
        {...sheetOf('superset')}
        dayIndex={dayIndex}
        lines={lines}
        view={view}
        onPick={(lead, partner) => {
          // A partner already in the day needs only the pairing, as its line index is known.
          if (partner.kind === 'day') {
            write({ kind: 'pairLines', ...place(lead), partnerLineIndex: partner.lineIndex });
          } else {
            write(
              { kind: 'addLine', sessionIndex: dayIndex, candidateIndex: partner.candidateIndex },
              // The new exercise comes last, behind the dropped lines too.
              {
                kind: 'pairLines',
                ...place(lead),
                partnerLineIndex: view.draft.sessions[dayIndex]?.lines.length ?? 0,
              },
            );
          }
        }}
      />
      <ReasonsSheet
        {...sheetOf('why')}
        view={view}
        onEditNumbers={(line) => setOpened({ sheet: 'numbers', line })}
        onRevert={(line) => write({ kind: 'setNumbers', ...place(line), ...CLEARED_LINE_NUMBERS })}
      />
    </View>
  );
}
