/*
 * Shows a card saying that steps are disconnected, with a single button whose words and handler
 * match the setup form of the steps tile.
 */
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { stepsSetupWords, type TodayStepsSetup } from './focusTile';

/** The phone has stopped to share its steps: the way to have them back. */
export function TodayStepsRecovery({ attempted, onPress }: TodayStepsSetup) {
  // Taken from the same source as the tile, so the visible label, the spoken label and the hint
  // change together once access has been asked for.
  const { label, spoken, hint } = stepsSetupWords(attempted);
  return (
    <Card>
      <PressRow
        testID="today-steps-recovery"
        accessibilityLabel={spoken}
        accessibilityHint={hint}
        className="gap-0.5 px-4 py-3"
        onPress={onPress}
      >
        <Text className="text-sm">{t('today:model.stepsDisconnected')}</Text>
        <Text className="font-sans-bold text-activity-steps text-sm">{label}</Text>
      </PressRow>
    </Card>
  );
}
