import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { ClipboardTextIcon } from 'phosphor-react-native/src/icons/ClipboardText';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cardClassName } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';

interface LobbyProgramCardProps {
  /** May be empty. */
  name: string;
  rhythm: string;
  onOpen: () => void;
}

/** The way to the whole programme. */
export function LobbyProgramCard({ name, rhythm, onOpen }: LobbyProgramCardProps) {
  const title = t('common:labels.yourProgram');
  const parts = [name, rhythm].filter(Boolean);
  return (
    <PressRow
      testID="lobby-program-card"
      accessibilityLabel={[title, ...parts].join(', ')}
      className={cardClassName('default', 'flex-row items-center gap-3 p-4')}
      onPress={onOpen}
    >
      <View className="size-10 items-center justify-center rounded-full bg-muted">
        <Icon as={ClipboardTextIcon} preset="field" weight="bold" />
      </View>
      <View className="min-w-0 flex-1">
        <Text className="text-muted-foreground text-xs">{title}</Text>
        <Text numberOfLines={2} className="font-sans-semibold text-sm">
          {parts.join(' · ')}
        </Text>
      </View>
      <Icon as={CaretLeftIcon} preset="compact" weight="bold" className="text-muted-foreground" />
    </PressRow>
  );
}
