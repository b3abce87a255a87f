/*
 * Checks the flight over a whole random burst, so the expectations have to hold for any values the
 * ranges can give.
 */
import { confettiPieces, pieceAt, TOTAL_MS } from './confettiPieces';

test('a burst shoots up towards the middle, and is gone at its end', () => {
  for (const piece of confettiPieces()) {
    expect(pieceAt(piece, piece.delay)).toBeNull();
    const up = pieceAt(piece, piece.delay + 0.3);
    expect(up?.y).toBeLessThan(-100);
    expect(Math.sign(up?.x ?? 0)).toBe(piece.muzzle);
    expect(pieceAt(piece, TOTAL_MS / 1000)?.y).toBeGreaterThan(0);
  }
});
