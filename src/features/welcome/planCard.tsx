/*
 * Draws one card that serves two stations: a programme at the second and a ledger of the week at
 * the third. Both contents stay mounted, one over the other. The page position from the context
 * drives their opacity, the card's growth and the filling of the marks, while `step` only decides
 * what takes touches. The position moves continuously and `step` does not, so looks belong to the
 * first and touches to the second.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { HeartbeatIcon } from 'phosphor-react-native/src/icons/Heartbeat';
import { LeafIcon } from 'phosphor-react-native/src/icons/Leaf';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { NO_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { usePrefaceMotion } from './motionContext';
import { PrefacePressRow } from './pressRow';
import {
  afterFirstSlide,
  easeInOut,
  ledgerMove,
  presence,
  slideOffset,
  span,
  stationValue,
} from './sceneMath';
import { sceneShadow } from './shadow';
import { type PerStation, type PrefaceStep, SCENE_TYPE_SCALE } from './stations';

/** The card as the second station shows it, in composition units. */
const BOX = { left: 14, right: 14, top: 168, height: 232 };
/**
 * Shared by the card's place and by its face, so that raising, straightening and stretching keep
 * the same time. Changing it for one alone would pull them apart.
 */
const MORPH = { from: 0.1, to: 0.78 };
/**
 * The entries stand for positions 0 to 3. In these three tables the last two are equal, so the
 * card keeps its ledger shape on the way to the fourth station.
 */
const RAISED: PerStation = [0, 0, -10, -10];
/**
 * The box stays 232 tall, but with its lower copy 36 further down the card looks 268 tall. The
 * ledger needs this: its rows take 3 × 46 + 52 = 190 before gaps, against 2 × 52 = 104 for the
 * programme.
 */
const STRETCHED: PerStation = [0, 0, 36, 36];
const TILT: PerStation = [-4, -4, 0, 0];

const SHADOW = sceneShadow({ drop: 16, blur: 34, opacity: 0.18 });

/** The trainee's programme at the second station. On the way to the third it grows into the ledger of a good week. */
export function PrefacePlanCard({ step }: { step: PrefaceStep }) {
  // `step` counts from 1 and `progress` from 0, so step 2 rests at position 1 and step 3 at
  // position 2.
  const { progress, slideWidth } = usePrefaceMotion();

  const place = useAnimatedStyle(() => {
    const at = afterFirstSlide(progress.get());
    const morph = ledgerMove(at, MORPH);
    // Between 1 and 2 the maximum holds the position at 2: at 1.5 the offset is the one for
    // resting at the third station, so the card changes shape without sliding. Below 1 it slides
    // in towards the second station, and above 2 it slides away from the third.
    const slide = at < 1 ? slideOffset(at, 1, slideWidth) : slideOffset(Math.max(at, 2), 2, slideWidth);
    return {
      transform: [
        { translateX: slide },
        { translateY: stationValue(morph, RAISED) },
        { rotate: `${stationValue(morph, TILT)}deg` },
      ],
    };
  });
  return (
    <AnimatedView
      {...RTL_ATTRIBUTE}
      className="absolute"
      style={[RTL_ROOT_STYLE, BOX, place, step !== 2 && step !== 3 && NO_TOUCHES]}
    >
      <CardFace />
      <Titles />
      <PlanBody open={step === 2} />
      <LedgerBody open={step === 3} />
    </AnimatedView>
  );
}

/**
 * Growing by its layout would lay the card out anew in every frame. So it is two cards, one of which slides out from
 * under the other, with the border drawn beneath both.
 */
function CardFace() {
  const { progress } = usePrefaceMotion();
  const stretch = useAnimatedStyle(() => ({
    transform: [{ translateY: stationValue(ledgerMove(afterFirstSlide(progress.get()), MORPH), STRETCHED) }],
  }));
  // The order matters. Both border layers come first and both faces after them, each face one
  // point smaller all round. If the still border lay above the sliding face, its lower edge would
  // show as a line across the stretched card. The shadow sits on the sliding layer, so it follows
  // the card's lower edge.
  return (
    <View className="absolute inset-0" style={NO_TOUCHES}>
      <AnimatedView
        className="absolute inset-0 rounded-preface-card bg-border"
        style={[{ boxShadow: SHADOW }, stretch]}
      />
      <View className="absolute inset-0 rounded-preface-card bg-border" />
      <AnimatedView className="absolute inset-px rounded-preface-card bg-card" style={stretch} />
      <View className="absolute inset-px rounded-preface-card bg-card" />
    </View>
  );
}

const PLAN_TITLE: PerStation = [1, 1, 0, 0];
const LEDGER_TITLE: PerStation = [0, 0, 1, 1];

function Titles() {
  const { progress } = usePrefaceMotion();
  // The two titles overlap in time: this one fades from 0.08 to 0.34 and the other comes in from
  // 0.22 to 0.5, so the line is not left bare between them.
  const plan = useAnimatedStyle(() => ({
    opacity: stationValue(ledgerMove(progress.get(), { from: 0.08, to: 0.34 }), PLAN_TITLE),
  }));
  const ledger = useAnimatedStyle(() => ({
    opacity: stationValue(ledgerMove(progress.get(), { from: 0.22, to: 0.5 }), LEDGER_TITLE),
  }));
  return (
    <View className="absolute inset-x-3.5 top-3 h-6.5" style={NO_TOUCHES}>
      <AnimatedView className="absolute inset-x-0 top-0" style={plan}>
        <CardTitle>{t('common:labels.yourProgram')}</CardTitle>
      </AnimatedView>
      <AnimatedView className="absolute inset-x-0 top-0" style={ledger}>
        <CardTitle>{t('onboarding:preface.progress')}</CardTitle>
      </AnimatedView>
    </View>
  );
}

/**
 * Text growth is capped because the card and its rows have fixed heights, which larger system type
 * would overflow.
 */
const CardTitle = ({ children }: { children: string }) => (
  <Text className="font-sans-bold text-card-foreground text-lg" maxFontSizeMultiplier={SCENE_TYPE_SCALE}>
    {children}
  </Text>
);

function PlanBody({ open }: { open: boolean }) {
  const { progress } = usePrefaceMotion();
  const style = useAnimatedStyle(() => {
    const at = progress.get();
    // The rows come in by `presence` but leave by a quicker rule of their own: they are gone, 14
    // units higher, at 1.24, just after the first ledger row starts at 1.2.
    const left = easeInOut(span(at, 1, 1.24));
    return {
      opacity: at > 1 ? 1 - left : presence(at, 1, 0.27),
      transform: [{ translateY: -14 * left }],
    };
  });
  return (
    <AnimatedView className="absolute inset-x-3 top-11.5 gap-2" style={[style, !open && NO_TOUCHES]}>
      <PlanRow icon={BarbellIcon} label={t('common:tabs.training')} />
      <PlanRow icon={LeafIcon} label={t('common:tabs.nutrition')} />
    </AnimatedView>
  );
}

const PlanRow = ({ icon, label }: { icon: Glyph; label: string }) => (
  <PrefacePressRow height={52}>
    <View className="h-full flex-row items-center gap-3 rounded-preface-row bg-surface px-2">
      <View className="size-10 items-center justify-center rounded-full bg-brand/10">
        <Icon as={icon} size={20} weight="fill" className="text-brand" />
      </View>
      <Text
        className="flex-1 font-sans-semibold text-card-foreground text-lg"
        maxFontSizeMultiplier={SCENE_TYPE_SCALE}
      >
        {label}
      </Text>
      <Icon as={CaretLeftIcon} size={18} className="text-subtle-foreground" />
    </View>
  </PrefacePressRow>
);

function LedgerBody({ open }: { open: boolean }) {
  const { progress } = usePrefaceMotion();
  const fade = useAnimatedStyle(() => {
    const at = progress.get();
    // Hides the whole ledger up to the second station. From there to the third it is fully opaque
    // and leaves the fading in to its rows, and beyond the third it fades as one: 0.75 at 2.25,
    // nothing at 3.
    return { opacity: at <= 1 ? 0 : 1 - span(at, 2, 3) };
  });
  return (
    <AnimatedView className="absolute inset-x-3 top-11.5 gap-1.5" style={[fade, !open && NO_TOUCHES]}>
      <LedgerRise index={0}>
        <LedgerRow icon={BarbellIcon} label={t('common:tabs.training')} kept={3} firstPip={0} />
      </LedgerRise>
      <LedgerRise index={1}>
        <LedgerRow icon={LeafIcon} label={t('onboarding:preface.ledgerRows.meals')} kept={2} firstPip={1} />
      </LedgerRise>
      <LedgerRise index={2}>
        <LedgerRow
          icon={HeartbeatIcon}
          label={t('onboarding:preface.ledgerRows.activity')}
          kept={3}
          firstPip={2}
        />
      </LedgerRise>
      <LedgerRise index={3}>
        <WeekStrip />
      </LedgerRise>
    </AnimatedView>
  );
}

function LedgerRise({ index, children }: { index: number; children: ReactNode }) {
  const { progress } = usePrefaceMotion();
  // Each row starts 0.08 after the one above and takes 0.32. The first runs from 1.2 to 1.52 and
  // the fourth from 1.44 to 1.76, so all have settled before the third station at 2.
  const from = 1.2 + index * 0.08;
  const rise = useAnimatedStyle(() => {
    const arrived = easeInOut(span(progress.get(), from, from + 0.32));
    return { opacity: arrived, transform: [{ translateY: 18 * (1 - arrived) }] };
  });
  return <AnimatedView style={rise}>{children}</AnimatedView>;
}

const PIPS = [0, 1, 2, 3, 4];

interface LedgerRowProps {
  icon: Glyph;
  label: string;
  /**
   * Counts from the left and has no effect beyond the five pips that exist.
   */
  kept: number;
  /** When its pips begin to fill: each later one waits a little longer. */
  firstPip: number;
}

/**
 * The lags make the filling run diagonally, as each row starts one pip later than the row above.
 * The first pip of training has 700 / 1500 ≈ 0.47, and the last kept one of activity, with 2 + 2
 * steps, has 1020 / 1500 = 0.68. They must stay below 1 to fit within the approach to the station.
 */
const LedgerRow = ({ icon, label, kept, firstPip }: LedgerRowProps) => (
  <PrefacePressRow height={46}>
    <View className="h-full flex-row items-center gap-2.5 px-1">
      <View className="size-8 items-center justify-center rounded-full bg-brand/10">
        <Icon as={icon} size={18} weight="fill" className="text-brand" />
      </View>
      <Text
        className="w-16 font-sans-semibold text-card-foreground text-sm"
        numberOfLines={1}
        maxFontSizeMultiplier={SCENE_TYPE_SCALE}
      >
        {label}
      </Text>
      <View className="flex-1 flex-row justify-end gap-1.75">
        {PIPS.map((pip) => (
          <View key={pip} className="size-3 rounded-full bg-foreground/10">
            {pip < kept && <Fill lag={(700 + 80 * (firstPip + pip)) / 1500} />}
          </View>
        ))}
      </View>
    </View>
  </PrefacePressRow>
);

/**
 * Positions in the translated list of days, counted from 0.
 */
const KEPT_DAYS = [0, 3, 4, 6];

/**
 * The translation must hold seven different names parted by single spaces. The name is the key, so
 * two equal ones would clash, and with fewer than seven the last kept day would have no place. The
 * lags run from 860 / 1500 ≈ 0.57 to 1280 / 1500 ≈ 0.85, so the week begins to fill after the
 * first pips.
 */
const WeekStrip = () => (
  <PrefacePressRow height={52}>
    <View className="h-full flex-row items-center justify-between px-1">
      {t('onboarding:preface.weekDays')
        .split(' ')
        .map((day, index) => (
          <View key={day} className="items-center gap-0.75">
            <View className="size-4.5 items-center justify-center rounded-full bg-foreground/10">
              {KEPT_DAYS.includes(index) && (
                <>
                  <Fill lag={(860 + 70 * index) / 1500} />
                  <View>
                    <Icon as={CheckIcon} size={11} weight="bold" className="text-brand-foreground" />
                  </View>
                </>
              )}
            </View>
            <Text className="text-muted-foreground text-xs" maxFontSizeMultiplier={SCENE_TYPE_SCALE}>
              {day}
            </Text>
          </View>
        ))}
    </View>
  </PrefacePressRow>
);

/** What was kept turns from a tint to the full brand colour as the third station is reached. */
function Fill({ lag }: { lag: number }) {
  const { progress } = usePrefaceMotion();
  // Never falls below 0.25 itself, so kept marks can be told from the grey ones before they fill.
  // A presence of 0.5 gives 0.625, and a presence of 1 gives the full colour.
  const fill = useAnimatedStyle(() => ({ opacity: 0.25 + 0.75 * presence(progress.get(), 2, lag) }));
  return <AnimatedView className="absolute inset-0 rounded-full bg-brand" style={fill} />;
}
