import { queryOptions } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { queryKeys } from '@/session/query/queryKeys';

export const PALETTE_STALE_MS = 3_600_000;
export const PALETTE_GC_MS = 7_200_000;

/** Every exercise that can be picked. It changes rarely, and all exercise screens read it. */
export const exercisePaletteQuery = (api: TraineeApiClient) =>
  queryOptions({
    queryKey: queryKeys.exercisePalette,
    queryFn: () => api.exercisePalette.list({}),
    staleTime: PALETTE_STALE_MS,
    gcTime: PALETTE_GC_MS,
    refetchOnWindowFocus: false,
  });
