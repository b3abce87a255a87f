/*
 * Asks for a target weight and, when the goal is a deficit, for a pace. The typed text and the
 * pace belong to the parent: edits go up through the two callbacks and come back as props. On each
 * render the text is turned into a number and, with the healthy range and the current weight, into
 * the move that the explainer shows. A refused target adds a line under the wheel without touching
 * the field.
 */
import { View } from 'react-native';
import type { GoalCombination } from '@/contracts/intake/goals';
import type { TraineeTargetPace } from '@/contracts/intake/kyc';
import { numberFrom } from '@/domain/intake/intakeAnswers';
import { TARGET_PACE_OPTIONS } from '@/domain/intake/intakeOptions';
import { healthyWeightRange, RULER_STEP_KG, shownWeightMove } from '@/domain/intake/targetWeightRules';
import { refusedTargetLine, targetStepSubtitle } from '@/domain/intake/weightCopy';
import { t } from '@/session/i18n/t';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { GlassSegmented } from '@/ui/kit/segmented';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { NumberFieldGroup, WheelField } from './numberField';
import { TargetWeightExplainer } from './targetWeightExplainer';

interface TargetWeightStepProps {
  /**
   * Null while unknown. Both this and the current weight must be there before the step shows a
   * question.
   */
  heightCm: number | null;
  currentWeightKg: number | null;
  combination: GoalCombination;
  /** As typed. */
  targetWeight: string;
  /** The choice in whose place `targetWeight` was put. */
  refusedTargetKg?: number | null;
  /**
   * Null until a pace is chosen; the segmented control then gets an empty string as its value.
   */
  pace: TraineeTargetPace | null;
  onTargetWeightChange: (text: string) => void;
  onPaceChange: (pace: TraineeTargetPace) => void;
}

/** Empty without a weight and a height to go by. */
export function TargetWeightStep({
  heightCm,
  currentWeightKg,
  combination,
  targetWeight,
  refusedTargetKg = null,
  pace,
  onTargetWeightChange,
  onPaceChange,
}: TargetWeightStepProps) {
  const range = healthyWeightRange(heightCm);
  // The height is tested apart from the range so that TypeScript knows it as a number further
  // down, where the explainer needs it. The empty view still grows, so the page keeps its filled
  // space.
  if (heightCm === null || currentWeightKg === null || !range) return <View className="grow" />;
  // The move is derived from the text rather than stored, so the explainer keeps up with the wheel
  // and there is no second copy to bring in line.
  const shown = shownWeightMove(combination, range, currentWeightKg, numberFrom(targetWeight));
  // Decides both the subtitle and the pace field, so the heading can't speak of a pace that isn't
  // asked for. With any other direction a pace chosen earlier is hidden, not cleared.
  const withPace = combination.direction === 'deficit';
  return (
    <View className="gap-7">
      <StepHeading title={t('app:weightGoal.targetTitle')} subtitle={targetStepSubtitle(withPace)} />
      <View className="gap-3">
        <FlowField field="targetWeight">
          <NumberFieldGroup>
            <WheelField
              testID="target-weight"
              label={t('app:weightGoal.firstMilestone')}
              unit={t('common:units.kg')}
              step={RULER_STEP_KG}
              value={targetWeight}
              onChangeText={onTargetWeightChange}
            />
          </NumberFieldGroup>
        </FlowField>
        {refusedTargetKg !== null && (
          <Text aria-live="polite" className="px-1 text-sm">
            {refusedTargetLine(range, currentWeightKg, refusedTargetKg)}
          </Text>
        )}
        <TargetWeightExplainer heightCm={heightCm} shown={shown} combination={combination} />
      </View>
      {withPace && (
        <FlowField field="pace" className="gap-2">
          <FieldLabel>{t('onboarding:targetWeight.paceLabel')}</FieldLabel>
          <GlassSegmented options={TARGET_PACE_OPTIONS} value={pace ?? ''} onSelect={onPaceChange} />
        </FlowField>
      )}
    </View>
  );
}
