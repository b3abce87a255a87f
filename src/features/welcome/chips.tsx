/*
 * Draws tilted labels that slide in, come to rest, and later shrink into the card. One animated
 * style places a chip through both phases of the same progress: it arrives until that reaches 1
 * and tucks itself away after it.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { SlidersHorizontalIcon } from 'phosphor-react-native/src/icons/SlidersHorizontal';
import { TargetIcon } from 'phosphor-react-native/src/icons/Target';
import { useAnimatedStyle } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { Text } from '@/ui/kit/text/text';
import { OUT_OF_SIGHT, usePrefaceMotion } from './motionContext';
import { afterFirstSlide, easeInOut, slideOffset, span } from './sceneMath';
import { sceneShadow } from './shadow';
import { SCENE_TYPE_SCALE } from './stations';

interface ChipSpec {
  key: 'goals' | 'routine' | 'preferences';
  icon: Glyph;
  left: number;
  top: number;
  rotate: number;
  /** How much further it has come when it lands with the others. */
  lead: number;
}

const CHIPS: ChipSpec[] = [
  { key: 'goals', icon: TargetIcon, left: 224, top: 52, rotate: 6, lead: 0.1175 },
  { key: 'routine', icon: CalendarBlankIcon, left: 112, top: 18, rotate: -4, lead: 0.14 },
  { key: 'preferences', icon: SlidersHorizontalIcon, left: 14, top: 74, rotate: -8, lead: 0.16 },
];

/** On the way to the third station they slip into the card, one after the other. */
const TUCK = { x: 118, y: 196, span: 0.42, stagger: 0.07 };
const SHADOW = sceneShadow({ drop: 10, blur: 22, opacity: 0.16 });

/**
 * The place in the list sets the delay, so a new order changes which chip tucks first.
 */
export const PrefaceChips = () =>
  CHIPS.map((chip, index) => <Chip key={chip.key} chip={chip} index={index} />);

function Chip({ chip, index }: { chip: ChipSpec; index: number }) {
  const { progress, slideWidth } = usePrefaceMotion();
  const { left, top, rotate, lead } = chip;
  // The delays are 0, 0.07 and 0.14, so the last chip tucks between 0.14 and 0.56 past the resting
  // point.
  const delay = index * TUCK.stagger;

  const place = useAnimatedStyle(() => {
    const at = afterFirstSlide(progress.get());
    const tuck = easeInOut(span(at - 1, delay, delay + TUCK.span));
    if (tuck === 1) return OUT_OF_SIGHT;
    // Short of 1 the distance is stretched by the lead: at 0.5, a lead of 0.14 gives -0.57 instead
    // of -0.5. From 1 on it is 0, and just the tuck moves the chip.
    const arriving = Math.min(0, (at - 1) * (1 + lead));
    // The first chip at a tuck of 0.5 is 53 to the left and 72 down, turned 3 degrees instead of
    // 6, at scale 0.85. The fade waits until 0.55, so the chip is still seen on its way in.
    return {
      opacity: 1 - span(tuck, 0.55, 1),
      transform: [
        { translateX: slideOffset(arriving, 0, slideWidth) + (TUCK.x - left) * tuck },
        { translateY: (TUCK.y - top) * tuck },
        { rotate: `${rotate * (1 - tuck)}deg` },
        { scale: 1 - 0.3 * tuck },
      ],
    };
  });
  return (
    <AnimatedView
      {...RTL_ATTRIBUTE}
      className="pointer-events-none absolute flex-row items-center gap-2 rounded-full border border-border bg-card px-3.5 py-2"
      style={[RTL_ROOT_STYLE, { left, top, boxShadow: SHADOW }, place]}
    >
      <Icon as={chip.icon} size={17} weight="bold" className="text-brand" />
      <Text className="font-sans-bold text-card-foreground text-sm" maxFontSizeMultiplier={SCENE_TYPE_SCALE}>
        {t(`onboarding:preface.chips.${chip.key}`)}
      </Text>
    </AnimatedView>
  );
}
