/*
 * Puts a weight change into translated words, a title with its notes. The tone picks the family of
 * texts and the two weights pick the variant, so nothing is stored between calls. Only a change
 * away from the goal has its notes built from span, workouts and diary.
 */
import type { AddressSuffix } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import type { WeightChange } from './weightMoment';

interface WeightMomentLine {
  title: string;
  /** One paragraph each. */
  notes: string[];
}

/** The same two weights always say the same. */
const variantOf = ({ fromKg, toKg }: WeightChange, variants: number): number =>
  1 + ((Math.round(10 * toKg) + 7 * Math.round(10 * fromKg)) % variants);

/** What the coach says to a weight that has moved. */
export function weightMomentLine(change: WeightChange, address: AddressSuffix): WeightMomentLine {
  if (change.tone === 'counter') {
    // The cast holds for positive weights, as the remainder is 0, 1 or 2 before 1 is added: from
    // 80 to 81 kg it is 1 + (810 + 5600) % 3 = 3.
    const variant = variantOf(change, 3) as 1 | 2 | 3;
    return { title: t(`app:progress.weightMoment.counter${variant}Title`), notes: counterNotes(change) };
  }
  if (change.tone === 'steady') {
    const variant = variantOf(change, 3) as 1 | 2 | 3;
    return {
      title: t(`app:progress.weightMoment.steady${variant}Title`),
      notes: [t(`app:progress.weightMoment.steady${variant}Note`)],
    };
  }
  // Only the fourth note depends on the form of address, so it alone takes the suffix in its key.
  const variant = variantOf(change, 4) as 1 | 2 | 3 | 4;
  return {
    title: t(`app:progress.weightMoment.progress${variant}Title`),
    notes: [
      variant === 4
        ? t(`app:progress.weightMoment.progress4Note${address}`)
        : t(`app:progress.weightMoment.progress${variant}Note`),
    ],
  };
}

const SPAN_NOTES = {
  close: 'app:progress.weightMoment.counterSpanClose',
  near: 'app:progress.weightMoment.counterSpanNear',
  far: 'app:progress.weightMoment.counterSpanFar',
} as const;

/** After a long while the facts say more than a general word. */
function counterNotes({ span, training, intake }: WeightChange): string[] {
  if (span !== 'far' || !training) return [t(SPAN_NOTES[span])];
  const { done: count, planned } = training;
  // An unknown diary fails this test, as `over` must be exactly 0. Without a planned number, any
  // count of workouts passes.
  if (intake?.over === 0 && count >= (planned ?? 0)) return [t('app:progress.weightMoment.counterFarInPlan')];
  if (intake && planned !== null) {
    const workouts = t('app:progress.weightMoment.counterFarWorkouts', { count, planned });
    const food =
      intake.over > 0
        ? t('app:progress.weightMoment.counterFarOverDays', { count: intake.over })
        : t('app:progress.weightMoment.counterFarOnTarget');
    return [`${workouts} ${food}`, t('app:progress.weightMoment.counterFarMaybe')];
  }
  // From here on the diary or the planned number is missing. Zero goes first, or none out of 6
  // would be told as a count of workouts.
  if (count === 0) return [t('app:progress.weightMoment.counterFarNone')];
  if (planned === null) return [t('app:progress.weightMoment.counterFarLogged', { count })];
  return [t('app:progress.weightMoment.counterFarTrained', { count, planned })];
}
