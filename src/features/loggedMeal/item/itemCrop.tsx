/*
 * Draws the picture of one food in a meal: its part of a meal photo, or a tinted tile with an icon
 * when there is no photo to cut from. MealItemCrop chooses between the two and hands a photo's
 * address and box to Crop. Crop waits for two sizes that arrive on their own, the picture's and
 * its frame's on screen, and lets cropPlacement turn them and the box into the photo's place.
 */
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';
import { onWholePhoto } from '@/ui/meal/plateWindow';
import { usePictureSize } from '../photo/usePictureSize';
import { cropPlacement } from './cropPlacement';
import { dominantMacro } from './macroShares';

const TINTS = {
  protein: { ground: 'bg-macro-protein/10', disc: 'bg-macro-protein/15', ink: 'text-macro-protein' },
  carbs: { ground: 'bg-macro-carbs/10', disc: 'bg-macro-carbs/15', ink: 'text-macro-carbs' },
  fat: { ground: 'bg-macro-fat/10', disc: 'bg-macro-fat/15', ink: 'text-macro-fat' },
  none: { ground: 'bg-muted', disc: 'bg-card', ink: 'text-muted-foreground' },
};

interface MealItemCropProps {
  item: LoggedMealItemView;
  plates: readonly MealPlate[];
  /** Size and place. */
  className?: string;
}

/** A food, cut out of the photo of its meal. */
export function MealItemCrop({ item, plates, className }: MealItemCropProps) {
  const plate = item.photo && plates[item.photo.plate];
  if (!item.photo || !plate) {
    // The tint follows energy, not weight: 10 g of protein, 20 g of carbs and 10 g of fat bring
    // 40, 80 and 90 kcal, so the tile is tinted for fat. A food without macros gets the muted
    // tint.
    const { ground, disc, ink } = TINTS[dominantMacro(item) ?? 'none'];
    return (
      <View {...DECORATIVE} className={cn('items-center justify-center', ground, className)}>
        <View className={cn('size-11 items-center justify-center rounded-full', disc)}>
          <Icon as={ForkKnifeIcon} size={22} weight="duotone" className={ink} />
        </View>
      </View>
    );
  }
  return <Crop uri={plate.uri} box={onWholePhoto(item.photo, plate.window).box} className={className} />;
}

interface CropProps {
  uri: string;
  box: NonNullable<LoggedMealItemView['photo']>['box'];
  className?: string;
}

function Crop({ uri, box, className }: CropProps) {
  // Stays zero by zero until the first layout, so nothing of the photo shows before the frame is
  // measured.
  const [frame, setFrame] = useState({ width: 0, height: 0 });
  const image = usePictureSize(uri);
  // Without the picture's size there is no placement, and the photo simply covers the frame.
  const placement = image && cropPlacement(image, frame, box);
  return (
    <View
      {...DECORATIVE}
      {...LTR_ATTRIBUTE}
      className={cn('overflow-hidden bg-muted', className)}
      style={LTR_LAYOUT_STYLE}
      onLayout={({ nativeEvent: { layout } }) => setFrame({ width: layout.width, height: layout.height })}
    >
      <ExpoImage
        source={{ uri }}
        contentFit={placement ? 'fill' : 'cover'}
        style={[styles.photo, placement ?? frame]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ photo: { position: 'absolute', left: 0, top: 0 } });
