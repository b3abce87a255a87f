/*
 * Shows one award in the medallion drawer, translating it into a title, a coin, a few cells of
 * facts and a progress share. Whether the drawer is open follows the award passed in, while its
 * content follows the last one shown, so the texts needn't vanish at the moment the award turns
 * null. Presses on close go through a guard tied to the award's key.
 */
import type { JourneyAward } from '@/contracts/journey/journey';
import { awardOrdinal } from '@/domain/journey/awardOrder';
import { awardMeaning, awardName, awardRemainingPhrase, awardUnitLabel } from '@/domain/journey/awardWords';
import { medallionAward } from '@/domain/journey/medallions';
import { formatTraineeDate, type LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { useSinglePress } from '@/ui/kit/press/useSinglePress';
import { useLastShown } from '@/ui/kit/useLastShown';
import { type AwardMetaCell, MedallionDrawer } from './medallionDrawer';

function cellsOf(award: JourneyAward, awards: readonly JourneyAward[], today: LocalDate): AwardMetaCell[] {
  const { earnedAt, progress, unit } = award;
  const ordinal = awardOrdinal(awards, award);
  // An earned award with a place in the row gets its date and that place. Otherwise the cells tell
  // what is still missing, and without any progress the list is empty.
  if (earnedAt && ordinal !== null) {
    return [
      { value: formatTraineeDate(earnedAt, today), label: t('app:profile.awards.metaDate') },
      { value: String(ordinal), label: t('app:profile.awards.metaOrdinal') },
    ];
  }
  return progress
    ? [
        {
          value: awardRemainingPhrase(progress, unit, 'next'),
          label: t('app:profile.awards.metaRemaining'),
        },
      ]
    : [];
}

interface AwardDrawerProps {
  /** null: closed. */
  award: JourneyAward | null;
  /** All of them: which one in the row it is shows. */
  awards: readonly JourneyAward[];
  celebrate?: boolean;
  onClose: () => void;
}

/** An award, earned or still to come. */
export function AwardDrawer({ award, awards, celebrate, onClose }: AwardDrawerProps) {
  // Null until there has been a first award; all the texts below have an empty form for that case.
  const shown = useLastShown(award);
  const { movement: today } = useToday();
  // The next award may come under the finger that takes leave of this one.
  const once = useSinglePress(award?.key ?? null);
  const name = shown ? awardName(shown.key) : '';
  // The drawer wants progress as a share of 1, so a pct of 40 becomes 0.4; null means there is
  // none to show.
  return (
    <MedallionDrawer
      open={award !== null}
      onClose={once(onClose)}
      celebrate={celebrate}
      title={name}
      subtitle={shown ? awardMeaning(shown.key) : undefined}
      coin={shown && medallionAward(shown, today)}
      accessibilityLabel={shown ? `${name}, ${awardUnitLabel(shown.unit)}` : ''}
      cells={shown ? cellsOf(shown, awards, today) : []}
      progress={shown?.progress ? shown.progress.pct / 100 : null}
    />
  );
}
