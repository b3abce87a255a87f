import { XIcon } from 'phosphor-react-native/src/icons/X';
import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { ProgramWaitTakeover, programWaitHeading } from '@/features/program/wait/programWaitTakeover';
import { ProgramWaitScreen } from '@/features/program/wait/waitScreen';
import { useSettled } from '@/platform/useSettled';
import { t } from '@/session/i18n/t';
import { HEADER_CONTROL_TOP } from '@/ui/kit/headerMetrics';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { useFocusTopInset } from '../screen/insets';
import { landCover } from './sessionCover';

/** Shown while a workout opens. */
export const FocusWaitScreen = () => (
  <ProgramWaitScreen
    fullscreen
    waiting
    heading={programWaitHeading('loading', 'workout')}
    testID="focus-wait-screen"
  />
);

const WAITING = { kind: 'loading' };
const READY = { kind: 'ready' };

/** A workout opens sooner, unless the line is bad. */
const PATIENCE_MS = 3000;

interface FocusWaitingProps {
  waiting: boolean;
  onLeave: () => void;
  children: ReactNode;
}

/** The same over the workout's own screen, until it has something to show. Nobody is held there for long. */
export function FocusWaiting({ waiting, onLeave, children }: FocusWaitingProps) {
  const top = useFocusTopInset() + HEADER_CONTROL_TOP;
  const isLong = useSettled(Number(waiting), PATIENCE_MS) > 0 && waiting;
  useEffect(() => {
    // It would hide the way out.
    if (isLong) landCover();
  }, [isLong]);
  return (
    <>
      <ProgramWaitTakeover surface="workout" arrives={false} state={waiting ? WAITING : READY}>
        {children}
      </ProgramWaitTakeover>
      {isLong && (
        <View className="absolute start-5" style={{ top }}>
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            fallbackIcon={<Icon as={XIcon} preset="navigation" />}
            accessibilityLabel={t('ui:sheet.close')}
            onPress={onLeave}
          />
        </View>
      )}
    </>
  );
}
