// The little line on a walk's card that tells how the pace went.

export interface TraceSample {
  at: number;
  /** Covered until then. */
  meters: number;
}

const TRACE_BUCKET_MS = 45_000;
const MOST_SAMPLES = 14;
const FEWEST_SAMPLES = 3;
const LEAST_METERS = 400;
/** Metres a second; with less between the fastest and the slowest, the line is flat. */
const LEAST_SPREAD = 0.15;

export function pushTraceSample(samples: readonly TraceSample[], sample: TraceSample): TraceSample[] {
  const last = samples.at(-1);
  if (last && sample.at - last.at < TRACE_BUCKET_MS) return [...samples];
  return [...samples, sample].slice(-MOST_SAMPLES);
}

/** From 0, the slowest, to 1; empty while there is too little to tell. */
export function traceLine(samples: readonly TraceSample[]): number[] {
  const covered = (samples.at(-1)?.meters ?? 0) - (samples[0]?.meters ?? 0);
  if (samples.length < FEWEST_SAMPLES || covered < LEAST_METERS) return [];
  const speeds = samples.slice(1).map(({ at, meters }, index) => {
    const before = samples[index];
    const seconds = before ? (at - before.at) / 1000 : 0;
    return before && seconds > 0 ? Math.max(0, meters - before.meters) / seconds : 0;
  });
  const slowest = Math.min(...speeds);
  const spread = Math.max(...speeds) - slowest;
  return speeds.map((speed) => (spread < LEAST_SPREAD ? 0.5 : (speed - slowest) / spread));
}

/** How far the kilometre at hand has come. */
export const goalFraction = (km: number | null): number => Math.min(Math.max((km ?? 0) % 1, 0), 1);
