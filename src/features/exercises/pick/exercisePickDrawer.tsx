import { type ReactElement, type ReactNode, useDeferredValue, useEffect, useState } from 'react';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { basketTally } from '@/domain/exercises/basketTally';
import { useExerciseSuggestions } from '@/domain/exercises/exerciseSuggestions';
import type { PickCandidate } from '@/domain/exercises/pickCandidate';
import {
  buildPickSections,
  pendingPickSections,
  resolveSuggestedCandidates,
  type SuggestedCandidate,
} from '@/domain/exercises/pickSections';
import { prepareSearch } from '@/domain/exercises/searchCandidates';
import { t } from '@/session/i18n/t';
import { QueryState } from '@/ui/kit/queryState';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Text } from '@/ui/kit/text/text';
import { ExerciseMovementSheet } from '../movement/exerciseMovementSheet';
import { useMovementDoor } from '../movement/useMovementDoor';
import { ExercisePickEmpty } from './exercisePickEmpty';
import { ExercisePickSearchField } from './exercisePickSearchField';
import { ExercisePickSectionList } from './exercisePickSectionList';
import { ExercisePickTrail, type PickTrail } from './exercisePickTrail';
import { movementPickAction } from './movementPickAction';
import { PickerFoot } from './pickerFoot';
import { type PickCommit, type PlacedExercise, usePicks } from './usePicks';

interface CommonProps {
  open: boolean;
  onClose: () => void;
  /** Empty while there are none yet. */
  candidates: readonly PickCandidate[];
  /** What is said where all was read and nothing fits; without it an empty list is one that couldn't be read. */
  none?: string;
  /** The muscles in focus: their exercises come first. */
  groups: ReadonlySet<MuscleGroup>;
  title?: string;
  subtitle?: string;
  /** A write is under way. */
  busy?: boolean;
  /** The candidates are still on their way. */
  loading?: boolean;
  /** Stand first. Null while they are on their way; without them the coach is asked for his own. */
  suggested?: readonly SuggestedCandidate[] | null;
  /** What is there already, by index: the coach's own leave it out. */
  present?: readonly number[];
  suggestedTitles?: { chosen?: string; recommended?: string };
  /** Extra rows for a search text. */
  trail?: (query: string) => PickTrail | null;
  /** Above the list. */
  lead?: ReactElement;
  /** A sheet that opens over the drawer. */
  children?: ReactNode;
}

/** Any number of exercises are ticked and taken over at once; then the drawer asks to be closed. */
interface SeveralProps extends CommonProps {
  /** What the day holds already: ticked, to be unticked. */
  placed: readonly PlacedExercise[];
  onCommit: (commit: PickCommit) => void;
  /** Given for a day: how long it takes, if that is known. */
  dayMinutes?: number | null;
}

/** One exercise is chosen; it is the caller who closes the drawer. */
interface SingleProps extends CommonProps {
  onPick: (candidateIndex: number) => void;
  /** The label of the button that confirms. */
  pickVerb: string;
  /** Stands beside it. */
  pickNote?: string;
  /** Rows that show as chosen and can't be: the exercise that is replaced. */
  locked?: readonly number[];
  /** The muscles of that exercise. */
  anchor?: readonly MuscleGroup[];
}

export type ExercisePickDrawerProps = SeveralProps | SingleProps;

const NONE: readonly never[] = [];

/** The one sheet in which exercises of the catalogue are picked. Nothing of it is there while it is closed. */
export const ExercisePickDrawer = (props: ExercisePickDrawerProps) => props.open && <OpenDrawer {...props} />;

function OpenDrawer(props: ExercisePickDrawerProps) {
  const { onClose, candidates, groups, busy = false, loading = false, lead, children } = props;
  const single = 'onPick' in props;
  const locked = (single && props.locked) || NONE;
  const { picked, placed, mark, change } = usePicks('placed' in props ? props.placed : NONE, single);

  const [query, setQuery] = useState('');
  // The letters appear at once, what they find as soon as it is drawn.
  const searched = useDeferredValue(query);
  useEffect(() => prepareSearch(candidates), [candidates]);

  const coach = useCoachBand(props);
  const sections = loading
    ? pendingPickSections()
    : buildPickSections({
        candidates,
        query: searched,
        groups,
        placed,
        suggested: coach,
        titles: props.suggestedTitles,
        anchor: single ? props.anchor : undefined,
      });
  const matched = sections.reduce((sum, { data }) => sum + data.length, 0);

  const door = useMovementDoor<PickCandidate>(({ index }, close) =>
    movementPickAction({ index, single, locked, picked, mark, close }),
  );
  const rows = props.trail?.(searched);

  const commit = () => {
    if (single) {
      if (picked[0] !== undefined) props.onPick(picked[0]);
      return;
    }
    props.onCommit(change);
    onClose();
  };
  const confirm = single
    ? { note: props.pickNote, label: props.pickVerb, disabled: picked.length === 0 }
    : {
        tally: basketTally({
          added: change.add.length,
          selected: picked.length,
          day:
            props.dayMinutes === undefined
              ? null
              : { minutes: props.dayMinutes, placed: props.placed.length },
        }),
        label: commitLabel(change),
        disabled: change.add.length + change.remove.length === 0,
      };

  return (
    <>
      <Sheet
        open
        onClose={onClose}
        title={props.title ?? t('training:programBuilder.day.pickTitle')}
        subtitle={props.subtitle}
        initialSize="large"
        bodyBleed
        footer={
          <PickerFoot
            search={<ExercisePickSearchField value={query} onChange={setQuery} matched={matched} />}
            {...confirm}
            busy={busy}
            onPress={commit}
          />
        }
      >
        <ExercisePickSectionList
          sections={sections}
          selected={picked}
          locked={locked}
          onToggle={mark}
          control={single ? 'radio' : 'box'}
          busy={busy}
          query={searched}
          lead={lead}
          empty={
            candidates.length > 0 ? (
              <ExercisePickEmpty query={searched} total={candidates.length} onClear={() => setQuery('')} />
            ) : props.none ? (
              <Text className="px-5 py-8 text-center text-muted-foreground">{props.none}</Text>
            ) : (
              <QueryState pending={false} error hasData={false}>
                {null}
              </QueryState>
            )
          }
          trail={rows ? <ExercisePickTrail trail={rows} /> : undefined}
          onOpenMovement={door.open}
        />
      </Sheet>
      <ExerciseMovementSheet {...door.sheet} />
      {children}
    </>
  );
}

/** The exercises that stand first: the caller's, or else what the coach chooses for the muscles in focus. */
function useCoachBand({
  groups,
  candidates,
  suggested,
  present = NONE,
}: CommonProps): readonly SuggestedCandidate[] | null {
  const asked = useExerciseSuggestions(suggested === undefined ? groups : NONE);
  if (suggested !== undefined) return suggested;
  if (asked.status === 'settling' || asked.status === 'fetching') return null;
  if (asked.status !== 'available') return NONE;
  const others = candidates.filter(({ index }) => !present.includes(index));
  return resolveSuggestedCandidates(asked.items, others);
}

function commitLabel({ add, remove }: PickCommit): string {
  if (add.length > 0 && remove.length > 0) return t('training:programBuilder.day.pickChange');
  if (remove.length > 0) return t('training:programBuilder.day.pickRemove', { count: remove.length });
  return add.length > 0
    ? t('training:programBuilder.day.pickAdd', { count: add.length })
    : t('common:actions.add');
}
