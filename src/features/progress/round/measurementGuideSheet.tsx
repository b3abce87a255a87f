/*
 * Holds a measuring guide for each site and shows the one for `site` in a sheet: a photo, then the
 * numbered steps. Text keys and photo names are composed from the site's id, so texts and images
 * have to exist under exactly these names. The table is exported because the round's own sheet
 * takes its subtitle from the same `how` text.
 */
import { View } from 'react-native';
import { MEASUREMENT_SITE_LABELS, type RoundSite } from '@/domain/progress/bodyEntries';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * Holds keys, not finished words. They are translated only when the sheet renders.
 */
interface Guide {
  how: TextKey;
  steps: readonly TextKey[];
  photo: ImageId;
}

/**
 * For 'waist' this gives the key 'app:progress.measurement.guide.waist.how', three step keys
 * ending in `.step1` to `.step3`, and the photo 'measurements/waist.webp'. A guide with another
 * number of steps would need a change here, while the sheet numbers whatever it gets.
 */
const guideOf = (site: RoundSite): Guide => ({
  how: `app:progress.measurement.guide.${site}.how`,
  steps: [
    `app:progress.measurement.guide.${site}.step1`,
    `app:progress.measurement.guide.${site}.step2`,
    `app:progress.measurement.guide.${site}.step3`,
  ],
  photo: `measurements/${site}.webp`,
});

/**
 * Typed as a full record, so a site added to `RoundSite` doesn't compile until it has its guide
 * here.
 */
export const MEASUREMENT_GUIDE: Record<RoundSite, Guide> = {
  waist: guideOf('waist'),
  hip: guideOf('hip'),
  chest: guideOf('chest'),
  arm: guideOf('arm'),
  thigh: guideOf('thigh'),
  neck: guideOf('neck'),
};

interface MeasurementGuideSheetProps {
  open: boolean;
  /**
   * Needed while the sheet is closed too, since the guide is looked up on every render, whatever
   * `open` says.
   */
  site: RoundSite;
  /**
   * Called by the sheet itself and by the button in its footer.
   */
  onClose: () => void;
}

/** Shows where the tape goes, over the round that asks for it. */
export function MeasurementGuideSheet({ open, site, onClose }: MeasurementGuideSheetProps) {
  const { how, steps, photo } = MEASUREMENT_GUIDE[site];
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:progress.measurement.round.guide.title', { site: MEASUREMENT_SITE_LABELS[site] })}
      subtitle={t(how)}
      initialSize="large"
      footer={
        <GlassPillButton
          variant="activity"
          tone="brand"
          label={t('app:progress.measurement.round.guide.back')}
          onPress={onClose}
        />
      }
    >
      <SheetScrollView>
        <View className="gap-4 py-2">
          <BlurImage
            source={photo}
            accessibilityLabel={t(how)}
            className="aspect-square rounded-card bg-muted"
          />
          {steps.map((step, place) => (
            <View key={step} className="flex-row items-center gap-3">
              <View className="size-6 items-center justify-center rounded-full bg-muted">
                <BidiText className="font-sans-bold text-brand text-xs">{String(place + 1)}</BidiText>
              </View>
              <Text className="min-w-0 flex-1 text-sm">{t(step)}</Text>
            </View>
          ))}
          <Text className="text-muted-foreground text-row-subtitle">
            {t('app:progress.measurement.round.guide.footnote')}
          </Text>
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
