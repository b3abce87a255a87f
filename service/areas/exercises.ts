/*
 * Lists the exercises that a trainee can pick from, chosen by the request that their stored basis
 * gives.
 */
import { exercisePalette as paletteFor } from '../exerciseRecords';
import { signedIn } from '../procedures';
import { requestOf, storedBasis } from '../programs';

/**
 * Stands in when there is no request yet: a gym, the highest experience and no injury.
 */
const UNTOLD = {
  equipment: ['gym' as const],
  level: 'advanced' as const,
  injury: { regions: [], avoid: [] },
  gentle: false,
};

export const exercisePalette = {
  list: signedIn.exercisePalette.list.handler(({ context: { trainee } }) => {
    const candidates = paletteFor(requestOf(storedBasis(trainee)) ?? UNTOLD);
    return candidates.length
      ? { kind: 'available' as const, candidates }
      : { kind: 'none' as const, reason: 'no_palette' as const };
  }),
};
