import type { Icon as Glyph } from 'phosphor-react-native';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { PersonSimpleIcon } from 'phosphor-react-native/src/icons/PersonSimple';
import { TargetIcon } from 'phosphor-react-native/src/icons/Target';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { useAppLanded } from '@/ui/chrome/appLanded';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { NO_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { PrefaceConfetti } from './confetti';
import { usePrefaceMotion } from './motionContext';
import { PrefacePressRow } from './pressRow';
import { presence, slideOffset } from './sceneMath';
import { sceneShadow } from './shadow';
import { PREFACE_LAST_STEP, type PrefaceStep, SCENE_TYPE_SCALE } from './stations';
import { TodoCheck, useTodoList } from './todo';

interface Row {
  key: 'goals' | 'routine' | 'fit';
  icon: Glyph;
  lag: number;
}

/**
 * The order matters, as done and toggle go by index. The lags stand 0.09 apart, so the rows don't
 * all come up together.
 */
const ROWS: Row[] = [
  { key: 'goals', icon: TargetIcon, lag: 0.47 },
  { key: 'routine', icon: CalendarBlankIcon, lag: 0.56 },
  { key: 'fit', icon: PersonSimpleIcon, lag: 0.65 },
];

/**
 * The width also spreads the confetti: a piece in lane 0.5 falls around 143.
 */
const BOX = { left: 22, top: 44, width: 286 };
const TILT = -4;
const TILT_LAG = 0.22;
const SHADOW = sceneShadow({ drop: 22, blur: 44, opacity: 0.2 });

/** The last station's clipboard: what the coach will do, ticked off as it lands. */
export function PrefaceBoard({ step }: { step: PrefaceStep }) {
  const { progress, slideWidth } = usePrefaceMotion();
  const { done, landed, completions, toggle } = useTodoList(ROWS.length, progress);
  // Stations count from zero here, so 3 is the last. The tilt grows with presence: level at 0, -2
  // degrees at 0.5 and the full -4 at 1.
  const place = useAnimatedStyle(() => ({
    transform: [
      { translateX: slideOffset(progress.get(), 3, slideWidth) },
      { rotate: `${TILT * presence(progress.get(), 3, TILT_LAG)}deg` },
    ],
  }));
  const rests = useRestAfterLaunch();
  // The board stays mounted at the other stations, so its rows must not take presses there.
  const here = step === PREFACE_LAST_STEP;
  // The confetti lies inside the card that cuts off its overflow, while the clip sits outside it
  // because it stands out over the top edge. The canvas mounts at whichever comes first, the
  // landing or the rest.
  return (
    <AnimatedView
      {...RTL_ATTRIBUTE}
      className="absolute rounded-preface-card"
      style={[RTL_ROOT_STYLE, BOX, { boxShadow: SHADOW }, place, !here && NO_TOUCHES]}
    >
      <View className="gap-2.5 overflow-hidden rounded-preface-card border border-border bg-card px-3 pt-9 pb-4">
        {ROWS.map((row, index) => (
          <BoardRow key={row.key} row={row} checked={done[index] ?? false} onToggle={() => toggle(index)} />
        ))}
        {(landed || rests) && <PrefaceConfetti bursts={completions} width={BOX.width} />}
      </View>
      <Clip />
    </AnimatedView>
  );
}

const REST_AFTER_MS = 2000;

/** What is costly to make is made while a visitor looks at the first station, not when it is about to move. */
function useRestAfterLaunch(): boolean {
  const hasLanded = useAppLanded();
  const [rests, setRests] = useState(false);
  // The wait begins once the app has landed, and unmounting sooner cancels it. The flag doesn't go
  // back, so the canvas then stays mounted.
  useEffect(() => {
    if (!hasLanded) return;
    const timer = setTimeout(() => setRests(true), REST_AFTER_MS);
    return () => clearTimeout(timer);
  }, [hasLanded]);
  return rests;
}

const Clip = () => (
  <View className="absolute -top-3.25 h-7 w-23 self-center rounded-lg bg-secondary-accent" style={NO_TOUCHES}>
    <View className="mt-2 h-1.5 w-8.5 self-center rounded-full bg-card/55" />
  </View>
);

function BoardRow({ row, checked, onToggle }: { row: Row; checked: boolean; onToggle: () => void }) {
  const { progress } = usePrefaceMotion();
  // Taken out here so that the worklet captures a number and not the whole row with its icon
  // component.
  const { lag } = row;
  const rise = useAnimatedStyle(() => {
    // At 0 the row is unseen and 12 lower, at 0.5 half seen and 6 lower, at 1 in its place.
    const arrived = presence(progress.get(), 3, lag);
    return { opacity: arrived, transform: [{ translateY: 12 * (1 - arrived) }] };
  });
  return (
    <AnimatedView style={rise}>
      <PrefacePressRow height={56} onPress={onToggle}>
        <View className="h-full flex-row items-center gap-3 rounded-preface-row bg-surface px-2.5">
          <View className="size-9.5 items-center justify-center rounded-full bg-brand/10">
            <Icon as={row.icon} size={20} weight="bold" className="text-brand" />
          </View>
          <Text
            className={cn('flex-1 font-sans-bold text-card-foreground', checked && 'text-muted-foreground')}
            maxFontSizeMultiplier={SCENE_TYPE_SCALE}
          >
            {t(`onboarding:preface.board.${row.key}`)}
          </Text>
          <TodoCheck checked={checked} />
        </View>
      </PrefacePressRow>
    </AnimatedView>
  );
}
