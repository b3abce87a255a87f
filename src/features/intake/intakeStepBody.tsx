/*
 * Picks the page for a step of the interview and ties it to the shared answers. Each page receives
 * its part of the answers and reports back through updateIntake, which takes only the fields that
 * changed. Training and nutrition are wired in components of their own further down, the first
 * because it needs a hook, the second because it handles several lists. Nothing is stored here, so
 * a page shows a change only after the owner has passed the new answers back in.
 */
import { toggleGoal } from '@/contracts/intake/goals';
import { toggleExclusion } from '@/domain/intake/foodOptions';
import type { HandoffTargetsView } from '@/domain/intake/handoffView';
import {
  addCustomFood,
  type IntakeAnswers,
  intakeGoalCombination,
  numberFrom,
  toggleIntakeMulti,
} from '@/domain/intake/intakeAnswers';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import type { CopyAddress } from '@/session/i18n/address';
import { CurrentStatsStep } from './currentStatsStep';
import { CustomDurationSheet } from './customDurationSheet';
import { GoalsStep } from './goalsStep';
import { NutritionWorldStep } from './nutritionStep';
import { SafetyBoundariesStep } from './safetyStep';
import { SummaryStep } from './summaryStep';
import { TargetWeightStep } from './targetWeightStep';
import { TrainingBackgroundStep } from './trainingBackgroundStep';
import { useTrainingFields } from './useTrainingFields';
import { WeeklyCommitmentStep } from './weeklyCommitmentStep';

/**
 * Shared by the switch and by the two wiring components, which are given the bundle whole.
 */
interface AnswersProps {
  intake: IntakeAnswers;
  /** Merges the changes into the latest answers. */
  updateIntake: (changes: Partial<IntakeAnswers>) => void;
  address: CopyAddress | null;
}

interface IntakeStepBodyProps extends AnswersProps {
  stepId: OnboardingStepId;
  /** For the summary. */
  targets?: HandoffTargetsView;
  /** For the target weight. */
  refusedTargetKg?: number | null;
}

/** The page of a question of the interview; null for the flow's other steps. */
export function IntakeStepBody({ stepId, targets, refusedTargetKg, ...answers }: IntakeStepBodyProps) {
  const { intake, updateIntake, address } = answers;
  switch (stepId) {
    case STEP.goals:
      return (
        <GoalsStep
          goals={intake.goals}
          onToggleGoal={(goal) => updateIntake({ goals: toggleGoal(intake.goals, goal) })}
        />
      );
    // A change replaces a whole top-level field, so one edited stat travels with the others spread
    // beside it. Editing the weight sends height and age along unchanged.
    case STEP.body:
      return (
        <CurrentStatsStep
          address={address}
          stats={intake.stats}
          activityLevel={intake.activityLevel}
          onStatChange={(key, text) => updateIntake({ stats: { ...intake.stats, [key]: text } })}
          onActivityLevelChange={(activityLevel) => updateIntake({ activityLevel })}
        />
      );
    // Height and weight are stored as the text that was typed and become numbers only here. The
    // target weight itself is passed on in its stored form.
    case STEP.targetWeight:
      return (
        <TargetWeightStep
          heightCm={numberFrom(intake.stats.height)}
          currentWeightKg={numberFrom(intake.stats.weight)}
          combination={intakeGoalCombination(intake)}
          targetWeight={intake.targetWeight}
          refusedTargetKg={refusedTargetKg}
          pace={intake.pace}
          onTargetWeightChange={(targetWeight) => updateIntake({ targetWeight })}
          onPaceChange={(pace) => updateIntake({ pace })}
        />
      );
    case STEP.safety:
      return (
        <SafetyBoundariesStep
          safety={intake.safety}
          onSafetyChange={(safety) => updateIntake({ safety })}
          injury={intake.injury}
          onInjuryChange={(injury) => updateIntake({ injury })}
        />
      );
    // A component rather than a direct call, because a hook may not run in just one branch of the
    // switch. Whatever state the hook keeps also ends when the step is left.
    case STEP.training:
      return <TrainingBackground {...answers} />;
    // One press can change both the count and the days, and they arrive as two separate updates.
    // This relies on updateIntake merging into the latest answers; merging into those of this
    // render would let the second update undo the first.
    case STEP.week:
      return (
        <WeeklyCommitmentStep
          count={intake.sessionsPerWeek}
          onCountChange={(sessionsPerWeek) => updateIntake({ sessionsPerWeek })}
          selectedDays={intake.preferredDays}
          onSelectedDaysChange={(preferredDays) => updateIntake({ preferredDays })}
        />
      );
    case STEP.nutrition:
      return <NutritionWorld {...answers} />;
    // Without targets there is nothing to sum up, so the page stays empty until they are passed
    // in.
    case STEP.summary:
      return targets ? <SummaryStep intake={intake} targets={targets} /> : null;
    // Steps of the flow that are not questions end up here and must be drawn by the caller.
    default:
      return null;
  }
}

function TrainingBackground({ intake, updateIntake, address }: AnswersProps) {
  // The hook hands out two sets of props over the same answers: one for the questions, one for the
  // sheet where a custom session length is set.
  const { questions, lengthSheet } = useTrainingFields(intake, updateIntake);
  return (
    <>
      <TrainingBackgroundStep {...questions} address={address} />
      <CustomDurationSheet {...lengthSheet} />
    </>
  );
}

function NutritionWorld({ intake, updateIntake }: AnswersProps) {
  const { mealsPerDay, removedFoods, customFoods, exclusions, customExclusions } = intake;
  // Returns a new list and leaves the stored one untouched. Text that is not in the list changes
  // nothing.
  const without = (list: string[], entry: string) => list.filter((kept) => kept !== entry);
  // Foods are stored by their removal: the first tap on chicken puts it into removedFoods and the
  // second takes it out. Entries people type themselves are kept in separate lists and are
  // filtered out by their text. Typed exclusions go through addCustomFood as well, so both lists
  // follow the same rules for adding. Toggling an exclusion needs the whole intake, and its result
  // is sent on as the change.
  return (
    <NutritionWorldStep
      mealsPerDay={mealsPerDay}
      removedFoods={removedFoods}
      customFoods={customFoods}
      exclusions={exclusions}
      customExclusions={customExclusions}
      onChangeMealsPerDay={(meals) => updateIntake({ mealsPerDay: meals })}
      onToggleFood={(food) => updateIntake({ removedFoods: toggleIntakeMulti(removedFoods, food) })}
      onAddCustomFood={(text) => updateIntake({ customFoods: addCustomFood(customFoods, text) })}
      onRemoveCustomFood={(text) => updateIntake({ customFoods: without(customFoods, text) })}
      onToggleExclusion={(key) => updateIntake(toggleExclusion(intake, key))}
      onAddCustomExclusion={(text) =>
        updateIntake({ customExclusions: addCustomFood(customExclusions, text) })
      }
      onRemoveCustomExclusion={(text) => updateIntake({ customExclusions: without(customExclusions, text) })}
    />
  );
}
