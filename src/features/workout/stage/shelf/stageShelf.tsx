/*
 * Builds the panel at the foot of the stage and the texts for its upper part. StageShelf measures
 * its content, tells PinnedFoot how high the foot is and paints a backdrop that reaches further
 * down than the content. ShelfTitle and ShelfHead draw the name and the count beside the rail, and
 * countOf words such a count.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo, type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, type TextInstance, View } from 'react-native';
import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { FocusSpot } from '@/domain/workout/focus/places';
import { t } from '@/session/i18n/t';
import { PinnedFoot } from '@/ui/chrome/pinnedFoot';
import { NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useFocusBottomPad } from '../../screen/insets';

/**
 * Also how far the backdrop reaches below the bottom pad: with a pad of 34 its lower edge lies 74
 * under the content.
 */
const RADIUS = 40;
/**
 * A white veil, stronger at the upper edge than at the lower one.
 */
const SHEEN = [withAlpha('#ffffff', 0.1), withAlpha('#ffffff', 0.04)] as const;

interface StageShelfProps {
  /** Another one lies over it. */
  covered?: boolean;
  children: ReactNode;
}

/** The panel at the foot of the stage, down to the screen's edge: what the thumb reaches. */
export function StageShelf({ covered = false, children }: StageShelfProps) {
  const bottom = useFocusBottomPad();
  // The content alone, without the bottom pad, which is added for PinnedFoot. It is 0 until the
  // first layout.
  const [height, setHeight] = useState(0);
  // The backdrop is positioned absolutely, so it doesn't add to the measured height. It comes
  // before the children to be painted behind them, and lets touches pass.
  return (
    <View
      testID="focus-shelf"
      className="pt-4.5"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {!covered && <PinnedFoot height={height + bottom} />}
      <View
        className="pointer-events-none absolute inset-x-0 top-0 border-brand-gradient-foreground/44 border-t bg-session-bg"
        style={[styles.corners, { bottom: -bottom - RADIUS }]}
      >
        <LinearGradient colors={SHEEN} style={[StyleSheet.absoluteFill, styles.corners]} />
      </View>
      {children}
    </View>
  );
}

/**
 * The gradient needs these corners as well as the panel, which doesn't clip what lies in it.
 */
const styles = StyleSheet.create({
  corners: { borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
});

/** How far a text of the shelf may shrink to stay on its line. */
const MIN_FIT = 0.72;

interface ShelfTitleProps {
  ref?: Ref<TextInstance>;
  name: string | undefined;
  /**
   * Null or undefined leaves the second line out.
   */
  meta: string | null | undefined;
}

export const ShelfTitle = memo(function ShelfTitle({ ref, name, meta }: ShelfTitleProps) {
  // The title's box has a fixed height, so with enlarged text the second line gives way to the
  // name.
  const hasRoom = useFontScale() <= 1;
  return (
    <View testID="focus-set-title" className="h-12.5 px-4">
      <Text
        ref={ref}
        variant="title"
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={MIN_FIT}
        maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
        className="font-sans-bold text-focus-title text-session-fg"
      >
        {name}
      </Text>
      {meta && hasRoom && (
        <Text numberOfLines={1} className="mt-1 font-sans-medium text-focus-meta text-session-fg">
          {meta}
        </Text>
      )}
    </View>
  );
});

/** The count of the sets, and their rail. */
export const ShelfHead = ({ count, rail }: { count: string; rail: ReactNode }) => (
  <View testID="focus-shelf-head" className="mb-3.5 h-11 flex-row items-center gap-3 px-4">
    <NumericText
      numberOfLines={1}
      maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
      className="font-sans-bold text-session-fg text-xs"
    >
      {count}
    </NumericText>
    {rail}
  </View>
);

/**
 * A spot with a kind is worded as a preparing set, by its ordinal alone and in a superset too. The
 * others get ordinal and total, as a round for a pair and as a set otherwise.
 */
export function countOf({ kind, ordinal, total }: FocusSpot, isPair: boolean): string {
  if (kind) return t('training:session.focus.prepOrdinal', { ordinal });
  return isPair ? FOCUS_PAIR_COPY.roundOf(ordinal, total) : SESSION_COPY.setNowOf(ordinal, total);
}
