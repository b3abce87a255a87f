/*
 * Shows how the estimated minutes of one workout are divided among its exercises, then its sets by
 * muscle. The session is also the open flag, and its lines are read through `useLastShown`, as the
 * prop is already null while the sheet closes. Bars are scaled to the longest exercise and not to
 * the whole workout.
 */
import { View } from 'react-native';
import type { ProgramImportCandidate, ProgramImportSession } from '@/contracts/training/programImportRecords';
import { candidateOfKey } from '@/domain/program/import/lines';
import { muscleSetCounts } from '@/domain/program/import/setCounts';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';
import { Bar } from '../list/bar';
import { MuscleBars } from '../list/muscleBars';
import { NoteCard } from '../notes/noteCard';

interface MinutesSheetProps {
  /** The sheet is open while there is one. */
  session: ProgramImportSession | null;
  /**
   * Needed twice: for the names of the exercises, and for the count of sets by muscle.
   */
  candidates: readonly ProgramImportCandidate[];
  onClose: () => void;
}

/** Where the time of a workout goes. */
export function MinutesSheet({ session, candidates, onClose }: MinutesSheetProps) {
  const lines = useLastShown(session)?.lines ?? [];
  // Filters and maps in one pass: an empty array drops the line. Dropped lines get no bar, yet
  // they are still passed to the muscle count, which takes all of `lines`.
  const timed = lines.flatMap((line, index) => {
    if (line.kind !== 'paired' || line.estimatedMinutes === null) return [];
    // The name from the candidates goes first; the line's own `rawName` serves when no candidate
    // has that key.
    const name = candidateOfKey(candidates, line.exerciseKey)?.nameHe ?? line.rawName;
    // The index is part of the key because the same exercise can stand in a workout twice.
    return [{ key: `${index}-${line.exerciseKey}`, name, minutes: line.estimatedMinutes }];
  });
  // With 12 and 6 minutes the shares are 1 and 0.5. The 1 at the front prevents a division by
  // zero, and gives a finite result when nothing is timed, where `Math.max()` alone returns
  // `-Infinity`.
  const longest = Math.max(1, ...timed.map(({ minutes }) => minutes));
  return (
    <Sheet
      open={session !== null}
      onClose={onClose}
      initialSize="grid"
      title={t('training:programBuilder.minutes.title')}
      subtitle={t('training:programBuilder.minutes.subtitle')}
    >
      <SheetScrollView showsVerticalScrollIndicator={false}>
        <View className="gap-4">
          <View className="gap-2.5">
            {timed.map(({ key, name, minutes }) => (
              <View key={key} className="gap-1">
                <View className="flex-row items-baseline justify-between gap-3">
                  <Text className="min-w-0 flex-1 text-sm">{name}</Text>
                  <BidiText className="font-sans-bold text-sm">{fmt(minutes)}</BidiText>
                </View>
                <View className="flex-row">
                  <Bar share={minutes / longest} />
                </View>
              </View>
            ))}
          </View>
          <Text className="text-muted-foreground text-xs">{t('training:programBuilder.minutes.note')}</Text>
          <NoteCard title={t('training:programBuilder.minutes.muscleTitle')}>
            <MuscleBars counts={muscleSetCounts([{ lines }], candidates)} />
          </NoteCard>
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
