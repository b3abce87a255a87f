import type { QueryClient } from '@tanstack/react-query';

/** The request for a first programme runs as a mutation under this key, and its outcome stands for all screens. */
export const ENSURE_PROGRAM_KEY = ['trainee', 'training', 'ensure-program'] as const;

/** Forgets that outcome, so that the programme is asked for again: the trainee's answers have changed. */
export function resetProgramGate(queryClient: QueryClient): void {
  const mutations = queryClient.getMutationCache();
  for (const mutation of mutations.findAll({ mutationKey: ENSURE_PROGRAM_KEY })) mutations.remove(mutation);
}
