import { Tabs, useIsFocused } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { LiveSurroundings } from '@/app/live/liveSurroundings';
import { HeaderDebugSwitcher } from '@/features/dev/devTools';
import { OutOfView, useSharedState } from '@/platform/sharedState';
import { seenBeneath } from '@/ui/chrome/seenBeneath';
import { WebTabBarInsetContext } from '@/ui/chrome/tabBarInset';
import { TabHeaderHost } from '@/ui/chrome/tabHeader';
import { Sealed } from '@/ui/kit/sealed';
import { TabPlusMenu } from './plusMenu';
import { ResumeLiveWorkout } from './resumeLiveWorkout';
import { APP_TABS, appTabOrder } from './tabList';

interface TabsFrameProps {
  animation?: 'fade';
  /** The tab bar, and what floats with it; it tells its height. */
  foot: (onHeightChange: (height: number) => void) => ReactNode;
}

/** The tabs' screens with all that lies over them. A tab is built when it is first opened, and kept from then on. */
export function TabsFrame({ animation, foot }: TabsFrameProps) {
  const [barHeight, setBarHeight] = useState(0);
  return (
    <LiveSurroundings>
      <WebTabBarInsetContext value={barHeight}>
        <View className="flex-1">
          <Tabs
            tabBar={() => null}
            // Called as a function, so the hook needs a component of its own.
            screenLayout={({ children }) => <TabPage>{children}</TabPage>}
            screenOptions={{ headerShown: false, animation }}
          >
            {APP_TABS.map(({ name }) => (
              <Tabs.Screen key={name} name={name} />
            ))}
            <Tabs.Screen name="index" />
          </Tabs>
          <TabHeaderHost orderOf={appTabOrder} tools={<HeaderDebugSwitcher />} />
          <TabPlusMenu />
          {foot(setBarHeight)}
        </View>
      </WebTabBarInsetContext>
      <ResumeLiveWorkout />
    </LiveSurroundings>
  );
}

/** A browser keeps the tabs that aren't in view beneath the one that is. */
function TabPage({ children }: { children: ReactNode }) {
  const isBehind = !useIsFocused();
  const isUncovered = useSharedState(seenBeneath);
  return (
    <OutOfView value={isBehind && !isUncovered}>
      <Sealed when={isBehind} className="flex-1">
        {children}
      </Sealed>
    </OutOfView>
  );
}
