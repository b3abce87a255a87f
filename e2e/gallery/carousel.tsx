/*
 * Shows the banner carousel, its dots and the progress bar. One `page` index ties the first two
 * together: the carousel reports a new page, the state changes, and the carousel, the number under
 * it and both rows of dots follow. The progress bars stand apart with fixed values.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BannerCarousel } from '@/ui/kit/bannerCarousel';
import { CarouselDots } from '@/ui/kit/carouselDots';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { ProgressBar } from '@/ui/kit/progressBar';
import { Text } from '@/ui/kit/text/text';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * `as const` keeps the picture names as literal types, which `BlurImage` is then given as its
 * `source`.
 */
const PAGES = [
  { key: 'photo', title: 'צילום הארוחה', picture: 'today-nutrition-hub.webp' },
  { key: 'again', title: 'שוב אותה ארוחה', picture: 'meal-chicken-rice-salad.webp' },
  { key: 'recipe', title: 'מתכון חדש', picture: 'meal-yogurt-granola.webp' },
] as const;

/**
 * An index outside the list would fall back to the first picture and show no title. The last two
 * progress bars get no `value` at all, one for each direction.
 */
export default function CarouselPage() {
  // Counts from zero, so the text adds one: index 2 reads as page 3.
  const [page, setPage] = useState(0);
  return (
    <GalleryPage>
      <Specimen name="BannerCarousel" className="-mx-5">
        <BannerCarousel
          pages={PAGES}
          page={page}
          onPageChange={setPage}
          renderPage={(index) => (
            <View className="gap-3 rounded-card border border-border bg-card p-4">
              <BlurImage source={PAGES[index]?.picture ?? PAGES[0].picture} className="h-36 rounded-xl" />
              <Text variant="bodyStrong">{PAGES[index]?.title}</Text>
            </View>
          )}
        />
        <Text testID="page" className="text-center">
          {`עמוד ${page + 1}`}
        </Text>
      </Specimen>
      <Specimen name="CarouselDots" className="items-start gap-3">
        <CarouselDots count={4} activeIndex={page} />
        <CarouselDots count={4} activeIndex={page} direction="ltr" activeColor="#3e85c4" />
      </Specimen>
      <Specimen name="ProgressBar" className="gap-4">
        <ProgressBar value={0.426} />
        <ProgressBar value={0.7} size="md" tone="ink" />
        <ProgressBar value={0.2} size="lg" tone="warning" direction="ltr" />
        <ProgressBar size="lg" />
        <ProgressBar size="lg" direction="ltr" />
      </Specimen>
    </GalleryPage>
  );
}
