/*
 * Tells when the questions were answered and lets the trainee open them all again. A press asks
 * for confirmation first, then runs the reopening with the button busy, and a failure worth
 * telling ends in a dialog. Nothing is done here on success: what follows from it is left to the
 * reopening hook.
 */
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { useState } from 'react';
import { View } from 'react-native';
import { answeredLine } from '@/domain/profile/since';
import { useReopenIntake } from '@/domain/profile/useReopenIntake';
import type { LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { Card } from '@/ui/kit/card';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface RetakeBannerProps {
  /**
   * Null where the day isn't known; the line about the age of the answers is then left out.
   */
  answeredOn: LocalDate | null;
}

/** How old the answers are, and the way to answer all questions anew. */
export function RetakeBanner({ answeredOn }: RetakeBannerProps) {
  const reopen = useReopenIntake();
  // Covers the reopening alone, so the button isn't busy while the confirmation is still open.
  const [isRunning, setRunning] = useState(false);
  const { movement: today } = useToday();

  async function retake() {
    const isMeant = await askToConfirm({
      title: t('app:settings.retakeIntake'),
      body: t('app:settings.retakeIntakeConfirm'),
      confirm: t('app:settings.retakeIntakeCta'),
      harmless: true,
    });
    if (!isMeant) return;
    setRunning(true);
    // The failure is caught on the promise itself, so the await goes on in both cases and the
    // button is freed below. Without the catch, a refusal would skip that step and leave it busy.
    await reopen().catch((error: unknown) => {
      // A false result means that there is nothing to tell here, so no dialog follows.
      if (!heedFailure('retake-intake', 'reopen', error)) return;
      tellByDialog({ title: t('app:settings.retakeIntake'), body: t('app:settings.retakeIntakeFailed') });
    });
    setRunning(false);
  }

  return (
    <Card className="gap-1 px-4 pt-4 pb-2" testID="retake-banner">
      {answeredOn && (
        <NumericText className="font-sans-bold text-sm">{answeredLine(answeredOn, today)}</NumericText>
      )}
      <Text className="text-muted-foreground text-sm">{t('app:settings.retakeIntakeNote')}</Text>
      <View className="flex-row">
        <GlassPillButton
          icon={PencilSimpleIcon}
          label={t('app:profile.retakeCta')}
          accessibilityLabel={t('app:settings.retakeIntake')}
          busy={isRunning}
          onPress={retake}
          testID="retake-intake"
        />
      </View>
    </Card>
  );
}
