import { lazy, type ReactNode, Suspense, useEffect, useEffectEvent, useMemo, useState } from 'react';
import { View } from 'react-native';
import { FadeIn, FadeOut } from 'react-native-reanimated';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { activityFiguresFrom } from '@/domain/walks/activityFigures';
import { type ActivityMode, modeLabel, modeResumeLabel } from '@/domain/walks/activityModes';
import { routeKm } from '@/domain/walks/finishWalkToHealth';
import type { RoutePoint } from '@/domain/walks/routeGeometry';
import { NO_WALK_TOTALS } from '@/domain/walks/walkTotals';
import type { WalkClock } from '@/domain/watch/walkPause';
import { frameWithin } from '@/features/routeMap/routeOverview';
import { t } from '@/session/i18n/t';
import { LiveDot } from '@/ui/chrome/liveDot';
import { useStableBottomInset, useStableTopInset } from '@/ui/chrome/stableInsets';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { usePageHeading } from '@/ui/kit/headedPages';
import { Text } from '@/ui/kit/text/text';
import { ACTIVITY_LIVE_COPY } from '../activityLiveCopy';
import { CARD_BOTTOM, FINISH_ROOM, FinishControls } from './finishControls';
import { LiveFigures, LiveFiguresLine, LiveTiles } from './liveFigures';
import { ActivityMapNavigationButton, BUTTON_SIZE, HEADER_INSET, RecenterButton } from './mapButtons';
import { MapWindow, WINDOW_INSET } from './mapWindow';
import { ActivityRecoveryCard, type Recovery } from './recoveryCard';
import { useLiveMapMotion } from './useLiveMapMotion';
import type { PauseControl } from './useWalkPauseControl';

/** It comes when the board stands: nothing that moves waits for it. */
const RouteMap = lazy(() =>
  import('@/features/routeMap/routeMap').then(
    (map) => ({ default: map.RouteMap }),
    // A page that has lost its connection goes on without one.
    () => ({ default: () => <View /> }),
  ),
);
const MAP_AFTER_MS = 600;
const MAP_STYLE = { flex: 1 };

function useMapDue(isSeen: boolean): boolean {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    if (!isSeen) return;
    const timer = setTimeout(() => setIsDue(true), MAP_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isSeen]);
  return isDue;
}

interface ActivityLiveScreenProps {
  mode: ActivityMode;
  /** Null before the start. */
  clock: WalkClock | null;
  route: readonly RoutePoint[];
  /** Where another device counts it; else the way tells it. */
  distanceKm?: number;
  /** Where a device feels it. */
  heartRateBpm?: number | null;
  /** The countdown still lies over it. */
  covered: boolean;
  finishing: boolean;
  recovery: Recovery | null;
  onClose: () => void;
  onFinish: () => void;
  /** Where the activity can stand still. */
  pause?: PauseControl | null;
  /** How it stands, in a line. */
  controls?: ReactNode;
  /** Hears where the part ends by which the screen can be pulled away. */
  onHeaderBottom?: (bottom: number) => void;
  /** Once the activity is over: what lies over its whole way, and how much it covers of it. */
  completion?: ReactNode;
  completionHeight?: number;
}

/** The board of an activity that is under way: made to be read from a hand that swings, and pressed without looking. */
export function ActivityLiveScreen({
  mode,
  clock,
  route,
  distanceKm,
  heartRateBpm = null,
  covered,
  finishing,
  recovery,
  onClose,
  onFinish,
  pause = null,
  controls,
  onHeaderBottom,
  completion,
  completionHeight = 0,
}: ActivityLiveScreenProps) {
  const screen = useSafeAreaFrame();
  const safeTop = useStableTopInset();
  const safeBottom = useStableBottomInset();
  const [opened, setOpened] = useState(false);
  const [recenterKey, setRecenterKey] = useState(0);
  const recenter = () => setRecenterKey((key) => key + 1);
  const [isOffCentre, setIsOffCentre] = useState(false);
  const [mapTop, setMapTop] = useState<number | null>(null);
  const isOver = Boolean(completion);
  const expanded = opened || isOver;
  const { progress, boardStyle } = useLiveMapMotion(expanded);
  useSystemBack(opened && !isOver ? () => setOpened(false) : undefined);
  const mapDue = useMapDue(!covered && mapTop !== null);

  // A finger on the map moves the map.
  const headerBottom = expanded || mapTop === null ? safeTop + HEADER_INSET : mapTop;
  const tellHeaderBottom = useEffectEvent((top: number) => onHeaderBottom?.(top));
  useEffect(() => tellHeaderBottom(headerBottom), [headerBottom]);

  const bottom = safeBottom + CARD_BOTTOM;
  const [cardHeight, setCardHeight] = useState(0);
  const shift = Math.max(0, (mapTop ?? 0) - bottom - FINISH_ROOM) / 2;
  const attribution = expanded
    ? { left: 8, bottom: 8 + (isOver ? completionHeight : bottom + cardHeight) }
    : { left: 14 + WINDOW_INSET, bottom: 8 + shift + bottom };

  const free = { top: safeTop + HEADER_INSET, bottom: completionHeight };

  const copy = ACTIVITY_LIVE_COPY[mode];
  const gone = useMemo(() => routeKm(route), [route]);
  const figures = { mode, clock, distanceKm: distanceKm ?? gone };
  const measured = { ...activityFiguresFrom(NO_WALK_TOTALS), heartRateBpm };
  const finish = { label: t(copy.finish), finishing, onFinish };
  return (
    <View className="absolute inset-0 bg-background">
      {mapTop !== null && (
        <MapWindow progress={progress} screen={screen} top={mapTop} bottom={bottom} shift={shift}>
          {mapDue && (
            <Suspense fallback={null}>
              <RouteMap
                route={route}
                overview={isOver && completionHeight > 0}
                overviewFrame={frameWithin(screen, free, route[0]?.latitude ?? 0)}
                recenterKey={recenterKey}
                onOffCenterChange={setIsOffCentre}
                attribution={attribution}
                style={MAP_STYLE}
              />
            </Suspense>
          )}
        </MapWindow>
      )}
      <AnimatedView
        {...(expanded && DECORATIVE)}
        className="pointer-events-none absolute inset-x-0 px-6 pb-4"
        style={[{ top: safeTop + HEADER_INSET }, boardStyle]}
        onLayout={({ nativeEvent: { layout } }) => setMapTop(layout.y + layout.height)}
      >
        <View className="flex-row items-center gap-2" style={{ height: BUTTON_SIZE }}>
          <LiveDot />
          <Text ref={usePageHeading()} role="heading" aria-level={1} className="font-sans-bold text-title">
            {modeLabel(mode)}
          </Text>
        </View>
        <LiveFigures {...figures} />
        <LiveTiles figures={measured} mode={mode} />
        {controls}
      </AnimatedView>
      {!isOver && (
        <>
          {recovery ? (
            <ActivityRecoveryCard {...recovery} mode={mode} safeBottom={safeBottom} onFinish={onFinish} />
          ) : (
            <FinishControls
              {...finish}
              pause={pause}
              expanded={expanded}
              progress={progress}
              screenWidth={screen.width}
              safeBottom={safeBottom}
              onCardHeight={setCardHeight}
            >
              <LiveFiguresLine {...figures} />
            </FinishControls>
          )}
          <ActivityMapNavigationButton
            expanded={expanded}
            progress={progress}
            safeTop={safeTop}
            mapTop={mapTop ?? 0}
            backLabel={modeResumeLabel(mode)}
            onClose={onClose}
            onExpand={recovery ? null : () => setOpened(true)}
            onReturn={() => setOpened(false)}
            onRecenter={recenter}
          />
          {isOffCentre && !expanded && !recovery && (
            <AnimatedView
              entering={FadeIn.duration(180)}
              exiting={FadeOut.duration(140)}
              className="absolute end-7"
              style={{ top: (mapTop ?? 0) + 12 }}
            >
              <RecenterButton onPress={recenter} />
            </AnimatedView>
          )}
        </>
      )}
      {completion}
    </View>
  );
}
