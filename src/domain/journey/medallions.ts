/*
 * Turns an award or a podium record into the two faces of a coin. Both end in the same kind of
 * design, whose metal follows from a tone and from whether the coin is earned. The colours stay in
 * one table, and a design carries only the name of its metal.
 */
import type { JourneyAward } from '@/contracts/journey/journey';
import { formatTraineeDate, type LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { awardName, awardRemainingAmount, awardUnitLabel } from './awardWords';
import type { PodiumLeg, RecordTone } from './podiumLegs';

/** What gives a coin its metal. */
export type AwardTone = JourneyAward['family'] | RecordTone;

/** The colours of a coin; `light` and `dark` are the ends of its field's gradient. */
export interface MedallionMetal {
  light: string;
  dark: string;
  rim: string;
  /** The struck letters and their sides. */
  relief: string;
  reliefSide: string;
}

/**
 * The satisfies check keeps the names of the metals, from which Metal is derived; a plain Record
 * annotation would widen them to string.
 */
export const MEDALLION_METALS = {
  brand: { light: '#1FB574', dark: '#0B6B45', rim: '#2FC985', relief: '#FFFFFF', reliefSide: '#DDF3E6' },
  ice: { light: '#5AA0D8', dark: '#2E6494', rim: '#74B4E4', relief: '#FFFFFF', reliefSide: '#DBEAF9' },
  amber: { light: '#EBB353', dark: '#92600A', rim: '#F4C877', relief: '#FFFFFF', reliefSide: '#F7ECD6' },
  rust: { light: '#C53D16', dark: '#8E2A0C', rim: '#DC5730', relief: '#FFFFFF', reliefSide: '#FADCD1' },
  /** Of all that isn't earned yet. */
  stone: { light: '#C6C6CC', dark: '#84848E', rim: '#D4D4DA', relief: '#5C5C66', reliefSide: '#8E8E98' },
} satisfies Record<string, MedallionMetal>;
export type Metal = keyof typeof MEDALLION_METALS;

/**
 * A tone without an entry here doesn't compile, so a new award family needs its metal first.
 */
const FAMILY_METAL: Record<AwardTone, Metal> = {
  journeyFirst: 'ice',
  consistency: 'ice',
  tenure: 'amber',
  bodyProgress: 'brand',
  strength: 'rust',
};

export const metalOf = (tone: AwardTone, earned: boolean): Metal => (earned ? FAMILY_METAL[tone] : 'stone');

/** What a coin shows on its two faces. */
export interface MedallionDesign {
  /**
   * The metal, not the award's own family: an unearned consistency award has stone here and keeps
   * consistency as its tone.
   */
  family: Metal;
  numeral: string;
  unit: string;
  tone: AwardTone;
  earned: boolean;
  /** An empty line isn't struck. */
  back: { top: string; main: string; sub: string };
}

export function medallionAward(award: JourneyAward, today: LocalDate): MedallionDesign {
  const { key, family, threshold, unit, earnedAt, progress } = award;
  const earned = earnedAt !== null;
  // The numeral is the threshold, earned or not; what remains stands on the back, or the award's
  // name where there is no progress.
  return {
    family: metalOf(family, earned),
    numeral: String(threshold),
    unit: awardUnitLabel(unit, threshold),
    tone: family,
    earned,
    back: earned
      ? { top: t('app:profile.awards.coin.earned'), main: formatTraineeDate(earnedAt, today), sub: '' }
      : {
          top: t('app:profile.awards.coin.toGo'),
          main: progress ? awardRemainingAmount(progress, unit) : awardName(key),
          sub: t('app:profile.awards.coin.notEarned'),
        },
  };
}

/**
 * A leg exists only for a record that was set, so it counts as earned and never turns to stone.
 */
export const medallionRecord = ({ tone, value, unit, caption }: PodiumLeg): MedallionDesign => ({
  family: metalOf(tone, true),
  numeral: String(value),
  unit,
  tone,
  earned: true,
  back: { top: t('app:profile.awards.coin.record'), main: caption, sub: '' },
});
