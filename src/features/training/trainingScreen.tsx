/*
 * Chooses between three views of the training tab: the page for those without a programme, a
 * skeleton while data is on its way, and the lobby. `useProgramPage` supplies the state and the
 * data. The lobby and the skeleton share one frame, in which the scene reports where its ground
 * begins and scrolling compares itself with that to recolour the header.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { rendersProgram } from '@/domain/program/gate/pageState';
import { useProgramPage } from '@/features/program/state/useProgramPage';
import { WithoutProgram } from '@/features/program/state/withoutProgram';
import { t } from '@/session/i18n/t';
import { TabScreen } from '@/ui/chrome/tabScreen';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { TrainingLobby } from './lobby/trainingLobby';
import { useStrayVariantLink } from './lobby/useStartVariantLink';
import { LobbySkeleton } from './scene/lobbySkeleton';
import { SceneGround } from './scene/workoutScene';

/** What the trainee trains, and when. */
export function TrainingScreen() {
  const page = useProgramPage();
  const onPicture = useTraineeColor('brand-gradient-foreground');
  const headerHeight = useHeaderHeight();
  // Until the scene reports a value no offset exceeds infinity, so the header keeps the picture's
  // colours. With a ground at 400 and a header of 100 it changes beyond an offset of 300.
  const [ground, setGround] = useState(Number.POSITIVE_INFINITY);
  const [scrolledPast, setScrolledPast] = useState(false);
  const { state, bootstrap, training, refresh } = page;
  const program = training?.program;
  // Waits for `training`: while that is undefined, a programme may still come and the link may
  // still be of use.
  useStrayVariantLink(training !== undefined && !program);
  const title = t('common:tabs.training');
  // Loading is left out here, so it goes on to the frame below with the skeleton in it.
  if (state.kind !== 'loading' && !rendersProgram(state)) {
    return (
      <TabScreen tab="training" title={title} ambient="workouts" onRefresh={refresh}>
        <WithoutProgram page={page} />
      </TabScreen>
    );
  }
  return (
    <TabScreen
      tab="training"
      title={title}
      ambient="workouts"
      bleedTop
      overMedia
      // The header goes on in the picture's colours until the page reaches it.
      overDark={!scrolledPast}
      onScroll={({ nativeEvent }) => setScrolledPast(nativeEvent.contentOffset.y > ground - headerHeight)}
      refreshTint={onPicture}
      backdrop={<View className="absolute inset-0 bg-background" />}
      onRefresh={refresh}
    >
      <SceneGround value={setGround}>
        {bootstrap && training && program ? (
          <TrainingLobby bootstrap={bootstrap} training={training} program={program} />
        ) : (
          <LobbySkeleton />
        )}
      </SceneGround>
    </TabScreen>
  );
}
