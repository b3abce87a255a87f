export interface RampRung {
  reps: number;
  /** null while the working load isn't known. */
  loadKg: number | null;
}

/** On the way up to the working load. */
const RAMP_LADDER = [
  { fractionOfWorking: 0.5, reps: 6 },
  { fractionOfWorking: 0.75, reps: 3 },
];

/** A pair of the smallest plates. */
const USUAL_STEP_KG = 2.5;

/** Binary fractions may fall a hair short of a whole number of steps. */
const TOLERANCE = 1e-9;

/** The sets that lead up to a working load, rounded down to what can be loaded. */
export function rampRungs(workingKg: number | null, loadStepKg: number | null): RampRung[] {
  const step = loadStepKg && loadStepKg > 0 ? loadStepKg : USUAL_STEP_KG;
  return RAMP_LADDER.map(({ fractionOfWorking, reps }) => {
    if (!workingKg || workingKg <= 0) return { reps, loadKg: null };
    const loadable = Math.floor((workingKg * fractionOfWorking) / step + TOLERANCE) * step;
    const loadKg = Math.min(Math.max(loadable, step), workingKg);
    return { reps, loadKg: Math.round(loadKg * 100) / 100 };
  });
}
