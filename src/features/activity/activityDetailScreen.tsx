/*
 * Shows one activity, found by its id, with a map of its route, its figures and ways to share it.
 * The outcome of the query picks the view: an error or null gives the unavailable notice,
 * undefined an empty layout, and a detail object is spread into the props of the main view. That
 * view keeps a single piece of state, which of the two sheets is open. Where pictures can't be
 * shared, the share button sends a few lines of text instead, and a toast tells of a copy or a
 * failure.
 */
import { useQuery } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { ShareNetworkIcon } from 'phosphor-react-native/src/icons/ShareNetwork';
import { StickerIcon } from 'phosphor-react-native/src/icons/Sticker';
import { useState } from 'react';
import { View } from 'react-native';
import { speedKph } from '@/domain/walks/activityFigures';
import { type ActivityDetail, readActivityDetail } from '@/domain/walks/activityHistory';
import { dateAndTimeLabel } from '@/domain/walks/activityLabels';
import { modeLabel } from '@/domain/walks/activityModes';
import { RouteMap } from '@/features/routeMap/routeMap';
import type { OverviewFrame } from '@/features/routeMap/routeOverview';
import { shareText } from '@/platform/browser';
import { SHARES_PICTURES } from '@/platform/sharePicture';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { showToast } from '@/session/shell/toasts';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { StateMessage } from '@/ui/kit/stateMessage';
import { NumericText } from '@/ui/kit/text/bidiText';
import { ActivityElapsedPace } from './figures/activityFigure';
import { ActivityReadout } from './figures/activityReadout';
import { ModeBadge } from './figures/modeBadge';
import { figuresLine } from './history/activityRow';
import { ActivityShareSheet } from './share/activityShareSheet';
import { ActivityStickerSheet } from './sticker/activityStickerSheet';

/** One walk, run or ride out of the phone's health store. */
export function ActivityDetailScreen({ id }: { id: string }) {
  // An empty id starts no read: the query stays disabled, without data or error, and the bare
  // layout below remains.
  const { data, isError } = useQuery({
    queryKey: queryKeys.activityDetail(id),
    queryFn: () => readActivityDetail(id),
    enabled: id !== '',
  });
  // Null means that the read ended without an activity, undefined that it hasn't ended. A plain
  // test for missing data would show the unavailable notice during each first load.
  if (isError || data === null) return <Unavailable />;
  return data ? <Activity {...data} /> : <ScreenLayout ambient="workouts" />;
}

const MAP_HEIGHT = 320;
/** Nothing lies over the map here. */
const WHOLE_MAP: OverviewFrame = { visibleLatitude: 0.85, visibleLongitude: 1.1, centreShift: 0 };
/** A past activity has none. */
const UNKNOWN = ['heartRate'] as const;

/**
 * Takes the whole detail as props, so it is rendered only once there is one. A route of fewer than
 * two points makes no line, and the map card is then left out. The sticker button appears only
 * where pictures can be shared, while the share button stays and changes what it does.
 */
function Activity({ entry, route, steps }: ActivityDetail) {
  const { mode, startedAt, seconds, distanceKm, energyKcal } = entry;
  // One value for both sheets, so they can't be open together; null closes both. The sheets are
  // rendered either way and follow their open prop.
  const [opened, setOpened] = useState<'card' | 'sticker' | null>(null);
  const close = () => setOpened(null);
  const name = modeLabel(mode);
  // The null heart rate only completes the shape: the readout is told to omit that tile, so no
  // dash shows for it. Speed isn't part of the entry and is worked out from it.
  const figures = { distanceKm, energyKcal, steps, heartRateBpm: null, speedKph: speedKph(entry, mode) };
  return (
    <>
      <ScreenLayout
        ambient="workouts"
        header={(scroll) => (
          <BackTitleHeader scroll={scroll} title={name} home="/walk">
            {SHARES_PICTURES && (
              <HeaderButton
                glyph={StickerIcon}
                label={t('app:activity.sticker.open')}
                onPress={() => setOpened('sticker')}
              />
            )}
            <HeaderButton
              glyph={ShareNetworkIcon}
              label={t('common:actions.share')}
              onPress={() => (SHARES_PICTURES ? setOpened('card') : shareInWords(entry))}
            />
          </BackTitleHeader>
        )}
      >
        <View className="gap-4 px-5 pb-6">
          <View className="flex-row items-center gap-3">
            <ModeBadge mode={mode} />
            <NumericText className="min-w-0 flex-1 text-muted-foreground">
              {dateAndTimeLabel(startedAt)}
            </NumericText>
          </View>
          {route.length > 1 && (
            <Card>
              <RouteMap overview overviewFrame={WHOLE_MAP} route={route} style={{ height: MAP_HEIGHT }} />
            </Card>
          )}
          <Card className="gap-5 p-5">
            <ActivityReadout figures={figures} mode={mode} omit={UNKNOWN} />
            <ActivityElapsedPace distanceKm={distanceKm} elapsedSeconds={seconds} mode={mode} />
          </Card>
        </View>
      </ScreenLayout>
      <ActivityShareSheet entry={entry} route={route} open={opened === 'card'} onClose={close} />
      <ActivityStickerSheet entry={entry} route={route} open={opened === 'sticker'} onClose={close} />
    </>
  );
}

/** From where no picture can be sent. */
async function shareInWords(entry: ActivityDetail['entry']): Promise<void> {
  // The text gives whole-entry minutes, whereas the screen shows the elapsed seconds.
  const { mode, minutes, startedAt } = entry;
  const time = t('app:workout.minutesValue', { amount: minutes, count: minutes });
  // Empty parts are dropped before joining. With 2.5 km and no energy the second line is the time,
  // a dot and the distance as 2.50; with neither figure it is the time alone, with no dot left
  // hanging.
  const lines = [
    `${modeLabel(mode)}, ${dateAndTimeLabel(startedAt)}`,
    [time, figuresLine(entry)].filter(Boolean).join(' · '),
    t('common:brand.site'),
  ];
  // The press handler expects no result, so a rejection is caught here and turned into a toast.
  try {
    // Only a copy to the clipboard is confirmed; any other result passes without a toast.
    if ((await shareText(lines.filter(Boolean).join('\n'))) === 'copied') {
      showToast(t('app:activity.shareCopied'));
    }
  } catch (error) {
    console.error('[activity] could not be shared', error);
    showToast(t('app:activity.shareFailed'), { tone: 'failure' });
  }
}

interface HeaderButtonProps {
  /**
   * Typed after one of the icons; the share icon has the same component type and fits too.
   */
  glyph: typeof StickerIcon;
  label: string;
  onPress: () => void;
}

/**
 * The button shows no text, so the label is what a screen reader has to go by.
 */
const HeaderButton = ({ glyph, label, onPress }: HeaderButtonProps) => (
  <GlassIconButton
    size={32}
    accessibilityLabel={label}
    fallbackIcon={<Icon as={glyph} preset="utility" />}
    onPress={onPress}
  />
);

/**
 * Serves both a failed read and an activity that wasn't found. The layout has no header and so no
 * back button, which makes the close button the way out; it names the same home route as the
 * header of the main view.
 */
function Unavailable() {
  const router = useRouter();
  return (
    <ScreenLayout ambient="workouts" headerless growContent>
      <StateMessage
        tone="wait"
        title={t('app:activity.detailUnavailable')}
        body={t('app:activity.detailUnavailableBody')}
        actions={
          <Button
            variant="secondary"
            size="compact"
            className="self-center"
            onPress={() => leaveRoute(router, '/walk')}
          >
            {t('ui:sheet.close')}
          </Button>
        }
      />
    </ScreenLayout>
  );
}
