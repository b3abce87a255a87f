import { LinearGradient } from 'expo-linear-gradient';
import { Children, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { LinearTransition } from 'react-native-reanimated';
import { withUniwind } from 'uniwind';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { NO_TOUCHES } from '@/ui/kit/press/touches';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';

const Gradient = withUniwind(LinearGradient);
const LEFT = { x: 0, y: 0.5 };
const RIGHT = { x: 1, y: 0.5 };

/** Items beside one that becomes wider slide on. */
const SLIDE = LinearTransition.springify().dampingRatio(0.82).duration(300);

interface EdgeFadeRowProps {
  /** The items, each with a key. */
  children: ReactNode;
  insetStart: number;
  insetEnd: number;
  gap: number;
  /** Of items of one width: the row comes to rest at one of them. */
  itemWidth?: number;
  testID?: string;
}

/** A row that is scrolled sideways, and fades out towards both edges. It lies on the screen's plain background. */
export function EdgeFadeRow({ children, insetStart, insetEnd, gap, itemWidth, testID }: EdgeFadeRowProps) {
  const still = useReducedMotionPref();
  return (
    <View testID={testID}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        snapToInterval={itemWidth && itemWidth + gap}
        decelerationRate={itemWidth ? 'fast' : 'normal'}
        contentContainerStyle={{ gap, paddingStart: insetStart, paddingEnd: insetEnd }}
      >
        {Children.map(
          children,
          (item) => item && <AnimatedView layout={still ? undefined : SLIDE}>{item}</AnimatedView>,
        )}
      </ScrollView>
      <Fade side="left" />
      <Fade side="right" />
    </View>
  );
}

function Fade({ side }: { side: 'left' | 'right' }) {
  const background = useSemanticColor('background');
  const colors = [background, toTransparent(background)] as const;
  return (
    <View {...DECORATIVE} className="absolute inset-0" style={[NO_TOUCHES, LTR_LAYOUT_STYLE]}>
      <Gradient
        className={side === 'left' ? 'absolute inset-y-0 left-0 w-4' : 'absolute inset-y-0 right-0 w-4'}
        colors={colors}
        start={side === 'left' ? LEFT : RIGHT}
        end={side === 'left' ? RIGHT : LEFT}
      />
    </View>
  );
}
