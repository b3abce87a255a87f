/*
 * Decides what the plus menu offers and in which order. The tiles are a fixed list that
 * `quickTiles` narrows by three flags, while `quickCards` builds both cards anew on each call,
 * because the walk card's words depend on the clock. A tile's `tabs` only tell the menu what to
 * highlight; they hide nothing.
 */
import type { Href } from 'expo-router';
import type { Icon as Glyph } from 'phosphor-react-native';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { BookmarkSimpleIcon } from 'phosphor-react-native/src/icons/BookmarkSimple';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { type ActivityMode, modeResumeLabel } from '@/domain/walks/activityModes';
import type { WalkClock } from '@/domain/watch/walkPause';
import { t } from '@/session/i18n/t';
import type { ImageId } from '@/ui/kit/image/imageCatalog';

interface QuickAction {
  /**
   * More than a key: the filter below looks for `workout` and `meal`, and the menu gives `chat`
   * its badge by this name, so a renamed id has to be changed there too.
   */
  id: string;
  title: string;
  href: Href;
}

export interface QuickTile extends QuickAction {
  icon: Glyph;
  /** The tabs it belongs to. */
  tabs: readonly string[];
}

type Hour = 'day' | 'night';

export interface QuickCard extends QuickAction {
  /** The land as it is outside, as on Today. */
  art: Record<Hour, ImageId>;
  /** The picture in motion. */
  clip: Record<Hour, number>;
  /**
   * Left out while a walk or run is under way, when the card shows only the way back and the
   * elapsed time.
   */
  subtitle?: string;
  /** That of what it leads back to. */
  clock?: WalkClock | null;
}

/**
 * The titles are looked up once, when the module loads, unlike those of the cards. Each entry in
 * `tabs` has to equal a pathname in full, with its leading slash.
 */
const TILES: readonly QuickTile[] = [
  {
    id: 'meal',
    title: t('pages:nutrition.mealTitle'),
    href: '/meal-camera',
    icon: ForkKnifeIcon,
    tabs: ['/nutrition'],
  },
  {
    id: 'my-meals',
    title: t('app:nutrition.myMeals.title'),
    href: '/my-meals',
    icon: BookmarkSimpleIcon,
    tabs: ['/nutrition'],
  },
  {
    id: 'discover',
    title: t('app:mealDiscovery.heading'),
    href: '/meal-discovery',
    icon: SparkleIcon,
    tabs: ['/nutrition'],
  },
  {
    id: 'workout',
    title: t('app:shell.quickActions.workout'),
    href: '/workout',
    icon: BarbellIcon,
    tabs: ['/training'],
  },
];

/** A workout is no use on a day of rest, nor while one runs; and during a safety hold meals aren't photographed. */
export const quickTiles = ({ resting, working, held }: Record<'resting' | 'working' | 'held', boolean>) =>
  TILES.filter(({ id }) => !(id === 'workout' && (resting || working)) && !(id === 'meal' && held));

/**
 * The bundler resolves each `require` ahead of time and so needs the path written out in place; a
 * path put together from variables wouldn't be found. What comes back is the number that `clip` is
 * typed for.
 */
const WALK_CLIP = {
  day: require('../../../assets/videos/quick-walk.webm'),
  night: require('../../../assets/videos/quick-walk-dark.webm'),
};
const CHAT_CLIP = {
  day: require('../../../assets/videos/quick-umo-chat.webm'),
  night: require('../../../assets/videos/quick-umo-chat-dark.webm'),
};

/**
 * Any clock object makes the walk card a way back, even one with `stoppedAt` set; only null gives
 * the idle card. `mode` therefore matters only when there is a clock.
 */
export const quickCards = (clock: WalkClock | null, mode: ActivityMode): QuickCard[] => [
  {
    id: 'walk',
    href: '/walk',
    art: { day: 'quick-actions/walk-card.webp', night: 'quick-actions/walk-card-dark.webp' },
    clip: WALK_CLIP,
    ...(clock
      ? { title: modeResumeLabel(mode), clock }
      : { title: t('app:walk.title'), subtitle: t('app:shell.quickActions.walkSubtitle') }),
  },
  {
    id: 'chat',
    href: '/chat',
    art: { day: 'quick-actions/umo-chat-card.webp', night: 'quick-actions/umo-chat-card-dark.webp' },
    clip: CHAT_CLIP,
    title: t('app:shell.quickActions.chat'),
    subtitle: t('app:shell.quickActions.chatSubtitle'),
  },
];
