import { useWindowDimensions } from 'react-native';
import { t } from '@/session/i18n/t';
import { Lightbox } from '@/ui/lightbox/lightbox';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';
import { heroHome } from './heroHome';
import { usePictureSize } from './usePictureSize';

interface MealPhotoViewerProps {
  plate: MealPlate | undefined;
  open: boolean;
  /** How far the page was scrolled when it was opened. */
  scroll: number;
  onClose: () => void;
}

/** A photo of the meal over the whole screen. It comes out of its place at the head of the page. */
export function MealPhotoViewer({ plate, open, scroll, onClose }: MealPhotoViewerProps) {
  const { width } = useWindowDimensions();
  const size = usePictureSize(plate?.uri);
  if (!plate || size === undefined) return null;
  const aspect = size && size.height > 0 ? size.width / size.height : 1;
  const { uri, blurhash, thumbnailUri = uri } = plate;
  return (
    <Lightbox
      open={open}
      source={blurhash ? { uri, blurhash } : { uri, thumbnailUri }}
      name={t('app:loggedMeal.photoAlt')}
      aspectRatio={aspect}
      {...heroHome(aspect, width, scroll)}
      onClose={onClose}
    />
  );
}
