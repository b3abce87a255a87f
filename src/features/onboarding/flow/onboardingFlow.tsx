/*
 * Puts the onboarding flow on the screen: one hook holds the state of the interview, and this code
 * picks the page, the footer and the progress that go with it. On the summary the button first
 * passes through the page about notifications, whose answer then starts the build of the
 * programme. That page lies over the summary as an overlay and isn't a step of its own, so
 * `stepId` stays the same while it is visible. The build wraps the whole flow, since its wait and
 * its reveal follow the last press.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { chapterSegments, NOTIFICATION_PRE_ASK, STEP } from '@/domain/intake/steps';
import { DebugStepSwitcher } from '@/features/dev/devTools';
import { AnswersAwaited } from '@/features/intake/answersAwaited';
import { IntakeStepBody } from '@/features/intake/intakeStepBody';
import { useProgramWaitArt } from '@/features/program/wait/useProgramWaitArt';
import { fieldErrorMessage } from '@/features/signIn/errors';
import { OtpStep } from '@/features/signIn/otpStep';
import { AccountFoundationStep } from '@/features/signIn/phoneStep';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { SteppedFlow } from '@/ui/flow/steppedFlow';
import { FormInteractionContext } from '@/ui/kit/input';
import { useSinglePress } from '@/ui/kit/press/useSinglePress';
import { ConsentStep } from '../account/consentStep';
import { LeaveFlowSheet } from '../account/leaveSheet';
import { NameGenderStep } from '../account/nameStep';
import { ChapterIntroStep } from '../chapters/chapterIntroStep';
import { HandoffStatusStep } from '../ending/handoffStep';
import { NotificationPreAskBody, NotificationPreAskFooter } from '../ending/notificationPreAsk';
import { OnboardingProgramBuild } from '../ending/programBuild';
import { useNotificationPreAsk } from '../ending/useNotificationPreAsk';
import { OnboardingFlowFooter } from './flowFooter';
import { useOnboardingAnalytics } from './useOnboardingAnalytics';
import { type OnboardingFlowModel, useOnboardingFlow } from './useOnboardingFlow';

interface OnboardingFlowProps {
  /** The step that the address names. */
  step: string | undefined;
  /** Keeps the app in onboarding until the returned function is called. */
  holdExit: () => () => void;
}

/** The whole road from the phone number to the first programme. */
export function OnboardingFlow({ step, holdExit }: OnboardingFlowProps) {
  const flow = useOnboardingFlow(step, holdExit);
  useOnboardingAnalytics(flow.stepId, flow.transitionDirection, flow.leaveConfirmOpen);
  // True only on the summary, the step whose button starts the build and so brings on the wait.
  useProgramWaitArt(flow.stepId === STEP.summary);
  // Comes before the press guard below, whose key changes when the page appears. A press that led
  // to the page therefore doesn't use up the first press on it.
  const preAsk = usePreAskBeforeBuild(flow);
  // A target that took the place of the typed one has to be seen like a new page.
  const once = useSinglePress(
    preAsk.visible ? NOTIFICATION_PRE_ASK : `${flow.stepId} ${flow.refusedTargetKg}`,
  );

  // The page about notifications is counted while it is still to come as well as while it is
  // visible, so the number of segments doesn't jump when it appears. `place` may be that page
  // itself, which is no step of the flow.
  const progressOf = (place: Parameters<typeof chapterSegments>[0]) => ({
    kind: 'segments' as const,
    segments: chapterSegments(place, preAsk.upcoming || preAsk.visible),
  });
  // What lies on top decides where back leads: the handoff status closes first, then the page
  // about notifications is cancelled, and only then does the flow go back a step. Cancelling
  // leaves the page unseen, so the next press on the summary shows it again. In the footer `flow`
  // is spread first, because the guarded handlers have to replace its own; the other way round,
  // the summary's press would miss the page about notifications.
  return (
    <OnboardingProgramBuild build={flow.programBuild}>
      <FormInteractionContext value={{ onInteract() {}, onFocusChange: flow.onFieldFocusChange }}>
        <SteppedFlow
          step={{ id: flow.stepId, label: flow.step.label, body: <StepBody flow={flow} /> }}
          progress={progressOf(flow.stepId)}
          overlay={
            preAsk.visible
              ? {
                  id: NOTIFICATION_PRE_ASK,
                  label: flow.step.label,
                  body: <NotificationPreAskBody />,
                  progress: progressOf(NOTIFICATION_PRE_ASK),
                }
              : undefined
          }
          takeover={
            flow.showHandoffStatus &&
            flow.handoffReceipt && (
              <HandoffStatusStep
                receipt={flow.handoffReceipt}
                busy={flow.busy}
                error={flow.error}
                onRetry={flow.retryHandoff}
                onOpenWhatsApp={flow.openHandoffManually}
                onContinueAppOnly={flow.continueHandoffAppOnly}
                onClose={flow.closeHandoffStatus}
              />
            )
          }
          transitionDirection={flow.transitionDirection}
          onBack={
            flow.showHandoffStatus ? flow.closeHandoffStatus : preAsk.visible ? preAsk.cancel : flow.goBack
          }
          reveal={flow.reveal}
          footer={
            preAsk.visible ? (
              <NotificationPreAskFooter
                blocked={preAsk.blocked}
                busy={preAsk.busy}
                onAllow={once(preAsk.allow)}
                onLater={once(preAsk.later)}
              />
            ) : (
              <OnboardingFlowFooter
                flow={{
                  ...flow,
                  onPrimaryPress: once(preAsk.onPrimaryPress),
                  showMissing: once(flow.showMissing),
                }}
              />
            )
          }
        />
      </FormInteractionContext>
      <DebugStepSwitcher
        currentStep={flow.stepId}
        onSelect={flow.jumpToStep}
        onReset={flow.resetOnboarding}
        onNewTester={flow.startNewTester ?? undefined}
      />
      <LeaveFlowSheet open={flow.leaveConfirmOpen} onLeave={flow.confirmLeave} onStay={flow.cancelLeave} />
    </OnboardingProgramBuild>
  );
}

/** Notifications are asked for between the summary and the programme, and the answer starts the build. */
function usePreAskBeforeBuild(flow: OnboardingFlowModel) {
  const { stepId, awaitsAnswers, onPrimaryPress, programBuild, error } = flow;
  const preAsk = useNotificationPreAsk();
  // The page stays after the answer until something else can take its place, or the summary would
  // show through in between. While the phase is still `idle` and there is no error, this is false;
  // once the phase is `building` it turns true and the page is released. An error counts too, as
  // the page would otherwise hide it.
  const hasGoneOn = preAsk.decided && (programBuild.state.phase !== 'idle' || error !== null);
  // `release` is a new function on each render. As an effect event it can be called without being
  // a dependency, so the effect runs only when `hasGoneOn` changes.
  const release = useEffectEvent(preAsk.release);
  useEffect(() => {
    if (hasGoneOn) release();
  }, [hasGoneOn]);

  // A second press while the page is on its way would pass it by.
  const askFirst = useWhenIdle(async () => {
    // Runs `onPrimaryPress` at once when the permission is granted or can't be read, or when the
    // page was shown before. Otherwise the gate keeps it, and the answer on the page runs it.
    await preAsk.gate(onPrimaryPress);
  });
  // While the answers are still awaited, the button on the summary keeps its own press, so that
  // nobody is asked about notifications before a build that can't start yet.
  const startsBuild = stepId === STEP.summary && !awaitsAnswers;
  return { ...preAsk, onPrimaryPress: startsBuild ? askFirst : onPrimaryPress };
}

/**
 * Awaited answers go before the step, whichever it is, so no page offers fields to fill in before
 * the earlier answers are there.
 */
function StepBody({ flow }: { flow: OnboardingFlowModel }): ReactNode {
  if (flow.awaitsAnswers) return <AnswersAwaited {...flow.awaitsAnswers} />;
  switch (flow.stepId) {
    // Only the message that belongs to this field is shown here; the footer shows the errors of
    // actions.
    case STEP.phone:
      return (
        <AccountFoundationStep
          phone={flow.phone}
          onPhoneChange={flow.setPhone}
          onPhoneBlur={flow.onPhoneBlur}
          error={fieldErrorMessage(flow.error, 'phone')}
        />
      );
    // Gets `phoneE164` and not the text as it was typed into the phone field.
    case STEP.code:
      return (
        <OtpStep
          phone={flow.phoneE164}
          code={flow.code}
          onChangeCode={flow.setCode}
          error={fieldErrorMessage(flow.error, 'code')}
          resendSeconds={flow.resendSeconds}
          onResend={flow.resendCode}
        />
      );
    // Takes no error of its own: what goes wrong on this step can only show over the button.
    case STEP.consent:
      return (
        <ConsentStep
          ackAge={flow.ackAge}
          onAckAgeChange={flow.setAckAge}
          ackBoundary={flow.ackBoundary}
          onAckBoundaryChange={flow.setAckBoundary}
          whatsappOptIn={flow.whatsappOptIn}
          onWhatsappOptInChange={flow.setWhatsappOptIn}
        />
      );
    case STEP.chapters:
      return <ChapterIntroStep />;
    // This page edits `address` itself, while the interview steps below are handed `copyAddress`.
    case STEP.name:
      return (
        <NameGenderStep
          name={flow.name}
          onNameChange={flow.setName}
          sex={flow.sex}
          onSexChange={flow.setSex}
          address={flow.address}
          onAddressChange={flow.setAddress}
          onPanelOpen={flow.showEnd}
        />
      );
    // A step without a case above ends up here with no complaint from the compiler, so
    // `IntakeStepBody` has to know it. `refusedTargetKg` is also part of the press guard's key, so
    // a target replaced on the same step allows a new press.
    default:
      return (
        <IntakeStepBody
          stepId={flow.stepId}
          intake={flow.intake}
          updateIntake={flow.updateIntake}
          address={flow.copyAddress}
          targets={flow.handoffTargets}
          refusedTargetKg={flow.refusedTargetKg}
        />
      );
  }
}
