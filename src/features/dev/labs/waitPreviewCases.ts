import type { ProgramPageState } from '@/domain/program/gate/pageState';
import type { WaitSurface } from '@/features/program/wait/programWaitTakeover';
import { t } from '@/session/i18n/t';

/** The states whose kind says all. */
type PlainState = Exclude<ProgramPageState, { kind: 'proposed' | 'refused' }>;

export interface WaitPreview {
  id: string;
  label: string;
  surface: WaitSurface;
  /** The wait covers the header too. */
  fullscreen: boolean;
  /** A wait over the whole screen slides in; otherwise it is there from the start. */
  arrives: boolean;
  /** `at` counts in milliseconds from the start. */
  steps: readonly [PlayStep, ...PlayStep[]];
}
type PlayStep = { at: number; state: PlainState };

const step = (at: number, kind: PlainState['kind']): PlayStep => ({ at, state: { kind } });
const QUICK: WaitPreview['steps'] = [step(0, 'loading'), step(300, 'ready')];
const PROGRAM = { surface: 'program', fullscreen: true, arrives: true } as const;
const WORKOUT = { ...PROGRAM, surface: 'workout' } as const;

const FIRST: WaitPreview = {
  id: 'program',
  label: t('dev:waitLab.case.program'),
  ...PROGRAM,
  steps: QUICK,
};

/** How the answer to a wait may come, as short scripts. */
export const WAIT_PREVIEW_CASES: readonly WaitPreview[] = [
  FIRST,
  {
    id: 'slow',
    label: t('dev:waitLab.case.slow'),
    ...PROGRAM,
    steps: [step(0, 'loading'), step(5000, 'ready')],
  },
  {
    id: 'building',
    label: t('dev:waitLab.case.building'),
    ...PROGRAM,
    // Between the two answers the page has nothing to show, for one frame.
    steps: [step(0, 'loading'), step(300, 'absent'), step(316, 'building'), step(4000, 'ready')],
  },
  { id: 'workout', label: t('dev:waitLab.case.workout'), ...WORKOUT, steps: QUICK },
  { id: 'session', label: t('dev:waitLab.case.session'), ...WORKOUT, arrives: false, steps: QUICK },
  { id: 'inline', label: t('dev:waitLab.case.inline'), ...PROGRAM, fullscreen: false, steps: QUICK },
  {
    id: 'offline',
    label: t('dev:waitLab.case.offline'),
    ...PROGRAM,
    steps: [step(0, 'loading'), step(1200, 'offline')],
  },
];

export const waitPreviewCase = (id: string | undefined): WaitPreview =>
  WAIT_PREVIEW_CASES.find((one) => one.id === id) ?? FIRST;
