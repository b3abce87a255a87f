/*
 * Finds which intake answers are missing, walks through them one step at a time, saves each and
 * leaves the screen after the last. The first answers to arrive fix both the list of steps and the
 * editable copy of the answers. A press settles the target weight if that is the step, saves, and
 * only then moves the index on. An index past the end means that all is done and triggers leave,
 * which depends on the flags set during saving.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { useState } from 'react';
import {
  EMPTY_INTAKE_ANSWERS,
  type IntakeAnswers,
  intakeAnswersFromSaved,
  intakeSaveInput,
} from '@/domain/intake/intakeAnswers';
import { missingDetailSteps } from '@/domain/intake/missingSteps';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { useLatestKycAnswers } from '@/domain/intake/useKycAnswers';
import { useSaveAnswer } from '@/domain/intake/useSaveAnswer';
import { resetProgramGate } from '@/domain/program/gate/useProgramGate';
import { SAVED_PROMPTLY } from '@/features/signIn/requests';
import { logRequestFailure } from '@/session/failures';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { useLeaveWhenSeen } from '@/ui/chrome/useLeaveWhenSeen';
import { useFlowSteps } from '@/ui/flow/useFlowSteps';
import { useOnboardingTargetWeight } from '../flow/useOnboardingTargetWeight';

/** Whoever waits for the way on has saved already. */
const LOOK_MS = 4000;

/** Asks for the answers that are missing, or for those of one step only, and then leaves the screen. */
export function useMissingDetails(onlyStep?: OnboardingStepId) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const saveAnswer = useSaveAnswer();
  const router = useRouter();
  const { data, isError, isFetching, refetch } = useLatestKycAnswers();

  // Null means not worked out yet, while an empty list means nothing is missing and the screen may
  // leave straight away.
  const [steps, setSteps] = useState<readonly OnboardingStepId[] | null>(null);
  const [intake, setIntake] = useState(EMPTY_INTAKE_ANSWERS);
  // Runs once, during render, as soon as there is data. Later refetches find steps set and so
  // can't reorder the flow or overwrite what is being typed.
  if (data && !steps) {
    setSteps(missingDetailSteps(data.answers).filter((step) => !onlyStep || step === onlyStep));
    setIntake(intakeAnswersFromSaved(data.answers));
  }

  const { step: index, transitionDirection, goTo } = useFlowSteps(0);
  const [busy, setBusy] = useState(false);
  const [saveFailed, setSaveFailed] = useState(false);
  const [hasSaved, setHasSaved] = useState(false);
  const [leadsToProgram, setLeadsToProgram] = useState(false);
  const stepId = steps?.[index] ?? null;
  const isLast = steps !== null && index >= steps.length - 1;

  const [isTyping, setTyping] = useState(false);
  function updateIntake(changes: Partial<IntakeAnswers>) {
    // Builds on the latest state, so two changes made before a render are both kept.
    setIntake((known) => ({ ...known, ...changes }));
    setSaveFailed(false);
  }
  const target = useOnboardingTargetWeight(stepId, intake, isTyping, updateIntake);

  function leave() {
    // Only a save that really sent something resets the gate. Looking around and going back leaves
    // it as it was.
    if (hasSaved) resetProgramGate(queryClient);
    if (leadsToProgram) router.dismissTo('/program');
    else leaveRoute(router, '/');
  }
  // With two steps this holds from index 2 on, where stepId is null as well.
  useLeaveWhenSeen(steps !== null && index >= steps.length, leave);

  /** Injuries are explained for the sake of a programme; without one there is nowhere to lead to. */
  async function hasProgram(): Promise<boolean> {
    // A staleTime of 0 forces a real request, since a cached status may date from before this
    // answer.
    const freshness = queryClient.fetchQuery({
      queryKey: queryKeys.planFreshness,
      queryFn: () =>
        sendAgain((signal) => api.training.planFreshness({}, { signal }), { tries: 1, deadline: LOOK_MS }),
      staleTime: 0,
      retry: false,
    });
    // A failed or late look counts as having no programme, so it can neither hold the trainee up
    // nor turn a finished save into an error.
    return freshness.then(
      ({ status }) => status !== 'no_plan',
      () => false,
    );
  }

  async function saveStep(step: OnboardingStepId, answers: IntakeAnswers): Promise<void> {
    const input = intakeSaveInput(step, answers);
    if (input) {
      // A rejection here passes to onPrimary, which keeps the step and reports it.
      await saveAnswer(input, SAVED_PROMPTLY);
      setHasSaved(true);
    }
    const refreshed = happened(queryClient, 'answer');
    // Between steps the trainee moves on at once. Only the last step waits for the refresh, so
    // that it is over before the screen leaves.
    if (!isLast) return;
    await refreshed;
    // Has to be known before the index moves past the end, because leave reads it then.
    if (onlyStep) setLeadsToProgram(await hasProgram());
  }

  return {
    stepId,
    index,
    total: steps?.length ?? 0,
    isLoading: steps === null,
    /** For when the saved answers can't be had. */
    failedLoad: isError && !steps ? { busy: isFetching, retry: () => refetch() } : null,
    transitionDirection,
    intake,
    updateIntake,
    onFieldFocusChange: setTyping,
    refusedTargetKg: target.refusedKg,
    busy,
    saveFailed,
    dismissError: () => setSaveFailed(false),
    async onPrimary() {
      // A second press during a save is ignored, and so is one after the last step.
      if (!stepId || busy) return;
      let answers = intake;
      if (stepId === STEP.targetWeight) {
        // Another target than the typed one is shown before it is saved.
        const { targetWeight, isRefused } = target.settle();
        if (isRefused) return;
        // The settled target reaches the state only with the next render. This closure still holds
        // the old intake, so the new value is put in by hand.
        answers = { ...intake, targetWeight };
      }
      setBusy(true);
      setSaveFailed(false);
      try {
        await saveStep(stepId, answers);
        // Reached only if the save went through. On the last step it makes index equal to
        // steps.length, which sets off the leaving.
        goTo(index + 1, 'forward');
      } catch (error) {
        logRequestFailure('onboarding', 'kyc.answers.save', error);
        setSaveFailed(true);
      }
      setBusy(false);
    },
    onBack() {
      if (busy) return;
      // Going back from the first step leaves the screen, and what earlier steps saved still
      // counts.
      if (index > 0) goTo(index - 1, 'backward');
      else leave();
    },
  };
}
