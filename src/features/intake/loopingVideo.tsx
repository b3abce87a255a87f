import { View } from 'react-native';
import { SilentVideo } from '@/platform/silentVideo';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';

interface LoopingVideoProps {
  /** A bundled video. */
  source: number;
  /** Shows until the video does. */
  poster: ImageId;
  className?: string;
}

/** A picture that moves by itself, without a sound. It is decoration. */
export const LoopingVideo = ({ source, poster, className }: LoopingVideoProps) => (
  <View {...DECORATIVE} className={cn('pointer-events-none overflow-hidden', className)}>
    <BlurImage source={poster} className="absolute inset-0" />
    <SilentVideo key={source} loop source={source} />
  </View>
);
