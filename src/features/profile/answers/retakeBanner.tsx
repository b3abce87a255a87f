import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { useState } from 'react';
import { View } from 'react-native';
import { answersAge } from '@/domain/profile/since';
import { useReopenIntake } from '@/domain/profile/useReopenIntake';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { Card } from '@/ui/kit/card';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';

interface RetakeBannerProps {
  answeredAt: Date | null;
  today: Date;
}

/** How old the answers are, and the way to answer all questions anew. */
export function RetakeBanner({ answeredAt, today }: RetakeBannerProps) {
  const reopen = useReopenIntake();
  const [isRunning, setRunning] = useState(false);
  const age = answersAge(answeredAt, today);

  async function retake() {
    const isMeant = await askToConfirm({
      title: t('app:settings.retakeIntake'),
      body: t('app:settings.retakeIntakeConfirm'),
      confirm: t('app:settings.retakeIntakeCta'),
      harmless: true,
    });
    if (!isMeant) return;
    setRunning(true);
    await reopen().catch((error: unknown) => {
      if (!heedFailure('retake-intake', 'reopen', error)) return;
      tellByDialog({ title: t('app:settings.retakeIntake'), body: t('app:settings.retakeIntakeFailed') });
    });
    setRunning(false);
  }

  return (
    <Card className="gap-1 px-4 pt-4 pb-2" testID="retake-banner">
      {age && (
        <View className="flex-row items-baseline gap-2">
          <Text className="font-sans-bold text-sm">{age.date}</Text>
          <Text className="text-2xs text-muted-foreground">{age.ago}</Text>
        </View>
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
