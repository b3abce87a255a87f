/*
 * Explains one exercise in a sheet: the coach's prescription in large figures, a bar for its share
 * of the week's sets, and a list of reasons. The texts and the share come from the functions in
 * `reasons`; the components here only decide what appears and how. The footer leads on to editing
 * the numbers, and offers to give them back only if the trainee has set some of their own. Both
 * buttons just report to the caller, which owns the line and the program.
 */
import { View } from 'react-native';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { FlowAction } from '@/ui/flow/flowAction';
import { Button } from '@/ui/kit/press/button';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';
import { Bar } from '../list/bar';
import { exerciseReasons, isAuthored, volumeShare } from './reasons';

interface ReasonsSheetProps {
  line: BuilderLine | null;
  view: ProgramImportView;
  onClose: () => void;
  /**
   * Called with the exercise on display; moving from this sheet to the number editor is up to the
   * caller.
   */
  onEditNumbers: (line: BuilderLine) => void;
  /** Gives the numbers back into the coach's hands. */
  onRevert: (line: BuilderLine) => void;
}

/** Why an exercise has the sets, repetitions and rests that it has. */
export function ReasonsSheet({ line, view, onClose, onEditNumbers, onRevert }: ReasonsSheetProps) {
  // Feeds the subtitle, footer and body, while `line` alone decides whether the sheet is open. The
  // footer and body are left out as long as it is null.
  const shown = useLastShown(line);
  return (
    <Sheet
      open={line !== null}
      onClose={onClose}
      initialSize="fit"
      title={t('training:programImport.why.title')}
      subtitle={shown?.name}
      footer={
        shown && (
          <View className="gap-1">
            <FlowAction
              testID="program-builder-edit-numbers"
              tone="brand"
              label={t('training:programImport.manual.editNumbers')}
              onPress={() => onEditNumbers(shown)}
            />
            {isAuthored(shown) && (
              <Button variant="muted" size="compact" onPress={() => onRevert(shown)}>
                {t('training:programImport.why.revert')}
              </Button>
            )}
          </View>
        )
      }
    >
      <SheetScrollView showsVerticalScrollIndicator={false}>
        {shown && <Reasons line={shown} view={view} />}
      </SheetScrollView>
    </Sheet>
  );
}

function Reasons({ line, view }: { line: BuilderLine; view: ProgramImportView }) {
  // Null when the line has no set count or its muscle has no sets in the week; the bar and its
  // caption are then left out. With 3 of 12 weekly sets the bar gets 0.25.
  const share = volumeShare(line, view);
  return (
    <View className="gap-5">
      <Prescription line={line} />
      {share && (
        <View className="gap-2">
          <View className="flex-row">
            <Bar share={share.lineSets / share.weekSets} />
          </View>
          <Text className="text-muted-foreground text-sm">
            {t('training:programImport.why.volume', {
              muscle: share.muscle,
              lineSets: isolateLtr(fmt(share.lineSets)),
              weekSets: isolateLtr(fmt(share.weekSets)),
            })}
          </Text>
        </View>
      )}
      {line.proposedNumbers?.stated && (
        <View className="gap-0.5 rounded-panel border border-brand/18 bg-brand/8 px-4 py-3">
          <Text className="font-sans-semibold text-sm">{t('training:programImport.why.mineTitle')}</Text>
          <Text className="text-muted-foreground text-sm">{t('training:programImport.why.mineBody')}</Text>
        </View>
      )}
      {exerciseReasons(line).map(({ key, label, text }) => (
        <View key={key} className="flex-row gap-3">
          <Text className="w-18 shrink-0 text-muted-foreground text-sm">{label}</Text>
          <Text className="min-w-0 flex-1 text-sm">{text}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Reads the proposal only, so the figures stay the coach's even after the trainee has changed the
 * numbers. Without a proposal a single sentence takes their place.
 */
function Prescription({ line: { proposedNumbers, technique, closesPair } }: { line: BuilderLine }) {
  if (!proposedNumbers) {
    return <Text className="text-muted-foreground">{t('training:programImport.why.noNumbers')}</Text>;
  }
  const { sets, repMin, repMax, holdSeconds } = proposedNumbers;
  // Both halves of a superset count in rounds. The closing line is recognised by `closesPair`,
  // since the superset technique may stand on its partner alone.
  const rounds = technique?.kind === 'superset' || closesPair;
  // A range is written out only if its ends differ: 8 and 10 give "8-10", 8 and 8 give "8", and 8
  // with no upper end also gives "8". Without a lower end no repetitions are shown.
  const reps =
    repMin === null ? null : repMax === null || repMax === repMin ? `${repMin}` : `${repMin}-${repMax}`;
  // The joining word between sets and work appears only if repetitions or a hold follow; otherwise
  // the line ends after the sets.
  return (
    <View className="flex-row flex-wrap items-baseline gap-x-2">
      <Big>{fmt(sets)}</Big>
      <Word>{rounds ? t('training:programImport.why.rounds') : t('common:labels.sets')}</Word>
      {(reps !== null || holdSeconds !== null) && <Word>{t('training:programImport.why.times')}</Word>}
      {reps !== null && <Big>{reps}</Big>}
      {reps !== null && <Word>{t('training:session.repsUnit')}</Word>}
      {holdSeconds !== null && <Big>{fmt(holdSeconds)}</Big>}
      {holdSeconds !== null && <Word>{t('training:programImport.why.hold')}</Word>}
    </View>
  );
}

/**
 * Takes a string, so numbers have to be formatted first, as with `fmt(sets)`, or built as text
 * like the range.
 */
const Big = ({ children }: { children: string }) => (
  <BidiText className="font-sans-bold text-3xl">{children}</BidiText>
);
const Word = ({ children }: { children: string }) => (
  <Text className="text-muted-foreground">{children}</Text>
);
