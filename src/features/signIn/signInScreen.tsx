/*
 * Joins the sign-in hook to what is seen: the hook holds number, code, errors and step, and the
 * screen picks the page and hands the callbacks down. While the step is the phone's it asks for
 * the number, otherwise for the code. Both pages share one footer, whose button takes its label,
 * busy state and action from the hook.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { STEP } from '@/domain/intake/steps';
import { analytics } from '@/session/analytics/tracker';
import { FlowAction } from '@/ui/flow/flowAction';
import { SteppedFlow } from '@/ui/flow/steppedFlow';
import { Text } from '@/ui/kit/text/text';
import { actionErrorOf, fieldErrorMessage, phoneFieldIssue } from './errors';
import { OtpStep } from './otpStep';
import { AccountFoundationStep, PhoneDeliveryNote } from './phoneStep';
import { useSignIn } from './useSignIn';

export function SignInScreen() {
  const signIn = useSignIn();
  // The number's own message is worked out here at each render and is not taken from the hook's
  // error. With `left` given as false, an incomplete number shows no message, only one that runs
  // past complete.
  const { stepId, phone, phoneValid } = signIn;
  const isPhonePage = stepId === STEP.phone;
  // The hook has one error at a time, and its pattern decides the place: an action error stands
  // over the button, where the delivery note gives way to it, and a code error goes to the code's
  // field.
  const failure = actionErrorOf(signIn.error);
  // The empty list ties this to the mount, so going back and forth between number and code does
  // not count as another view.
  useEffect(() => {
    analytics.track('sign_in_viewed', {}, { screen: '/sign-in' });
  }, []);

  return (
    <SteppedFlow
      transitionDirection={signIn.transitionDirection}
      onBack={signIn.goBack}
      step={{
        id: stepId,
        label: '',
        body: isPhonePage ? (
          <AccountFoundationStep
            phone={phone}
            onPhoneChange={signIn.setPhone}
            error={phoneFieldIssue(phone, phoneValid, false)?.message ?? null}
          />
        ) : (
          <OtpStep
            phone={signIn.phoneE164}
            code={signIn.code}
            onChangeCode={signIn.setCode}
            error={fieldErrorMessage(signIn.error, 'code')}
            resendSeconds={signIn.resendSeconds}
            onResend={signIn.resendCode}
          />
        ),
      }}
      footer={
        <View>
          {isPhonePage && !failure && <PhoneDeliveryNote />}
          {failure && (
            <Text aria-live="polite" className="pb-3 text-destructive text-sm">
              {`${failure.title}. ${failure.body}`}
            </Text>
          )}
          <FlowAction
            testID="sign-in-primary"
            tone={isPhonePage ? 'brand' : 'default'}
            label={signIn.primaryLabel}
            busy={signIn.busy}
            disabled={signIn.primaryDisabled}
            onPress={signIn.onPrimaryPress}
          />
        </View>
      }
    />
  );
}
