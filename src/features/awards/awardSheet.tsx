/*
 * Shows a sheet with a trophy, the name of an award and one button to go on. It is open exactly
 * while award isn't null and holds no open state of its own: the button and the sheet only call
 * onClose, and the parent has to set award to null in return.
 */
import { TrophyIcon } from 'phosphor-react-native/src/icons/Trophy';
import { View } from 'react-native';
import type { JourneyAward } from '@/contracts/journey/journey';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';

interface AwardSheetProps {
  /** null: closed. */
  award: JourneyAward | null;
  onClose: () => void;
}

/** Celebrates an award that was just earned. */
export function AwardSheet({ award, onClose }: AwardSheetProps) {
  // The heading reads its text from here, while open looks at award itself. With nothing to show
  // the heading stays empty, which is why the label is read with optional chaining.
  const shown = useLastShown(award);
  return (
    <Sheet
      open={award !== null}
      onClose={onClose}
      title={t('app:profile.awards.earnedNow')}
      initialSize="fit"
      footer={
        <GlassPillButton
          variant="activity"
          tone="brand"
          label={t('app:profile.awards.goOn')}
          onPress={onClose}
          testID="award-go-on"
        />
      }
    >
      <View className="items-center gap-4 py-4">
        <View className="size-24 items-center justify-center rounded-full bg-brand/12">
          <Icon as={TrophyIcon} size={52} weight="fill" className="text-brand" />
        </View>
        <Text variant="heading" className="text-center">
          {shown?.publicLabel}
        </Text>
      </View>
    </Sheet>
  );
}
