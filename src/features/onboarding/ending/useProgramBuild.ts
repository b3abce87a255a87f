import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import type { ProgramGenerationOutcome } from '@/contracts/training/generation';
import { mayReplaceProgram } from '@/domain/program/askToReplace';
import { currentTrainingQuery } from '@/domain/program/currentTraining';
import { REBUILD_PROGRAM_KEY } from '@/domain/program/rebuildProgram';
import { promptly } from '@/features/signIn/requests';
import { useToday } from '@/session/days/useToday';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { TRANSPORT_TIMEOUT_MS } from '@/session/transport/sessionFetch';
import { useSession } from '@/session/useSession';
import { buildProgramSteps, type RationaleStep } from './rationaleSteps';

/** So long a programme takes, also one whose answer was lost. */
const BUILDING_MS = 5000;

type ProgramBuildState =
  { phase: 'idle' } | { phase: 'building' } | { phase: 'revealing'; steps: RationaleStep[] };

type Build = { releaseExit: () => void; next: (() => Promise<void>) | null };

/**
 * The end of the interview: the programme is built behind a wait, then its reasons are revealed. `holdExit` keeps the
 * trainee in onboarding meanwhile, though the service may already call the intake complete.
 */
export function useProgramBuild(holdExit: () => () => void) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { movement } = useToday();
  const [state, setState] = useState<ProgramBuildState>({ phase: 'idle' });
  const running = useRef<Build | null>(null);

  const readStatus = async () =>
    (await promptly((signal) => api.training.planFreshness({}, { signal }))).status;
  /** A line that breaks off meanwhile can keep the answer for minutes, so we also look whether the programme stands. */
  async function recalculate(signal: AbortSignal): Promise<ProgramGenerationOutcome> {
    let looks: ReturnType<typeof setInterval> | undefined;
    const standing = new Promise<ProgramGenerationOutcome>((goOn) => {
      looks = setInterval(async () => {
        const status = await readStatus().catch(() => null);
        if (status === 'current') goOn({ status: 'active' });
      }, BUILDING_MS);
    });
    const answer = api.training.recalculateProgram({}, { signal });
    return Promise.race([answer, standing]).finally(() => clearInterval(looks));
  }
  const { mutateAsync: rebuildProgram } = useMutation({
    mutationKey: REBUILD_PROGRAM_KEY,
    // Each try looks first: one whose answer was lost may have built it.
    mutationFn: () =>
      sendAgain(
        async (signal): Promise<ProgramGenerationOutcome> =>
          (await readStatus()) === 'current' ? { status: 'active' } : recalculate(signal),
        { deadline: TRANSPORT_TIMEOUT_MS, pause: () => BUILDING_MS },
      ),
    // Also where it failed: then, too, it may stand.
    onSettled: () => void happened(queryClient, 'programme'),
    gcTime: Number.POSITIVE_INFINITY,
  });

  const readTraining = () =>
    promptly(() => queryClient.fetchQuery({ ...currentTrainingQuery(api, movement), staleTime: 0 }));

  function reset() {
    running.current?.releaseExit();
    running.current = null;
    setState({ phase: 'idle' });
  }

  useEffect(
    () => () => {
      running.current?.releaseExit();
      running.current = null;
    },
    [],
  );

  /** The reasons of the new programme; none when there is no new one, which holds nobody up. */
  async function buildSteps(): Promise<RationaleStep[]> {
    // The way into the app may have broken off behind a programme that stands already.
    const standing = await readStatus().catch(() => null);
    if (standing === 'current') return [];
    // Who answers anew may have a programme of their own.
    if (standing === 'outdated') {
      await readTraining();
      if (!(await mayReplaceProgram(queryClient))) return [];
    }
    const { status } = await rebuildProgram();
    return status === 'active' ? buildProgramSteps((await readTraining()).rationale) : [];
  }

  async function goOn(build: Build, next: () => Promise<void>) {
    build.next = null;
    build.releaseExit();
    await next().finally(reset);
  }

  return {
    state,

    /** Raises the wait; false when a build is already under way. */
    begin(): boolean {
      if (running.current) return false;
      running.current = { releaseExit: holdExit(), next: null };
      setState({ phase: 'building' });
      return true;
    },

    /** Builds the programme, reveals its reasons when it has any, and then runs `next`. */
    async buildThen(next: () => Promise<void>): Promise<void> {
      const build = running.current;
      const steps = await buildSteps().catch((error: unknown) => {
        console.warn('[onboarding] building the program at the end of the interview failed', error);
        return [];
      });
      // The flow was left meanwhile.
      if (!build || running.current !== build) return;
      if (steps.length === 0) return goOn(build, next);
      build.next = next;
      setState({ phase: 'revealing', steps });
    },

    /** Ends the reveal, by itself or by a tap. */
    finish(): void {
      const build = running.current;
      if (build?.next) goOn(build, build.next);
    },

    reset,
  };
}
