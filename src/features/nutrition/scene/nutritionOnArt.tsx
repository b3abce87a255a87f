/*
 * Lays the energy card on the day's picture and under it the actions that fit the day. Three ways
 * are prepared up front, for a photo, for ideas and for going back to today; the day and the photo
 * handler then decide which of them are drawn. The animated wrappers are keyed by that choice.
 */
import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';
import { CameraIcon } from 'phosphor-react-native/src/icons/Camera';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { View } from 'react-native';
import type { NutritionDayView } from '@/domain/meals/day/dayView';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useSceneMotion } from '@/ui/scene/sceneMotion';
import { NutritionTotalCard } from './totalCard';
import { NutritionWays, SingleNutritionWay } from './ways';

export interface NutritionOnArtProps {
  view: NutritionDayView;
  /** What today still has room for, as far as that is known. */
  kcalLeft: number | null;
  provisional: number;
  /** Not there while nothing can be photographed. */
  onPhoto?: () => void;
  onIdeas: () => void;
  onBackToToday: () => void;
}

/** What stands on the day's picture: its energy, and what to do about it. */
export function NutritionOnArt({
  view,
  kcalLeft,
  provisional,
  onPhoto,
  onIdeas,
  onBackToToday,
}: NutritionOnArtProps) {
  const { pictureIn, out } = useSceneMotion();
  const address = useAddressSuffix();
  // `null` means that the remainder is unknown and gives a general line. A remainder of 0 is known
  // and is still shown as a number, so the test must not be a mere truthiness check.
  const ideas = {
    key: 'ideas',
    title: t('app:mealDiscovery.heading'),
    detail:
      kcalLeft === null ? t('today:suggestions.title') : t('today:suggestions.left', { kcal: fmt(kcalLeft) }),
    icon: SparkleIcon,
    onPress: onIdeas,
  };
  // Without a handler this is undefined, and today falls back to the ideas alone.
  const photo = onPhoto && {
    key: 'photo',
    title: t(`app:nutrition.photoCard.cta${address}`),
    detail: t('app:nutrition.photoCard.line'),
    icon: CameraIcon,
    onPress: onPhoto,
  };
  const back = {
    key: 'today',
    title: t('ui:datePicker.clear'),
    detail: view.date,
    icon: ArrowLeftIcon,
    onPress: onBackToToday,
  };
  // Today with a photo shows two ways, today without one shows ideas, and a past day shows the way
  // back. The differing keys make React replace the wrapper when the case changes, so the old one
  // animates out and the new one in; with one key, ideas would turn into the way back without any
  // motion.
  return (
    <>
      <View className="px-4">
        <NutritionTotalCard view={view} provisional={provisional} />
      </View>
      {view.isToday && photo ? (
        <AnimatedView key="ways" entering={pictureIn} exiting={out}>
          <NutritionWays ways={[photo, ideas]} />
        </AnimatedView>
      ) : (
        <AnimatedView
          key={view.isToday ? 'ideas' : 'back'}
          entering={pictureIn}
          exiting={out}
          className="pb-5"
        >
          <SingleNutritionWay way={view.isToday ? ideas : back} />
        </AnimatedView>
      )}
    </>
  );
}
