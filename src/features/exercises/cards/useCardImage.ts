import { Image } from 'expo-image';
import { useEffect } from 'react';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { ensureExerciseFile, exerciseFile } from '@/domain/exercises/exerciseFiles';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { IMAGE_CATALOG, type ImageId } from '@/ui/kit/image/imageCatalog';
import { preloadImages } from '@/ui/kit/image/imagePreload';

/** As `BlurImage` takes it. */
export type CardSource = ImageId | { uri: string; blurhash: string };

/** The picture that the app carries with it. */
export function cardImageKey(card: string | null | undefined): ImageId | null {
  const id = `workouts/cards/${card}.webp`;
  return card && Object.hasOwn(IMAGE_CATALOG, id) ? (id as ImageId) : null;
}

const showsWoman = ({ cardImage }: CardMedia) => cardImage?.url.includes('/exercise-cards/female/') ?? false;

/** An exercise's own picture once it is on the device; until then the one that the app carries. */
function cardImageOf(media: CardMedia | null): CardSource | null {
  const carried = cardImageKey(media?.card);
  if (!media?.cardImage) return carried;
  // The carried pictures show men, and would flash by before hers.
  const blurhash = carried && !showsWoman(media) ? IMAGE_CATALOG[carried].blurhash : '';
  const uri = exerciseFile(media.cardImage, 'webp');
  if (uri) return { uri, blurhash };
  return showsWoman(media) ? { uri: media.cardImage.url, blurhash } : carried;
}

/** A new function after every landing, so that what was read through the last one is read again. */
const reader = createSharedState((media: CardMedia | null) => cardImageOf(media));
const readAgain = () => reader.set((media) => cardImageOf(media));

/** The next screen that shows the exercise asks again for what doesn't come. */
const fetchCard = (asset: NonNullable<CardMedia['cardImage']>): Promise<void> =>
  ensureExerciseFile(asset, 'webp').then(readAgain, (error) =>
    console.warn('[exercise-cards] download failed', asset.hash, error),
  );

/** Brings pictures to the device before they are shown: in a cellar there may be no connection by then. */
export async function bringCards(media: readonly (CardMedia | null)[]): Promise<void> {
  await Promise.all(
    media.map(async (one) => {
      if (one?.cardImage && !exerciseFile(one.cardImage, 'webp')) await fetchCard(one.cardImage);
      const picture = cardImageOf(one);
      if (typeof picture === 'string') await preloadImages([picture]);
      // A browser has no files of its own, and keeps what it has loaded.
      else if (picture?.uri.startsWith('http')) await Image.prefetch(picture.uri).catch(() => false);
    }),
  );
}

/** The picture of an exercise. One that isn't on the device yet is fetched and shown as it lands. */
export function useCardImage(media: CardMedia | null): CardSource | null {
  const imageOf = useSharedState(reader);
  const asset = media?.cardImage;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the hash stands for the file.
  useEffect(() => {
    if (!asset || exerciseFile(asset, 'webp')) return;
    fetchCard(asset);
  }, [asset?.hash]);
  return imageOf(media);
}
