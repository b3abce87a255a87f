import { loadSkia } from '@/platform/skia';

/** Fetches what coins are struck with: the drawing library, our module that uses it, and the font of the letters. */
export async function loadMint() {
  await loadSkia();
  const [{ strikeAhead }, { loadDrawnFont }] = await Promise.all([
    import('./strikeCoin'),
    import('@/ui/chrome/drawnFont'),
  ]);
  await loadDrawnFont();
  return strikeAhead;
}
