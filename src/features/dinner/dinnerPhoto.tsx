/*
 * Shows a photo as a message from the user, cropped to fill a rounded frame, with a single label
 * that stands for the whole picture to a screen reader.
 */
import { useWindowDimensions, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { bubbleMaxWidth } from '@/ui/chat/chatMetrics';
import { Message } from '@/ui/chat/message';
import { DECORATIVE } from '@/ui/kit/decorative';
import { ExpoImage } from '@/ui/kit/image/blurImage';

const HEIGHT = 220;
/**
 * The width is the smaller of this share and the chat's own limit: a window 400 wide gives at most
 * 288.
 */
const SHARE = 0.72;

/** The trainee's fridge, which stays in memory only. */
export function DinnerPhoto({ uri }: { uri: string }) {
  const { width } = useWindowDimensions();
  return (
    <Message from="user">
      <View
        accessible
        role="img"
        aria-label={t('app:dinnerFlow.photo.imageLabel')}
        className="overflow-hidden rounded-card bg-muted"
        style={{ width: Math.min(bubbleMaxWidth(width), SHARE * width), height: HEIGHT }}
      >
        <View {...DECORATIVE} className="size-full">
          <ExpoImage source={{ uri }} cachePolicy="memory" contentFit="cover" className="size-full" />
        </View>
      </View>
    </Message>
  );
}
