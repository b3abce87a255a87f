import { LiveSessionOverlay } from '@/app/live/liveSessionOverlay';
import { usePrefetchChatOpenings } from '@/domain/chat/openings';
import { useProgramWaitArt } from '@/features/program/wait/useProgramWaitArt';
import { AndroidTabBar } from './androidTabBar';
import { TabsFrame } from './tabsFrame';

/** The tabs of the phone, and of a browser that shows the app as a phone does. */
export function TabsLayout() {
  usePrefetchChatOpenings();
  useProgramWaitArt(true);
  return (
    <TabsFrame
      foot={(onHeightChange) => (
        <>
          <LiveSessionOverlay />
          <AndroidTabBar onHeightChange={onHeightChange} />
        </>
      )}
    />
  );
}
