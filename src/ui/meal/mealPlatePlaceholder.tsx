import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { View } from 'react-native';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';

/** In the place of a photo, for a meal that has none. */
export const MealPlatePlaceholder = ({ height }: { height: number }) => (
  <View
    {...DECORATIVE}
    className="w-full items-center justify-center bg-muted dark:bg-background"
    style={{ height }}
  >
    <Icon as={ForkKnifeIcon} size={28} className="text-muted-foreground opacity-45" />
  </View>
);
