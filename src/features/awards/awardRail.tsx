/*
 * Lays the awards out in a row that scrolls sideways and opens a drawer for the one that is
 * pressed. A press stores a key, the render looks up its award, and closing the drawer clears the
 * key. RAIL_PITCH must change along with the width of a cell or the gap between cells, or the row
 * will snap to places between them.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import type { JourneyAward } from '@/contracts/journey/journey';
import { inRailOrder } from '@/domain/journey/awardOrder';
import { AwardDrawer } from './awardDrawer';
import { AwardGemCell } from './awardGemCell';
import { useMedallionPrewarm } from './useMedallionPrewarm';

/** A cell and the gap after it. */
const RAIL_PITCH = 76;

/** The awards in one row: the newest first, then those that are closest. */
export function AwardRail({ awards }: { awards: readonly JourneyAward[] }) {
  // Holds the key and not the award, so that the drawer follows when new awards come in.
  const [selected, select] = useState<string | null>(null);
  const ordered = inRailOrder(awards);
  // The flag is true only while no award is selected.
  useMedallionPrewarm(ordered, selected === null);
  // A key that is no longer among the awards gives null, just as no selection does.
  const award = ordered.find(({ key }) => key === selected) ?? null;
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={RAIL_PITCH}
        decelerationRate="fast"
        testID="award-rail"
      >
        <View className="flex-row gap-2.5 px-5">
          {ordered.map((one) => (
            <AwardGemCell
              key={one.key}
              award={one}
              className="w-award-cell"
              onPress={() => select(one.key)}
            />
          ))}
        </View>
      </ScrollView>
      <AwardDrawer award={award} awards={awards} onClose={() => select(null)} />
    </>
  );
}
