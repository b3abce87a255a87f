/*
 * Shows the total weight lifted, the progress towards the next milestone, a comparison with some
 * object, and a row of milestones. The numbers and their labels arrive ready in the view, so
 * little is worked out here. The one piece of state is which comparison has its turn, and it lives
 * in Comparison, so a press there does not render the card anew. A press on a milestone passes it
 * up to the parent.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { useState } from 'react';
import { View } from 'react-native';
import type { TonnageComparison, TonnageMilestone, TonnageView } from '@/domain/progress/tonnage';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { ProgressBar } from '@/ui/kit/progressBar';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { StatusTag } from '@/ui/kit/statusTag';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';

interface TonnageCardProps {
  view: TonnageView;
  /**
   * Gets the whole milestone, earned or not, as locked ones can be pressed too. Their tons serve
   * as keys in the row, so no two milestones may share a weight.
   */
  onOpenMilestone: (milestone: TonnageMilestone) => void;
}

/** All that was ever lifted, and what weighs as much. */
export const TonnageCard = ({ view, onOpenMilestone }: TonnageCardProps) => (
  <Card className="gap-3 p-4">
    <View className="flex-row items-center justify-between gap-3">
      <Text className="min-w-0 shrink font-sans-semibold text-sm">{t('pages:progress.tonnage.title')}</Text>
      <StatusTag icon={null} size="compact" label={t('pages:progress.sinceStart')} />
    </View>
    <View
      {...READ_AS_ONE}
      aria-label={`${view.value} ${t('pages:progress.tonnage.unit')}`}
      className="flex-row items-baseline gap-2"
    >
      <BidiText className="font-sans-bold text-heading">{view.value}</BidiText>
      <Text className="font-sans-semibold text-sm">{t('pages:progress.tonnage.unit')}</Text>
    </View>
    <View className="gap-2">
      <ProgressBar value={view.fraction} accessibilityLabel={view.nextLabel} />
      <View className="flex-row flex-wrap justify-between gap-x-3">
        <NumericText className="text-2xs text-muted-foreground">{view.nextLabel}</NumericText>
        {view.remainingLabel && (
          <NumericText className="text-2xs text-muted-foreground">{view.remainingLabel}</NumericText>
        )}
      </View>
    </View>
    <Comparison comparisons={view.comparisons} />
    <View className="flex-row">
      {view.milestones.map((milestone) => (
        <Medal key={milestone.tons} milestone={milestone} onOpen={onOpenMilestone} />
      ))}
    </View>
  </Card>
);

/** One thing at a time; a press goes on to the next. */
function Comparison({ comparisons }: { comparisons: readonly TonnageComparison[] }) {
  // Counts presses and is never wound back; the remainder below turns it into a place.
  const [turn, setTurn] = useState(0);
  // Goes round the list: with three comparisons, turn 2 shows the last and turn 3 the first again.
  // It also stays within bounds if the list gets shorter between renders.
  const shown = comparisons[turn % comparisons.length];
  // Covers the empty list: a remainder by 0 is NaN, which finds no entry, so nothing is drawn. The
  // hook stands above this return because hooks must run on every render.
  if (!shown) return null;
  const { count, noun, detail } = shown;
  return (
    <PressRow
      accessibilityLabel={`${count} ${noun}`}
      accessibilityHint={detail}
      className="flex-row items-center gap-3"
      onPress={() => setTurn(turn + 1)}
    >
      <View className="size-13 items-center justify-center rounded-xl bg-muted">
        <Icon as={BarbellIcon} preset="tab" className="text-muted-foreground" />
      </View>
      <View className="min-w-0 flex-1">
        <View className="flex-row items-baseline gap-1.5">
          <BidiText className="font-sans-bold text-xl">{count}</BidiText>
          <Text numberOfLines={1} className="min-w-0 shrink font-sans-semibold text-sm">
            {noun}
          </Text>
        </View>
        <NumericText numberOfLines={2} className="text-2xs text-muted-foreground">
          {detail}
        </NumericText>
      </View>
    </PressRow>
  );
}

interface MedalProps {
  milestone: TonnageMilestone;
  onOpen: (milestone: TonnageMilestone) => void;
}

/**
 * Being earned changes the colours and the spoken label, but not whether it opens. The spoken
 * label has to carry that state, since otherwise only colour would tell it.
 */
const Medal = ({ milestone, onOpen }: MedalProps) => {
  const { label, caption, earned } = milestone;
  // The outer view takes an equal share of the row, so the medals line up whatever the length of
  // their captions. The label inside the disc does not grow with the system's font size, because
  // the disc has a fixed size and larger text would run out of it; the caption may grow up to the
  // app's limit.
  return (
    <View className="min-w-0 flex-1">
      <PressRow
        accessibilityLabel={t(
          earned
            ? 'pages:progress.tonnage.milestoneA11yEarned'
            : 'pages:progress.tonnage.milestoneA11yLocked',
          { amount: label },
        )}
        accessibilityHint={caption}
        className="items-center gap-1 py-1"
        onPress={() => onOpen(milestone)}
      >
        <View
          className={cn(
            'size-10 items-center justify-center rounded-full',
            earned ? 'bg-warning' : 'bg-muted',
          )}
        >
          <BidiText
            maxFontSizeMultiplier={1}
            className={cn(
              'font-sans-bold text-xs',
              earned ? 'text-warning-foreground' : 'text-muted-foreground',
            )}
          >
            {label}
          </BidiText>
        </View>
        <NumericText
          numberOfLines={1}
          maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
          className="text-2xs text-muted-foreground"
        >
          {caption}
        </NumericText>
      </PressRow>
    </View>
  );
};
