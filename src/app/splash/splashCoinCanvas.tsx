/*
 * Draws the splash coin with Skia, from the flat launch mark to its flight at the viewer. A frame
 * callback adds up `coinTime`; derived values turn it, the phone's tilt and `exit` into one pose
 * and a few fades, which the layers, shadow and stars share. The animation thus runs without
 * rendering React again. `body` hands over from the flat mark to the solid coin, and `exit` then
 * takes the coin and its shadow away.
 */
import {
  Canvas,
  Circle,
  Group,
  interpolateColors,
  LinearGradient,
  Path,
  RadialGradient,
  Rect,
} from '@shopify/react-native-skia';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { type SharedValue, useDerivedValue, useFrameCallback } from 'react-native-reanimated';
import { TILT_REST } from '@/ui/chrome/useTilt';
import type { Scheme } from '@/ui/kit/theme/tokens';
import {
  bigStar,
  CoinLayer,
  CoinShadow,
  CoinStar,
  LAYERS,
  markAtOrigin,
  smallStar,
  toPath,
  transparent,
} from './coinLayers';
import { COIN_LEAD, COIN_REST, COIN_W, coinExit, coinFrame, leanWithPhone } from './coinTimeline';
import { clamp01 } from './easing';
import { MARK_W } from './markBox';
import { MARK_LEAVES_AT } from './splashMark';
import { SPLASH_A, SPLASH_B } from './splashStages';
import { ARRIVE_HEIGHT } from './splashVariants';

type SplashCoinProps = {
  /** Seconds since the splash's first frame. */
  elapsed: SharedValue<number>;
  /** Seconds since the coin's first frame, kept by the coin; 0 until it is drawn. */
  coinTime: SharedValue<number>;
  /**
   * Null where there is no tilt to follow; the coin then takes `TILT_REST`.
   */
  tilt: SharedValue<{ x: number; y: number }> | null;
  /** 0 while the splash covers the app, 1 when it has left. */
  exit: SharedValue<number>;
  scheme: Scheme;
  /**
   * Holds the coin at `COIN_REST` in the middle of the screen: no turn, no lean, no lift.
   */
  still: boolean;
  groundEnd: string;
  glow: string;
  mark: string;
  edge: string;
  shine: string;
  shadow: string;
};

/** A coin that is drawn later than this, in seconds, has no time left for its turn. */
const LATEST_TURN = 0.6;

/**
 * Points per outline unit, so that the mark comes out `COIN_W` wide.
 */
const UNIT = COIN_W / MARK_W;
const GLOW_R = COIN_W * 2.4;
const SHADOW_STRENGTH = { light: 0.35, dark: 0.4 };
/**
 * Bowl and stem, the finished mark's entries in the two stage lists, joined into one path.
 */
const MARK = toPath(SPLASH_A[2], SPLASH_B[2]);
const STAR = toPath(SPLASH_A[0]);
const SLOTS = Array.from({ length: LAYERS }, (_, slot) => slot);

/** Drawn over the plain ground and its flat mark, which gains body, light and height before it turns. */
export default function SplashCoinCanvas(props: SplashCoinProps) {
  const { elapsed, coinTime, tilt, exit, scheme, still, groundEnd, glow, mark, edge, shine, shadow } = props;
  const { width, height } = useWindowDimensions();

  // Summed up: the library counts from the start again whenever this is rendered anew.
  useFrameCallback(({ timeSincePreviousFrame }) => {
    // The first frame has no previous one and adds nothing. The clock stops when the exit is
    // complete.
    if (exit.get() < 1) coinTime.set(coinTime.get() + (timeSincePreviousFrame ?? 0) / 1000);
  });

  const frame = useDerivedValue(() => {
    if (still) return COIN_REST;
    const now = coinTime.get();
    const { x, y } = tilt?.get() ?? TILT_REST;
    // `elapsed` less the coin's own time is how late the coin was first drawn. At 2.0 s and 1.2 s
    // that is 0.8, more than 0.6, so the pose stays at time 0: face-on, without stars, but still
    // leaning with the phone.
    return leanWithPhone(coinFrame(elapsed.get() - now > LATEST_TURN ? 0 : now), x, y);
  });
  // Starts once the flat mark below the canvas has gone: 0 until 0.1 s, 0.5 at 0.25 s, 1 from 0.4
  // s. The turn sets in at 0.3 s.
  const body = useDerivedValue(() => clamp01((coinTime.get() - MARK_LEAVES_AT) / COIN_LEAD));
  const flat = useDerivedValue(() => 1 - body.get());
  // Grows with the body and is gone again after the first fifth of the exit, well before the coin.
  const shadowFade = useDerivedValue(() => body.get() * coinExit(exit.get()).shadow);
  const flightFade = useDerivedValue(() => coinExit(exit.get()).opacity);
  const flight = useDerivedValue(() => {
    // Smoothstep, so the coin leaves the middle and reaches its height without a jerk: a body of
    // 0.5 lifts it halfway.
    const lift = still ? 0 : body.get() ** 2 * (3 - 2 * body.get());
    // Scaling comes after the moves, so the coin grows about its own centre and not the screen's
    // corner.
    return [
      { translateX: width / 2 },
      { translateY: height * (0.5 + (ARRIVE_HEIGHT - 0.5) * lift) },
      { scale: coinExit(exit.get()).scale },
    ];
  });
  // Rim colours mixed from the theme: the lit side lies halfway to the mark's colour, the dark
  // side in light mode a quarter of the way from the ground to the shadow.
  const edges = {
    edge,
    edgeLit: interpolateColors(0.5, [0, 1], [edge, mark]),
    // On black, anything darker than the rim itself would be lost.
    edgeDark: scheme === 'light' ? interpolateColors(0.25, [0, 1], [groundEnd, shadow]) : edge,
  };

  // Painted back to front: ground and glow, shadow, coin layers, stars. The flat mark comes last
  // because the layers are at full opacity from the start, and it has to hide them until `body`
  // takes over.
  return (
    <Canvas style={StyleSheet.absoluteFill} colorSpace="srgb">
      <Group opacity={body}>
        <Rect width={width} height={height}>
          <LinearGradient
            start={{ x: 0, y: 0 }}
            end={{ x: 0, y: height }}
            colors={[transparent(groundEnd), groundEnd]}
          />
        </Rect>
        <Circle cx={width / 2} cy={height * ARRIVE_HEIGHT} r={GLOW_R}>
          <RadialGradient
            c={{ x: width / 2, y: height * ARRIVE_HEIGHT }}
            r={GLOW_R}
            colors={[glow, transparent(glow)]}
          />
        </Circle>
      </Group>
      <Group transform={flight} opacity={flightFade}>
        <Group opacity={shadowFade}>
          <CoinShadow
            frame={frame}
            mark={MARK}
            markW={COIN_W}
            unit={UNIT}
            color={shadow}
            strength={SHADOW_STRENGTH[scheme]}
          />
        </Group>
        {SLOTS.map((slot) => (
          <CoinLayer
            key={slot}
            slot={slot}
            frame={frame}
            mark={MARK}
            markW={COIN_W}
            perspective={COIN_W * 4}
            unit={UNIT}
            color={mark}
            shine={shine}
            {...edges}
          />
        ))}
        <Group opacity={body}>
          <CoinStar
            pick={bigStar}
            frame={frame}
            path={STAR}
            x={COIN_W * 0.62}
            y={COIN_W * -0.5}
            size={COIN_W * 0.2}
            markW={COIN_W}
            color={mark}
          />
          <CoinStar
            pick={smallStar}
            frame={frame}
            path={STAR}
            x={COIN_W * 0.74}
            y={COIN_W * -0.3}
            size={COIN_W * 0.1}
            markW={COIN_W}
            color={mark}
          />
        </Group>
        <Group opacity={flat} transform={markAtOrigin(UNIT)}>
          <Path path={MARK} color={mark} />
        </Group>
      </Group>
    </Canvas>
  );
}
