/*
 * Shows one missing answer at a time in a stepped flow, with the state and the saving held by
 * useMissingDetails. While the saved answers load, a waiting page stands in, and its footer offers
 * a retry only after the load has failed. Then each step renders its intake body from the hook's
 * answers and sends changes back through updateIntake. The footer either saves the step or, when
 * an answer is lacking, counts a try, and that count makes the flow reveal the field and name the
 * missing choice.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { onboardingPrimaryDisabled } from '@/domain/intake/primaryRule';
import { onboardingMissingChoice, onboardingRequiredField } from '@/domain/intake/requiredField';
import type { OnboardingStepId } from '@/domain/intake/steps';
import { AnswersAwaited } from '@/features/intake/answersAwaited';
import { IntakeStepBody } from '@/features/intake/intakeStepBody';
import { actionError } from '@/features/signIn/errors';
import { addressSuffix, profileCopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { FlowAction } from '@/ui/flow/flowAction';
import { SteppedFlow } from '@/ui/flow/steppedFlow';
import { FormInteractionContext } from '@/ui/kit/input';
import { useSinglePress } from '@/ui/kit/press/useSinglePress';
import { Text } from '@/ui/kit/text/text';
import { OnboardingFlowFooter } from '../flow/flowFooter';
import { useMissingDetails } from './useMissingDetails';

/** What the account pages asked has long been answered. */
const NOT_ASKED = { phoneValid: false, code: '', ackAge: false, ackBoundary: false, name: '', sex: null };

/** Asks a trainee, after the interview, for answers that are missing. */
export function MissingDetails({ onlyStep }: { onlyStep?: OnboardingStepId }) {
  // With onlyStep the hook keeps that step alone, and only if it is missing, so total is then 1 or
  // 0.
  const details = useMissingDetails(onlyStep);
  const { stepId, index, total, intake, busy, failedLoad } = details;
  const address = profileCopyAddress(useBootstrap().data);
  // One guard, tied to the step, wraps both footer actions: going on and asking for what is
  // missing.
  const once = useSinglePress(stepId);
  /** Counts the tries to go on without an answer. */
  const [asked, setAsked] = useState({ step: stepId, times: 0 });
  // Resetting during render makes React render again before anything is shown, so tries counted on
  // one step never mark the next one as incomplete. The comparison ends the loop, as the second
  // render finds the same step.
  if (asked.step !== stepId) setAsked({ step: stepId, times: 0 });

  const title = t('app:missingDetails.title');
  if (details.isLoading) {
    return (
      <SteppedFlow
        step={{ id: 'loading', label: title, body: <AnswersAwaited failed={failedLoad !== null} /> }}
        transitionDirection="forward"
        onBack={details.onBack}
        footer={
          failedLoad && (
            <FlowAction
              tone="ink"
              label={t('common:actions.retry')}
              busy={failedLoad.busy}
              onPress={failedLoad.retry}
            />
          )
        }
      />
    );
  }
  // Everything is answered, and the screen on its way out.
  if (!stepId) return <View className="flex-1 bg-background" />;

  // The rules for the primary button and the required field read the whole set of onboarding
  // answers, so the account ones are filled with fixed values and only the intake varies.
  const answers = { ...NOT_ASKED, intake };
  // The same result decides which field is scrolled to and which choice is named. Neither happens
  // before the first try, when times is still 0. A further try raises the number, which makes it a
  // new request for the same field.
  const required = onboardingRequiredField(stepId, answers);
  return (
    <FormInteractionContext value={{ onInteract() {}, onFocusChange: details.onFieldFocusChange }}>
      <SteppedFlow
        step={{
          id: stepId,
          label: title,
          body: (
            <IntakeStepBody
              stepId={stepId}
              intake={intake}
              updateIntake={details.updateIntake}
              address={address}
              refusedTargetKg={details.refusedTargetKg}
            />
          ),
        }}
        progress={{ kind: 'fraction', percent: ((index + 1) / total) * 100 }}
        headerTrailing={
          <Text className="text-muted-foreground text-sm">
            {t('common:values.outOf', { done: index + 1, total })}
          </Text>
        }
        transitionDirection={details.transitionDirection}
        onBack={details.onBack}
        reveal={required && asked.times > 0 ? { request: asked.times, field: required.id } : null}
        footer={
          <OnboardingFlowFooter
            flow={{
              stepId,
              busy,
              primaryDisabled: onboardingPrimaryDisabled(stepId, { ...answers, busy }),
              primaryLabel:
                index === total - 1
                  ? t('common:actions.finish')
                  : t(`app:missingDetails.continue${addressSuffix(address)}`),
              onPrimaryPress: once(details.onPrimary),
              error: details.saveFailed ? actionError('saveFailed') : null,
              dismissError: details.dismissError,
              missingChoice: required && asked.times > 0 ? onboardingMissingChoice(required, address) : null,
              showMissing: once(() => setAsked({ step: stepId, times: asked.times + 1 })),
            }}
          />
        }
      />
    </FormInteractionContext>
  );
}
