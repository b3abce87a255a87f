/*
 * Asks how long an edit of the day holds and hands the edit back together with the answer. The
 * sheet is open as long as it is given an edit, and it saves nothing itself: the caller gets both
 * through onConfirm. No answer is chosen beforehand, so the button stays disabled and a pulsing
 * hint stands above it until one is ticked. The kind of edit decides the title, the tone of the
 * button and whether the names added or a summary of the swap are shown.
 */
import { ArrowDownIcon } from 'phosphor-react-native/src/icons/ArrowDown';
import { useEffect } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import { ChoiceTickRow } from '@/ui/chrome/choiceTickRow';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';
import type { DayEdit, EditSpan } from './useDayEdits';

interface PlanScopeSheetProps {
  /** null closes it. */
  edit: DayEdit | null;
  onConfirm: (edit: DayEdit, span: EditSpan) => void;
  onClose: () => void;
}

/**
 * The const assertion keeps each span a literal, so that it fits EditSpan when a row is ticked.
 */
const CHOICES = [
  {
    span: 'today',
    label: t('training:planEdit.todayOnly'),
    note: t('training:planEdit.todayOnlyNote'),
  },
  {
    span: 'onwards',
    label: t('training:planEdit.fromNowOn'),
    note: t('training:planEdit.fromNowOnNote'),
  },
] as const;

/** Where every change of a day ends: whether it holds for today or for good. */
export function PlanScopeSheet({ edit, onConfirm, onClose }: PlanScopeSheetProps) {
  // What is drawn comes from the last edit shown, but confirming reads the edit itself, so a press
  // after closing does nothing.
  const shown = useLastShown(edit);
  // Null means not chosen yet, which is different from either span and keeps an earlier answer
  // from being taken for this edit.
  const [span, setSpan] = useFreshOnOpen<EditSpan | null>(edit !== null, () => null);
  return (
    <Sheet
      open={edit !== null}
      onClose={onClose}
      title={shown ? titleOf(shown) : ''}
      subtitle={shown?.kind === 'add' ? shown.exercises.map(({ nameHe }) => nameHe).join(', ') : undefined}
      wrapTitle
      initialSize="fit"
      footer={
        <View className="gap-3">
          {!span && <ChoiceNeeded />}
          <GlassPillButton
            variant="activity"
            tone={shown?.kind === 'remove' ? 'destructive' : 'brand'}
            testID="plan-edit-save"
            label={shown?.kind === 'remove' ? t('training:planEdit.remove') : t('common:actions.save')}
            disabled={!span}
            onPress={() => edit && span && onConfirm(edit, span)}
          />
        </View>
      }
    >
      <SheetScrollView contentContainerClassName="gap-2.5">
        {shown?.kind === 'swap' && <SwapSummary from={shown.row.name} to={shown.exercise.nameHe} />}
        {CHOICES.map(({ span: choice, label, note }) => (
          <ChoiceTickRow
            key={choice}
            testID={`plan-edit-${choice}`}
            label={label}
            supportingCopy={note}
            density="comfortable"
            surface="sheet"
            selected={span === choice}
            onSelectedChange={() => setSpan(choice)}
          />
        ))}
      </SheetScrollView>
    </Sheet>
  );
}

function titleOf(edit: DayEdit): string {
  if (edit.kind === 'remove') {
    return t('training:planEdit.removeScopeTitle', { name: isolateName(edit.row.name) });
  }
  // Only a removal names its exercise in the title; additions are listed in the subtitle and a
  // swap has its own summary.
  return edit.kind === 'add' ? t('training:planEdit.addScopeTitle') : t('training:planEdit.scopeTitle');
}

/**
 * The block is one element for a screen reader, with a sentence as its label, because the line
 * through the old name and the arrow can't be heard.
 */
const SwapSummary = ({ from, to }: { from: string; to: string }) => (
  <View
    accessible
    aria-label={t('training:planEdit.scopeSubtitle', { from, to })}
    className="mb-1 items-center gap-2 rounded-card bg-muted px-4 py-3.5"
  >
    <Text numberOfLines={2} className="text-center text-muted-foreground text-sm line-through">
      {from}
    </Text>
    <View className="flex-row items-center gap-3 self-stretch">
      <View className="h-px flex-1 bg-border" />
      <Icon as={ArrowDownIcon} preset="compact" weight="bold" className="text-brand" />
      <View className="h-px flex-1 bg-border" />
    </View>
    <Text numberOfLines={2} className="text-center font-sans-bold">
      {to}
    </Text>
  </View>
);

/**
 * One way takes 1150 ms, so fading out and back takes 2300 ms.
 */
const BREATH = { duration: 1150, easing: Easing.inOut(Easing.quad) };

/** Asks for a choice without getting in the way. */
function ChoiceNeeded() {
  const still = useReducedMotionPref();
  const light = useSharedValue(1);
  useEffect(() => {
    // The repeat count of -1 goes on without end, and the reversal makes the light go from 1 to
    // 0.35 and back instead of jumping. With reduced motion, setting a plain 1 also replaces a
    // pulse that is already running.
    light.set(still ? 1 : withRepeat(withTiming(0.35, BREATH), -1, true));
  }, [light, still]);
  // The style follows the shared value without rendering the component again.
  const breath = useAnimatedStyle(() => ({ opacity: light.get() }));
  return (
    <View className="flex-row items-center gap-2">
      <AnimatedView className="size-2 rounded-full bg-brand" style={breath} />
      <Text className="min-w-0 flex-1 text-muted-foreground text-sm">
        {t('training:planEdit.scopeNeeded')}
      </Text>
    </View>
  );
}
