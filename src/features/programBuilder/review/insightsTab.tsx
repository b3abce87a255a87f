/*
 * Lists the muscle groups of the week in two parts: those that are off range or were put right
 * during this visit, then the rest. Pressing a row stores its group, which opens the editor below;
 * the fixes made there go straight out through `onWrite` and return as a new `view` and `board`.
 * Comparing each new board with the groups once seen off range is what keeps a corrected row in
 * the first part. Without a board or band, a card about the missing level takes the place of the
 * lists.
 */
import { WarningIcon } from 'phosphor-react-native/src/icons/Warning';
import { useState } from 'react';
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import { brokenCeiling, type VolumeBoard, type VolumeRow } from '@/domain/program/import/volumeBoard';
import type { VolumeGroup } from '@/domain/words/muscleFamilies';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { Text } from '@/ui/kit/text/text';
import { GroupRow } from './groupRow';
import { InsightsHero } from './heroes';
import { VolumeEditor } from './volumeEditor';

interface InsightsTabProps {
  view: ProgramImportView;
  weekdays: readonly TraineeWeekday[];
  /** Null while the service has no band for the trainee. */
  board: VolumeBoard | null;
  /**
   * Handed to the editor unchanged; this tab writes nothing itself.
   */
  onWrite: (fixes: readonly ProgramImportFix[]) => void;
}

/** How the week's sets are divided among the muscles, as a list to work through. */
export function InsightsTab({ view, weekdays, board, onWrite }: InsightsTabProps) {
  // The group being edited, null while none is. The group is kept and not its row, because each
  // write brings new rows.
  const [edited, setEdited] = useState<VolumeGroup | null>(null);
  const settled = useSettledGroups(board);
  // Independent of the board, so the warning can show even when there is no band. Its
  // `sessionIndex` counts from 0 and is shown as a day from 1.
  const broken = brokenCeiling(view);
  // `includes` compares by reference, so `offRange` must hold the very objects of `rows`. Settled
  // groups are matched by name, since their rows are no longer in `offRange`.
  const isListed = (row: VolumeRow) => board?.offRange.includes(row) || settled.has(row.group);
  // Filtered from `rows` and not copied from `offRange`, so a group keeps its place in the list
  // when it is put right.
  const listed = board?.rows.filter(isListed) ?? [];
  // The exact complement of `listed`, so each group appears in one of the two lists and never in
  // both.
  const quiet = board?.rows.filter((row) => !isListed(row)) ?? [];
  // Both lists are built here, so a row in the second one can be opened for editing as well.
  const rowsOf = (rows: readonly VolumeRow[]) => (
    <Card>
      {rows.map((row, index) => (
        <GroupRow
          key={row.group}
          row={row}
          isFirst={index === 0}
          isSettled={settled.has(row.group)}
          floor={view.band?.low ?? 0}
          onPress={() => setEdited(row.group)}
        />
      ))}
    </Card>
  );
  return (
    <View testID="program-builder-insights" className="gap-5">
      {broken && (
        <NoticeBanner
          tone="caution"
          icon={WarningIcon}
          title={t('training:programBuilder.insights.blockedTitle')}
          message={
            broken.kind === 'muscle'
              ? t('training:programBuilder.insights.blockedMuscle', broken)
              : t('training:programBuilder.insights.blockedSession', {
                  day: broken.sessionIndex + 1,
                  sets: broken.sets,
                  ceiling: broken.ceiling,
                })
          }
        />
      )}
      {board && view.band ? (
        <>
          <InsightsHero board={board} />
          {listed.length > 0 ? rowsOf(listed) : <Words kind="covered" />}
          {quiet.length > 0 && (
            <View className="gap-2">
              {listed.length > 0 && (
                <Text className="px-1 font-sans-semibold text-body-strong">
                  {t('training:programBuilder.insights.quietRestTitle')}
                </Text>
              )}
              {rowsOf(quiet)}
            </View>
          )}
          <View className="px-1">
            <Text className="text-muted-foreground text-xs">
              {t('training:programBuilder.insights.bandNote', { low: view.band.low, high: view.band.high })}
            </Text>
            <Text className="text-muted-foreground text-xs">
              {t('training:programBuilder.insights.minimumNote', { sets: view.band.minimum.value })}
            </Text>
          </View>
        </>
      ) : (
        <Words kind="needsLevel" />
      )}
      <VolumeEditor
        view={view}
        weekdays={weekdays}
        group={edited}
        onClose={() => setEdited(null)}
        onWrite={onWrite}
      />
    </View>
  );
}

/**
 * `kind` is the stem of two translation keys, one ending in `Title` and one in `Body`. A new kind
 * needs both.
 */
const Words = ({ kind }: { kind: 'covered' | 'needsLevel' }) => (
  <Card className="gap-1 px-4 py-4">
    <Text className="font-sans-semibold text-body-strong">
      {t(`training:programBuilder.insights.${kind}Title`)}
    </Text>
    <Text className="text-muted-foreground text-sm">{t(`training:programBuilder.insights.${kind}Body`)}</Text>
  </Card>
);

/** The groups that were put right while the list was in view: they stay in it, ticked. */
function useSettledGroups(board: VolumeBoard | null): ReadonlySet<VolumeGroup> {
  // The groups that have been off range at any time since the tab was mounted. It only grows, and
  // it is lost when the tab unmounts, as happens on a switch to the other tab.
  const [once, setOnce] = useState<ReadonlySet<VolumeGroup>>(new Set());
  const off = board?.offRange.map(({ group }) => group) ?? [];
  // Sets state during render, which React allows for a component's own state if a condition ends
  // it. Here the next pass finds every group of `off` in `once` and stops. Without the condition
  // it would render without end.
  if (off.some((group) => !once.has(group))) setOnce(new Set([...once, ...off]));
  // If chest and back were off and now just back is, chest is settled. Should chest go off again,
  // it leaves this set and counts as off range once more.
  return new Set([...once].filter((group) => !off.includes(group)));
}
