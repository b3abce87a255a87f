/*
 * Lays out the Today page and holds what belongs to the screen alone: whether the water sheet is
 * open, and how far the page has scrolled past the picture. The facts of the day come from
 * useTodayPage and go down to the hero, the focus card and the rest of the day. Water has its own
 * hook, shared by the focus card and the water sheet, so both work on the same state. Pulling to
 * refresh and the card's retry run the same reload.
 */
import { useRouter } from 'expo-router';
import { ShieldWarningIcon } from 'phosphor-react-native/src/icons/ShieldWarning';
import { useEffect, useEffectEvent, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { todayMessageHref } from '@/domain/chat/todayMessage';
import { useAppleHealth } from '@/domain/walks/useAppleHealth';
import { t } from '@/session/i18n/t';
import { TabScreen } from '@/ui/chrome/tabScreen';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { useFontScale } from '@/ui/kit/text/textScale';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { RestOfDay } from './cards/restOfDay';
import { TodayFocusCard } from './focus/focusCard';
import { TodayHero } from './hero/todayHero';
import { useNightOutside } from './hero/useNightOutside';
import { useTodayPage } from './useTodayPage';
import { useToldWater } from './water/useToldWater';
import { STACKED_FONT_SCALE } from './water/waterEntrySheet';
import { TodayWaterSheet } from './water/waterSheet';

const NARROW_WINDOW = 350;
/** So much of the picture's foot has sunk into the page already. */
const HERO_FOOT = 80;

interface TodayScreenProps {
  /** A reminder wants the water open. */
  asksWater?: boolean;
  /**
   * Called right after the sheet is asked to open, so the owner can drop its request. A later
   * request opens the sheet again only if asksWater has been false in between.
   */
  onWaterAsked?: () => void;
}

/** The page that opens the day. */
export function TodayScreen({ asksWater = false, onWaterAsked }: TodayScreenProps) {
  const router = useRouter();
  const page = useTodayPage();
  const { program, bootstrap, training, steps, timeZone, held, message, link } = page;
  const health = useAppleHealth({ autoRefresh: false });
  const [drinks, setDrinks] = useState(false);
  const openWater = () => setDrinks(true);
  // An effect event sees the latest onWaterAsked without being a dependency. Were the callback a
  // dependency, a new one on a later render could open the sheet again after the trainee closed
  // it.
  const takeAsked = useEffectEvent(() => {
    openWater();
    onWaterAsked?.();
  });
  useEffect(() => {
    if (asksWater) takeAsked();
  }, [asksWater]);
  const water = useToldWater(openWater);

  const isNarrow = useWindowDimensions().width < NARROW_WINDOW;
  // Large text or a narrow window is enough by itself. A width of 349 counts as narrow, 350 does
  // not.
  const compact = useFontScale() > STACKED_FONT_SCALE || isNarrow;
  const night = useNightOutside(timeZone);
  // The sky and the colour drawn on it both follow the same night flag and must change together to
  // stay readable.
  const sky = useTraineeColor(night ? 'artwork-night-sky' : 'artwork-day-sky');
  const onSky = useTraineeColor(night ? 'brand-gradient-foreground' : 'artwork-foreground');
  const headerHeight = useHeaderHeight();
  // Until the hero reports its height, no scroll offset can exceed the limit, so the header keeps
  // the picture's colours. With a height of 400 and a header of 100 the limit is 400 - 100 - 80 =
  // 220, and an offset of 221 is past it.
  const [heroHeight, setHeroHeight] = useState(Number.POSITIVE_INFINITY);
  const [scrolledPast, setScrolledPast] = useState(false);
  // Reloads the three sources side by side; the promise is fulfilled when the slowest is done.
  const refresh = () => Promise.all([program.refresh(), page.refreshNutrition(), water.refetch()]);
  return (
    <TabScreen
      tab="today"
      brand
      ambient="today"
      bleedTop
      // The header goes on in the picture's colours until the page reaches it.
      overDark={night && !scrolledPast}
      overLight={!night && !scrolledPast}
      ground={scrolledPast ? undefined : sky}
      onScroll={({ nativeEvent }) =>
        setScrolledPast(nativeEvent.contentOffset.y > heroHeight - headerHeight - HERO_FOOT)
      }
      refreshTint={onSky}
      onRefresh={refresh}
    >
      <TodayHero
        timeZone={timeZone}
        displayName={bootstrap?.displayName}
        night={night}
        sky={sky}
        compact={compact}
        message={message}
        link={link}
        onTalk={(said) => router.push(said ? todayMessageHref(said) : '/chat')}
        onHeight={setHeroHeight}
      />
      <View className="gap-4 px-4 pb-8">
        {held && (
          <NoticeBanner
            tone="caution"
            icon={ShieldWarningIcon}
            title={t('app:safetyHold.title')}
            message={t('app:safetyHold.body')}
            testID="safety-hold-notice"
          />
        )}
        <TodayFocusCard
          sources={{
            day: page.day,
            water,
            onOpenWater: openWater,
            stepsSyncing: steps.syncing,
            trainingPending: page.trainingPending,
            trainingKnown: training !== undefined && training.availability !== 'unavailable',
            nutritionPending: page.nutritionPending,
            nutritionFailed: page.nutritionFailed,
            late: page.late,
            onRetry: refresh,
            timeZone,
            stopped: held,
            failed: program.state.kind === 'offline',
          }}
          health={health}
          sex={bootstrap?.sex}
          compact={compact}
        />
        <RestOfDay page={page} />
      </View>
      <TodayWaterSheet open={drinks} onClose={() => setDrinks(false)} water={water} />
      {page.startSheet}
    </TabScreen>
  );
}
