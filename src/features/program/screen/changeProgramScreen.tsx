/*
 * Lets the trainee pick one of four ways to another programme and then go on. Picking a row just
 * moves the tick, and the button in the footer does the leaving, so a wrong tap costs nothing. Two
 * of the ways open routes, either directly or through useProgramDoor with the name of the door.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { useProgramDoor } from '@/domain/program/import/useProgramDoor';
import { useTraining } from '@/domain/program/useTraining';
import { t } from '@/session/i18n/t';
import { ChoiceTickRow } from '@/ui/chrome/choiceTickRow';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { ProgramPage } from './programPage';

/**
 * The order here is the order on screen. Each name is also part of the testID and of two
 * translation keys, so a new door needs both texts and an entry in `go`.
 */
const DOORS = ['preset', 'edit', 'manual', 'document'] as const;

/** The ways from one's programme to another. */
export function ChangeProgramScreen() {
  const router = useRouter();
  const makeOwn = useProgramDoor();
  const { data: training } = useTraining();
  // Starts with a door chosen, so the button in the footer has somewhere to go from the first
  // render.
  const [chosen, setChosen] = useState<(typeof DOORS)[number]>('preset');
  const go = {
    preset: () => router.push('/program-presets'),
    edit: () => makeOwn('planEdit'),
    manual: () => makeOwn('built'),
    document: () => makeOwn('document'),
  };
  return (
    <ProgramPage
      title={t('training:programDoors.change')}
      subtitle={training?.program?.title ?? undefined}
      footer={
        <GlassPillButton
          variant="activity"
          tone="brand"
          testID="change-program-continue"
          label={t('training:changeProgram.continue')}
          onPress={go[chosen]}
        />
      }
    >
      <View role="radiogroup" className="gap-3">
        {DOORS.map((door) => (
          <ChoiceTickRow
            key={door}
            testID={`change-door-${door}`}
            label={t(`training:changeProgram.${door}`)}
            supportingCopy={t(`training:changeProgram.${door}Note`)}
            selected={door === chosen}
            onSelectedChange={() => setChosen(door)}
          />
        ))}
      </View>
    </ProgramPage>
  );
}
