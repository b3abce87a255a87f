import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { goalSetMembers } from '@/contracts/intake/goals';
import { developmentPhoneValue } from '@/domain/dev/developmentPhone';
import { handoffTargets } from '@/domain/intake/handoffView';
import { isAnsweringAnew, passedIntake } from '@/domain/intake/intakeOver';
import { onboardingPrimaryDisabled } from '@/domain/intake/primaryRule';
import {
  type OnboardingFieldId,
  onboardingMissingChoice,
  onboardingRequiredField,
} from '@/domain/intake/requiredField';
import {
  isFlowExitStep,
  type OnboardingStepId,
  onboardingJumpDirection,
  onboardingStep,
  onboardingStepForKycStep,
  previousOnboardingStep,
  STEP,
} from '@/domain/intake/steps';
import { describePhoneValue, formatPhoneInput, type PhoneValue } from '@/domain/phone/phoneNumber';
import { phoneFieldIssue } from '@/features/signIn/errors';
import { completeSettingsLogout } from '@/features/signIn/secureLogout';
import { useCodeSignIn } from '@/features/signIn/useCodeSignIn';
import { useSubmissionRunner } from '@/features/signIn/useSubmissionRunner';
import { useTabsExit } from '@/features/signIn/useTabsExit';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { useFlowSteps } from '@/ui/flow/useFlowSteps';
import { useHandoff } from '../ending/useHandoff';
import { useProgramBuild } from '../ending/useProgramBuild';
import { useOnboardingDevTools } from './useOnboardingDevTools';
import { useOnboardingIdentity } from './useOnboardingIdentity';
import { useOnboardingIntakeState } from './useOnboardingIntakeState';
import { useOnboardingSubmissions } from './useOnboardingSubmissions';
import { useOnboardingTargetWeight } from './useOnboardingTargetWeight';

export type OnboardingFlowModel = ReturnType<typeof useOnboardingFlow>;

/**
 * The state of the onboarding flow and all that its screen can do. `routeStep` is the step that the address names; an
 * open intake goes on where it stopped instead. `holdExit` keeps the app in onboarding until the returned function is
 * called.
 */
export function useOnboardingFlow(routeStep: string | undefined, holdExit: () => () => void) {
  const router = useRouter();
  const { state, sessionGeneration, logout } = useSession();
  const isSignedIn = state.status === 'authenticated';
  const { data: account } = useBootstrap();
  const leaveForTabs = useTabsExit();
  const runner = useSubmissionRunner();

  const pages = useFlowSteps<OnboardingStepId>(() => {
    const open = account && onboardingStepForKycStep(account.kycStep);
    return open ?? onboardingStep(routeStep).id;
  });
  const stepId = pages.step;
  const [typingOn, setTypingOn] = useState<OnboardingStepId | null>(null);

  function changeStep(step: OnboardingStepId) {
    runner.setError(null);
    pages.goTo(step, onboardingJumpDirection(stepId, step));
  }

  const [phone, setPhone] = useState<PhoneValue>(developmentPhoneValue);
  const [hasLeftPhone, setLeftPhone] = useState(false);
  const { e164, isValid: phoneValid } = describePhoneValue(phone);
  const phoneE164 = e164 ?? '';

  const identity = useOnboardingIdentity(account);
  const { ackAge, ackBoundary, whatsappOptIn, name, sex, address, copyAddress } = identity;
  const sentFrom = useRef<OnboardingStepId | null>(null);
  /** A page stands as it is until it has been sent: a change made meanwhile would stay on the phone. */
  const unlessSent =
    <Answer>(change: (answer: Answer) => void) =>
    (answer: Answer) => {
      if (!runner.busy || sentFrom.current !== stepId) change(answer);
    };
  const answerConsent = unlessSent(identity.answerConsent);

  const step = onboardingStep(stepId);
  const intakeState = useOnboardingIntakeState(isSignedIn);
  const { intake, update: updateIntake } = intakeState;
  const isInterview = step.chapter !== null || stepId === STEP.summary;
  const unread = isInterview ? intakeState.unread : null;
  const target = useOnboardingTargetWeight(stepId, intake, typingOn === stepId, updateIntake);

  const codeSignIn = useCodeSignIn({ stepId, phoneE164, runner, changeStep, leaveForTabs });
  const handoff = useHandoff({ stepId, runner, leaveForTabs });
  const programBuild = useProgramBuild(holdExit);
  const submissions = useOnboardingSubmissions({
    stepId,
    runner,
    programBuild,
    changeStep,
    requestHandoff: handoff.request,
    leaveForTabs,
  });

  const [leaveConfirmOpen, setLeaveConfirmOpen] = useState(false);
  const isLeaving = useRef(false);

  // Whoever signs out, or loses the session, can't go on answering here. The first two pages ask who it is.
  const [wasSignedIn, setWasSignedIn] = useState(isSignedIn);
  if (isSignedIn && !wasSignedIn) setWasSignedIn(true);
  const asksWho = stepId === STEP.phone || stepId === STEP.code;
  const isSignedOut =
    wasSignedIn && (state.status === 'revoked' || (state.status === 'anonymous' && !asksWho));
  /** A new tester takes the trainee's place on this screen. */
  const isChangingTester = useRef(false);
  useEffect(() => {
    if (isSignedOut && !isChangingTester.current) router.replace('/');
  }, [isSignedOut, router]);

  function forgetAnswers() {
    identity.forget();
    intakeState.reset();
    submissions.reset();
  }
  const answeredIn = useRef(sessionGeneration);
  const beginAnew = useEffectEvent(forgetAnswers);
  useEffect(() => {
    if (answeredIn.current === sessionGeneration) return;
    // Whoever signs in next on this page has answered nothing yet.
    answeredIn.current = sessionGeneration;
    beginAnew();
  }, [sessionGeneration]);

  const answers = { phoneValid, code: codeSignIn.code, ackAge, ackBoundary, name, sex, intake };
  const required = unread ? null : onboardingRequiredField(stepId, answers);
  const [askedOn, setAskedOn] = useState<OnboardingStepId | null>(null);
  const [reveal, setReveal] = useState<{ request: number; field?: OnboardingFieldId } | null>(null);
  // A page that an earlier answer leaves empty says so by itself.
  const isAskedBefore = required !== null && required.step !== stepId && intake.stats.height !== '';
  const error =
    (stepId === STEP.phone && phoneFieldIssue(phone, phoneValid, hasLeftPhone)) || submissions.error;

  const goalCount = goalSetMembers(intake.goals).length;
  const { sessionsPerWeek } = intake;

  function onPrimaryPress() {
    sentFrom.current = stepId;
    if (unread) unread.retry();
    else if (stepId === STEP.phone) codeSignIn.sendCode();
    else if (stepId === STEP.code) codeSignIn.submitCode();
    else if (stepId === STEP.consent) submissions.saveConsent(whatsappOptIn);
    else if (stepId === STEP.chapters) changeStep(STEP.goals);
    else if (stepId === STEP.name) {
      if (sex) submissions.saveProfile({ displayName: name.trim(), sex, gender: copyAddress });
    } else if (stepId === STEP.targetWeight) {
      // The button can be pressed in the middle of typing. Another target than the typed one is shown before it is saved.
      const { targetWeight, isRefused } = target.settle();
      if (!isRefused) submissions.saveIntakeStep(stepId, { ...intake, targetWeight });
    } else if (stepId === STEP.summary) submissions.finishInterview();
    else submissions.saveIntakeStep(stepId, intake);
  }

  function primaryLabel(): string {
    if (unread?.failed) return t('common:actions.retry');
    if (stepId === STEP.goals && goalCount > 1) return t('onboarding:ctaOverrides.theseAreMyGoals');
    if (stepId !== STEP.week || sessionsPerWeek === 0) return step.cta;
    return t('onboarding:ctaOverrides.setSessions', { sessions: sessionsPerWeek, count: sessionsPerWeek });
  }

  function jumpToStep(target: OnboardingStepId) {
    changeStep(target);
    router.setParams({ step: target });
  }

  const devTools = useOnboardingDevTools({
    runner,
    signInForDevelopment: codeSignIn.signInForDevelopment,
    jumpToStep,
    markChangingTester(isChanging) {
      isChangingTester.current = isChanging;
    },
    showPhone(tester) {
      const { country, nationalNumber } = formatPhoneInput(tester, phone.country);
      setPhone({ country, nationalNumber });
    },
    clearAnswers() {
      setPhone(developmentPhoneValue());
      forgetAnswers();
    },
  });

  return {
    step,
    stepId,
    transitionDirection: pages.transitionDirection,

    phone,
    setPhone: unlessSent((value: PhoneValue) => {
      setPhone(value);
      setLeftPhone(false);
    }),
    onPhoneBlur: () => setLeftPhone(true),
    phoneE164,

    code: codeSignIn.code,
    setCode: codeSignIn.setCode,
    resendSeconds: codeSignIn.resendSeconds,
    resendCode: codeSignIn.resendCode,

    ackAge,
    setAckAge: (agreed: boolean) => answerConsent({ ackAge: agreed }),
    ackBoundary,
    setAckBoundary: (agreed: boolean) => answerConsent({ ackBoundary: agreed }),
    whatsappOptIn,
    setWhatsappOptIn: (agreed: boolean) => answerConsent({ whatsappOptIn: agreed }),

    name,
    setName: unlessSent(identity.setName),
    sex,
    setSex: unlessSent(identity.setSex),
    address,
    setAddress: unlessSent(identity.setAddress),
    copyAddress,

    /** The page waits for what was answered on earlier visits; once that failed, its button tries again. */
    awaitsAnswers: unread && { failed: unread.failed },
    intake,
    updateIntake: unlessSent(updateIntake),
    refusedTargetKg: target.refusedKg,
    handoffTargets: handoffTargets(account?.nutritionTargets),
    /** For the form context around the pages: a field that is typed in isn't corrected. */
    onFieldFocusChange: (focused: boolean) => setTypingOn(focused ? stepId : null),

    onPrimaryPress,
    primaryLabel: primaryLabel(),
    primaryDisabled: unread
      ? unread.busy
      : onboardingPrimaryDisabled(stepId, { ...answers, busy: runner.busy }),
    busy: runner.busy || unread?.busy === true,

    /** Names the answer that is missing, once the trainee has tried to go on without it. A field's own error says more. */
    missingChoice:
      required && error?.pattern !== 'field' && (askedOn === stepId || isAskedBefore)
        ? onboardingMissingChoice(required, copyAddress)
        : null,
    /** For a press on the disabled button: leads to what is missing, on an earlier page if need be. */
    showMissing() {
      if (!required) return;
      if (required.step !== stepId) changeStep(required.step);
      setAskedOn(required.step);
      setReveal((last) => ({ request: (last?.request ?? 0) + 1, field: required.id }));
    },
    /** For a page that grows at its end. */
    showEnd: () => setReveal((last) => ({ request: (last?.request ?? 0) + 1 })),
    /** The field to scroll to, or the end of the page; every request has a number of its own. */
    reveal,

    error,
    dismissError: submissions.dismissError,

    goBack() {
      // There is no way back into the interview once the programme is being built.
      if (programBuild.state.phase !== 'idle') return;
      const previous = previousOnboardingStep(stepId);
      if (stepId === STEP.code) codeSignIn.leaveCode();
      if (stepId === STEP.goals && isAnsweringAnew(account)) {
        passedIntake.update(() => true);
        return leaveForTabs();
      }
      if (isFlowExitStep(stepId)) setLeaveConfirmOpen(true);
      else if (previous) changeStep(previous);
      else leaveRoute(router, '/');
    },
    leaveConfirmOpen,
    cancelLeave: () => setLeaveConfirmOpen(false),
    async confirmLeave() {
      setLeaveConfirmOpen(false);
      if (!isSignedIn) return leaveRoute(router, '/');
      if (isLeaving.current) return;
      isLeaving.current = true;
      // The sign-out itself takes the trainee away from here, however long the service then takes.
      await completeSettingsLogout(logout, () => {}, copyAddress);
      isLeaving.current = false;
    },

    programBuild,
    handoffReceipt: handoff.receipt,
    showHandoffStatus: handoff.isShown,
    closeHandoffStatus: handoff.close,
    retryHandoff: handoff.request,
    openHandoffManually: handoff.openChat,
    continueHandoffAppOnly: handoff.continueAppOnly,

    jumpToStep,
    ...devTools,
  };
}
