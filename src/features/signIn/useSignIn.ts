import { useRouter } from 'expo-router';
import { useState } from 'react';
import { OTP_LENGTH } from '@/domain/intake/otpCode';
import { onboardingStep, type TransitionDirection } from '@/domain/intake/steps';
import { describePhoneValue, INITIAL_PHONE_VALUE, type PhoneValue } from '@/domain/phone/phoneNumber';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { useCodeSignIn } from './codeSignIn';
import { useSubmissionRunner } from './submissionRunner';
import { useTabsExit } from './tabsExit';

/** Signing in with phone and code, for who has been here before. An open interview goes on where it stopped. */
export function useSignIn() {
  const router = useRouter();
  const leaveForTabs = useTabsExit();
  const runner = useSubmissionRunner();
  const [stepId, setStepId] = useState<'02' | '03'>('02');
  const [transitionDirection, setTransitionDirection] = useState<TransitionDirection>('forward');
  const [phone, setPhone] = useState<PhoneValue>(INITIAL_PHONE_VALUE);
  const { e164, isValid: phoneValid } = describePhoneValue(phone);
  const phoneE164 = e164 ?? '';

  /** The old page learns the direction a frame before it goes. */
  function changePage(page: '02' | '03') {
    runner.setError(null);
    setTransitionDirection(page === '03' ? 'forward' : 'backward');
    requestAnimationFrame(() => setStepId(page));
  }

  const { code, setCode, resendSeconds, resendCode, sendCode, submitCode } = useCodeSignIn({
    stepId,
    phoneE164,
    runner,
    leaveForTabs,
    changeStep(step) {
      if (step === '03') changePage(step);
      else router.replace({ pathname: '/onboarding', params: { step } });
    },
  });

  const isPhonePage = stepId === '02';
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
    goBack: () => (isPhonePage ? leaveRoute(router, '/') : changePage('02')),
  };
}
