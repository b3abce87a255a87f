import { BugBeetleIcon } from 'phosphor-react-native/src/icons/BugBeetle';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';

interface DebugButtonProps {
  glyphSize: number;
  onPress: () => void;
}

export const DebugButton = ({ glyphSize, onPress }: DebugButtonProps) => (
  <GlassIconButton
    size={GLASS_NAVIGATION_CONTROL_SIZE}
    fallbackIcon={<Icon as={BugBeetleIcon} weight="fill" size={glyphSize} />}
    accessibilityLabel={t('dev:debug.toolLabel')}
    onPress={onPress}
  />
);

/** For screens without a place of their own for it: at the edge, where the least is covered. */
export const EdgeDebugButton = ({ onPress }: Pick<DebugButtonProps, 'onPress'>) => (
  <View className="absolute end-1 top-1/2 rounded-full bg-background/80">
    <DebugButton glyphSize={18} onPress={onPress} />
  </View>
);
