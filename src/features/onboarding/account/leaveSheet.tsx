/*
 * Asks in a sheet whether to leave the flow or to stay. The sheet is controlled: it only reports
 * the choice, and the parent has to set `open` to false for it to close.
 */
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { CTA_STACK_GAP_CLASSNAME } from '@/ui/chrome/flowFooter';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';

interface LeaveFlowSheetProps {
  open: boolean;
  onLeave: () => void;
  /**
   * Also called when the sheet itself is closed, so dismissing it counts as staying and nobody is
   * signed out by it.
   */
  onStay: () => void;
}

/** Behind consent there is no page to go back to: leaving means signing out. */
export const LeaveFlowSheet = ({ open, onLeave, onStay }: LeaveFlowSheetProps) => (
  <Sheet
    open={open}
    onClose={onStay}
    title={t('onboarding:leaveFlow.title')}
    initialSize="compact"
    footer={
      <View className={CTA_STACK_GAP_CLASSNAME}>
        <GlassPillButton variant="activity" label={t('onboarding:leaveFlow.leave')} onPress={onLeave} />
        <GlassPillButton variant="activity" label={t('onboarding:leaveFlow.stay')} onPress={onStay} />
      </View>
    }
  >
    <SheetScrollView>
      <Text className="text-lg text-muted-foreground leading-relaxed">{t('onboarding:leaveFlow.body')}</Text>
    </SheetScrollView>
  </Sheet>
);
