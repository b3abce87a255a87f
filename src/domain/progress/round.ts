import { clampToTenth, MEASUREMENT_LIMITS, MEASUREMENT_ROUND_SITES, type RoundSite } from './bodyEntries';

/** A round with the tape. Nothing is sent before its end. */
export interface MeasurementRoundState {
  /** The place of the site being measured; past the last one the round is complete. */
  index: number;
  /** Centimetres. Exactly these are sent. */
  values: Partial<Record<RoundSite, number>>;
  skipped: readonly RoundSite[];
}

export type RoundSiteStatus = 'current' | 'skipped' | 'done' | 'pending';
export type RoundWrite = { site: RoundSite; valueCm: number };

export const startMeasurementRound = (): MeasurementRoundState => ({ index: 0, values: {}, skipped: [] });

/** Undefined once the round is complete. */
export const currentRoundSite = ({ index }: MeasurementRoundState): RoundSite | undefined =>
  MEASUREMENT_ROUND_SITES[index];

export function roundSiteStatus(state: MeasurementRoundState, site: RoundSite): RoundSiteStatus {
  if (site === currentRoundSite(state)) return 'current';
  if (state.skipped.includes(site)) return 'skipped';
  return state.values[site] === undefined ? 'pending' : 'done';
}

export const roundSiteValue = ({ values }: MeasurementRoundState, site: RoundSite, start: number): number =>
  values[site] ?? start;

export function adjustRoundSite(
  state: MeasurementRoundState,
  site: RoundSite,
  delta: number,
  start: number,
): MeasurementRoundState {
  const { min, max } = MEASUREMENT_LIMITS;
  const value = clampToTenth(roundSiteValue(state, site, start) + delta, min, max);
  return { ...state, values: { ...state.values, [site]: value } };
}

const without = (skipped: readonly RoundSite[], site: RoundSite) => skipped.filter((other) => other !== site);

/** Takes what the stepper shows, and goes on to the next site. */
export const commitRoundSite = (
  state: MeasurementRoundState,
  site: RoundSite,
  start: number,
): MeasurementRoundState => ({
  index: state.index + 1,
  values: { ...state.values, [site]: roundSiteValue(state, site, start) },
  skipped: without(state.skipped, site),
});

export function skipRoundSite(state: MeasurementRoundState, site: RoundSite): MeasurementRoundState {
  const { [site]: _, ...values } = state.values;
  return { index: state.index + 1, values, skipped: [...without(state.skipped, site), site] };
}

export const goToRoundSite = (state: MeasurementRoundState, index: number): MeasurementRoundState =>
  index in MEASUREMENT_ROUND_SITES ? { ...state, index } : state;

export const roundWrites = ({ values }: MeasurementRoundState): RoundWrite[] =>
  MEASUREMENT_ROUND_SITES.flatMap((site) => {
    const valueCm = values[site];
    return valueCm === undefined ? [] : { site, valueCm };
  });
