/*
 * Lists how the week at the chosen demand differs from the week at the usual one, as rows of old
 * and new values. `changedRows` decides which rows there are; `DemandReadout` animates them in and
 * out and `Row` draws one. `DEMAND_MOTION` is exported, so other views can move in the same way.
 */
import { View } from 'react-native';
import { FadeIn, FadeOut, LinearTransition } from 'react-native-reanimated';
import type { ProgramPreviewReadout } from '@/contracts/training/generation';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { CardSeparator, cardClassName } from '@/ui/kit/card';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { scales } from '@/ui/kit/theme/tokens';
import { useBrandColor } from '@/ui/kit/theme/useColors';
import { changedRows, type ReadoutRow } from './readout';
import { ProgramSectionHeading } from './sectionHeading';
import { WordSwap } from './wordSwap';

/** For what comes, goes and makes room as the demand changes. */
export const DEMAND_MOTION = {
  entering: FadeIn.duration(320),
  exiting: FadeOut.duration(160),
  layout: LinearTransition.springify().damping(20).stiffness(120).mass(0.9),
};

export interface Readout {
  /** At the usual demand. */
  base: ProgramPreviewReadout;
  chosen: ProgramPreviewReadout;
}

/** What the chosen demand changes in the week; nothing at the usual one. `step` is the thumb's. */
export function DemandReadout({ base, chosen, step }: Readout & { step: number }) {
  const still = useReducedMotionPref();
  // With reduced motion the object is empty, so the spreads set no animation and `motion.layout`
  // is undefined.
  const motion: Partial<typeof DEMAND_MOTION> = still ? {} : DEMAND_MOTION;
  // Keyed by `field`, a row that stays between two demands remains the same view and can slide to
  // its new place while others fade. The separator goes above each row but the first.
  const rows = changedRows(base, chosen);
  // Without rows the heading goes too, so an empty card never shows. This return must stay below
  // the hook.
  if (rows.length === 0) return null;
  return (
    <AnimatedView {...motion} className="gap-3" testID="demand-readout">
      <ProgramSectionHeading title={t('training:programPresets.readout.heading')} />
      <AnimatedView layout={motion.layout} className={cardClassName()}>
        {rows.map((row, index) => (
          <AnimatedView key={row.field} {...motion}>
            {index > 0 && <CardSeparator />}
            <Row {...row} step={step} />
          </AnimatedView>
        ))}
      </AnimatedView>
    </AnimatedView>
  );
}

/**
 * The old value is struck through and plain, while the new one swaps its words as `step` moves.
 * The arrow points left, the way the row reads, and is marked as decorative.
 */
function Row({ name, was, now, step }: ReadoutRow & { step: number }) {
  const brand = useBrandColor('umo-green');
  return (
    <View className="min-h-12 flex-row items-center gap-3 px-4 py-2.5">
      <Text className="min-w-0 flex-1 text-sm">{name}</Text>
      <NumericText className="text-muted-foreground text-sm line-through">{was}</NumericText>
      <Text {...DECORATIVE} className="text-muted-foreground text-sm">
        ←
      </Text>
      <WordSwap
        text={now}
        step={step}
        color={brand}
        fontSize={scales['text-base']}
        lineHeight={20}
        alignment="end"
      />
    </View>
  );
}
