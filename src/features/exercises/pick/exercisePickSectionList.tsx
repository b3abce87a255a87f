/*
 * Draws sections of candidate exercises as a virtualised list with sticky heads. No tick is kept
 * here: the chosen and the locked candidates come in as indexes and are merged into one set for
 * the rows, and a press goes out through the caller's callback, whose new props then bring the
 * changed tick. Another search puts the list back at its top. The head and the hairline are
 * exported too, so that rows drawn outside of the list's own sections look the same.
 */
import { type ReactElement, useEffect, useMemo, useRef } from 'react';
import { SectionList, View } from 'react-native';
import type { PickCandidate } from '@/domain/exercises/pickCandidate';
import type { PickRow, PickSection } from '@/domain/exercises/pickSections';
import { DISMISS_ON_DRAG } from '@/platform/keyboard';
import { t } from '@/session/i18n/t';
import { MuscleIcon } from '@/ui/icons/muscleIcon';
import { cn } from '@/ui/kit/classList';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { ExerciseChoiceRow, PlaceholderRow } from './exerciseChoiceRow';
import type { PickShape } from './exercisePickControl';

interface ExercisePickSectionListProps {
  sections: readonly PickSection[];
  /** By candidate index, as `locked` and what `onToggle` answers. */
  selected: readonly number[];
  /** Show as chosen, and stay so. */
  locked?: readonly number[];
  onToggle: (index: number) => void;
  control: PickShape;
  busy?: boolean;
  query?: string;
  /** Above the first section; it scrolls away. */
  lead?: ReactElement;
  /** In place of the list when there are no sections. */
  empty?: ReactElement;
  /** Under the first section. */
  trail?: ReactElement;
  onOpenMovement: (candidate: PickCandidate) => void;
}

/**
 * One array for every render. A literal as the default would be a new array each time, and the
 * memo of the chosen set would then never hold.
 */
const NONE: readonly number[] = [];

/** The exercises of a picker under their heads, as the body of a sheet. */
export function ExercisePickSectionList({
  sections,
  selected,
  locked = NONE,
  onToggle,
  control,
  busy = false,
  query = '',
  lead,
  empty,
  trail,
  onOpenMovement,
}: ExercisePickSectionListProps) {
  const list = useRef<SectionList<PickRow, PickSection>>(null);
  // What fits best stands first, also for somebody who had scrolled down before the search.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another search is the reason.
  useEffect(() => {
    // Zero lies above the lead as well, so the lead comes back into view. The jump isn't animated,
    // and it also runs after the first render, when the list stands at the top anyway.
    list.current?.getScrollResponder()?.scrollTo({ y: 0, animated: false });
  }, [query]);
  // With selected [3, 5] and locked [5, 8] the set holds 3, 5 and 8. A locked exercise is thus
  // ticked even if the caller leaves it out of the selection.
  const chosen = useMemo(() => new Set([...selected, ...locked]), [selected, locked]);
  // It closes over the ticks, the busy state and the query, and is handed to the list as extra
  // data too, which tells the list to draw its rows anew although the sections are the same. A row
  // names its muscle only where the section's glyph is null.
  const renderRow = ({ item, index, section }: { item: PickRow; index: number; section: PickSection }) =>
    item.kind === 'placeholder' ? (
      <PlaceholderRow index={index} />
    ) : (
      <ExerciseChoiceRow
        candidate={item.candidate}
        chosen={chosen.has(item.candidate.index)}
        disabled={busy || locked.includes(item.candidate.index)}
        control={control}
        onToggle={onToggle}
        onOpenMovement={onOpenMovement}
        namesMuscle={section.glyph === null}
        query={query}
        note={item.note}
      />
    );
  // The trail has two places: the footer of the first section, found by identity, or the empty
  // component when there are no sections. It needs both to stay visible when a search finds
  // nothing.
  return (
    <SectionList
      ref={list}
      className="flex-1"
      sections={sections as PickSection[]}
      extraData={renderRow}
      keyExtractor={({ key }) => key}
      renderItem={renderRow}
      renderSectionHeader={({ section }) => <ExercisePickHead section={section} />}
      renderSectionFooter={({ section }) => (section === sections[0] ? (trail ?? null) : null)}
      ItemSeparatorComponent={Hairline}
      ListHeaderComponent={lead}
      ListEmptyComponent={
        // The list wants to measure it.
        <View>
          {empty}
          {trail}
        </View>
      }
      renderScrollComponent={(props) => <SheetScrollView {...props} />}
      stickySectionHeadersEnabled
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={DISMISS_ON_DRAG}
      showsVerticalScrollIndicator={false}
      initialNumToRender={10}
      maxToRenderPerBatch={16}
      windowSize={5}
    />
  );
}

/**
 * The list sets it between the rows of a section, not after the last one. Whoever draws rows by
 * hand has to place it in the same way.
 */
export const Hairline = () => <View className="ms-24 h-px bg-border/60" />;

/** What a head tells of its section. */
type Head = Pick<PickSection, 'key' | 'title'> & Partial<Omit<PickSection, 'data'>>;

/**
 * Only the key and the title are required, so a caller can draw a head without having a whole
 * section. While waiting, it is announced as progress with a loading text instead of as a heading.
 */
export function ExercisePickHead({ section }: { section: Head }) {
  // The count is tested by its type and not by its truth: a count of 0 still gets its badge, and a
  // bare 0 never lands outside of a text, which React Native refuses.
  const { key, title, star, glyph, hint, count, far, waiting } = section;
  const ink = useSemanticColor('muted-foreground');
  return (
    <View
      testID={`program-builder-pick-head-${key}`}
      role={waiting ? 'progressbar' : 'heading'}
      aria-label={waiting ? t('training:programImport.manual.suggestionsLoading') : undefined}
      className="min-h-11 flex-row items-center gap-2 border-border border-b bg-card px-5 py-2"
    >
      {star && (
        <View className="size-6 items-center justify-center rounded-full bg-brand/12">
          <Text className="text-brand text-sm">★</Text>
        </View>
      )}
      {glyph && <MuscleIcon group={glyph} size={20} color={ink} />}
      <Text
        numberOfLines={1}
        className={cn('min-w-0 flex-1 font-sans-semibold text-sm', far && 'text-muted-foreground')}
      >
        {title}
      </Text>
      {hint && <Text className="text-muted-foreground text-xs">{hint}</Text>}
      {typeof count === 'number' && (
        <View className="min-w-7 items-center rounded-full bg-muted px-2 py-0.5">
          <Text className="text-muted-foreground text-xs">{count}</Text>
        </View>
      )}
    </View>
  );
}
