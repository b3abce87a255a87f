/*
 * Shows a sheet with a row of picture cards above a row of round tiles. `QuickActions` gathers the
 * state of the training, the running workout, the safety hold and the walk, and leaves it to
 * `quickTiles` and `quickCards` to choose what is offered. Whether the sheet is open lives in the
 * plus store, which the tab bar's button writes to as well. A pick closes the sheet and goes back
 * to today before it opens the new screen.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type Href, usePathname, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTraining } from '@/domain/program/useTraining';
import { isNight } from '@/domain/today/daylight';
import { useActiveWalkMode } from '@/domain/walks/walkFlow';
import { useClockSeconds, useWalkClock } from '@/domain/watch/walkPause';
import { sessionElapsedLabel } from '@/domain/words/elapsedTime';
import { useRunningWorkout } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useQuarterHour } from '@/session/days/useClock';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { dispatchShell } from '@/session/shell/shellState';
import { LiveDot } from '@/ui/chrome/liveDot';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { traineeColor } from '@/ui/kit/theme/schemeColors';
import { closeTabPlusMenu, useTabPlusMenuOpen } from './plusStore';
import { QuickActionClip } from './quickActionClip';
import { type QuickCard, type QuickTile, quickCards, quickTiles } from './quickActions';

/** The sheet of quick actions that the tab bar's plus button opens. */
export function TabPlusMenu() {
  const open = useTabPlusMenuOpen();
  // Read only to set off the effect below. That also runs after the first render, so the store is
  // set to closed whenever this component mounts.
  const path = usePathname();
  // biome-ignore lint/correctness/useExhaustiveDependencies(path): whatever leads to another screen closes it.
  useEffect(closeTabPlusMenu, [path]);
  return (
    <Sheet open={open} onClose={closeTabPlusMenu} title={t('app:shell.quickActions.title')} initialSize="fit">
      <SheetScrollView scrollEnabled={false}>
        <QuickActions />
      </SheetScrollView>
    </Sheet>
  );
}

function QuickActions() {
  const router = useRouter();
  // Compared whole with each tile's `tabs`: on `/nutrition` the three meal tiles are highlighted,
  // while a longer path that merely starts that way highlights none.
  const path = usePathname();
  const training = useTraining().data;
  const running = useRunningWorkout();
  // Missing data counts as no hold, so the photo tile is offered until an answer says otherwise.
  const held = useBootstrap(false).data?.safetyHeld === true;
  // Until the training has loaded, `resting` comes out false and the workout tile may show; it
  // goes once the state turns out to be `rest`. Without a programme, that state doesn't count as a
  // day of rest.
  const tiles = quickTiles({
    resting: Boolean(training?.program) && training?.todayTraining?.state === 'rest',
    working: Boolean(running),
    held,
  });
  const clock = useWalkClock();
  const mode = useActiveWalkMode();
  // Called while rendering, it returns the handler for one card or tile. It closes the sheet
  // itself because the effect on the path isn't enough: a pick that leads to the path already in
  // view changes nothing there.
  const pick = (href: Href) => () => {
    impactLight();
    closeTabPlusMenu();
    // What is added from here is of today: back on a past day, one would look for it in vain.
    dispatchShell({ type: 'CLEAR_DATE' });
    router.push(href);
  };
  return (
    <View role="menu" className="gap-5">
      <View className="flex-row gap-3">
        {quickCards(clock, mode).map((card) => (
          <QuickActionCard key={card.id} card={card} onPick={pick(card.href)} />
        ))}
      </View>
      <View className="flex-row">
        {tiles.map((tile) => (
          <ActionTile key={tile.id} tile={tile} related={tile.tabs.includes(path)} onPick={pick(tile.href)} />
        ))}
      </View>
    </View>
  );
}

/**
 * Taken from the light scheme, once, when the module loads, so the shade over the pictures is the
 * same in both themes.
 */
const INK = traineeColor('artwork-foreground', 'light');
const SHADE = [withAlpha(INK, 0), withAlpha(INK, 0.22), withAlpha(INK, 0.66)] as const;
/**
 * Pairs with `SHADE` entry by entry, so the two need the same length. The opacity is 0.22 at 45%
 * of the way down and 0.66 at the foot; at 72.5%, midway between those stops, it is 0.44.
 */
const SHADE_AT = [0, 0.45, 1] as const;

function QuickActionCard({ card, onPick }: { card: QuickCard; onPick: () => void }) {
  // The chat card and an idle walk card carry no clock. The default turns that into null, because
  // the hook below has to run on every render, with or without a clock.
  const { id, title, subtitle, clock = null, art, clip } = card;
  const elapsed = sessionElapsedLabel(useClockSeconds(clock));
  const timeZone = useBootstrap().data?.timezone;
  // One value picks both the picture and the clip, so that the clip doesn't show night over a
  // picture of day.
  const hour = isNight(useQuarterHour(), timeZone) ? 'night' : 'day';
  // A label of its own stands in for the texts inside, so the elapsed time has to be repeated in
  // it. The picture and the clip come first among the children, which keeps them beneath the badge
  // and the words. The chat card has its badge at all times, the walk card only with a clock.
  return (
    <Pressable
      role="menuitem"
      testID={`tab-plus-card-${id}`}
      aria-label={clock ? `${title}, ${t('app:walk.elapsedLabel')}: ${elapsed}` : title}
      accessibilityHint={subtitle}
      className="min-h-quick-action flex-1 justify-end overflow-hidden rounded-quick-action border border-border bg-muted active:opacity-80"
      onPress={onPick}
    >
      <BlurImage source={art[hour]} className="absolute inset-0" />
      <QuickActionClip source={clip[hour]} />
      {(clock || id === 'chat') && (
        <View className="absolute start-3 top-3 flex-row items-center gap-1.5 rounded-full bg-card/90 px-2.5 py-1">
          <LiveDot />
          {clock ? (
            <NumericText className="font-sans-semibold text-xs">{elapsed}</NumericText>
          ) : (
            <Text className="font-sans-semibold text-xs">{t('app:shell.quickActions.chatAvailable')}</Text>
          )}
        </View>
      )}
      {/* The shade grows with the words: large ones would stand on the bright land. */}
      <LinearGradient colors={SHADE} locations={SHADE_AT} style={styles.words}>
        <Text className="font-sans-bold text-brand-gradient-foreground text-first-day-heading">{title}</Text>
        {subtitle && (
          <Text numberOfLines={2} className="text-brand-gradient-foreground/90 text-first-day-row-copy">
            {subtitle}
          </Text>
        )}
      </LinearGradient>
    </Pressable>
  );
}

/**
 * The top padding is part of the gradient's own box, so the shade starts 46 points above the title
 * and has gathered some strength by the time it reaches the words.
 */
const styles = StyleSheet.create({ words: { gap: 2, padding: 14, paddingTop: 46 } });

interface ActionTileProps {
  tile: QuickTile;
  /** It belongs to the tab in view. */
  related: boolean;
  onPick: () => void;
}

/**
 * `related` changes only the look, namely the colours and the weight of the label; a press does
 * the same either way. The visible title is cut after two lines, while the label for screen
 * readers keeps all of it.
 */
const ActionTile = ({ tile, related, onPick }: ActionTileProps) => (
  <Pressable
    role="menuitem"
    aria-label={tile.title}
    className="flex-1 items-center gap-2 px-1 active:opacity-60"
    onPress={onPick}
  >
    <View
      className={cn('size-14 items-center justify-center rounded-full', related ? 'bg-brand/8' : 'bg-muted')}
    >
      <Icon as={tile.icon} size={24} className={related ? 'text-brand' : 'text-foreground'} />
    </View>
    <Text numberOfLines={2} className={cn('text-center text-xs', related && 'font-sans-semibold')}>
      {tile.title}
    </Text>
  </Pressable>
);
