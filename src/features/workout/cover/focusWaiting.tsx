import type { ReactNode } from 'react';
import { ProgramWaitTakeover, programWaitHeading } from '@/features/program/wait/programWaitTakeover';
import { ProgramWaitScreen } from '@/features/program/wait/waitScreen';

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

/** The same over the workout's own screen, until it has something to show. */
export const FocusWaiting = ({ waiting, children }: { waiting: boolean; children: ReactNode }) => (
  <ProgramWaitTakeover surface="workout" arrives={false} state={waiting ? WAITING : READY}>
    {children}
  </ProgramWaitTakeover>
);
