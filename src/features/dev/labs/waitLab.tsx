/*
 * Plays a scripted wait, picked by the `case` parameter of the route, through the takeover and
 * notice of the program feature. The screen holds only a run counter; raising it makes
 * `useWaitPreview` start the script again. The state that the script has reached then decides what
 * shows: a notice, or an answer with the time it took and a button to replay.
 */
import { useLocalSearchParams } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { rendersProgram } from '@/domain/program/gate/pageState';
import { ProgramStateNotice } from '@/features/program/state/programStateNotice';
import { ProgramWaitTakeover } from '@/features/program/wait/programWaitTakeover';
import { t } from '@/session/i18n/t';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { useWaitPreview } from './useWaitPreview';
import { type WaitPreview, waitPreviewCase } from './waitPreviewCases';

/** Waits for the programme or a workout, without a service that answers. */
export function WaitLabScreen() {
  const { case: id } = useLocalSearchParams<{ case?: string }>();
  const [run, setRun] = useState(0);
  const preview = waitPreviewCase(id);
  // The key remounts Run when the case changes, so nothing of the former script is left. A replay
  // keeps the key and raises `run`, which restarts the effect in place.
  return <Run key={preview.id} preview={preview} run={run} onReplay={() => setRun((now) => now + 1)} />;
}

interface RunProps {
  preview: WaitPreview;
  run: number;
  onReplay: () => void;
}

function Run({ preview, run, onReplay }: RunProps) {
  const { label, surface, fullscreen, arrives } = preview;
  const { state, startedAt } = useWaitPreview(preview, run);
  // Answer measures its time once, at mount, so `startedAt` as its key gives a new run a new
  // measure.
  const content = rendersProgram(state) ? (
    <Answer key={startedAt} startedAt={startedAt} onReplay={onReplay} />
  ) : (
    <View className="px-5">
      <ProgramStateNotice state={state} surface={surface} onRetry={onReplay} />
    </View>
  );
  // Here the takeover stands inside the layout, so the header stays in view and in use.
  if (!fullscreen) {
    return (
      <LabLayout label={label}>
        <ProgramWaitTakeover fullscreen={false} state={state} surface={surface}>
          {content}
        </ProgramWaitTakeover>
      </LabLayout>
    );
  }
  // Here the takeover wraps the layout, header included, and so covers the whole screen.
  return (
    <ProgramWaitTakeover arrives={arrives} state={state} surface={surface}>
      <LabLayout label={label}>{content}</LabLayout>
    </ProgramWaitTakeover>
  );
}

const LabLayout = ({ label, children }: { label: string; children: ReactNode }) => (
  <ScreenLayout
    growContent
    ambient="workouts"
    header={(scroll) => <BackTitleHeader scroll={scroll} title={label} />}
  >
    {children}
  </ScreenLayout>
);

function Answer({ startedAt, onReplay }: { startedAt: number; onReplay: () => void }) {
  // The initial value is kept from mount, so later renders do not move the number. A script that
  // is ready at 300 shows about 300, plus the delay of timer and render.
  const [ms] = useState(() => Date.now() - startedAt);
  return (
    <View className="flex-1 justify-center gap-4 px-5">
      <Text className="text-center text-muted-foreground text-sm">{t('dev:waitLab.shownAfter', { ms })}</Text>
      <Button onPress={onReplay}>{t('dev:waitLab.replay')}</Button>
    </View>
  );
}
