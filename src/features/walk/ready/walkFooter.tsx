import { View } from 'react-native';
import { type ActivityMode, modeStartLabel } from '@/domain/walks/activityModes';
import { useClockSeconds, type WalkClock } from '@/domain/watch/walkPause';
import { mmss } from '@/session/format';
import { t } from '@/session/i18n/t';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { Panel } from '@/ui/kit/panel';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { FooterScrim } from '@/ui/kit/sheets/sheetFooter';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ACTIVITY_LIVE_COPY } from '../activityLiveCopy';
import type { Recovery } from '../live/recoveryCard';

/** The landscape sinks into the page slowly. */
const SCENE_SCRIM_RISE = 190;

interface WalkFooterProps {
  mode: ActivityMode;
  overScene: boolean;
  starting: boolean;
  onStart: () => void;
  /** The activity that is under way without a board, since the app may not know where the phone is. */
  running: RunningWalk | null;
}

interface RunningWalk {
  clock: WalkClock;
  finishing: boolean;
  recovery: Recovery | null;
  onFinish: () => void;
}

/** The large button at the foot of the screen. */
export function WalkFooter({ mode, overScene, starting, onStart, running }: WalkFooterProps) {
  const paddingBottom = useStableBottomInset() + 12;
  return (
    <View className="absolute inset-x-0 bottom-0 z-10" style={PASS_TOUCHES}>
      <FooterScrim rise={overScene ? SCENE_SCRIM_RISE : undefined} />
      <View className="gap-3 bg-background px-5" style={{ paddingBottom }}>
        {running ? (
          <Running {...running} mode={mode} />
        ) : (
          <GlassPillButton
            testID="activity-start"
            variant="activity"
            tone="brand"
            label={modeStartLabel(mode)}
            busy={starting}
            onPress={onStart}
          />
        )}
      </View>
    </View>
  );
}

function Running({ mode, clock, finishing, recovery, onFinish }: RunningWalk & { mode: ActivityMode }) {
  return (
    <>
      {recovery && (
        <Text className="text-center text-muted-foreground text-sm">{t('app:walk.stillWalkingHint')}</Text>
      )}
      <ActivityClockPill elapsed={useClockSeconds(clock)} />
      {recovery && (
        <GlassPillButton
          variant="activity"
          tone="brand"
          label={t(ACTIVITY_LIVE_COPY[mode].keep)}
          onPress={recovery.onContinue}
        />
      )}
      <GlassPillButton
        testID="activity-finish"
        variant="activity"
        label={t(ACTIVITY_LIVE_COPY[mode].finish)}
        busy={finishing}
        onPress={onFinish}
      />
      {recovery && (
        <GlassPillButton variant="activity" label={t('app:walk.discardWalk')} onPress={recovery.onDiscard} />
      )}
    </>
  );
}

const ActivityClockPill = ({ elapsed }: { elapsed: number }) => (
  <Panel
    {...READ_AS_ONE}
    aria-label={`${t('app:walk.elapsedLabel')}: ${mmss(elapsed)}`}
    radius={23}
    className="h-11.5 self-center"
    surfaceClassName="h-full justify-center px-6"
  >
    <BidiText className="font-sans-bold text-title">{mmss(elapsed)}</BidiText>
  </Panel>
);
