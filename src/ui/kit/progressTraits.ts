import { toPercent } from './text/numberModel';

/** What screen readers hear of a bar. Without a share, of 1, the wait is open-ended. */
export const progressTraits = (label: string | undefined, share?: number) => ({
  accessible: true,
  role: 'progressbar' as const,
  'aria-label': label,
  ...(share === undefined
    ? { 'aria-busy': true }
    : { 'aria-valuemin': 0, 'aria-valuemax': 100, 'aria-valuenow': toPercent(share) }),
});
