/*
 * Shows the seconds of a rest in large digits, the set and exercise it belongs to, and two
 * buttons. The rest comes in as a prop and useRestSeconds gives its seconds; both buttons go out
 * through actions, so this component holds no state that could drift from the rest.
 */
import { View } from 'react-native';
import { SESSION_REST_COPY } from '@/domain/words/sessionCopy';
import { mmss } from '@/session/format';
import type { LiveRest } from '@/session/shell/rest';
import { useRestSeconds } from '@/session/shell/restTimer';
import { REST_NUDGE_SECONDS } from '@/ui/chrome/sessionRestBar';
import { AnimatedNumber } from '@/ui/kit/animatedNumber';
import { Button } from '@/ui/kit/button';
import { Text } from '@/ui/kit/text';
import { fontSizes } from '@/ui/kit/theme/tokens';
import type { RestActions } from '../screen/useSessionRest';

/** The rest before the next set, readable from the far end of the bench. */
export function RestClock({ rest, actions }: { rest: LiveRest; actions: RestActions }) {
  const seconds = useRestSeconds(rest);
  const { setOrdinal, setTotal, exerciseName } = rest.context;
  // The line under the digits and the label of the toggle both follow this one flag, so they can't
  // contradict each other.
  const paused = rest.phase === 'paused';
  // The digits stay at their own size whatever the system's font scale, as their line height is a
  // fixed number. REST_NUDGE_SECONDS goes into the short label, the spoken label and the call, so
  // the button adds what it says.
  return (
    <View className="items-center gap-6">
      <View role="timer" aria-label={mmss(seconds)} className="items-center">
        <AnimatedNumber
          value={seconds}
          format={mmss}
          lineHeight={fontSizes['activity-timer'].lineHeight}
          maxFontSizeMultiplier={1}
          className="font-numeric text-activity-timer text-session-fg"
        />
        <Text className="text-session-muted">
          {paused ? SESSION_REST_COPY.restPaused : SESSION_REST_COPY.restBeforeSet(setOrdinal, setTotal)}
        </Text>
        <Text numberOfLines={1} className="font-sans-bold text-session-fg text-xl">
          {exerciseName}
        </Text>
      </View>
      <View className="flex-row gap-3">
        <Button variant="secondary" onPress={actions.toggle}>
          {paused ? SESSION_REST_COPY.restResume : SESSION_REST_COPY.restPause}
        </Button>
        <Button
          variant="secondary"
          accessibilityLabel={SESSION_REST_COPY.restAdd(REST_NUDGE_SECONDS)}
          onPress={() => actions.add(REST_NUDGE_SECONDS)}
        >
          {SESSION_REST_COPY.restAddShort(REST_NUDGE_SECONDS)}
        </Button>
      </View>
    </View>
  );
}
