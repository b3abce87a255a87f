import { Portal } from '@rn-primitives/portal';
import { Tabs } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { LiveSessionOverlay } from '@/app/live/liveSessionOverlay';
import { useLiveSession } from '@/app/live/useLiveSession';
import { usePrefetchChatOpenings } from '@/features/chat/usePrefetchChatOpenings';
import { useProgramWaitArt } from '@/features/program/wait/timeline';
import { useWalkFlow } from '@/features/walks/useWalkFlow';
import { FloatingSessionClearanceProvider } from '@/ui/chrome/clearance';
import { ResumeSessionContext } from '@/ui/chrome/restTimer';
import { WebTabBarInsetContext } from '@/ui/chrome/tabBarInset';
import { TabHeaderHost } from '@/ui/chrome/tabHeader';
import { AndroidTabBar } from './androidTabBar';
import { TabPlusMenu } from './plusMenu';
import { ResumeLiveWorkout } from './resumeLiveWorkout';
import { APP_TABS, appTabOrder } from './tabList';
import { Overlays } from './tabOverlays';

/** The tabs, and all that floats over them. */
export function TabsLayout() {
  const [barHeight, setBarHeight] = useState(0);
  usePrefetchChatOpenings();
  useProgramWaitArt(true);
  return (
    <LiveSurroundings>
      <WebTabBarInsetContext value={barHeight}>
        <View className="flex-1">
          <Tabs tabBar={() => null} screenOptions={{ headerShown: false }}>
            {APP_TABS.map(({ name }) => (
              <Tabs.Screen key={name} name={name} />
            ))}
            <Tabs.Screen name="index" />
          </Tabs>
          <TabHeaderHost orderOf={appTabOrder} />
          <TabPlusMenu />
          <LiveSessionOverlay />
          <AndroidTabBar onHeightChange={setBarHeight} />
        </View>
      </WebTabBarInsetContext>
      <Portal name="tabs-overlays">
        <Overlays />
      </Portal>
      <ResumeLiveWorkout />
    </LiveSurroundings>
  );
}

/** Tells the screens inside of the workout and the walk that run now. */
function LiveSurroundings({ children }: { children: ReactNode }) {
  const live = useLiveSession();
  const walking = useWalkFlow().phase === 'walking';
  return (
    <FloatingSessionClearanceProvider pills={Number(live !== null) + Number(walking)}>
      <ResumeSessionContext value={live?.open ?? null}>{children}</ResumeSessionContext>
    </FloatingSessionClearanceProvider>
  );
}
