import { StyleSheet } from 'react-native';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG } from '@/ui/kit/image/imageCatalog';

/** Only a browser plays his clips, in a build that is told so. The bundler leaves them out of any other. */
const moving: typeof import('./movingUmo') | null =
  process.env.EXPO_OS === 'web' && process.env.EXPO_PUBLIC_UMO_CLIPS === '1' ? require('./movingUmo') : null;

interface TodayUmoLayerProps {
  landed: boolean;
  focused: boolean;
  still: boolean;
}

/** The coach in the landscape of Today. */
export const TodayUmoLayer = ({ landed, focused, still }: TodayUmoLayerProps) =>
  moving && !still ? (
    <moving.MovingUmo running={landed && focused} />
  ) : (
    <ExpoImage
      source={IMAGE_CATALOG['today-parallax/umo-end.webp'].source}
      contentFit="cover"
      style={StyleSheet.absoluteFill}
    />
  );
