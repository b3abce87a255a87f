/*
 * Shows a guide in a sheet: an intro, the numbered steps, a note on privacy and, in the footer, a
 * button that leads on to the health settings. It keeps no state of its own. The parent holds
 * whether the sheet is open and hears of closing and of the button through two separate callbacks.
 */
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { HealthLogo } from '@/ui/kit/image/healthLogo';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * Looked up once, when the module loads, not on each render. Each text is also the key of its row,
 * so no two may be the same. The number in the disc is the place plus one: place 0 reads "1".
 */
const STEPS = [
  t('today:healthGuide.stepOne'),
  t('today:healthGuide.stepTwo'),
  t('today:healthGuide.stepThree'),
];

interface HealthStepsPermissionSheetProps {
  open: boolean;
  onClose: () => void;
  /**
   * The footer button calls this alone and not onClose, so whether the sheet closes as well is up
   * to the parent.
   */
  onOpenHealth: () => void;
}

/** For a phone that is connected and tells of no steps: what to look at in its health settings. */
export const HealthStepsPermissionSheet = ({
  open,
  onClose,
  onOpenHealth,
}: HealthStepsPermissionSheetProps) => (
  <Sheet
    open={open}
    onClose={onClose}
    title={t('today:healthGuide.title')}
    titleIcon={<HealthLogo />}
    initialSize="large"
    footer={
      <GlassPillButton
        variant="activity"
        tone="ink"
        icon={HeartIcon}
        label={t('today:healthGuide.openHealth')}
        onPress={onOpenHealth}
      />
    }
  >
    <SheetScrollView>
      <View className="gap-5 py-2">
        <Text>{t('today:healthGuide.intro')}</Text>
        {STEPS.map((step, place) => (
          <View key={step} className="flex-row items-center gap-3">
            <View className="size-8 items-center justify-center rounded-full bg-activity-steps/15">
              <BidiText className="font-sans-bold text-activity-steps text-sm">{String(place + 1)}</BidiText>
            </View>
            <Text className="min-w-0 flex-1">{step}</Text>
          </View>
        ))}
        <View className="gap-1 rounded-card bg-activity-steps/10 p-4">
          <Text className="font-sans-bold">{t('today:healthGuide.privacyTitle')}</Text>
          <Text className="text-sm">{t('today:healthGuide.privacyBody')}</Text>
        </View>
      </View>
    </SheetScrollView>
  </Sheet>
);
