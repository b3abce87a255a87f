import { BODY_WEIGHT_KG } from '@/contracts/journey/limits';
import type { Progress, ProgressPoint } from '@/contracts/journey/progress';
import { copyTable } from '@/domain/words/copyTable';
import type { LocalDate } from '@/session/days/dates';
import { kgTenth } from '@/session/format';
import { t } from '@/session/i18n/t';

// What the service takes, and steps that scales and tapes can tell apart.
export const WEIGHT_LIMITS = { ...BODY_WEIGHT_KG, step: 0.1 };
export const MEASUREMENT_LIMITS = { min: 5, max: 250, step: 0.5 };

const WEIGHT_START_KG = 70;

/** The tape goes around in this order, and begins there for somebody who was never measured. */
const MEASUREMENT_START_CM = { waist: 80, hip: 95, chest: 95, arm: 32, thigh: 55, neck: 37 };
export type RoundSite = keyof typeof MEASUREMENT_START_CM;
export const MEASUREMENT_ROUND_SITES = Object.keys(MEASUREMENT_START_CM) as RoundSite[];

const isRoundSite = (name: string | undefined): name is RoundSite =>
  name !== undefined && name in MEASUREMENT_START_CM;

export const MEASUREMENT_SITE_LABELS = copyTable({
  waist: 'app:progress.measurement.sites.waist',
  hip: 'app:progress.measurement.sites.hip',
  chest: 'app:progress.measurement.sites.chest',
  arm: 'app:progress.measurement.sites.arm',
  thigh: 'app:progress.measurement.sites.thigh',
  neck: 'app:progress.measurement.sites.neck',
});

export const measurementSiteLabel = (name: string | undefined): string =>
  isRoundSite(name) ? MEASUREMENT_SITE_LABELS[name] : t('app:progress.measurement.label');

/** What the body read last, from which the next entry sets out. */
export interface ProgressEntrySeeds {
  weight: Pick<ProgressPoint, 'deviceDate' | 'localDate' | 'value'> | null;
  sites: Partial<Record<RoundSite, { value: number; localDate: LocalDate }>>;
}

export const NO_SEEDS: ProgressEntrySeeds = { weight: null, sites: {} };

export function buildProgressEntrySeeds({ weight, measurements }: Progress): ProgressEntrySeeds {
  const sites: ProgressEntrySeeds['sites'] = {};
  for (const { name, value, localDate } of measurements) {
    if (isRoundSite(name)) sites[name] = { value, localDate };
  }
  return { weight: weight.at(-1) ?? null, sites };
}

export const measurementStartFor = (site: RoundSite, { sites }: ProgressEntrySeeds): number =>
  sites[site]?.value ?? MEASUREMENT_START_CM[site];

export const clampToTenth = (value: number, min: number, max: number): number =>
  Math.round(10 * Math.min(max, Math.max(min, value))) / 10;

/** Before the first weigh-in it sets out from what was told. */
export const weightStartFor = ({ weight }: ProgressEntrySeeds, toldKg: number | null): number =>
  clampToTenth(weight?.value ?? toldKg ?? WEIGHT_START_KG, WEIGHT_LIMITS.min, WEIGHT_LIMITS.max);

export const formatTenth = kgTenth;

/** "+0.5", "-0.5", "0.0" */
export const signedTenth = (change: number): string => (change > 0 ? '+' : '') + formatTenth(change);
