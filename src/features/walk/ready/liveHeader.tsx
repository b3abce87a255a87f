import { XIcon } from 'phosphor-react-native/src/icons/X';
import { View } from 'react-native';
import { type ActivityMode, modeLabel } from '@/domain/walks/activityModes';
import { t } from '@/session/i18n/t';
import { LiveDot } from '@/ui/chrome/liveDot';
import { usePageHeading } from '@/ui/kit/headedPages';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Text } from '@/ui/kit/text/text';

/** Of an activity that has no board. */
export const LiveHeader = ({ mode, onClose }: { mode: ActivityMode; onClose: () => void }) => (
  <View className="flex-row items-center gap-2 px-6">
    <LiveDot />
    <Text ref={usePageHeading()} role="heading" aria-level={1} className="flex-1 font-sans-bold text-title">
      {modeLabel(mode)}
    </Text>
    <GlassIconButton
      size={44}
      accessibilityLabel={t('ui:sheet.close')}
      onPress={onClose}
      fallbackIcon={<Icon as={XIcon} size={20} />}
    />
  </View>
);
