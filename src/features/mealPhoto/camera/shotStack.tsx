/*
 * Draws the newest shots as a small fanned pile that opens them when pressed. With more than one
 * shot, a badge gives the count of all of them, including those that the pile leaves out.
 */
import { View } from 'react-native';
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { DECORATIVE } from '@/ui/kit/decorative';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { SHOT_THUMBNAIL_CLASSNAME, SHOT_THUMBNAIL_SIZE } from '../feedChrome';

const MOST_SHOWN = 3;
const STEP = 4;

interface MealShotStackProps {
  shots: readonly Pick<MealPhotoSubject, 'uri'>[];
  onPress: () => void;
}

/** The shots taken so far, the newest on top. */
export function MealShotStack({ shots, onPress }: MealShotStackProps) {
  // Without shots there is nothing to open, so there is no button either.
  if (shots.length === 0) return null;
  // A negative start counts from the end: of a, b, c and d it keeps b, c and d, and a shorter list
  // stays whole. The order remains oldest first, and later views are drawn over earlier ones.
  const shown = shots.slice(-MOST_SHOWN);
  return (
    <Pressable
      testID="meal-shot-stack"
      role="button"
      aria-label={t('app:nutrition.capture.openShots')}
      className="active:opacity-80"
      style={{ width: SHOT_THUMBNAIL_SIZE, height: SHOT_THUMBNAIL_SIZE }}
      onPress={() => {
        impactLight();
        onPress();
      }}
    >
      {shown.map(({ uri }, place) => {
        // The newest lies at 0 and each older one 4 points further right and up: for three shots
        // 8, 4 and 0.
        const away = STEP * (shown.length - 1 - place);
        return (
          <View
            key={uri}
            {...DECORATIVE}
            className={`absolute ${SHOT_THUMBNAIL_CLASSNAME}`}
            style={{ transform: [{ translateX: away }, { translateY: -away }] }}
          >
            <ExpoImage source={{ uri }} contentFit="cover" transition={120} className="size-full" />
          </View>
        );
      })}
      {shots.length > 1 && (
        // On a white plate, a shadow alone wouldn't set it off.
        <View className="absolute start-1 bottom-1 size-5 items-center justify-center rounded-full bg-media-chrome/70">
          <Text className="font-sans-bold text-media-chrome-foreground text-xs" maxFontSizeMultiplier={1}>
            {isolateLtr(String(shots.length))}
          </Text>
        </View>
      )}
    </Pressable>
  );
}
