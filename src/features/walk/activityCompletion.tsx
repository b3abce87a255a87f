import { View } from 'react-native';
import { FadeInDown } from 'react-native-reanimated';
import { activityFiguresFrom, speedKph, valueFor } from '@/domain/walks/activityFigures';
import { tilesFor } from '@/domain/walks/activityModes';
import type { WalkOutcome } from '@/domain/walks/closeWalk';
import type { WalkSaveOutcome } from '@/domain/walks/finishWalkToHealth';
import { ActivityElapsedPace } from '@/features/activity/figures/activityFigure';
import { ActivityReadout } from '@/features/activity/figures/activityReadout';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { usePageHeading } from '@/ui/kit/headedPages';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';
import { ACTIVITY_LIVE_COPY } from './activityLiveCopy';
import type { ClosedWalk } from './useWalkRun';

const SAVED: Record<WalkSaveOutcome, TextKey> = {
  saved: 'app:walk.savedToHealth',
  duplicate: 'app:walk.alreadyInHealth',
  tooShort: 'app:walk.tooShort',
  failed: 'app:walk.notSavedToHealth',
};

interface ActivityCompletionProps {
  walk: ClosedWalk;
  outcome: WalkOutcome;
  onClose: () => void;
  /** Hears how much of the screen's foot it covers. */
  onHeight: (height: number) => void;
}

/** Over the whole way, once it is gone: what it came to, and whether it is kept. */
export function ActivityCompletion({ walk, outcome, onClose, onHeight }: ActivityCompletionProps) {
  const safeBottom = useStableBottomInset();
  const { mode, elapsedSeconds } = walk;
  const { distanceKm } = outcome.totals;
  const speed = speedKph({ distanceKm, minutes: elapsedSeconds / 60 }, mode);
  const figures = { ...activityFiguresFrom(outcome.totals), speedKph: speed };
  const tiles = tilesFor(mode);
  const unknown = tiles.filter((tile) => valueFor(tile, figures) === null);
  return (
    <AnimatedView
      testID="activity-completion"
      entering={FadeInDown.duration(420)}
      className="absolute inset-x-0 bottom-0 gap-4 rounded-t-workout-sheet bg-card px-6 pt-6 shadow-sm"
      style={{ paddingBottom: safeBottom + 12 }}
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
    >
      <View>
        <Text ref={usePageHeading()} variant="title" className="font-sans-bold">
          {t(ACTIVITY_LIVE_COPY[mode].done)}
        </Text>
        <Text className="text-muted-foreground text-sm">{t(SAVED[outcome.saved])}</Text>
      </View>
      {unknown.length < tiles.length && <ActivityReadout figures={figures} mode={mode} omit={unknown} />}
      <ActivityElapsedPace distanceKm={distanceKm} elapsedSeconds={elapsedSeconds} mode={mode} />
      <GlassPillButton
        testID="activity-completion-close"
        variant="activity"
        tone="ink"
        label={t('common:actions.finish')}
        onPress={onClose}
      />
    </AnimatedView>
  );
}
