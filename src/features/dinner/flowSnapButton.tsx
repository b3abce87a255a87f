import { CameraIcon } from 'phosphor-react-native/src/icons/Camera';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { COMPOSER_CONTROL_GAP, COMPOSER_CONTROL_SIZE } from '@/ui/composer/composerMetrics';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';

/** Stands before the composer while the coach asks what is at home. */
export const FlowSnapButton = ({ onPress }: { onPress: () => void }) => (
  <View style={{ marginEnd: COMPOSER_CONTROL_GAP }}>
    <GlassIconButton
      size={COMPOSER_CONTROL_SIZE}
      fallbackIcon={<Icon as={CameraIcon} preset="navigation" />}
      accessibilityLabel={t('app:dinnerFlow.chips.photo')}
      onPress={onPress}
    />
  </View>
);
