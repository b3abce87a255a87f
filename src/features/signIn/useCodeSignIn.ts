import { useQueryClient } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { OTP_LENGTH } from '@/domain/intake/otpCode';
import { type OnboardingStepId, onboardingStepForKycStep, STEP } from '@/domain/intake/steps';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { developmentLoginAppliesTo, developmentLoginConfig } from '@/session/developmentLogin';
import { errorCode } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { bootstrapQuery, useBootstrap } from '@/session/query/useBootstrap';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSession } from '@/session/useSession';
import { actionError, codeFieldError, requestCodeFailure } from './errors';
import { promptly } from './requests';
import type { SubmissionRunner } from './useSubmissionRunner';

const RESEND_WAIT_MS = 60_000;

/** Both in milliseconds. */
export const resendSecondsRemaining = (endsAt: number, now: number): number =>
  Math.max(0, Math.ceil((endsAt - now) / 1000));

/** Counts the seconds until another code may be asked for. */
export function useResendCooldown() {
  const [endsAt, setEndsAt] = useState(0);
  const [now, setNow] = useState(Date.now);
  const seconds = resendSecondsRemaining(endsAt, now);
  useEffect(() => {
    if (endsAt <= now) return;
    const tick = setTimeout(() => setNow(Date.now()), 1000);
    return () => clearTimeout(tick);
  }, [endsAt, now]);
  return {
    seconds,
    start() {
      setNow(Date.now());
      setEndsAt(Date.now() + RESEND_WAIT_MS);
    },
    reset: () => setEndsAt(0),
  };
}

/**
 * Goes on as soon as the trainee is signed in and the account has loaded, whoever loaded it. What was begun in one place
 * of a screen goes on only there: a trainee who left meanwhile isn't moved.
 */
function usePostVerifyContinuation(place: string, complete: (account: TraineeBootstrap) => void) {
  const { state } = useSession();
  const { data: account } = useBootstrap(false);
  const isFocused = useIsFocused();
  const [awaitedIn, setAwaitedIn] = useState<string | null>(null);
  const isDue = isFocused && awaitedIn === place && state.status === 'authenticated' && account !== undefined;
  const goOn = useEffectEvent(() => {
    setAwaitedIn(null);
    if (account) complete(account);
  });
  useEffect(() => {
    if (isDue) goOn();
  }, [isDue]);
  return { expect: () => setAwaitedIn(place), forget: () => setAwaitedIn(null) };
}

type Flow = {
  stepId: OnboardingStepId;
  phoneE164: string;
  runner: SubmissionRunner;
  changeStep: (step: OnboardingStepId) => void;
  leaveForTabs: () => void;
};

/** Signing in by a texted code, on the first two pages of the flow. */
export function useCodeSignIn({ stepId, phoneE164, runner, changeStep, leaveForTabs }: Flow) {
  const { api, state, requestCode, verifyCode, leaveSignIn, loginForDevelopment } = useSession();
  const queryClient = useQueryClient();
  const cooldown = useResendCooldown();
  const [code, setCodeText] = useState('');
  const lastTried = useRef('');
  /** The number whose code the service has accepted. */
  const acceptedPhone = useRef('');
  /** A code was typed that hasn't led anywhere yet. */
  const isUnderWay = useRef(false);
  const { run, busy, setError } = runner;

  const continuation = usePostVerifyContinuation(stepId, ({ kycStep }) => {
    isUnderWay.current = false;
    // The code that let the trainee in may have been the one before: what became of the last is no matter here.
    runner.drop();
    const step = onboardingStepForKycStep(kycStep);
    if (step) changeStep(step);
    else leaveForTabs();
  });

  /** Its answer may still come: it signs nobody in, and whom it has signed in already it signs out. */
  function giveUp() {
    if (!isUnderWay.current) return;
    isUnderWay.current = false;
    leaveSignIn().catch((error: unknown) => heedFailure('onboarding', 'leave the sign-in', error));
  }
  // A browser's own back takes the whole screen away; so does an account that has loaded.
  const giveUpUnlessIn = useEffectEvent(() => {
    if (!queryClient.getQueryData(queryKeys.bootstrap)) giveUp();
  });
  useEffect(() => () => giveUpUnlessIn(), []);

  const loadAccount = () =>
    run({ surface: 'bootstrap', failure: 'accountLoadFailed' }, () =>
      queryClient.fetchQuery(bootstrapQuery(api)),
    );

  /** Answers whether it was sent, and is still waited for. */
  async function askForCode(): Promise<boolean> {
    const failure = (error: unknown) => actionError(requestCodeFailure(errorCode(error)));
    const sent = await run({ surface: 'auth.requestCode', failure }, () =>
      promptly(() => requestCode(phoneE164)),
    );
    if (!sent) return false;
    cooldown.start();
    // A full field takes no digits: the new code needs an empty one.
    setCodeText('');
    lastTried.current = '';
    return true;
  }

  /** Answers whether the phone is signed in. */
  async function signInForDevelopment(phone: string, proof: string): Promise<boolean> {
    continuation.expect();
    const isSignedIn = await run({ surface: 'auth.developmentLogin', failure: 'sendCodeFailed' }, () =>
      loginForDevelopment(phone, proof),
    );
    if (isSignedIn) await loadAccount();
    return isSignedIn !== null;
  }

  async function submitCode(typed = code) {
    continuation.expect();
    isUnderWay.current = true;
    // A code that was accepted stays so when the account then fails to load, but for its own number only.
    const wasAccepted = state.status === 'authenticated' && acceptedPhone.current === phoneE164;
    const verify = async () => {
      await verifyCode(phoneE164, typed);
      acceptedPhone.current = phoneE164;
    };
    const isSignedIn =
      wasAccepted ||
      (await run({ surface: 'auth.verifyCode', failure: codeFieldError }, () => promptly(verify)));
    if (isSignedIn) await loadAccount();
  }

  // On a slow line a second press would send one more code, and take away what was typed of the first.
  const resendCode = useWhenIdle(async () => {
    if (cooldown.seconds === 0) await askForCode();
  });

  return {
    code,
    resendSeconds: cooldown.seconds,
    resendCode,
    submitCode: () => submitCode(),
    signInForDevelopment,

    setCode(typed: string) {
      setCodeText(typed);
      setError(null);
      if (typed.length !== OTP_LENGTH || busy || typed === lastTried.current) return;
      lastTried.current = typed;
      submitCode(typed);
    },

    async sendCode() {
      const development = developmentLoginConfig();
      if (development && developmentLoginAppliesTo(development, phoneE164)) {
        await signInForDevelopment(phoneE164, development.proof);
      } else if (await askForCode()) {
        changeStep(STEP.code);
      }
    },

    /** Back to the number: what was begun for this one is over. */
    leaveCode() {
      runner.drop();
      continuation.forget();
      giveUp();
    },
  };
}
