/*
 * Shows the latest message about a walk that the watch runs, on the same live board as the phone's
 * own walk. Nothing is measured here: the numbers come from the message, and finishing sends a
 * command instead of changing the walk. Once the message says that the walk is over, a closing
 * page takes the board's place, and its button clears liveWalk.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { commandLiveWalk, liveWalk, mirrorDisconnected, walkTerminal } from '@/domain/watch/liveWalk';
import type { WalkLiveMessage } from '@/domain/watch/messages';
import { t } from '@/session/i18n/t';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { DrawerGrabber } from '@/ui/chrome/pullDownToDismiss';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { ActivityLiveScreen } from './live/activityLiveScreen';
import { useWalkPauseControl } from './live/useWalkPauseControl';
import { WalkLiveControls } from './live/walkLiveControls';

/** A walk that the watch runs, as the phone hears of it. */
export function WatchWalkMirrorScreen({ walk }: { walk: WalkLiveMessage }) {
  const router = useRouter();
  const leave = () => leaveRoute(router, '/');
  // Called before the early return, since hooks must run in the same order on each render.
  const pause = useWalkPauseControl(true);
  if (walkTerminal(walk)) {
    return (
      <View className="flex-1 items-center justify-center gap-6 bg-background px-8">
        <Text variant="heading" className="text-center">
          {t(walk.state === 'ended' ? 'app:walk.ended' : 'app:walk.cancelled')}
        </Text>
        <Button
          onPress={() => {
            // The phone's own walk can begin again.
            liveWalk.set(null);
            leave();
          }}
        >
          {t('common:actions.finish')}
        </Button>
      </View>
    );
  }
  // The message's seconds go in as a stopped time, so the clock moves on with new messages; 1230
  // meters become 1.23 km.
  return (
    <View className="flex-1 bg-background">
      <ActivityLiveScreen
        mode="walk"
        clock={{ startedAt: '', stoppedAt: walk.elapsedSeconds }}
        distanceKm={walk.meters / 1000}
        heartRateBpm={walk.heartRateBpm}
        route={walk.route}
        covered={false}
        finishing={false}
        recovery={null}
        controls={<WalkLiveControls />}
        pause={pause}
        onClose={leave}
        onFinish={() => {
          // The message's age is taken at the press, since a silent watch sends nothing that would
          // render this anew.
          if (!mirrorDisconnected(walk, Date.now())) commandLiveWalk('end');
        }}
      />
      <DrawerGrabber />
    </View>
  );
}
