/*
 * Holds the answers to the onboarding account steps in local state and lets a timer answer in
 * place of a server. The current `stepId` picks the body, the progress segments, the footer's
 * label and the field that is still required. A press or a full code goes to `submit`, which waits
 * and then either sets an error or calls `go` to move to the next step. The question about
 * notifications is laid over the flow as an overlay with a footer of its own.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import type { TraineeSex } from '@/contracts/account/profile';
import type { AddressChoice } from '@/domain/intake/addressChoice';
import { EMPTY_INTAKE_ANSWERS } from '@/domain/intake/intakeAnswers';
import { onboardingPrimaryDisabled } from '@/domain/intake/primaryRule';
import { onboardingMissingChoice, onboardingRequiredField } from '@/domain/intake/requiredField';
import {
  chapterSegments,
  NOTIFICATION_PRE_ASK,
  nextOnboardingStep,
  onboardingStep,
  previousOnboardingStep,
  STEP,
} from '@/domain/intake/steps';
import { describePhoneValue, INITIAL_PHONE_VALUE } from '@/domain/phone/phoneNumber';
import { ConsentStep } from '@/features/onboarding/account/consentStep';
import { LeaveFlowSheet } from '@/features/onboarding/account/leaveSheet';
import { NameGenderStep } from '@/features/onboarding/account/nameStep';
import {
  NotificationPreAskBody,
  NotificationPreAskFooter,
} from '@/features/onboarding/ending/notificationPreAsk';
import { OnboardingFlowFooter } from '@/features/onboarding/flow/flowFooter';
import {
  actionError,
  codeFieldError,
  fieldErrorMessage,
  type OnboardingError,
  phoneFieldIssue,
} from '@/features/signIn/errors';
import { OtpStep } from '@/features/signIn/otpStep';
import { AccountFoundationStep } from '@/features/signIn/phoneStep';
import { SteppedFlow } from '@/ui/flow/steppedFlow';
import { useFlowSteps } from '@/ui/flow/useFlowSteps';

/**
 * Its length counts as well as its digits, since the code step submits itself at that many
 * characters.
 */
const RIGHT_CODE = '123456';
/**
 * Each request stays busy for this many milliseconds before it succeeds or fails.
 */
const ANSWER_MS = 600;

/** The account pages in their frame, walked by touch: `?step=04`. The code is 123456; `?failing` loses every request. */
export default function AccountPage() {
  const search = useLocalSearchParams<{ step?: string; failing?: string }>();
  const { step: stepId, transitionDirection, goTo } = useFlowSteps(onboardingStep(search.step).id);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<OnboardingError | null>(null);
  const [leaves, setLeaves] = useState(false);
  // A count and not a flag: each new number is a new `request` to reveal the missing field, so
  // asking twice for the same field still makes a change. At 0 nothing is marked as missing.
  const [asked, setAsked] = useState(0);

  const [phone, setPhone] = useState(INITIAL_PHONE_VALUE);
  // True once the phone field has lost focus and false again at the next edit, so
  // `phoneFieldIssue` can tell a number still being typed from one that was left.
  const [left, setLeft] = useState(false);
  const [code, setCode] = useState('');
  const [ackAge, setAckAge] = useState(false);
  const [ackBoundary, setAckBoundary] = useState(false);
  const [whatsapp, setWhatsapp] = useState(false);
  const [name, setName] = useState('');
  const [sex, setSex] = useState<TraineeSex | null>(null);
  const [address, setAddress] = useState<AddressChoice | null>(null);

  const { e164, isValid: phoneValid } = describePhoneValue(phone);
  // `address` and `whatsapp` aren't among these, so neither of them can hold a step back.
  const answers = { phoneValid, code, ackAge, ackBoundary, name, sex, intake: EMPTY_INTAKE_ANSWERS };
  const required = onboardingRequiredField(stepId, answers);
  const step = onboardingStep(stepId);

  // The error and the count belong to the step being left, so both are cleared even when there is
  // no step to move to.
  function go(to: 'next' | 'previous') {
    const target = (to === 'next' ? nextOnboardingStep : previousOnboardingStep)(stepId);
    setAsked(0);
    setError(null);
    if (target) goTo(target, to === 'next' ? 'forward' : 'backward');
  }
  // The code field passes `typed` along because `setCode` shows in `code` only at the next render:
  // at the sixth digit, `code` here still holds the value from before it. The footer's button
  // passes nothing and gets the code of the current render.
  function submit(typed = code) {
    setBusy(true);
    setError(null);
    // The callback keeps the `stepId` of the render that started it, so it judges and leaves the
    // step that was submitted.
    setTimeout(() => {
      setBusy(false);
      // Only the presence of the parameter matters: any value, even an empty one, makes the
      // request fail.
      if (search.failing !== undefined) return setError(actionError('saveFailed'));
      // Only the code step can be answered wrongly. There 123456 moves on, while 123457 falls
      // through to the error below.
      if (stepId !== STEP.code || typed === RIGHT_CODE) return go('next');
      // Emptied so that the next try can reach six characters again and submit itself.
      setCode('');
      setError(codeFieldError({ code: 'INVALID_OTP' }));
    }, ANSWER_MS);
  }

  // The answers live in the page and not in the bodies, so a step that is left and visited again
  // is still filled in.
  const bodies = {
    [STEP.phone]: (
      <AccountFoundationStep
        phone={phone}
        onPhoneChange={(value) => {
          setPhone(value);
          setLeft(false);
        }}
        onPhoneBlur={() => setLeft(true)}
        error={phoneFieldIssue(phone, phoneValid, left)?.message ?? null}
      />
    ),
    [STEP.code]: (
      <OtpStep
        phone={e164 ?? ''}
        code={code}
        onChangeCode={(typed) => {
          setCode(typed);
          setError(null);
          // Five characters are only stored; the sixth starts the request without a press.
          if (typed.length === RIGHT_CODE.length) submit(typed);
        }}
        error={fieldErrorMessage(error, 'code')}
        resendSeconds={42}
        onResend={() => {}}
      />
    ),
    [STEP.consent]: (
      <ConsentStep
        ackAge={ackAge}
        onAckAgeChange={setAckAge}
        ackBoundary={ackBoundary}
        onAckBoundaryChange={setAckBoundary}
        whatsappOptIn={whatsapp}
        onWhatsappOptInChange={setWhatsapp}
      />
    ),
    [STEP.name]: (
      <NameGenderStep
        name={name}
        onNameChange={setName}
        sex={sex}
        onSexChange={setSex}
        address={address}
        onAddressChange={setAddress}
      />
    ),
  };
  // Looks at the address and not at `stepId`, so the overlay doesn't depend on which step lies
  // underneath.
  const isPreAsk = search.step === NOTIFICATION_PRE_ASK;
  return (
    <>
      <SteppedFlow
        step={{
          id: stepId,
          label: step.label,
          body: stepId in bodies ? bodies[stepId as keyof typeof bodies] : null,
        }}
        progress={{ kind: 'segments', segments: chapterSegments(stepId) }}
        overlay={
          isPreAsk
            ? {
                id: NOTIFICATION_PRE_ASK,
                label: onboardingStep(STEP.summary).label,
                body: <NotificationPreAskBody />,
                progress: { kind: 'segments', segments: chapterSegments(NOTIFICATION_PRE_ASK, true) },
              }
            : undefined
        }
        transitionDirection={transitionDirection}
        onBack={() => (stepId === STEP.consent ? setLeaves(true) : go('previous'))}
        reveal={required && asked > 0 ? { request: asked, field: required.id } : null}
        footer={
          isPreAsk ? (
            <NotificationPreAskFooter blocked={false} busy={busy} onAllow={submit} onLater={() => {}} />
          ) : (
            <OnboardingFlowFooter
              flow={{
                stepId,
                busy,
                primaryDisabled: onboardingPrimaryDisabled(stepId, { ...answers, busy }),
                primaryLabel: step.cta,
                // Wrapped so that nothing the button hands over can land in `typed`.
                onPrimaryPress: () => submit(),
                error,
                dismissError: () => setError(null),
                missingChoice: required && asked > 0 ? onboardingMissingChoice(required, 'neutral') : null,
                showMissing: () => setAsked(asked + 1),
              }}
            />
          )
        }
      />
      <LeaveFlowSheet
        open={leaves}
        onStay={() => setLeaves(false)}
        onLeave={() => {
          // Back on the consent step opens this sheet first, and only leaving goes on, straight to
          // the phone step. The answers given so far are kept.
          setLeaves(false);
          goTo(STEP.phone, 'backward');
        }}
      />
    </>
  );
}
