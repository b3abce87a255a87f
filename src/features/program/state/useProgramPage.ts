/*
 * Joins the bootstrap data, the training data and the programme gate into one model with a single
 * state. The gate works from the training query, and its own state then enters the derivation
 * together with what the queries report.
 */
import { deriveProgramState, type ProgramPageState } from '@/domain/program/gate/pageState';
import { useProgramGate } from '@/domain/program/gate/useProgramGate';
import { useTraining } from '@/domain/program/useTraining';
import { useBootstrap } from '@/session/query/useBootstrap';

/** What a page needs that shows the trainee's programme, and where it stands. */
export function useProgramPage() {
  const bootstrap = useBootstrap();
  const training = useTraining();
  const gate = useProgramGate(training);
  // Data from an earlier fetch counts, so a failed refetch sets `stale` and not `failed`. If one
  // part is missing after an error, `failed` and `loading` are both true, and `deriveProgramState`
  // settles which one wins.
  const hasAll = bootstrap.data !== undefined && training.data !== undefined;
  const state: ProgramPageState = deriveProgramState({
    failed: !hasAll && (bootstrap.isError || training.isError),
    loading: !hasAll,
    availability: training.data?.availability,
    hasProgram: Boolean(training.data?.program),
    gate: gate.state,
  });
  return {
    state,
    bootstrap: bootstrap.data,
    training: training.data,
    /** What is shown is older than the trainee thinks. */
    stale: training.isRefetchError || bootstrap.isRefetchError,
    // The gate's retry isn't awaited; the promise settles with the two refetches.
    async refresh() {
      gate.retry();
      await Promise.all([bootstrap.refetch(), training.refetch()]);
    },
  };
}

export type ProgramPageModel = ReturnType<typeof useProgramPage>;
