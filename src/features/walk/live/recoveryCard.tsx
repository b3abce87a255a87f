/*
 * Shows a panel at the foot of the screen with three answers: go on, finish or discard. It keeps
 * no state; each button calls its callback directly, and the caller has to take the card away. The
 * words for going on and finishing depend on the mode, those for discarding don't.
 */
import { View } from 'react-native';
import type { ActivityMode } from '@/domain/walks/activityModes';
import { t } from '@/session/i18n/t';
import { Panel } from '@/ui/kit/panel';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';
import { ACTIVITY_LIVE_COPY } from '../activityLiveCopy';

/**
 * The answers that belong to this card alone; finishing is passed separately in the card's props.
 */
export interface Recovery {
  onContinue: () => void;
  onDiscard: () => void;
}

interface RecoveryCardProps extends Recovery {
  mode: ActivityMode;
  safeBottom: number;
  onFinish: () => void;
}

/** Asks whether somebody who has been out for long is still on the way, or has forgotten the app. */
export const ActivityRecoveryCard = ({
  mode,
  safeBottom,
  onContinue,
  onFinish,
  onDiscard,
}: RecoveryCardProps) => (
  <View className="absolute inset-x-4" style={{ bottom: safeBottom + 24 }}>
    <Panel radius={24} surfaceClassName="gap-2 bg-card/90 p-3">
      <Text className="text-center font-sans-semibold text-base">{t('app:walk.stillWalkingHint')}</Text>
      <GlassPillButton
        variant="activity"
        tone="brand"
        label={t(ACTIVITY_LIVE_COPY[mode].keep)}
        onPress={onContinue}
      />
      <GlassPillButton
        testID="activity-finish"
        variant="activity"
        label={t(ACTIVITY_LIVE_COPY[mode].finish)}
        onPress={onFinish}
      />
      <GlassPillButton variant="activity" label={t('app:walk.discardWalk')} onPress={onDiscard} />
    </Panel>
  </View>
);
