/*
 * Offers to connect step counts in two forms: a card with a made-up preview for someone who has a
 * goal, and a single row for someone without one. Both take the same callback and the same
 * attempted flag, which changes their words but not what a press does. The preview is drawn from
 * fixed numbers here and never from the user's data.
 */
import { BlurView } from 'expo-blur';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { ImagesIcon } from 'phosphor-react-native/src/icons/Images';
import { StyleSheet, View } from 'react-native';
import { shortNumber } from '@/domain/progress/labels';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { useReduceTransparency } from '@/ui/kit/motion';
import { Button } from '@/ui/kit/press/button';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';
import { OfferRow } from '../offerRow';

const SAMPLE_STEPS = 8420;
/**
 * The day serves only as a key and is not shown. The fractions cover each look of a bar: 1 fills
 * the track in the full brand colour, 0.55 fills 55% in the paler one, and 0 leaves it empty.
 */
const SAMPLE_DAYS = [
  { day: 'sun', fraction: 0.55 },
  { day: 'mon', fraction: 0.8 },
  { day: 'tue', fraction: 0.4 },
  { day: 'wed', fraction: 1 },
  { day: 'thu', fraction: 0.7 },
  { day: 'fri', fraction: 0.3 },
  { day: 'sat', fraction: 0 },
];

interface StepsOfferProps {
  /** The phone is connected, and no steps have come. */
  attempted: boolean;
  /**
   * Called by the card's button and by the row, whether or not a connection was attempted before.
   */
  onConnect: () => void;
}

/** For a trainee with a goal and no counts: what the steps would look like, and how they come here. */
export const StepsOfferCard = ({ goal, attempted, onConnect }: StepsOfferProps & { goal: number }) => (
  <View testID="steps-offer-card" className="gap-4 rounded-panel bg-muted p-4">
    <View className="flex-row items-baseline justify-between gap-3">
      <Text className="min-w-0 shrink font-sans-semibold text-sm">{t('app:progress.stepsOffer.title')}</Text>
      <NumericText className="text-muted-foreground text-xs">
        {t('pages:progress.steps.goalChip', { amount: shortNumber(goal) })}
      </NumericText>
    </View>
    <Sample />
    <Text className="text-muted-foreground text-sm">
      {t(attempted ? 'pages:progress.steps.accessCheckDetail' : 'app:progress.stepsOffer.source')}
    </Text>
    <Button
      variant="ink"
      icon={<Icon as={HeartIcon} size={18} weight="fill" className="text-destructive" />}
      onPress={onConnect}
    >
      {t(attempted ? 'pages:progress.steps.accessCheckCta' : 'pages:progress.steps.offerCta')}
    </Button>
  </View>
);

/**
 * Order matters here: the sample comes first, the blur lies over it, and the pill with the preview
 * label comes last so that it stays sharp. The whole takes no touches, so nothing in it acts like
 * a real bar.
 */
function Sample() {
  // With reduced transparency there is no blur, so the sample is dimmed to 20% to keep it from
  // being taken for real counts. Otherwise it stands at 60% under the blur.
  const opaque = useReduceTransparency();
  const scheme = useScheme();
  return (
    <View {...DECORATIVE} className="pointer-events-none">
      <View className={cn('gap-2', opaque ? 'opacity-20' : 'opacity-60')}>
        <BidiText className="self-start font-sans-bold text-3xl">{shortNumber(SAMPLE_STEPS)}</BidiText>
        <View className="flex-row gap-1">
          {SAMPLE_DAYS.map(({ day, fraction }) => (
            <View key={day} className="h-5 flex-1 overflow-hidden rounded-sm bg-foreground/10">
              <View
                className={cn('h-full', fraction >= 1 ? 'bg-brand' : 'bg-brand/40')}
                style={{ width: `${100 * fraction}%` }}
              />
            </View>
          ))}
        </View>
      </View>
      {!opaque && <BlurView intensity={14} tint={scheme} style={StyleSheet.absoluteFill} />}
      <View className="absolute inset-0 items-center justify-center">
        <View className="flex-row items-center gap-1.5 rounded-full bg-card px-3 py-1.5 shadow-hairline">
          <Icon as={ImagesIcon} size={14} weight="bold" />
          <Text className="font-sans-medium text-xs">{t('app:progress.stepsOffer.preview')}</Text>
        </View>
      </View>
    </View>
  );
}

/** For a trainee with neither: a quiet line at the end of the body's cards. */
export function StepsOfferRow({ attempted, onConnect }: StepsOfferProps) {
  const title = t('today:dashboard.stepsChip');
  // Kept in a variable because it is both shown and read out: the accessibility label joins it to
  // the title, so the reason is heard along with the name.
  const detail = t(
    attempted ? 'pages:progress.steps.accessCheckDetail' : 'pages:progress.steps.offerRowDetail',
  );
  return (
    <OfferRow
      testID="steps-offer-row"
      title={title}
      detail={detail}
      accessibilityLabel={`${title}, ${detail}`}
      onPress={onConnect}
    />
  );
}
