/*
 * Joins the phone page and the code page of signing in into one object for a screen to render. The
 * phone value lives here, the code and its requests in the code sign-in hook, and both pages share
 * one runner for the busy flag and the error. A sent code turns the page; an accepted one leads to
 * the onboarding route or the tabs.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { developmentPhoneValue } from '@/domain/dev/developmentPhone';
import { OTP_LENGTH } from '@/domain/intake/otpCode';
import { onboardingStep, STEP } from '@/domain/intake/steps';
import { describePhoneValue, type PhoneValue } from '@/domain/phone/phoneNumber';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { useFlowSteps } from '@/ui/flow/useFlowSteps';
import { useCodeSignIn } from './useCodeSignIn';
import { useSubmissionRunner } from './useSubmissionRunner';
import { useTabsExit } from './useTabsExit';

type SignInStep = typeof STEP.phone | typeof STEP.code;

/** Signing in with phone and code, for who has been here before. An open interview goes on where it stopped. */
export function useSignIn() {
  const router = useRouter();
  const leaveForTabs = useTabsExit();
  const runner = useSubmissionRunner();
  const { step: stepId, transitionDirection, goTo } = useFlowSteps<SignInStep>(STEP.phone);
  const [phone, setPhone] = useState<PhoneValue>(developmentPhoneValue);
  const { e164, isValid: phoneValid } = describePhoneValue(phone);
  // Empty while the value gives no full number; the main button stays disabled on the phone page
  // until the number is valid.
  const phoneE164 = e164 ?? '';

  // The error belongs to the runner, not to a page, so it is cleared here or it would show on the
  // next page too.
  function changePage(page: SignInStep) {
    runner.setError(null);
    goTo(page, page === STEP.code ? 'forward' : 'backward');
  }

  const { code, setCode, resendSeconds, resendCode, sendCode, submitCode, leaveCode } = useCodeSignIn({
    stepId,
    phoneE164,
    runner,
    leaveForTabs,
    changeStep(step) {
      // Any step other than the code page lies outside this screen. Replacing the route keeps the
      // finished sign-in out of the way back.
      if (step === STEP.code) changePage(step);
      else router.replace({ pathname: '/onboarding', params: { step } });
    },
  });

  const isPhonePage = stepId === STEP.phone;
  return {
    stepId,
    transitionDirection,
    phone,
    phoneValid,
    phoneE164,
    /** The code is on its way to the number that stands there. */
    setPhone: (value: PhoneValue) => (runner.busy ? undefined : setPhone(value)),
    code,
    setCode,
    resendSeconds,
    resendCode,
    busy: runner.busy,
    error: runner.error,
    primaryLabel: onboardingStep(stepId).cta,
    primaryDisabled: runner.busy || (isPhonePage ? !phoneValid : code.length !== OTP_LENGTH),
    onPrimaryPress: isPhonePage ? sendCode : submitCode,
    // `leaveCode` comes before the page turns: it drops the running request, which also frees the
    // busy flag, and gives up a sign-in that is under way.
    goBack() {
      if (isPhonePage) return leaveRoute(router, '/');
      leaveCode();
      changePage(STEP.phone);
    },
  };
}
