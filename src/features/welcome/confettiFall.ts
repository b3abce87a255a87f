const PIECES = 42;
/** Bursts that can fall at once. */
const SLOTS = 4;
const SPREAD_MS = 900;
const FALL_MS = 1500;
const BURST_MS = SPREAD_MS + FALL_MS;
const START_Y = -14;
const FALL_DISTANCE = 300;

/** A slot holds when its burst began, or one of these. */
const IDLE = -1;
const PENDING = -2;
export const NO_BURSTS: readonly number[] = Array(SLOTS).fill(IDLE);

/** Asks for a burst in a free slot, or else in the oldest. */
export function askForBurst(slots: readonly number[]): readonly number[] {
  const free = slots.indexOf(IDLE);
  const taken = free >= 0 ? free : slots.indexOf(Math.min(...slots));
  return slots.map((slot, index) => (index === taken ? PENDING : slot));
}

/** The slots at a frame's time: what was asked for begins, what has fallen is free again. */
export function slotsAt(slots: readonly number[], now: number): readonly number[] {
  'worklet';
  return slots.map((slot) => {
    if (slot === PENDING) return now;
    return slot !== IDLE && now - slot < BURST_MS ? slot : IDLE;
  });
}

export const allIdle = (slots: readonly number[]): boolean => {
  'worklet';
  return slots.every((slot) => slot === IDLE);
};

interface ConfettiPiece {
  slot: number;
  /** Where it falls, as a share of the width. */
  lane: number;
  delay: number;
  size: number;
  aspect: number;
  round: boolean;
  sway: number;
  swayTurns: number;
  phase: number;
  spin: number;
  colorIndex: number;
}

const random = (from: number, to: number): number => from + (to - from) * Math.random();

export const confettiPieces = (): ConfettiPiece[] =>
  Array.from({ length: SLOTS * PIECES }, (_, index) => ({
    slot: Math.floor(index / PIECES),
    lane: ((index % PIECES) + random(0.2, 0.8)) / PIECES,
    delay: random(0, SPREAD_MS),
    size: random(5, 9),
    aspect: random(1.2, 2.4),
    round: index % 6 === 0,
    sway: random(4, 12),
    swayTurns: random(0.8, 2),
    phase: random(0, 2 * Math.PI),
    spin: random(Math.PI, 3 * Math.PI) * (Math.random() < 0.5 ? -1 : 1),
    colorIndex: Math.floor(random(0, 4)),
  }));

/** Where a piece is and how far it has turned, or null while it doesn't fall. */
export function pieceAt(piece: ConfettiPiece, slots: readonly number[], now: number, width: number) {
  'worklet';
  const startedAt = slots[piece.slot] ?? IDLE;
  const t = (now - startedAt - piece.delay) / FALL_MS;
  if (startedAt < 0 || t <= 0 || t >= 1) return null;
  return {
    x: piece.lane * width + piece.sway * Math.sin(piece.phase + 2 * Math.PI * piece.swayTurns * t),
    y: START_Y + FALL_DISTANCE * t,
    angle: piece.spin * t,
  };
}
