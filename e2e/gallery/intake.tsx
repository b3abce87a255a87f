/*
 * Runs the intake questions in the real stepped frame with local state in place of a session.
 * useFlowSteps owns the current step, `intake` the answers and `asked` the number of presses on an
 * unfinished step. Each render derives the required field, the disabled state of the primary
 * button and the missing-choice text from those. The footer and the back button both move through
 * `go`, which clears `asked` before the step changes.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { handoffTargets } from '@/domain/intake/handoffView';
import { EMPTY_INTAKE_ANSWERS, type IntakeAnswers } from '@/domain/intake/intakeAnswers';
import { onboardingPrimaryDisabled } from '@/domain/intake/primaryRule';
import { onboardingMissingChoice, onboardingRequiredField } from '@/domain/intake/requiredField';
import {
  chapterSegments,
  nextOnboardingStep,
  type OnboardingStepId,
  onboardingStep,
  previousOnboardingStep,
  STEP,
} from '@/domain/intake/steps';
import { IntakeStepBody } from '@/features/intake/intakeStepBody';
import { OnboardingFlowFooter } from '@/features/onboarding/flow/flowFooter';
import { useOnboardingTargetWeight } from '@/features/onboarding/flow/useOnboardingTargetWeight';
import { SteppedFlow } from '@/ui/flow/steppedFlow';
import { type TransitionDirection, useFlowSteps } from '@/ui/flow/useFlowSteps';
import { FormInteractionContext } from '@/ui/kit/input';

/**
 * Starts from the empty answers, so fields not named here keep their blank value.
 */
const ANSWERED: IntakeAnswers = {
  ...EMPTY_INTAKE_ANSWERS,
  goals: { fat_loss: true, strength: true, fitness: false, energy: false },
  stats: { weight: '84.5', height: '172', age: '34' },
  activityLevel: 'moderate',
  pace: 'standard',
  safety: 'injury',
  injury: { regions: ['knee'], avoid: ['no_jumping'] },
  equipment: ['gym', 'bodyweight'],
  trainingLevel: 'intermediate',
  trainingBackground: 'returning',
  sessionLength: '50',
  removedFoods: ['fish'],
  customFoods: ['טחינה'],
  exclusions: ['kosher', 'no_mushrooms'],
};
const TARGETS = { kcal: 2140, proteinG: 152, carbsG: 224, fatG: 71 };
/**
 * Fills the non-intake part of the answers that the rule functions take; these values stay blank
 * for the whole walk.
 */
const STRANGER = { phoneValid: false, code: '', ackAge: false, ackBoundary: false, name: '', sex: null };

/** The interview's questions in their frame, walked by touch: `?step=07`, from the start or with `&answered`. */
export default function IntakePage() {
  const search = useLocalSearchParams<{ step?: string; answered?: string }>();
  // The URL only picks the first step, falling back to goals; from then on the hook's state
  // decides and the address stays as it was.
  const {
    step: stepId,
    transitionDirection,
    goTo,
  } = useFlowSteps(onboardingStep(search.step ?? STEP.goals).id);
  // A bare `&answered` arrives as an empty string, which is falsy, hence the comparison with
  // undefined. The choice is made once, at mount.
  const [intake, setIntake] = useState(search.answered === undefined ? EMPTY_INTAKE_ANSWERS : ANSWERED);
  const [typing, setTyping] = useState(false);
  // A counter and not a flag: a second press on the same gap gives `reveal` a new request number,
  // so it can be told from the first. Zero means nothing was asked for yet.
  const [asked, setAsked] = useState(0);
  // Merges into the latest state, so two calls before a render both count. The merge is shallow: a
  // change to `stats` has to carry weight, height and age together.
  const updateIntake = (changes: Partial<IntakeAnswers>) => setIntake((known) => ({ ...known, ...changes }));
  useOnboardingTargetWeight(stepId, intake, typing, updateIntake);

  const answers = { ...STRANGER, intake };
  const required = onboardingRequiredField(stepId, answers);
  const step = onboardingStep(stepId);
  // At either end of the flow the neighbouring step is null; the step then stays, but `asked` is
  // still reset, so the missing-field hint goes away.
  function go(target: OnboardingStepId | null, way: TransitionDirection) {
    setAsked(0);
    if (target) goTo(target, way);
  }
  return (
    <FormInteractionContext value={{ onInteract() {}, onFocusChange: setTyping }}>
      <SteppedFlow
        step={{
          id: stepId,
          label: step.label,
          body: (
            <IntakeStepBody
              stepId={stepId}
              intake={intake}
              updateIntake={updateIntake}
              address="feminine"
              targets={handoffTargets({ ...TARGETS, fiberG: 30, waterMl: 2500, source: 'computed' })}
            />
          ),
        }}
        progress={{ kind: 'segments', segments: chapterSegments(stepId) }}
        transitionDirection={transitionDirection}
        onBack={() => go(previousOnboardingStep(stepId), 'backward')}
        reveal={required && asked > 0 ? { request: asked, field: required.id } : null}
        footer={
          <OnboardingFlowFooter
            flow={{
              stepId,
              busy: false,
              primaryDisabled: onboardingPrimaryDisabled(stepId, { ...answers, busy: false }),
              primaryLabel: step.cta,
              onPrimaryPress: () => go(nextOnboardingStep(stepId), 'forward'),
              error: null,
              dismissError() {},
              missingChoice: required && asked > 0 ? onboardingMissingChoice(required, 'feminine') : null,
              showMissing: () => setAsked(asked + 1),
            }}
          />
        }
      />
    </FormInteractionContext>
  );
}
