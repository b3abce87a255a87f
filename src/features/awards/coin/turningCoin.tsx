/*
 * Records a coin's two faces as pictures and shows them on a thin stack of circles that a sideways
 * drag spins about the vertical axis. The faces are drawn once, in a square of fixed units;
 * turning only transforms the finished pictures. One shared angle in radians ties it together: the
 * gesture and the springs write it, and slices and faces derive their placement, colour and shine
 * from it. Even multiples of π show the front, odd ones the back. In the canvas the slices stand
 * before the faces, since what is drawn later covers what came earlier.
 */
import {
  BlendMode,
  Canvas,
  Circle,
  ClipOp,
  createPicture,
  FilterMode,
  Group,
  interpolateColors,
  LinearGradient,
  MipmapMode,
  Picture,
  type SkCanvas,
  type SkImage,
  Skia,
  type SkPicture,
  type SkPoint,
  type SkRect,
  select,
  type Transforms3d,
} from '@shopify/react-native-skia';
import { useEffect } from 'react';
import { View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { type SharedValue, useDerivedValue, useSharedValue, withSpring } from 'react-native-reanimated';
import type { MedallionMetal, Metal } from '@/domain/journey/medallions';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { COIN_CENTRE_Y, COIN_RADIUS, FIELD_RADIUS, rimLayers } from './coinFaceLayers';
import type { StruckCoin } from './strikeCoin';
import { paintLayers } from './surfaces';

/** The coin's share of its box. */
const COIN_SHARE = 0.8;
/** The side of a face, in units of its own. */
const SIDE = 512;
const SLICES = 9;
/**
 * A share of the radius, and only half of the coin's depth: slices and faces reach from -0.07 to
 * +0.07 radii around the middle.
 */
const THICKNESS = 0.07;
const PERSPECTIVE = 900;
/** It comes in turned so far, and sways back. */
const ENTRY_ANGLE = -0.9;
const SETTLE = { dampingRatio: 0.7, duration: 900 };

function drawTexture(canvas: SkCanvas, image: SkImage, to: SkRect, tint?: string, alpha = 1): void {
  const paint = Skia.Paint();
  paint.setAntiAlias(true);
  // SrcIn keeps the image's alpha and replaces its colour, so one white mask serves for shadow,
  // relief side and relief alike.
  if (tint) paint.setColorFilter(Skia.ColorFilter.MakeBlend(Skia.Color(tint), BlendMode.SrcIn));
  paint.setAlphaf(alpha);
  const from = Skia.XYWHRect(0, 0, image.width(), image.height());
  canvas.drawImageRectOptions(image, from, to, FilterMode.Linear, MipmapMode.None, paint);
}

export interface CoinFaces {
  palette: MedallionMetal;
  front: SkPicture;
  back: SkPicture;
}

/** Puts together what the coin wears: two flat faces, lit from the front. Fails where Skia does. */
export function coinFaces(coin: StruckCoin, metal: Metal): CoinFaces {
  const { palette, fieldTexture, environmentTexture } = coin;
  // Both radii are measured in the same shares, so their quotient is the field's part of the coin,
  // whose own radius here is SIDE / 2 = 256.
  const radius = (FIELD_RADIUS / COIN_RADIUS) * (SIDE / 2);
  const middle = Skia.XYWHRect(SIDE / 2 - radius, SIDE / 2 - radius, 2 * radius, 2 * radius);
  // Shifts down by the given units and right by 0.6 of them: 4 gives 2.4 to the right and 4 down.
  const moved = (by: number) =>
    Skia.XYWHRect(middle.x + by * 0.6, middle.y + by, middle.width, middle.height);
  // The small coin leaves room for halo and shadow; this one fills its picture.
  const side = SIDE / (2 * COIN_RADIUS);

  const faceWith = (mask: SkImage) =>
    createPicture((canvas) => {
      canvas.save();
      // Brings the layers' coin centre, at half the width and COIN_CENTRE_Y of the height, to the
      // middle of the picture. With this side, COIN_RADIUS * side is exactly 256, so the rim
      // touches the picture's edges.
      canvas.translate(SIDE / 2 - 0.5 * side, SIDE / 2 - COIN_CENTRE_Y * side);
      paintLayers(canvas, rimLayers(metal), side);
      canvas.restore();
      canvas.save();
      // The textures are square; corner radii as long as half the square's side make the clip a
      // circle.
      canvas.clipRRect(Skia.RRectXY(middle, radius, radius), ClipOp.Intersect, true);
      drawTexture(canvas, fieldTexture, middle);
      drawTexture(canvas, environmentTexture, middle, undefined, 0.14);
      canvas.restore();
      // The letters are built from the bottom up: shadow, then the farther and the nearer copy of
      // their side, and the lit top last. Another order would bury the top.
      drawTexture(canvas, mask, moved(4), '#000000', 0.22);
      for (const depth of [2.2, 1.2]) drawTexture(canvas, mask, moved(depth), palette.reliefSide);
      drawTexture(canvas, mask, middle, palette.relief);
    });
  return { palette, front: faceWith(coin.frontMask), back: faceWith(coin.backMask) };
}

interface TurningCoinProps {
  faces: CoinFaces;
  size: number;
  reduceMotion: boolean;
}

/** A coin that a finger turns, to read its back and to see it shine. */
export function TurningCoin({ faces, size, reduceMotion }: TurningCoinProps) {
  const { palette, front, back } = faces;
  const angle = useSharedValue(reduceMotion ? 0 : ENTRY_ANGLE);
  const grabbed = useSharedValue(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies(faces): another coin comes with its front first, however the last one was left.
  useEffect(() => {
    // Without reduced motion the angle first jumps to the entry pose, so that the spring starts
    // there even if the last coin was left on its back.
    angle.set(reduceMotion ? 0 : ENTRY_ANGLE);
    if (!reduceMotion) angle.set(withSpring(0, SETTLE));
  }, [angle, faces, reduceMotion]);

  const drag = usePanGesture({
    // Down and up belong to the sheet.
    activeOffsetX: [-6, 6],
    failOffsetY: [-14, 14],
    onActivate: () => {
      // Dragging counts from the angle at the moment of the grab, so a coin caught in mid-swing
      // goes on from where it is.
      grabbed.set(angle.get());
    },
    onUpdate: ({ translationX }) => {
      // A drag over the full width of the box is half a turn.
      angle.set(grabbed.get() + (translationX / size) * Math.PI);
    },
    onDeactivate: ({ velocityX }) => {
      // The speed of the finger counts towards the choice of side. Let go at 1.0 with 600 a second
      // on a box of 300, the angle becomes 1.7, or 0.54 half turns, which rounds to 1: the back.
      // Without the throw, 0.32 would round to 0.
      const thrown = angle.get() + (velocityX / size) * 0.35;
      const rest = Math.round(thrown / Math.PI) * Math.PI;
      angle.set(reduceMotion ? rest : withSpring(rest, SETTLE));
    },
  });

  const radius = (COIN_SHARE * size) / 2;
  const centre = { x: size / 2, y: size / 2 };
  const slices = Array.from({ length: SLICES }, (_, slot) => slot);
  return (
    <GestureDetector gesture={drag}>
      <View style={[{ width: size, height: size }, LTR_LAYOUT_STYLE]}>
        <Canvas style={{ width: size, height: size }}>
          {slices.map((slot) => (
            <Slice key={slot} slot={slot} angle={angle} centre={centre} radius={radius} palette={palette} />
          ))}
          <Face picture={front} side={1} angle={angle} centre={centre} radius={radius} palette={palette} />
          <Face picture={back} side={-1} angle={angle} centre={centre} radius={radius} palette={palette} />
        </Canvas>
      </View>
    </GestureDetector>
  );
}

interface PartProps {
  angle: SharedValue<number>;
  centre: SkPoint;
  radius: number;
  palette: MedallionMetal;
}

/** A slice of the edge. The farthest one is drawn first, whichever side the coin shows. */
function Slice({ slot, angle, centre, radius, palette }: PartProps & { slot: number }) {
  const transform = useDerivedValue(() => {
    // Places run from 0 at the greatest negative depth to 8 at the greatest positive. Once the
    // cosine is negative, positive depths point away from the viewer, so slot 0 takes place 8.
    // Slot 4 stays in the middle either way.
    const place = Math.cos(angle.get()) >= 0 ? slot : SLICES - 1 - slot;
    const depth = (place / (SLICES - 1) - 0.5) * 2 * THICKNESS * radius;
    return [{ perspective: PERSPECTIVE }, { rotateY: angle.get() }, { translateZ: depth }];
  });
  // Follows the sine of the angle: palette.dark when seen head on, palette.light at a quarter turn
  // one way and palette.rim at a quarter turn the other.
  const color = useDerivedValue(() =>
    interpolateColors(Math.sin(angle.get()), [-1, 0, 1], [palette.rim, palette.dark, palette.light]),
  );
  return (
    <Group origin={centre} transform={transform}>
      <Circle c={centre} r={radius} color={color} />
    </Group>
  );
}

interface FaceProps extends PartProps {
  picture: SkPicture;
  /** 1 for the front, -1 for the back. */
  side: 1 | -1;
}

function Face({ picture, side, angle, centre, radius, palette }: FaceProps) {
  const transform = useDerivedValue((): Transforms3d => {
    // A face that looks away is shrunk to nothing, or it would be painted over the one in front.
    // Exactly edge on, both are gone and the slices alone remain.
    if (side * Math.cos(angle.get()) <= 0) return [{ scale: 0 }];
    // The back gets half a turn of its own before it is pushed outwards. That puts it on the
    // opposite side of the stack and keeps its letters from being mirrored.
    return [
      { perspective: PERSPECTIVE },
      { rotateY: angle.get() + (side === 1 ? 0 : Math.PI) },
      { translateZ: THICKNESS * radius },
    ];
  });
  // A light that stands still in the room wanders over a coin that turns.
  const shine = useDerivedValue(() => {
    // The back's half turn flips the direction of its own x axis; multiplying by side makes up for
    // it. At a quarter turn the band has moved 2.4 radii, off the coin.
    const x = centre.x + Math.sin(angle.get()) * side * 2.4 * radius;
    return {
      start: { x: x - 0.5 * radius, y: centre.y - radius },
      end: { x: x + 0.5 * radius, y: centre.y },
    };
  });
  // Nothing shines head on; the opacity grows with the tilt and stays at its limit of 0.5 once the
  // sine passes a third, at about 19 degrees.
  const glow = useDerivedValue(() => Math.min(1, 3 * Math.abs(Math.sin(angle.get()))) * 0.5);
  const clear = toTransparent(palette.relief);
  // The last entry applies first: the picture is scaled from 512 units to the coin's diameter,
  // then moved to its corner. A box of 300 gives radius 120, scale 240 / 512 and a corner at 30,
  // 30.
  const placed = [
    { translateX: centre.x - radius },
    { translateY: centre.y - radius },
    { scale: (2 * radius) / SIDE },
  ];
  return (
    <Group origin={centre} transform={transform}>
      <Group transform={placed}>
        <Picture picture={picture} />
      </Group>
      <Circle c={centre} r={radius} opacity={glow}>
        <LinearGradient
          start={select(shine, 'start')}
          end={select(shine, 'end')}
          colors={[clear, '#ffffff', clear]}
        />
      </Circle>
    </Group>
  );
}
