import {
  ImageFormat,
  PaintStyle,
  type SkImage,
  Skia,
  type SkParagraph,
  type SkSurface,
  TextAlign,
  TextDirection,
} from '@shopify/react-native-skia';
import { MEDALLION_METALS, type MedallionDesign, type MedallionMetal } from '@/domain/journey/medallions';
import { DRAWN_FACE, drawnFont } from '@/ui/chrome/drawnFont';
import { linear, radial, readInk, surface } from './surfaces';

/** The side of field and masks. */
const S = 640;
/** Between the sides of the ring. */
const LINE_ROOM = 0.72 * S;
const STUDIO = { width: 512, height: 256 };

/** All that a coin wears. */
export interface StruckCoin {
  palette: MedallionMetal;
  fieldTexture: SkImage;
  /** The struck letters of both faces, in white. */
  frontMask: SkImage;
  backMask: SkImage;
  /** What shines on it from around. */
  environmentTexture: SkImage;
}

interface Texture {
  /** Coins share what they have in common. */
  key: string;
  draw: () => SkImage;
}

const MOST_TEXTURES = 24;
/** Those drawn before, packed: open, they would take a hundred times the room. */
const packed = new Map<string, Uint8Array>();

/** The texture that was drawn first goes first. */
function pack(key: string, drawn: SkImage): void {
  const [oldest] = packed.keys();
  if (packed.size >= MOST_TEXTURES && oldest !== undefined) packed.delete(oldest);
  packed.set(key, drawn.encodeToBytes(ImageFormat.PNG, 100));
}

function imageOf({ key, draw }: Texture): SkImage {
  const bytes = packed.get(key);
  const known = bytes && Skia.Image.MakeImageFromEncoded(Skia.Data.fromBytes(bytes));
  if (known) return known;
  const drawn = draw();
  pack(key, drawn);
  return drawn;
}

const paintWith = (shader: ReturnType<typeof linear>) => {
  const paint = Skia.Paint();
  paint.setAntiAlias(true);
  paint.setShader(shader);
  return paint;
};

const white = (alpha: number) => `rgba(255, 255, 255, ${alpha})`;

/** The ground that the letters stand on. */
const medallionFieldTexture = ({ light, dark }: MedallionMetal): Texture => ({
  key: `field:${light}:${dark}`,
  draw() {
    const drawn = surface(S, S);
    const canvas = drawn.getCanvas();
    const metal = linear({ x: 0.12 * S, y: 0 }, { x: 0.88 * S, y: S }, [
      { at: 0, color: light },
      { at: 1, color: dark },
    ]);
    canvas.drawPaint(paintWith(metal));
    const sheen = radial({ x: 0.33 * S, y: 0.24 * S }, 0.52 * S, [
      { at: 0, color: white(0.34) },
      { at: 1, color: white(0) },
    ]);
    canvas.drawPaint(paintWith(sheen));
    const ring = Skia.Paint();
    ring.setAntiAlias(true);
    ring.setStyle(PaintStyle.Stroke);
    ring.setStrokeWidth(0.011 * S);
    ring.setColor(Skia.Color(white(0.3)));
    canvas.drawCircle(S / 2, S / 2, 0.395 * S, ring);
    return drawn.makeImageSnapshot();
  },
});

interface MaskLine {
  text: string;
  /** Shares of the texture's side: of the letters, and of the space above them. */
  size: number;
  gap?: number;
}

interface InkedLine {
  image: SkImage;
  /** The first and the last row with ink. */
  top: number;
  bottom: number;
  gap: number;
}

function inkedRows(drawn: SkSurface, height: number): { top: number; bottom: number } | null {
  const ink = readInk(drawn, S, height);
  // No call for each of some 100,000 pixels: that would take a phone long enough to be felt.
  let first = 0;
  while (first < ink.length && ink[first] === 0) first += 1;
  if (first === ink.length) return null;
  let last = ink.length - 1;
  while (ink[last] === 0) last -= 1;
  return { top: Math.floor(first / S), bottom: Math.floor(last / S) };
}

function setLine(text: string, fontSize: number): SkParagraph {
  const font = drawnFont();
  if (!font) throw new Error('medallion: the font is not loaded');
  const style = { textAlign: TextAlign.Center, textDirection: TextDirection.RTL };
  const builder = Skia.ParagraphBuilder.Make(style, font);
  builder.pushStyle({ fontFamilies: [DRAWN_FACE], fontSize, color: Skia.Color('#ffffff') });
  const paragraph = builder.addText(text).build();
  paragraph.layout(S);
  return paragraph;
}

function inkLine({ text, size, gap = 0 }: MaskLine): InkedLine | null {
  const wanted = Math.round(S * size);
  const width = setLine(text, wanted).getMaxIntrinsicWidth();
  // The names of some exercises would run over the rim.
  const fontSize = width > LINE_ROOM ? Math.floor((wanted * LINE_ROOM) / width) : wanted;
  const paragraph = setLine(text, fontSize);
  const height = Math.min(S, Math.ceil(paragraph.getHeight()) + fontSize);
  const drawn = surface(S, height);
  paragraph.paint(drawn.getCanvas(), 0, 0);
  const rows = inkedRows(drawn, height);
  return rows && { image: drawn.makeImageSnapshot(), ...rows, gap: gap * S };
}

/** Lines of white letters, centred by their ink. */
const medallionMaskTexture = (lines: readonly MaskLine[]): Texture => ({
  key: `mask:${lines.map(({ text, size, gap = 0 }) => `${text}|${size}|${gap}`).join('~')}`,
  draw() {
    const inked = lines.flatMap((line) => (line.text ? (inkLine(line) ?? []) : []));
    const total = inked.reduce(
      (sum, { top, bottom, gap }, place) => sum + bottom - top + 1 + (place > 0 ? gap : 0),
      0,
    );
    const drawn = surface(S, S);
    let y = Math.round(S / 2 - total / 2);
    inked.forEach(({ image, top, bottom, gap }, place) => {
      if (place > 0) y += Math.round(gap);
      drawn.getCanvas().drawImage(image, 0, y - top);
      y += bottom - top + 1;
    });
    return drawn.makeImageSnapshot();
  },
});

/** A studio with a light ceiling, a dark floor and two lamps. */
const medallionStudioTexture: Texture = {
  key: 'studio',
  draw() {
    const { width, height } = STUDIO;
    const drawn = surface(width, height);
    const canvas = drawn.getCanvas();
    const room = linear({ x: 0, y: 0 }, { x: 0, y: height }, [
      { at: 0, color: '#f2f4f7' },
      { at: 0.48, color: '#9aa1ab' },
      { at: 0.52, color: '#3d434c' },
      { at: 1, color: '#14161a' },
    ]);
    canvas.drawPaint(paintWith(room));
    const lamp = (x: number, y: number, radius: number, strength: number, squash: number) => {
      const light = radial({ x, y }, radius, [
        { at: 0, color: white(strength) },
        { at: 1, color: white(0) },
      ]);
      canvas.save();
      canvas.translate(x, y);
      canvas.scale(1, squash);
      canvas.translate(-x, -y);
      canvas.drawCircle(x, y, radius, paintWith(light));
      canvas.restore();
    };
    lamp(140, 58, 130, 1, 0.6);
    lamp(392, 96, 92, 0.42, 60 / 92);
    return drawn.makeImageSnapshot();
  },
};

const texturesOf = ({ family, numeral, unit, back }: MedallionDesign) => ({
  fieldTexture: medallionFieldTexture(MEDALLION_METALS[family]),
  frontMask: medallionMaskTexture([
    { text: numeral, size: 0.36 },
    { text: unit, size: 0.095, gap: 0.038 },
  ]),
  backMask: medallionMaskTexture([
    { text: back.top, size: 0.075 },
    { text: back.main, size: 0.14, gap: 0.035 },
    { text: back.sub, size: 0.075, gap: 0.033 },
  ]),
  environmentTexture: medallionStudioTexture,
});

/** Draws what a coin wears. Fails where Skia does. */
export function strikeCoin(design: MedallionDesign): StruckCoin {
  const { fieldTexture, frontMask, backMask, environmentTexture } = texturesOf(design);
  return {
    palette: MEDALLION_METALS[design.family],
    fieldTexture: imageOf(fieldTexture),
    frontMask: imageOf(frontMask),
    backMask: imageOf(backMask),
    environmentTexture: imageOf(environmentTexture),
  };
}

/** The same ahead of its time, in steps that nobody feels. What would push others out isn't drawn. */
export function* strikeAhead(design: MedallionDesign): Generator<void> {
  for (const { key, draw } of Object.values(texturesOf(design))) {
    if (packed.has(key) || packed.size >= MOST_TEXTURES) continue;
    const drawn = draw();
    yield;
    pack(key, drawn);
    yield;
  }
}
