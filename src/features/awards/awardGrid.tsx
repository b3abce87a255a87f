/*
 * Lays out all awards in rows of four under a title that counts the earned ones against the total.
 * Awards keep the order in which they come, and a press on a cell hands its award to onSelect.
 */
import { View } from 'react-native';
import type { JourneyAward } from '@/contracts/journey/journey';
import { t } from '@/session/i18n/t';
import { Section } from '@/ui/chrome/section';
import { AwardGemCell } from './awardGemCell';

const PER_ROW = 4;

/**
 * Rounding up keeps the last, incomplete row: ten awards give rows of 4, 4 and 2. An empty list
 * gives no rows. Cells share a row's width equally, since each may shrink below the width of its
 * content.
 */
const rowsOf = (awards: readonly JourneyAward[]): JourneyAward[][] =>
  Array.from({ length: Math.ceil(awards.length / PER_ROW) }, (_, row) =>
    awards.slice(row * PER_ROW, (row + 1) * PER_ROW),
  );

interface AwardGridProps {
  awards: readonly JourneyAward[];
  onSelect: (award: JourneyAward) => void;
}

/** Every award there is. */
export const AwardGrid = ({ awards, onSelect }: AwardGridProps) => (
  <Section
    title={t('app:profile.awards.grid.title', {
      earned: awards.filter(({ earnedAt }) => earnedAt !== null).length,
      total: awards.length,
    })}
    footer={t('app:profile.awards.grid.footer')}
    surface="none"
    cardClassName="gap-4 pt-1 pb-2"
  >
    {rowsOf(awards).map((row) => (
      <View key={row[0]?.key} className="flex-row gap-2">
        {row.map((award) => (
          <AwardGemCell
            key={award.key}
            award={award}
            className="min-w-0 flex-1"
            onPress={() => onSelect(award)}
          />
        ))}
        {/* The cells of a short last row stand under those above. */}
        {row.length < PER_ROW && <View style={{ flex: PER_ROW - row.length }} className="ms-2" />}
      </View>
    ))}
  </Section>
);
