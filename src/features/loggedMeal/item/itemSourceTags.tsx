/*
 * Shows up to two small tags under a food: one for where its nutrition values come from, one for
 * an amount that was only estimated. The two are independent, so a food can carry both, and
 * hasSourceToShow decides beforehand whether there is a row at all.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ChatCircleIcon } from 'phosphor-react-native/src/icons/ChatCircle';
import { GlobeIcon } from 'phosphor-react-native/src/icons/Globe';
import { SealCheckIcon } from 'phosphor-react-native/src/icons/SealCheck';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { TagIcon } from 'phosphor-react-native/src/icons/Tag';
import { View } from 'react-native';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { hasSourceToShow, pricedByWord, type ValueSource } from '@/domain/meals/words/nutrientWords';
import { t } from '@/session/i18n/t';
import { StatusTag } from '@/ui/kit/statusTag';

/**
 * Leaving out 'unknown' makes the compiler ask for an entry here when a source is added, and makes
 * the check for 'unknown' below necessary before the lookup.
 */
const SOURCES: Record<Exclude<ValueSource, 'unknown'>, { icon: Glyph; variant: 'success' | 'neutral' }> = {
  bank: { icon: SealCheckIcon, variant: 'success' },
  stated: { icon: ChatCircleIcon, variant: 'success' },
  label: { icon: TagIcon, variant: 'success' },
  web: { icon: GlobeIcon, variant: 'neutral' },
  estimate: { icon: SparkleIcon, variant: 'neutral' },
};

/** Where an item's numbers come from. */
export function ItemSourceTags({
  pricedBy,
  amountFrom,
}: Pick<LoggedMealItemView, 'pricedBy' | 'amountFrom'>) {
  // Returning early keeps an empty row from taking up a gap in the parent.
  if (!hasSourceToShow(pricedBy, amountFrom)) return null;
  return (
    <View className="flex-row flex-wrap gap-1.5">
      {pricedBy !== 'unknown' && (
        <StatusTag size="compact" label={pricedByWord(pricedBy)} {...SOURCES[pricedBy]} />
      )}
      {amountFrom === 'estimate' && (
        <StatusTag size="compact" label={t('app:loggedMeal.provenance.amountEstimated')} />
      )}
    </View>
  );
}
