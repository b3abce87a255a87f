import { Portal } from '@rn-primitives/portal';
import { MealsUnderWay } from '@/app/root/mealsUnderWay';
import { NotificationPromptBridge } from '@/app/root/notificationPromptBridge';
import { ShellClock } from '@/app/root/shellClock';
import { Overlays } from '@/app/tabs/tabOverlays';
import { SessionCoverOverlay } from '@/features/workout/cover/sessionCoverOverlay';

/** What goes on beside and over every screen once a trainee is in the app. It isn't part of the start. */
export const InsideApp = ({ ready }: { ready: boolean }) => (
  <>
    <ShellClock />
    <SessionCoverOverlay />
    <MealsUnderWay ready={ready} />
    <NotificationPromptBridge ready={ready} />
    <Portal name="tabs-overlays">
      <Overlays />
    </Portal>
  </>
);
