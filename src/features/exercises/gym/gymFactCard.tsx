/*
 * Draws one fact about a gym as a pressable card: a picture, the label and the present answer.
 * `GymFactGroup` decides whether it is wide and passes null for the answer until the profile is
 * there. The artwork table is also read by `GymFactSheet`, so that card and sheet show the same
 * picture.
 */
import { View } from 'react-native';
import type { GymFactDisplay, GymFactKey } from '@/domain/exercises/gym/gymFacts';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';

/**
 * The record type asks for a picture for every key, so a new fact doesn't compile until it has one
 * here.
 */
export const GYM_ARTWORK: Record<GymFactKey, ImageId> = {
  bars: 'equipment/barbell.webp',
  smallestPlatePerSideKg: 'equipment/plate.webp',
  dumbbells: 'equipment/dumbbells.webp',
  cableStepKg: 'equipment/cable-stack.webp',
  cableAddOnKg: 'equipment/cable-addon-v2.webp',
  smithBarKg: 'equipment/smith-machine.webp',
  machinePatterns: 'equipment/machine.webp',
  fixtures: 'equipment/extras.webp',
};

interface GymFactCardProps {
  factKey: GymFactKey;
  label: string;
  /** None while it is on its way. */
  display: GymFactDisplay | null;
  /** The picture stands beside the text. */
  wide?: boolean;
  onPress: () => void;
}

export function GymFactCard({ factKey, label, display, wide = false, onPress }: GymFactCardProps) {
  // Without an answer the text is empty and nothing counts as assumed. The skeleton goes by
  // `display` itself, so an answer with an empty text still ends the loading.
  const { text = '', assumed = false } = display ?? {};
  // An assumed answer looks paler, which a screen reader can't tell, so the words are added to the
  // label. A told answer reads "label: text", an assumed one "label: text, " and then the note.
  const told = assumed ? `${text}, ${t('gym:copy.assumptionAccessibility')}` : text;
  return (
    <PressRow
      testID={`gym-fact-${factKey}`}
      accessibilityLabel={`${label}: ${told}`}
      accessibilityHint={t('common:actions.edit')}
      onPress={onPress}
      // As high as its neighbour.
      fills
    >
      <Card className={cn('grow', wide && 'flex-row-reverse items-center')}>
        <BlurImage
          source={GYM_ARTWORK[factKey]}
          className={wide ? 'min-h-24 w-2/5 self-stretch' : 'aspect-3/2 w-full'}
        />
        <View className={cn('gap-0.5 p-3', wide && 'min-w-0 flex-1')}>
          <Text numberOfLines={2} className="font-sans-medium text-sm">
            {label}
          </Text>
          <View className="min-h-11">
            <LoadingSwap
              fadeInContent
              loading={!display}
              skeleton={<Skeleton glint className="mt-1 h-3.5 w-20" />}
            >
              <Text
                numberOfLines={2}
                className={cn('text-sm', assumed ? 'text-muted-foreground' : 'font-sans-medium')}
              >
                {text}
              </Text>
            </LoadingSwap>
          </View>
        </View>
      </Card>
    </PressRow>
  );
}
