/*
 * Draws an activity as a card meant to be captured as a picture, with an optional map on top, the
 * figures below and a footer. It keeps no state: the owner says whether there is a map, and hears
 * back how the drawing went. Figures that are null are left out altogether, unlike on the detail
 * screen, where they may show as a dash.
 */
import type { Ref } from 'react';
import { View, type ViewInstance } from 'react-native';
import { paceSecondsPerKm, speedKph } from '@/domain/walks/activityFigures';
import type { ActivityHistoryEntry } from '@/domain/walks/activityHistory';
import { dateAndTimeLabel, durationFigure } from '@/domain/walks/activityLabels';
import { modeLabel, tileLabel } from '@/domain/walks/activityModes';
import type { RoutePoint } from '@/domain/walks/routeGeometry';
import { SHARE_CARD_OVERVIEW_FRAME } from '@/features/routeMap/routeOverview';
import { RoutePicture } from '@/features/routeMap/routePicture';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ShareCardFooter } from '@/ui/share/shareCardFooter';
import { ActivityFigure, PaceFigure } from '../figures/activityFigure';
import { ModeBadge } from '../figures/modeBadge';

/**
 * A fixed width keeps the picture's layout the same on every screen, and the map needs it as a
 * number.
 */
export const CARD_WIDTH = 340;
const MAP_HEIGHT = 240;

interface ActivityShareCardProps {
  entry: ActivityHistoryEntry;
  /**
   * Drawn only when there is a map; otherwise it has no effect on the card.
   */
  route: readonly RoutePoint[];
  hasMap: boolean;
  /** Hears whether the map is there, or won't be. */
  onMapSettled: (isDrawn: boolean) => void;
  /**
   * Attached to the outermost view, so it covers the whole card.
   */
  ref: Ref<ViewInstance>;
}

/** An activity as a picture to send: it is taken as it stands here. */
export function ActivityShareCard({ entry, route, hasMap, onMapSettled, ref }: ActivityShareCardProps) {
  const { mode, seconds, distanceKm, energyKcal } = entry;
  // Pace and speed are each checked for null on their own, so the card needs no rule about which
  // mode has which.
  const pace = paceSecondsPerKm(entry, mode);
  const speed = speedKph(entry, mode);
  // Turning off collapsing keeps Android from flattening this view away, which would leave the ref
  // with no native view to capture. The direction is set on the card itself, so it doesn't depend
  // on what surrounds it. The header is drawn once, over the map or, without one, above the
  // figures. The elapsed time is always there, so the first row is never empty.
  return (
    <View
      {...RTL_ATTRIBUTE}
      ref={ref}
      collapsable={false}
      className="overflow-hidden rounded-3xl bg-card"
      style={[RTL_ROOT_STYLE, { width: CARD_WIDTH }]}
    >
      {hasMap && (
        <View style={{ height: MAP_HEIGHT }}>
          <RoutePicture
            overviewFrame={SHARE_CARD_OVERVIEW_FRAME}
            route={route}
            width={CARD_WIDTH}
            height={MAP_HEIGHT}
            onSettled={onMapSettled}
          />
          <View className="absolute inset-x-3 top-3">
            <Header entry={entry} />
          </View>
        </View>
      )}
      <View className="gap-4 p-5">
        {!hasMap && <Header entry={entry} />}
        <View className="flex-row gap-2">
          {distanceKm !== null && (
            <ActivityFigure label={tileLabel('distance')} value={formatNumber(distanceKm, 2)} />
          )}
          <ActivityFigure label={t('app:activity.elapsedLabel')} {...durationFigure(seconds)} />
        </View>
        <View className="flex-row gap-2">
          {energyKcal !== null && (
            <ActivityFigure label={tileLabel('calories')} value={formatNumber(energyKcal)} />
          )}
          {pace !== null && <PaceFigure pace={pace} />}
          {speed !== null && <ActivityFigure label={tileLabel('speed')} value={formatNumber(speed, 1)} />}
        </View>
        <ShareCardFooter />
      </View>
    </View>
  );
}

/**
 * Leaves its position to the parent, so it fits both over the map and in the normal flow. The
 * background is 85 percent opaque: some of the map shows through while the text stays readable.
 */
const Header = ({ entry: { mode, startedAt } }: Pick<ActivityShareCardProps, 'entry'>) => (
  <View className="flex-row items-center gap-3 rounded-2xl bg-card/85 px-3 py-2.5">
    <ModeBadge mode={mode} />
    <View className="min-w-0 flex-1">
      <Text className="font-sans-bold text-lg">{modeLabel(mode)}</Text>
      <NumericText numberOfLines={1} className="text-muted-foreground text-xs">
        {dateAndTimeLabel(startedAt)}
      </NumericText>
    </View>
  </View>
);
