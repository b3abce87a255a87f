/*
 * Fills the programme page while there is no programme in force. The state of the page decides
 * between an invitation to start and a notice of how far things are, and whether the start doors
 * are shown beneath. The doors and the footer button share one condition and one selection, so
 * they come and go together. A safety hold takes away both, along with the state, and leaves its
 * own notice.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { useProgramDoor } from '@/domain/program/import/useProgramDoor';
import { PROGRAM_SCREEN_TITLE } from '@/domain/program/programCopy';
import { t } from '@/session/i18n/t';
import { SafetyHoldNotice } from '@/ui/kit/noticeBanner';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { StateMessage } from '@/ui/kit/stateMessage';
import { TrainingSafetyNotices } from '../safety/trainingSafetyNotices';
import { ProgramStateNotice } from '../state/programStateNotice';
import type { ProgramPageModel } from '../state/useProgramPage';
import { ProgramPage } from './programPage';
import { type StartDoor, StartDoors } from './startDoors';

/**
 * Each list must hold the door that `selected` falls back to: 'generate' in this one, 'manual' in
 * the next.
 */
const ALL: readonly StartDoor[] = ['generate', 'manual', 'document'];
/** The coach has just said what stands in its way. */
const BY_ONESELF: readonly StartDoor[] = ['manual', 'document'];

/** Stands in the programme's place while there is none: how far it has come, and the ways to one. */
export function FirstProgram({ page: { state, bootstrap, refresh } }: { page: ProgramPageModel }) {
  const router = useRouter();
  const makeOwn = useProgramDoor();
  const [chosen, setChosen] = useState<StartDoor | null>(null);
  // A bootstrap that hasn't arrived counts as not held.
  const isHeld = bootstrap?.safetyHeld === true;
  const isAbsent = state.kind === 'absent';
  const doors = isAbsent ? ALL : BY_ONESELF;
  // The choice outlives a change of state, so it is checked against the doors on offer now.
  // Someone who chose 'generate' while the programme was absent and then got a refusal has that
  // door no longer, and 'manual' is selected instead.
  const selected = doors.find((door) => door === chosen) ?? (isAbsent ? 'generate' : 'manual');
  // In the other states the notice stands alone, and the view around it is centred for that.
  const hasDoors = !isHeld && (isAbsent || state.kind === 'proposed' || state.kind === 'refused');
  // Has an entry for each StartDoor, and 'generate' runs the same refresh as pulling the page or
  // retrying from the notice.
  const go = {
    generate: refresh,
    manual: () => makeOwn('built'),
    document: () => makeOwn('document'),
  };
  return (
    <ProgramPage
      title={PROGRAM_SCREEN_TITLE}
      onRefresh={refresh}
      footer={
        hasDoors && (
          <GlassPillButton
            variant="activity"
            tone={isAbsent ? 'brand' : 'default'}
            testID="program-start"
            label={t('training:programStart.continue')}
            onPress={go[selected]}
          />
        )
      }
    >
      <TrainingSafetyNotices showRebuildOutcome={false} />
      {isHeld && (
        <View className="-mx-5">
          <SafetyHoldNotice />
        </View>
      )}
      {!isHeld &&
        (isAbsent ? (
          <StateMessage
            layout="inline"
            tone="needs-you"
            title={t('training:programStart.title')}
            body={t('training:programStart.detail')}
          />
        ) : (
          <View className={hasDoors ? undefined : 'grow justify-center'}>
            <ProgramStateNotice
              state={state}
              onRetry={refresh}
              onAnswerMissing={() => router.push('/missing-details')}
            />
          </View>
        ))}
      {hasDoors && <StartDoors doors={doors} selected={selected} onSelect={setChosen} />}
    </ProgramPage>
  );
}
