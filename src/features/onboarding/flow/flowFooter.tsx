/*
 * Draws the button at the foot of the flow together with the notes, the hint about a missing
 * answer and the error card around it. It holds no state: what appears follows from the step, the
 * error and the flags in `flow`, and presses go back through the handlers in it. The button itself
 * has two faces, one that goes on and one that leads to the missing answer.
 */
import { ChatCircleIcon } from 'phosphor-react-native/src/icons/ChatCircle';
import { Keyboard, View } from 'react-native';
import { STEP } from '@/domain/intake/steps';
import { OnboardingErrorCard } from '@/features/signIn/errorCard';
import { actionErrorOf } from '@/features/signIn/errors';
import { PhoneDeliveryNote } from '@/features/signIn/phoneStep';
import { t } from '@/session/i18n/t';
import { Accordion } from '@/ui/chrome/accordion';
import { FlowAction } from '@/ui/flow/flowAction';
import { DECORATIVE } from '@/ui/kit/decorative';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { ConsentLegalNote } from '../account/consentStep';
import { SwipeAway } from './swipeAway';
import type { OnboardingFlowModel } from './useOnboardingFlow';

/**
 * Only what the footer reads, so that a caller can wrap the two press handlers and a test can pass
 * plain values.
 */
type Flow = Pick<
  OnboardingFlowModel,
  | 'stepId'
  | 'busy'
  | 'primaryDisabled'
  | 'primaryLabel'
  | 'onPrimaryPress'
  | 'error'
  | 'dismissError'
  | 'missingChoice'
  | 'showMissing'
>;

/** The flow's one button, and what belongs beside it. */
export function OnboardingFlowFooter({ flow }: { flow: Flow }) {
  // An error of a field gives nothing here and is left to the field. An error that does count also
  // takes the place of the delivery note on the phone step.
  const error = actionErrorOf(flow.error);
  return (
    <View>
      {flow.stepId === STEP.phone && !error && <PhoneDeliveryNote />}
      {flow.missingChoice && (
        <View className="items-center pb-1">
          <Text aria-live="polite" className="text-center text-muted-foreground text-sm">
            {flow.missingChoice}
          </Text>
          <GlassPillButton label={t('onboarding:fields.showMissing')} onPress={flow.showMissing} />
        </View>
      )}
      {error && (
        <View className="-mb-6.5 overflow-hidden">
          <SwipeAway onDismiss={flow.dismissError}>
            <OnboardingErrorCard error={error} variant="tab" />
          </SwipeAway>
        </View>
      )}
      <PrimaryButton flow={flow} />
      <Accordion open={flow.stepId === STEP.consent}>
        <ConsentLegalNote />
      </Accordion>
    </View>
  );
}

/** A tap on the greyed-out button isn't lost: it leads to the answer that is missing. */
function PrimaryButton({ flow }: { flow: Flow }) {
  const { stepId, busy, primaryDisabled, primaryLabel } = flow;
  // Being busy disables the button too, but then no answer is missing. With `primaryDisabled` and
  // `busy` both true this is false, so nothing is laid over the button and a press does nothing.
  const isBlocked = primaryDisabled && !busy;
  // A food that is being typed counts once its field loses the focus, which a tap alone doesn't take from it. Elsewhere
  // the keyboard stays up for the next page.
  const endTyping = stepId === STEP.nutrition ? Keyboard.dismiss : undefined;
  // The touch is caught on the outer view because it starts before the press ends, which lets a
  // food field lose its focus first. While blocked, the button is only there to be seen: the
  // pressable over it has the same label, covers it whole and takes the tap.
  return (
    <View testID="onboarding-primary-touch" onTouchStart={endTyping}>
      <View {...(isBlocked && DECORATIVE)} className="rounded-full bg-background">
        <FlowAction
          tone="ink"
          label={primaryLabel}
          busy={busy}
          disabled={primaryDisabled}
          icon={stepId === STEP.summary ? ChatCircleIcon : undefined}
          onPress={flow.onPrimaryPress}
        />
      </View>
      {isBlocked && (
        <Pressable
          analyticsId="onboarding-missing"
          role="button"
          aria-label={primaryLabel}
          accessibilityHint={t('onboarding:fields.showMissing')}
          className="absolute inset-0 rounded-full"
          onPress={flow.showMissing}
        />
      )}
    </View>
  );
}
