/*
 * Lets the user pick a daily step goal in even steps and hands it over on saving. Until the
 * stepper is touched, the sheet shows a starting goal worked out from the present target; after
 * that, the chosen number wins. The goal in view also picks the activity name and the remark under
 * the stepper, so both change along before anything is saved.
 */
import { View } from 'react-native';
import { STEPS_GOAL_MAX, STEPS_GOAL_MIN, stepCountBand } from '@/contracts/health/steps';
import { shortNumber } from '@/domain/progress/labels';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { Stepper } from '@/ui/kit/stepper';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

const GOAL_STEP = 500;
/**
 * Used where there is no target yet.
 */
const DEFAULT_GOAL = 8000;

/**
 * Has an entry for each band that stepCountBand can return, as the lookup below has no fallback.
 * The const assertion keeps the keys as literal types for t.
 */
const ACTIVITY = {
  sedentary: {
    name: 'app:progress.stepsGoal.activity.sedentary',
    insight: 'app:progress.stepsGoal.activity.insightSedentary',
  },
  low: { name: 'app:progress.stepsGoal.activity.low', insight: 'app:progress.stepsGoal.activity.insightLow' },
  somewhat: {
    name: 'app:progress.stepsGoal.activity.somewhat',
    insight: 'app:progress.stepsGoal.activity.insightSomewhat',
  },
  active: {
    name: 'app:progress.stepsGoal.activity.active',
    insight: 'app:progress.stepsGoal.activity.insightActive',
  },
  highly: {
    name: 'app:progress.stepsGoal.activity.highly',
    insight: 'app:progress.stepsGoal.activity.insightHighly',
  },
} as const;

/** On the stepper's grid. */
const startingGoal = (target: number | null): number =>
  Math.min(
    STEPS_GOAL_MAX,
    Math.max(STEPS_GOAL_MIN, GOAL_STEP * Math.round((target ?? DEFAULT_GOAL) / GOAL_STEP)),
  );

interface StepsGoalSheetProps {
  open: boolean;
  targetPerDay: number | null;
  onClose: () => void;
  onSave: (steps: number) => void;
}

/** Sets the daily goal. */
export function StepsGoalSheet({ open, targetPerDay, onClose, onSave }: StepsGoalSheetProps) {
  // Null stands for "not touched", so the goal goes on following targetPerDay until the stepper
  // sets a number.
  const [chosen, setChosen] = useFreshOnOpen<number | null>(open, () => null);
  // A target off the grid is rounded first and then held within the limits: 8200 / 500 = 16.4
  // gives 16, so 8000, where the limits allow it. The goal then differs from the target, so the
  // button can save it without a touch of the stepper. It is disabled only when both are equal.
  const goal = chosen ?? startingGoal(targetPerDay);
  const { name, insight } = ACTIVITY[stepCountBand(goal)];
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:progress.stepsGoal.title')}
      footer={
        <GlassPillButton
          testID="steps-goal-save"
          variant="activity"
          tone="brand"
          label={t('app:progress.stepsGoal.confirm')}
          disabled={goal === targetPerDay}
          onPress={() => {
            // The goal is handed over before the sheet closes. onSave is not awaited, so closing
            // does not depend on how the saving ends.
            onSave(goal);
            onClose();
          }}
        />
      }
    >
      <SheetScrollView>
        <View className="gap-6 py-4">
          <Stepper
            testID="steps-goal"
            value={goal}
            onValueChange={setChosen}
            min={STEPS_GOAL_MIN}
            max={STEPS_GOAL_MAX}
            step={GOAL_STEP}
            format={shortNumber}
            label={t('app:progress.stepsGoal.unit')}
            incrementAccessibilityLabel={t('app:progress.stepsGoal.increment')}
            decrementAccessibilityLabel={t('app:progress.stepsGoal.decrement')}
          />
          <View className="gap-1">
            <Text className="text-center font-sans-semibold">{t(name)}</Text>
            <NumericText className="text-center text-muted-foreground text-sm">{t(insight)}</NumericText>
          </View>
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
