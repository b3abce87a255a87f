import { Portal } from '@rn-primitives/portal';
import { HealthPreAskHost } from '@/features/healthPreAsk/healthPreAskHost';
import { SessionCoverOverlay } from '@/features/workout/cover/sessionCoverOverlay';
import { DeviceLinks } from './deviceLinks';
import { HealthNudges } from './healthNudges';
import { MealThinking } from './mealThinking';
import { NotificationPresses } from './notificationPresses';
import { type InsideAppProps, NotificationPromptBridge } from './notificationPromptBridge';
import { Overlays } from './overlays';
import { ReminderSchedule } from './reminderSchedule';
import { SessionLife } from './sessionLife';
import { ShellClock } from './shellClock';
import { UntoldRefusals } from './untoldRefusals';

/** What goes on beside and over every screen once a trainee is in the app. It isn't part of the start. */
export const InsideApp = ({ ready, hasSignedIn }: InsideAppProps) => (
  <>
    <SessionLife ready={ready} />
    <ReminderSchedule />
    <NotificationPresses />
    <HealthNudges />
    <HealthPreAskHost />
    <DeviceLinks />
    <ShellClock />
    <UntoldRefusals />
    <SessionCoverOverlay />
    <MealThinking />
    <NotificationPromptBridge ready={ready} hasSignedIn={hasSignedIn} />
    <Portal name="tabs-overlays">
      <Overlays />
    </Portal>
  </>
);
