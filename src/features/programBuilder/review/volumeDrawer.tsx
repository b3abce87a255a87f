/*
 * Lets the trainee change the sets of the exercises that train one muscle group, and shows at once
 * what that does to the week. Edits stay in local state; each render turns them into fixes,
 * applies those to a predicted draft and reads the group's standing from that. Saving sends the
 * fixes out and closes, cancelling drops them, and adding an exercise sends them out first and
 * hands over the predicted draft. All three clear the edits, so the next opening starts from the
 * saved week.
 */
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { useState } from 'react';
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type {
  ProgramImportDraft,
  ProgramImportView,
  VolumeBand,
} from '@/contracts/training/programImportRecords';
import { predictFixes } from '@/domain/program/import/predictFix';
import { useProgramImport } from '@/domain/program/import/programImport';
import { type VolumeRow, volumeBoard } from '@/domain/program/import/volumeBoard';
import {
  type GroupLine,
  groupLines,
  lineKey,
  type VolumeEdits,
  volumeFixes,
} from '@/domain/program/import/volumeEdits';
import { VOLUME_GROUP_LABELS, type VolumeGroup } from '@/domain/words/muscleFamilies';
import { t } from '@/session/i18n/t';
import { FlowAction } from '@/ui/flow/flowAction';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Spinner } from '@/ui/kit/spinner';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { BandScale } from './bandScale';
import { DayLines } from './dayLines';
import { TONES, toneFor, type VolumeTone } from './tones';

interface VolumeDrawerProps {
  open: boolean;
  /**
   * Always set, even while the drawer is closed; `open` alone decides whether it shows.
   */
  group: VolumeGroup;
  view: ProgramImportView;
  /** Of the week's days: several may go by one name. */
  weekdays: readonly TraineeWeekday[];
  /** Lines that were just added. */
  fresh: ReadonlySet<string>;
  /**
   * Called after saving as well as after cancelling, so it does not tell which of the two
   * happened.
   */
  onClose: () => void;
  /**
   * Called on saving and on adding, even when nothing was edited.
   */
  onWrite: (fixes: readonly ProgramImportFix[]) => void;
  /** Another exercise for the group, in the week as it has just been changed. */
  onAdd: (changed: ProgramImportDraft) => void;
}

/**
 * One shared empty map, for the first render and for each reset. It must never be changed in
 * place, which is why `edit` copies the map before setting a line.
 */
const NO_EDITS: VolumeEdits = new Map();

/** The exercises that train a group, with the sets of each. Nothing changes before it is saved. */
export function VolumeDrawer({
  open,
  group,
  view,
  weekdays,
  fresh,
  onClose,
  onWrite,
  onAdd,
}: VolumeDrawerProps) {
  // Without a band there is no standing and no note on the limit for one workout, and that limit
  // becomes `Infinity`, so no day gets a warning. The sets can still be edited.
  const { draft, candidates, band } = view;
  // While this holds, a spinner stands in place of the lines, so none of them can be edited.
  const { isUnforeseen } = useProgramImport().writes;
  // Keyed by `lineKey`. An entry with null sets means that the line is to be taken out; no entry
  // means that it is unchanged.
  const [edits, setEdits] = useState(NO_EDITS);
  // Just the wish; whether removal is really on is decided by `isRemoving`.
  const [wantsRemoval, setWantsRemoval] = useState(false);

  // Worked out against the saved draft each time, so the fixes hold the sum of all edits and not
  // one step each.
  const fixes = volumeFixes(draft, edits);
  // The week as it would be with the edits. The standing is read from this and not from `draft`,
  // so it moves with each press before anything is saved.
  const after = predictFixes(draft, fixes, candidates);
  // Undefined when there is no band or the group has no row; the tone then falls back to `ok`.
  const row = band && volumeBoard(after, candidates, band).rows.find((one) => one.group === group);
  const tone = row ? toneFor(row.zone) : 'ok';
  // Built from `draft` and not from `after`, so that line indexes stay those under which the edits
  // are stored, even once a line is taken out. `has` tells a null edit from no edit: with `??`, a
  // removed line of 4 sets would come back with its 4. Instead its null is filtered out below.
  const lines = groupLines(draft, candidates, group)
    .map((line) => ({ ...line, sets: edits.has(lineKey(line)) ? edits.get(lineKey(line))?.sets : line.sets }))
    .filter((line): line is GroupLine => typeof line.sets === 'number');
  // Removal is offered only above the range and never for the last line. With two lines left,
  // taking one out ends it.
  const canRemove = tone === 'over' && lines.length > 1;
  // Drops out of removal by itself as soon as an edit brings the group back into range, and the
  // steppers return.
  const isRemoving = canRemove && wantsRemoval;

  // A later edit of the same line replaces the earlier one. The updater form lets quick presses
  // build on each other, where the `edits` of this render could be out of date.
  const edit = ({ sessionIndex, lineIndex }: GroupLine, sets: number | null) =>
    setEdits((last) =>
      new Map(last).set(lineKey({ sessionIndex, lineIndex }), { sessionIndex, lineIndex, sets }),
    );
  // Clears the edits but leaves the drawer as it is; closing is a step of its own.
  const reset = () => {
    setEdits(NO_EDITS);
    setWantsRemoval(false);
  };
  const close = () => {
    reset();
    onClose();
  };
  return (
    <Sheet
      open={open}
      onClose={close}
      initialSize="large"
      title={VOLUME_GROUP_LABELS[group]}
      footer={
        <View className="gap-1">
          <FlowAction
            testID="program-builder-save-volume"
            tone="brand"
            label={t('training:programBuilder.volumeDrawer.save')}
            onPress={() => {
              // `fixes` was fixed in this render, so clearing the edits right after does not empty
              // what is sent.
              onWrite(fixes);
              close();
            }}
          />
          <Button variant="ghost" size="compact" onPress={close}>
            {t('common:actions.cancel')}
          </Button>
        </View>
      }
    >
      <SheetScrollView showsVerticalScrollIndicator={false}>
        <View className="gap-4">
          {row && band && <GroupStanding row={row} band={band} tone={tone} />}
          <Text className="text-muted-foreground text-sm">
            {t(`training:programBuilder.volumeDrawer.todo.${tone}`)}
          </Text>
          {isUnforeseen ? (
            <Spinner />
          ) : lines.length === 0 ? (
            <Text className="py-2 text-center text-muted-foreground">
              {t('training:programBuilder.volumeDrawer.empty')}
            </Text>
          ) : (
            <DayLines
              lines={lines}
              weekdays={weekdays}
              fresh={fresh}
              isRemoving={isRemoving}
              perSession={band?.perSession.value ?? Infinity}
              onEdit={edit}
            />
          )}
          <View className="flex-row gap-2">
            <Button
              testID="program-builder-add-for-group"
              variant="secondary"
              size="compact"
              icon={<Icon as={PlusIcon} weight="bold" />}
              onPress={() => {
                // Sets that were changed already count for the new exercise.
                onWrite(fixes);
                // The edits are on their way already; kept here, they would be applied a second
                // time to the written week. `onClose` is not called, so the owner decides in
                // `onAdd` what happens to the drawer.
                reset();
                // The `view` of this render still holds the week before the write, so the
                // predicted one is passed on.
                onAdd(after);
              }}
            >
              {t('training:programBuilder.volumeDrawer.add')}
            </Button>
            {canRemove && (
              <Button
                variant="destructive"
                size="compact"
                icon={<Icon as={MinusIcon} weight="bold" />}
                onPress={() => setWantsRemoval(!isRemoving)}
              >
                {t(`training:programBuilder.volumeDrawer.${isRemoving ? 'removeCancel' : 'remove'}`)}
              </Button>
            )}
          </View>
          {band && (
            <Text className="text-muted-foreground text-xs">
              {t('training:programBuilder.volumeDrawer.perSessionNote', { sets: band.perSession.value })}
            </Text>
          )}
        </View>
      </SheetScrollView>
    </Sheet>
  );
}

/**
 * Words the distance to the band in whole sets. The case is chosen by the tone, which comes from
 * the zone, and not by comparing `sets` with the band again.
 */
function standingText({ sets, shortBy }: VolumeRow, { high }: VolumeBand, tone: VolumeTone): string {
  // A gap of 2.5 is told as 2. One of 0.5 becomes 0 and gets the words for almost there.
  const missing = Math.floor(shortBy);
  if (tone === 'low') {
    return missing > 0
      ? t('training:programBuilder.volumeDrawer.stillShort', { sets: missing, count: missing })
      : t('training:programBuilder.insights.rowAlmost');
  }
  // With a high end of 20, 23.5 sets are 3 above. The clamp keeps groups below the high end from
  // giving a negative number.
  const above = Math.floor(Math.max(0, sets - high));
  return tone === 'over'
    ? t('training:programBuilder.volumeDrawer.overRange', { sets: above, count: above })
    : t('training:programBuilder.volumeDrawer.inRange');
}

/**
 * The figure rounds down while the scale below rounds up: 12.5 sets read as 12 over 13 filled
 * cells. Both come from the predicted row, so they follow each edit.
 */
function GroupStanding({ row, band, tone }: { row: VolumeRow; band: VolumeBand; tone: VolumeTone }) {
  const { low, high } = band;
  return (
    <Card className="gap-3 px-4 py-4">
      <View className="flex-row items-baseline justify-between gap-3">
        <Text className={cn('font-sans-semibold text-sm', TONES[tone].text)}>
          {standingText(row, band, tone)}
        </Text>
        <Text className="text-muted-foreground text-sm">
          {t('training:programBuilder.volumeDrawer.recommendation', { low, high })}
        </Text>
      </View>
      <View className="flex-row items-baseline gap-2">
        <BidiText
          testID="program-builder-group-sets"
          className={cn('font-sans-bold text-4xl', TONES[tone].text)}
        >
          {String(Math.floor(row.sets))}
        </BidiText>
        <Text className="text-muted-foreground text-sm">{t('training:program.target.weekly_sets')}</Text>
      </View>
      <BandScale sets={row.sets} low={low} high={high} tone={tone} />
    </Card>
  );
}
