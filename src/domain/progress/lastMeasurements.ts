import type { Progress, ProgressPoint } from '@/contracts/journey/progress';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useProgress } from './useProgress';

/** What the longest summary tells, for who has ever taken the tape: a month may lie between two rounds. */
export function useLastMeasurements(): { measurements: readonly ProgressPoint[]; isPending: boolean } {
  const isMeasured = typeof useBootstrap().data?.checkins?.measurements.daysSince === 'number';
  const { data, isPending } = useProgress(90, isMeasured);
  return { measurements: data?.measurements ?? [], isPending: isMeasured && isPending };
}

/** The last reading of a site, and the one that it is compared with. */
const LEAST_READINGS = 2;

/** A summary tells of its last days only: where they hold too few readings of a site, those before them stand there too. */
export function withLastMeasurements(progress: Progress, measurements: readonly ProgressPoint[]): Progress {
  const before = [...new Set(measurements.map(({ name }) => name))].flatMap((site) => {
    const isOfSite = ({ name }: ProgressPoint) => name === site;
    const known = progress.measurements.filter(isOfSite);
    const missing = Math.max(0, LEAST_READINGS - known.length);
    const earlier = measurements.filter(
      (point) => isOfSite(point) && (!known[0] || point.localDate < known[0].localDate),
    );
    return earlier.slice(earlier.length - missing);
  });
  if (before.length === 0) return progress;
  before.sort((one, other) => one.localDate.localeCompare(other.localDate));
  return { ...progress, measurements: [...before, ...progress.measurements] };
}
