/*
 * Walks the trainee through changing one muscle group's sets, with a volume drawer, a day sheet
 * and an exercise picker of which at most one is asked to be open. `adding` decides which: null
 * means the volume drawer, its two steps mean the sheet and then the picker. Fixes leave through
 * `onWrite`; the draft is never changed here, it comes back in through `view`. Closing the drawer
 * or the sheet leaves the whole editor, while closing the picker only returns to the drawer.
 */
import { useState } from 'react';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type { ProgramImportDraft, ProgramImportView } from '@/contracts/training/programImportRecords';
import type { LinePlace } from '@/domain/program/import/lines';
import {
  addedExercises,
  type DayChoice,
  dayChoices,
  lineKey,
  placesAfter,
} from '@/domain/program/import/volumeEdits';
import { musclesInGroup, VOLUME_GROUP_LABELS, type VolumeGroup } from '@/domain/words/muscleFamilies';
import { ExercisePickDrawer } from '@/features/exercises/pick/exercisePickDrawer';
import { t } from '@/session/i18n/t';
import { useLastShown } from '@/ui/kit/useLastShown';
import { DayChoiceSheet } from './dayChoiceSheet';
import { VolumeDrawer } from './volumeDrawer';

interface VolumeEditorProps {
  view: ProgramImportView;
  weekdays: readonly TraineeWeekday[];
  /** The group whose sets are being changed. */
  group: VolumeGroup | null;
  onClose: () => void;
  onWrite: (fixes: readonly ProgramImportFix[]) => void;
}

/** On the way to another exercise: first its day, then the exercise. */
type Adding = { step: 'day'; days: DayChoice[] } | { step: 'exercise'; sessionIndex: number };

/** Changes the sets of a muscle group: in its exercises, or with new ones. */
export function VolumeEditor({ view, weekdays, group, onClose, onWrite }: VolumeEditorProps) {
  const { draft, candidates, band } = view;
  // Whether the drawer is open is read from `group`, what it shows from `shown`, so the two can
  // differ once `group` has gone back to null.
  const shown = useLastShown(group);
  const [adding, setAdding] = useState<Adding | null>(null);
  // The lines added since the editor was last left. The drawer gets them as keys, and its own
  // writes pass them through `placesAfter`.
  const [fresh, setFresh] = useState<readonly LinePlace[]>([]);
  if (!shown) return null;

  const label = VOLUME_GROUP_LABELS[shown];
  // An index the draft no longer has gives undefined here too, which keeps the picker closed.
  const session = adding?.step === 'exercise' ? draft.sessions[adding.sessionIndex] : undefined;

  function beginToAdd(group: VolumeGroup, changed: ProgramImportDraft) {
    // Counted on the draft the drawer hands over, not on `view.draft`, so what the drawer has
    // changed is taken into account.
    const days = dayChoices(changed, candidates, group);
    // With exactly one day there is nothing to ask: a single choice with `sessionIndex` 2 goes
    // straight to the exercise step for session 2. Two choices, or none, go to the day sheet.
    const [only] = days;
    setAdding(
      only && days.length === 1
        ? { step: 'exercise', sessionIndex: only.sessionIndex }
        : { step: 'day', days },
    );
  }
  // The state outlives a closed editor, because the component itself can stay mounted. A leftover
  // `adding` would keep the sheet or picker up even with `group` null, as neither looks at it.
  function leave() {
    setAdding(null);
    setFresh([]);
    onClose();
  }
  function add(picked: readonly number[]) {
    // Narrows `adding` to the step that has a `sessionIndex`; a commit in any other state writes
    // nothing.
    if (adding?.step !== 'exercise' || !shown) return;
    const { sessionIndex } = adding;
    const added = addedExercises({ draft, candidates, band, group: shown, sessionIndex, picked });
    onWrite(added.fixes);
    // `adding` is left as it is, so the way back to the drawer is the picker's `onClose`.
    setFresh([...fresh, ...added.lines]);
  }
  return (
    <>
      <VolumeDrawer
        open={group !== null && adding === null}
        group={shown}
        view={view}
        weekdays={weekdays}
        fresh={new Set(fresh.map(lineKey))}
        onClose={leave}
        onWrite={(fixes) => {
          // The same fixes go to the owner and through `fresh`, so both follow the same change.
          onWrite(fixes);
          setFresh(placesAfter(fresh, fixes));
        }}
        onAdd={(changed) => beginToAdd(shown, changed)}
      />
      <DayChoiceSheet
        days={adding?.step === 'day' ? adding.days : null}
        group={label}
        onChoose={(sessionIndex) => setAdding({ step: 'exercise', sessionIndex })}
        onClose={leave}
      />
      <ExercisePickDrawer
        open={session !== undefined}
        onClose={() => setAdding(null)}
        candidates={candidates}
        groups={new Set(musclesInGroup(shown))}
        placed={[]}
        title={t('training:programBuilder.addPicker.title', { group: label })}
        subtitle={
          session &&
          t('training:programBuilder.addPicker.subtitle', {
            day: session.rawTitle.trim() || t('training:programImport.manual.dayFallback'),
          })
        }
        onCommit={(pick) => add(pick.add)}
      />
    </>
  );
}
