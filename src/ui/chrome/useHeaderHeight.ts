import { headerHeightFor } from '@/ui/kit/headerMetrics';
import { useStableTopInset } from './stableInsets';

/** A screen header's full height, from the window's top or from the given inset. */
export function useHeaderHeight({ topInset }: { topInset?: number } = {}): number {
  const stable = useStableTopInset();
  return headerHeightFor(topInset ?? stable);
}
