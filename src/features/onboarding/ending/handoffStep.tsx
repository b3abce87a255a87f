/*
 * Shows how the coach's first WhatsApp message fares and offers the ways on. The receipt alone
 * decides the texts and which footer buttons appear, through the rules in receiptRules; the step
 * holds no state of its own and passes presses on to its callbacks. The header and the footer stay
 * in place while the picture, the message and the status card scroll between them.
 */
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { ScrollView, View } from 'react-native';
import type { TraineeHandoffReceipt } from '@/contracts/intake/handoff';
import { OnboardingErrorCard } from '@/features/signIn/errorCard';
import { actionErrorOf, type OnboardingError } from '@/features/signIn/errors';
import { t } from '@/session/i18n/t';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { FlowAction } from '@/ui/flow/flowAction';
import { Card, CardSeparator } from '@/ui/kit/card';
import { usePageHeading } from '@/ui/kit/headedPages';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { READ_OUT } from '@/ui/kit/readOut';
import { FooterScrim } from '@/ui/kit/sheets/sheetFooter';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';
import {
  handoffAttemptTime,
  handoffStatusActions,
  handoffStatusCopy,
  handoffStatusFootnote,
  handoffStatusMessage,
} from './receiptRules';

/**
 * The keys are the values useScheme gives, so the scheme indexes straight into the table.
 */
const PICTURES = {
  light: 'onboarding-a16-handoff-plane.webp',
  dark: 'onboarding-a16-handoff-plane-dark.webp',
} as const;

/**
 * The receipt may not be null here. In useHandoff, isShown is false as long as there is none, so
 * it can serve as the condition for mounting this step.
 */
interface HandoffStatusStepProps {
  receipt: TraineeHandoffReceipt;
  /**
   * One flag for the three footer actions, whichever of them is running. The close button does not
   * take it and stays usable meanwhile.
   */
  busy: boolean;
  /**
   * Goes through actionErrorOf on its way to the card above the buttons.
   */
  error: OnboardingError | null;
  /**
   * Within reach only while the status is failed and the receipt is retryable.
   */
  onRetry: () => void;
  /**
   * Within reach in each state but accepted.
   */
  onOpenWhatsApp: () => void;
  /**
   * Within reach only for a failed or unknown message that is not retryable.
   */
  onContinueAppOnly: () => void;
  onClose: () => void;
}

/** How the coach's first message on WhatsApp fares, and the ways on when it doesn't arrive. */
export function HandoffStatusStep({ receipt, busy, error, ...actions }: HandoffStatusStepProps) {
  // A failed message has two wordings: the notSent texts while it may be retried, the manualOpen
  // texts once it may not.
  const { title, body } = handoffStatusMessage(receipt);
  // The flags are independent, so several buttons can show together. A failed message that may be
  // retried gives retry and manual; one that may not gives manual and app-only; an accepted one
  // gives none, and only the footnote remains below.
  const { showRetry, showManual, showAppOnly } = handoffStatusActions(receipt);
  // The 12 points come on top of the device's inset: with an inset of 34 the bottom padding is 46.
  // Only the middle part scrolls, so the buttons stay in reach on a short screen.
  return (
    <View className="flex-1 gap-4" style={{ paddingBottom: useStableBottomInset() + 12 }}>
      <View className="flex-row items-center gap-3 pt-2">
        <View className="min-w-0 flex-1">
          <Text ref={usePageHeading()} role="heading" aria-level={2} variant="bodyStrong">
            {t('onboarding:handoffActions.openWhatsapp')}
          </Text>
          <Text className="text-muted-foreground text-sm">{t('onboarding:handoffActions.honestStatus')}</Text>
        </View>
        <GlassIconButton
          size={GLASS_NAVIGATION_CONTROL_SIZE}
          fallbackIcon={<Icon as={XIcon} preset="navigation" />}
          accessibilityLabel={t('ui:sheet.close')}
          onPress={actions.onClose}
        />
      </View>
      <ScrollView
        className="flex-1"
        contentContainerClassName="items-center gap-5 pb-4"
        showsVerticalScrollIndicator={false}
      >
        <View className="aspect-video w-full overflow-hidden rounded-panel border border-border">
          <BlurImage source={PICTURES[useScheme()]} className="flex-1" />
        </View>
        <View {...READ_OUT} className="items-center gap-1">
          <Text className="text-center font-sans-bold text-title">{title}</Text>
          <Text className="text-center text-muted-foreground">{body}</Text>
        </View>
        <HandoffStatusCard receipt={receipt} />
      </ScrollView>
      <View className="gap-3">
        <FooterScrim rise={48} />
        <OnboardingErrorCard error={actionErrorOf(error)} />
        {showRetry && (
          <FlowAction
            tone="ink"
            label={t('onboarding:handoffActions.retry')}
            busy={busy}
            onPress={actions.onRetry}
          />
        )}
        {showManual && (
          <GlassPillButton
            variant="activity"
            label={t('onboarding:handoffActions.openManually')}
            busy={busy}
            onPress={actions.onOpenWhatsApp}
          />
        )}
        {showAppOnly && (
          <FlowAction
            testID="handoff-app-only"
            variant="compact"
            label={t('onboarding:handoffActions.appOnly')}
            busy={busy}
            onPress={actions.onContinueAppOnly}
          />
        )}
        <Text className="text-center text-muted-foreground text-sm">{handoffStatusFootnote(receipt)}</Text>
      </View>
    </View>
  );
}

/**
 * Shared by the three rows of the card, so that their heights and edges line up.
 */
const ROW = 'h-11 flex-row items-center justify-between gap-3 px-4';
const LABEL = 'font-sans-semibold text-muted-foreground text-sm';
const VALUE = 'font-sans-bold text-sm';

/**
 * Reads the raw receipt for the time and the count, and leaves the wording of the state to
 * handoffStatusCopy, which calls a failed message that may not be retried rejected. With
 * attemptCount 1 and maxAttempts 3 the last row is given done 1 and total 3. Being a const, it
 * exists only once the module has run; the step above may use it because it does so on rendering.
 */
const HandoffStatusCard = ({ receipt }: { receipt: TraineeHandoffReceipt }) => (
  <Card className="w-full">
    <View className={ROW}>
      <Text className={LABEL}>{t('ui:handoffStatus.lastAttempt')}</Text>
      <BidiText className={VALUE}>{handoffAttemptTime(receipt.lastAttemptAt)}</BidiText>
    </View>
    <CardSeparator />
    <View className={ROW}>
      <Text className={LABEL}>{t('ui:handoffStatus.status')}</Text>
      <Text className={VALUE}>{handoffStatusCopy(receipt)}</Text>
    </View>
    <CardSeparator />
    <View className={ROW}>
      <Text className={LABEL}>{t('ui:handoffStatus.attempts')}</Text>
      <NumericText className={VALUE}>
        {t('common:values.outOf', { done: receipt.attemptCount, total: receipt.maxAttempts })}
      </NumericText>
    </View>
  </Card>
);
