// A burst from both lower corners. Where a piece is follows from the time alone, so a slow phone only drops frames.

const PARTICLE_COUNT = 64;
export const TOTAL_MS = 9000;
const DRAG = 2.8;
const GRAVITY = 320;

/** Launched at `angle` from straight up, towards the middle: 1 from the left corner, -1 from the right. */
interface ConfettiPiece {
  muzzle: 1 | -1;
  angle: number;
  /** In points a second. */
  speed: number;
  /** In seconds. */
  delay: number;
  size: number;
  aspect: number;
  round: boolean;
  colorIndex: number;
  tone: number;
  sway: number;
  swayHz: number;
  phase: number;
  /** Turns for every 1,000 points of its way. */
  spin: number;
}

const random = (from: number, to: number): number => from + (to - from) * Math.random();
const hold = (value: number, min: number, max: number) => Math.min(max, Math.max(min, value));

export const confettiPieces = (): ConfettiPiece[] =>
  Array.from({ length: PARTICLE_COUNT }, (_, index) => {
    // Steep pieces fly fast, flat ones slowly: together they fill the screen.
    const lane = ((index % 16) + random(-0.5, 0.5)) / 16;
    return {
      muzzle: index % 2 === 0 ? 1 : -1,
      angle: (hold(18 + 44 * lane, 18, 62) * Math.PI) / 180,
      speed: hold(2200 - 900 * lane + random(-150, 150), 1200, 2300),
      delay: 0.55 * Math.random() ** 1.7,
      size: 5 + 13 * Math.random() ** 1.6,
      aspect: random(1, 2.4),
      round: index % 4 === 0,
      colorIndex: index % 3,
      tone: random(0.88, 1),
      sway: random(8, 30),
      swayHz: random(0.12, 0.32),
      phase: random(0, 2 * Math.PI),
      spin: random(0.8, 3),
    };
  });

/** Where a piece is, from its corner on, and how far it has turned; null before it leaves. */
export function pieceAt(piece: ConfettiPiece, seconds: number) {
  'worklet';
  const t = seconds - piece.delay;
  if (t <= 0) return null;
  const decay = 1 - Math.exp(-DRAG * t);
  const impulse = (piece.speed / DRAG) * decay;
  const fall = (GRAVITY / DRAG) * t - (GRAVITY / DRAG ** 2) * decay;
  const flutter =
    piece.sway * Math.sin(t * 2 * Math.PI * piece.swayHz + piece.phase) * Math.min(1, fall / 120);
  return {
    x: Math.sin(piece.angle) * impulse * piece.muzzle + flutter,
    y: fall - Math.cos(piece.angle) * impulse,
    angle: ((impulse + fall) / 1000) * piece.spin * 2 * Math.PI,
  };
}
