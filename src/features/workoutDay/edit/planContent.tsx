/*
 * Draws the day's exercises under their muscle heads and lets them be put into a new order. The
 * arranging object holds both the sections and the mode: null for reading, 'rows' while exercises
 * are dragged, 'groups' while whole muscles are, and holding a row or a head starts the matching
 * mode. A row's tag is derived from today's changes and the skipped rows, and that tag in turn
 * decides whether the row is muted and whether it counts for a superset. While a drag goes on, the
 * list locks the scrolling of the screen.
 */
import { DotsSixVerticalIcon } from 'phosphor-react-native/src/icons/DotsSixVertical';
import { LinkSimpleIcon } from 'phosphor-react-native/src/icons/LinkSimple';
import { View } from 'react-native';
import type { PlanSession } from '@/domain/program/planSession';
import { addressOf, type WorkoutPlanRow, type WorkoutPlanSection } from '@/domain/program/workoutPlan';
import { setsByRepsLabel } from '@/domain/words/durations';
import { partGlyphOf } from '@/domain/words/muscleFamilies';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { weightLabel } from '@/domain/words/weightLabel';
import type { TodaysChange } from '@/domain/workout/flow/storedChanges';
import { ExerciseThumb } from '@/features/exercises/cards/exerciseThumb';
import { useFiguresAhead } from '@/features/exercises/movement/useFiguresAhead';
import { t } from '@/session/i18n/t';
import { useScreenScrollLock } from '@/ui/chrome/scrollLock';
import { DragList } from '@/ui/dragList/dragList';
import { LIFT_HOLD_MS, useRowMoves } from '@/ui/dragList/dragRow';
import { Icon } from '@/ui/kit/icon';
import { StatusTag } from '@/ui/kit/statusTag';
import { Text } from '@/ui/kit/text/text';
import { PlanSectionHead } from '@/ui/plan/planSectionHead';
import { isArrangeable, supersetsOf } from './planOrder';
import { PlanRow } from './planRow';
import { changeOfRow, isRemoval } from './rowChanges';
import type { PlanArranging } from './usePlanArranging';

/**
 * The glyph depends on the guides of the rows as well as on the section's key, so it can change
 * when exercises are swapped.
 */
const glyphOf = ({ key, rows }: WorkoutPlanSection) =>
  partGlyphOf(
    key,
    rows.map(({ guide }) => guide),
  );

interface PlanContentProps {
  arranging: PlanArranging;
  session: PlanSession;
  /** Those of today only. */
  changes: readonly TodaysChange[];
  /** The rows that the running workout leaves out. */
  skipped: ReadonlySet<string>;
  /** Whether the order can be changed. */
  canArrange: boolean;
  /**
   * Called with the row as it stands in the sections; presses are switched off while the order is
   * being changed.
   */
  onOpenRow: (row: WorkoutPlanRow) => void;
}

/** The exercises of the day by muscle. Held, a row can be dragged; a held head moves whole muscles. */
export function PlanContent({
  arranging,
  session,
  changes,
  skipped,
  canArrange,
  onOpenRow,
}: PlanContentProps) {
  const { mode, sections } = arranging;
  const lockScroll = useScreenScrollLock();
  useFiguresAhead(sections.flatMap(({ rows }) => rows).map(({ guide }) => guide));
  // Skipped rows are known by their id, changes are matched by changeOfRow, and both end in one
  // tag per row.
  const tagFor = (row: WorkoutPlanRow) => tagOf(changeOfRow(changes, row), skipped.has(row.id));
  // Rows that are left out today are dropped first, so that no line names a partner that won't be
  // done.
  const partnerOf = supersetPartners(
    session,
    sections.flatMap(({ rows }) => rows).filter((row) => !isLeftOut(tagFor(row))),
  );
  const lineOf = (row: WorkoutPlanRow, canMove: boolean) => (
    <Line
      row={row}
      numbers={numbersOf(row, session)}
      tag={tagFor(row)}
      partner={partnerOf(row)}
      arranging={mode !== null}
      canMove={canMove}
      onPress={() => onOpenRow(row)}
    />
  );
  // Comes after the hooks above, which have to run in the same order whatever the mode is.
  if (mode === 'groups') return <Groups arranging={arranging} lockScroll={lockScroll} />;
  return (
    <View className="gap-5">
      {sections.map((section) => {
        const { key, name, icon, rows } = section;
        // Warm-up rows keep their place, and a lone row has nowhere to go. The others in the
        // section get a DragList, in which holding a row begins the editing; moves stay within the
        // section, as moveRow is given its key.
        const canMove = canArrange && icon !== 'warm' && rows.length > 1;
        return (
          <View key={key} testID={`plan-section-${key}`} className="gap-1">
            <PlanSectionHead
              icon={icon}
              name={name}
              muscle={glyphOf(section)}
              hold={
                canArrange && isArrangeable(section)
                  ? { label: t('training:planEdit.reorderGroups'), run: () => arranging.start('groups') }
                  : undefined
              }
            />
            {canMove ? (
              <DragList
                editing={mode !== null}
                onBeginEditing={() => arranging.start('rows')}
                onMove={(from, to) => arranging.moveRow(key, from, to)}
                onDragChange={lockScroll}
                bleed={10}
                items={rows.map((row) => ({ key: addressOf(row), row: lineOf(row, true) }))}
              />
            ) : (
              <View className="gap-2">
                {rows.map((row) => (
                  <View key={addressOf(row)}>{lineOf(row, false)}</View>
                ))}
              </View>
            )}
          </View>
        );
      })}
    </View>
  );
}

interface GroupsProps {
  arranging: PlanArranging;
  lockScroll: (locked: boolean) => void;
}

/**
 * Sections that can't be arranged are left out, so the positions handed to moveGroup count within
 * this shorter list. If the first section is left out, position 0 means the second one.
 */
const Groups = ({ arranging: { sections, moveGroup }, lockScroll }: GroupsProps) => (
  <DragList
    editing
    onMove={moveGroup}
    onDragChange={lockScroll}
    bleed={0}
    items={sections.filter(isArrangeable).map((section) => ({
      key: section.key,
      row: <Group section={section} />,
    }))}
  />
);

/**
 * A component of its own because useRowMoves is a hook and has to be called once for each row, not
 * in the loop that builds the items.
 */
const Group = ({ section }: { section: WorkoutPlanSection }) => (
  <View {...useRowMoves()} className="rounded-2xl border border-border px-3 py-2.5">
    <PlanSectionHead
      icon={section.icon}
      name={section.name}
      muscle={glyphOf(section)}
      chip={String(section.rows.length)}
      action={<Handle />}
    />
  </View>
);

const Handle = () => <Icon as={DotsSixVerticalIcon} preset="tab" className="text-muted-foreground" />;

interface LineProps {
  row: WorkoutPlanRow;
  numbers: string;
  tag: Tag | null;
  /** The exercise that it alternates with. */
  partner: string | null;
  arranging: boolean;
  /**
   * Decides on the handle only; whether the row really sits in a DragList is settled by the
   * caller, which passes the same value.
   */
  canMove: boolean;
  onPress: () => void;
}

/**
 * Used within a DragList and also in a plain view, so what useRowMoves returns has to suit both.
 * While arranging, a row that can't move gets an empty end instead of a handle, and no row can be
 * pressed.
 */
function Line({ row, numbers, tag, partner, arranging, canMove, onPress }: LineProps) {
  const { name, guide } = row;
  return (
    <PlanRow
      {...useRowMoves()}
      testID="plan-row"
      tile={<ExerciseThumb media={guide.media} muscle={guide.primaryMuscles[0]} />}
      name={name}
      meta={numbers}
      note={
        partner && (
          <View className="flex-row items-center gap-1">
            <Icon as={LinkSimpleIcon} preset="status" className="text-brand" />
            <Text numberOfLines={2} className="min-w-0 shrink font-sans-medium text-brand text-xs">
              {t('training:planEdit.supersetWith', { name: partner })}
            </Text>
          </View>
        )
      }
      tag={tag && <StatusTag {...tag} icon={null} />}
      muted={isLeftOut(tag)}
      end={arranging ? <View>{canMove && <Handle />}</View> : undefined}
      holdMs={LIFT_HOLD_MS}
      disabled={arranging}
      onPress={onPress}
    />
  );
}

/** "3 × 8-12 · 60 ק״ג" */
function numbersOf(
  { prescriptionIndex, sets, prescription, insteadId, aim }: WorkoutPlanRow,
  session: PlanSession,
): string {
  const prescribed = session.exercises[prescriptionIndex]?.prescribed;
  // With no prescription at that place in the session, the row's own text is used, and if that is
  // empty the mere number of sets.
  if (!prescribed) return prescription || SESSION_COPY.setsCount(sets.length);
  // The set load goes before the suggested one. Only null or undefined moves on to the suggestion.
  const { loadKg, suggestedStartKg } = prescribed;
  // Sets come from the session but repetitions and hold from the row's aim; a missing aim gives
  // null for all three.
  const effort = setsByRepsLabel({
    sets: prescribed.sets,
    repMin: aim?.repRange?.min ?? null,
    repMax: aim?.repRange?.max ?? null,
    holdSeconds: aim?.holdSeconds ?? null,
  });
  // The load of another exercise says nothing.
  const load = insteadId ? null : (loadKg ?? suggestedStartKg);
  // Parts that are null, empty or 0 are dropped together with their dot. Three sets of 8 to 12
  // without a load read "3 × 8-12", with nothing after it.
  return [effort ?? prescription, load && weightLabel(load)].filter(Boolean).join(' · ');
}

interface Tag {
  label: string;
  variant: 'neutral' | 'warning';
}

/**
 * Being skipped in the running workout outweighs a change of today: a swapped row that is skipped
 * shows the skipped tag. Of the changes, a removal warns and others are simply marked as today's.
 */
function tagOf(change: TodaysChange | undefined, isSkipped: boolean): Tag | null {
  if (isSkipped) return { label: t('training:planEdit.skippedTag'), variant: 'warning' };
  if (!change) return null;
  return isRemoval(change)
    ? { label: t('training:planEdit.notTodayTag'), variant: 'warning' }
    : { label: t('common:tabs.today'), variant: 'neutral' };
}

/**
 * The variant carries this meaning, so a new tag with 'warning' would also mute its row and take
 * it out of its superset.
 */
const isLeftOut = (tag: Tag | null): boolean => tag?.variant === 'warning';

/** The list goes by muscle, so the halves of a superset may stand far apart. Both have to be done today. */
function supersetPartners(session: PlanSession, done: readonly WorkoutPlanRow[]) {
  const supersetAt = supersetsOf(session);
  return (row: WorkoutPlanRow): string | null => {
    // Compares by identity, so the row must be one of the very objects that the list was filtered
    // from.
    if (!done.includes(row)) return null;
    // The places of a superset include the row's own, so the first other one is taken. With places
    // 2 and 5, the row at 2 gets the name of the one at 5, or null if that one isn't done today.
    const partner = supersetAt(row.prescriptionIndex).find((place) => place !== row.prescriptionIndex);
    return done.find(({ prescriptionIndex }) => prescriptionIndex === partner)?.name ?? null;
  };
}
