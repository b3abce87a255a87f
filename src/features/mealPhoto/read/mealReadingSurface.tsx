/*
 * Stacks the layers of a meal being read and passes over to the page of the saved meal.
 * useMealPhotoReview supplies the flow and the actions shared by photo, page, dock and item sheet;
 * useHandOver tells how far the passage to the saved meal has come. The meal's page is mounted
 * above the reading, which is hidden only when the page can stand alone. Presence wraps it all and
 * follows whether the flow is idle.
 */
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FadeIn, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { holdsReading } from '@/domain/meals/flow/flowPhases';
import { closeMealPhotoFlow } from '@/domain/meals/flow/mealPhotoFlow';
import { committedMealId, useMealCommits } from '@/domain/meals/ledger/mealCommits';
import { useLoggedMealPhotos } from '@/domain/meals/photos/useLoggedMealPhotos';
import { t } from '@/session/i18n/t';
import { ScreenStatusBar } from '@/ui/chrome/screenStatusBar';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { SHEET_CLOSE_OVER_MEDIA_SIZE } from '@/ui/kit/sheets/sheetMetrics';
import { Spinner } from '@/ui/kit/spinner';
import { Text } from '@/ui/kit/text/text';
import { HANDOVER_GRACE_MS, MEAL_PAGE_HERO_HEIGHT } from '@/ui/meal/mealPage';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';
import { MealPlatePlaceholder } from '@/ui/meal/mealPlatePlaceholder';
import { MealThinkingScreen } from '@/ui/meal/mealThinkingScreen';
import { FEED_CHROME_TOP_INSET_CLASSNAME } from '../feedChrome';
import { MealPhotoItemSheet } from '../review/itemSheet';
import { platesOf } from '../review/plates';
import { MealPhotoDock } from '../review/readingDock';
import { MealReadingPage } from '../review/readingPage';
import { useMealPhotoReview } from '../review/useMealPhotoReview';
import { MealPhotoSurface } from './photoSurface';
import { useHandOver } from './useHandOver';

const FADE_MS = 280;
// It begins with the same photo in the same place.
const PAGE_ARRIVES = FadeIn.duration(FADE_MS);

interface ArrivingMeal {
  /** The service's id, or a provisional one that leads to it. */
  mealId: string;
  /**
   * Stand in on the new page until it has photos of its own. They outlive the flow's list, because
   * useArrivalPlates keeps the last ones.
   */
  plates: readonly MealPlate[];
  onBack: () => void;
}

interface MealReadingSurfaceProps {
  onNewPhoto: () => void;
  /** The page of the meal, which rises over the reading once it is saved. */
  meal: (arriving: ArrivingMeal) => ReactNode;
}

/** Everything between the shots and the meal: the reading, its questions, the review. Without a flow it isn't there. */
export function MealReadingSurface({ onNewPhoto, meal }: MealReadingSurfaceProps) {
  const insets = useSafeAreaInsets();
  const still = useReducedMotionPref();
  const review = useMealPhotoReview();
  const { flow, sentence, requestClose } = review;
  const { step, mealId } = useHandOver(flow);
  // Measured by the dock and passed to the page, so that both agree on how much of the foot is
  // taken. It is 0 until the first measurement.
  const [footHeight, setFootHeight] = useState(0);
  const plates = platesOf(flow);
  // The page gets the remembered photos, while the reading itself goes by the current ones.
  const arrivalPlates = useArrivalPlates(plates);
  // A reading without any photo: the backdrop takes the app's background and a placeholder instead
  // of the dark media colour, and the status bar follows.
  const isBare = holdsReading(flow) && plates.length === 0;
  // Having an id isn't enough: the meal's page is held back while the step is none or found. From
  // the moment it rises, the reading takes no touches and its close button is gone, though it is
  // still visible beneath.
  const risen = mealId !== null && step !== 'found' && step !== 'none' ? mealId : null;
  // Gets an id only at the settled step, so the reading can't vanish while the page is still on
  // its way in.
  const isCovered = useIsCovered(step === 'settled' ? risen : null);
  return (
    <Presence visible={flow.phase !== 'idle'}>
      <ScreenStatusBar overDark={!isBare} />
      {flow.phase !== 'reading' && (
        <View className={cn('absolute inset-0', isBare ? 'bg-background' : 'bg-media-chrome')}>
          {isBare && <MealPlatePlaceholder height={MEAL_PAGE_HERO_HEIGHT} />}
        </View>
      )}
      <View
        {...(isCovered ? DECORATIVE : {})}
        className={cn('absolute inset-0', isCovered && 'opacity-0')}
        style={risen !== null && { pointerEvents: 'none' }}
      >
        <View className="flex-1 px-5">
          <MealPhotoSurface review={review} handOver={step} onNewPhoto={onNewPhoto} />
        </View>
        <MealReadingPage review={review} footHeight={footHeight} />
        <MealPhotoDock review={review} safeBottom={insets.bottom} onHeight={setFootHeight} />
        <MealPhotoItemSheet review={review} />
        {flow.phase === 'saving' && flow.manual && <Saving />}
        {risen === null && (
          <View
            className={cn('absolute inset-x-0 top-0 items-end px-5', FEED_CHROME_TOP_INSET_CLASSNAME)}
            style={[PASS_TOUCHES, { marginTop: insets.top }]}
          >
            <GlassIconButton
              size={SHEET_CLOSE_OVER_MEDIA_SIZE}
              surface="media"
              accessibilityLabel={t('ui:sheet.close')}
              fallbackIcon={<Icon as={XIcon} size={20} weight="bold" />}
              onPress={requestClose}
            />
          </View>
        )}
        <MealThinkingScreen mode="reading" sentence={sentence} visible={sentence !== null} />
      </View>
      {risen !== null && (
        <AnimatedView entering={still ? undefined : PAGE_ARRIVES} className="absolute inset-0">
          {meal({ mealId: risen, plates: arrivalPlates, onBack: closeMealPhotoFlow })}
        </AnimatedView>
      )}
    </Presence>
  );
}

/** The photos that were just read, for the page that takes over. */
function useArrivalPlates(now: readonly MealPlate[]): readonly MealPlate[] {
  // Starts with the first list, even an empty one, and is replaced only by a list with photos in
  // it. When the flow lets go of its photos, the last ones remain.
  const [last, setLast] = useState(now);
  // Compared by address, not by array: a fresh array with the same photos would otherwise set
  // state on every render.
  const isNew = now.length > 0 && now.map(({ uri }) => uri).join() !== last.map(({ uri }) => uri).join();
  if (isNew) setLast(now);
  return last;
}

/** The reading stays under the meal's page until that has its own photos, or for a moment at most. */
function useIsCovered(settledId: string | null): boolean {
  const commits = useMealCommits();
  // Hooks must run on every render, so an empty id stands for no meal. A provisional id is
  // resolved through the commits, so the photos are looked up under the id that holds them by
  // then.
  const mealId = settledId === null ? '' : committedMealId(settledId, commits);
  const photos = useLoggedMealPhotos(mealId)[mealId] ?? [];
  // Remembers which meal the wait was for. A plain flag would still be true for the next meal and
  // cover its reading too early.
  const [waitedFor, setWaitedFor] = useState<string | null>(null);
  // The grace time counts from the settled id. A commit that changes the resolved id doesn't start
  // it again.
  useEffect(() => {
    if (settledId === null) return;
    const timer = setTimeout(() => setWaitedFor(settledId), HANDOVER_GRACE_MS);
    return () => clearTimeout(timer);
  }, [settledId]);
  // Whichever comes first, the photos or the end of the wait, covers the reading.
  return settledId !== null && (photos.length > 0 || waitedFor === settledId);
}

/**
 * Lies over the reading only while a manual entry is being saved. Being accessible as a whole, it
 * is read out as one element under its label, so the text isn't announced separately.
 */
const Saving = () => (
  <View
    accessible
    role="progressbar"
    aria-label={t('app:nutrition.relog.saving')}
    className="absolute inset-0 items-center justify-center gap-3 bg-background/95"
  >
    <Spinner />
    <Text className="text-muted-foreground text-sm">{t('app:nutrition.relog.saving')}</Text>
  </View>
);

/** Fades its content in and out, and lets go of it then: nothing of it may lie over the camera. */
function Presence({ visible, children }: { visible: boolean; children: ReactNode }) {
  // Reduced motion sets the duration to 0, and both the fade and the unmounting follow it.
  const duration = useReducedMotionPref() ? 0 : FADE_MS;
  const [mounted, setMounted] = useState(visible);
  // Mounts during the render in which visible turns true, so the fade-in has something to act on
  // at once.
  if (visible && !mounted) setMounted(true);
  const shown = useSharedValue(0);
  useEffect(() => {
    shown.set(withTiming(visible ? 1 : 0, { duration }));
    if (visible) return;
    // Runs as long as the fade, 280 ms. A flow that starts again in that time clears the timer,
    // and the same tree fades back in with its state intact.
    const timer = setTimeout(() => setMounted(false), duration);
    return () => clearTimeout(timer);
  }, [shown, visible, duration]);
  const style = useAnimatedStyle(() => ({ opacity: shown.get() }));
  if (!mounted) return null;
  // Unlike FadeAway, this renders the current children on the way out, so they must cope with an
  // idle flow until the unmount.
  return (
    <AnimatedView {...(visible ? {} : DECORATIVE)} style={[StyleSheet.absoluteFill, style]}>
      {children}
    </AnimatedView>
  );
}
