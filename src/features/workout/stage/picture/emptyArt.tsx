/*
 * Draws what stands in for a missing picture, in two layers that fill their parent and let touches
 * through.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { View } from 'react-native';
import { AmbientWash } from '@/ui/chrome/ambientWash';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';

/** The ground of an exercise without a picture. */
export const EmptyArt = () => (
  <View
    {...DECORATIVE}
    testID="focus-empty-art"
    className="pointer-events-none absolute inset-0 overflow-hidden bg-session-bg"
  >
    <AmbientWash area="workouts" coverable={false} />
  </View>
);

/**
 * Apart from the ground, so that it can be centred in another box: a narrow pane of a pair centres
 * it in what is visible.
 */
export const EmptyMark = () => (
  <View
    {...DECORATIVE}
    testID="focus-empty-mark"
    className="pointer-events-none absolute inset-0 items-center justify-center"
  >
    <Icon as={BarbellIcon} size={48} className="text-session-muted" />
  </View>
);
