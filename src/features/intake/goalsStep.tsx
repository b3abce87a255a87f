/*
 * Renders the page on which the trainee ticks goals, several at a time if wanted. GoalsStep
 * supplies the options and reads the ticks from the goal set; the checklist it renders knows
 * nothing of that set and works with any string keys. Neither keeps state, so a tick changes only
 * when the caller passes new props.
 */
import { View } from 'react-native';
import type { TraineeGoal, TraineeGoalSet } from '@/contracts/intake/goals';
import { GOAL_OPTIONS, type Option } from '@/domain/intake/intakeOptions';
import { t } from '@/session/i18n/t';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { TickMark } from './tickMark';

interface GoalsStepProps {
  goals: TraineeGoalSet;
  onToggleGoal: (goal: TraineeGoal) => void;
}

export const GoalsStep = ({ goals, onToggleGoal }: GoalsStepProps) => (
  <View className="gap-7">
    <StepHeading title={t('onboarding:goalSet.title')} subtitle={t('onboarding:goalSet.subtitle')} />
    <FlowField field="goals">
      <GoalChecklist options={GOAL_OPTIONS} isSelected={(goal) => goals[goal]} onToggle={onToggleGoal} />
    </FlowField>
  </View>
);

/**
 * `Key` ties the options to both callbacks, so a handler for other keys fails to compile.
 */
interface GoalChecklistProps<Key extends string> {
  options: readonly Option<Key>[];
  isSelected: (key: Key) => boolean;
  onToggle: (key: Key) => void;
}

/**
 * Separators stand above each row but the first, so an empty list leaves a card without lines.
 */
export const GoalChecklist = <Key extends string>({
  options,
  isSelected,
  onToggle,
}: GoalChecklistProps<Key>) => (
  <Card>
    {options.map(({ key, label }, index) => {
      // Asked once per row, so the bold label, the mark and the checked state agree.
      const ticked = isSelected(key);
      return (
        <View key={key}>
          {index > 0 && <CardSeparator />}
          <PressRow
            testID={`goal-${key}`}
            analyticsId="goal"
            accessibilityLabel={label}
            accessibilityHint={t('common:multipleChoiceHint')}
            accessibilityState={{ checked: ticked }}
            className="min-h-16 flex-row items-center gap-3 px-4 py-3"
            onPress={() => onToggle(key)}
          >
            <Text className={cn('min-w-0 flex-1', ticked && 'font-sans-semibold')}>{label}</Text>
            <TickMark ticked={ticked} />
          </PressRow>
        </View>
      );
    })}
  </Card>
);
