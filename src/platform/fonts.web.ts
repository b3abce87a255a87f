import { type FontSource, loadAsync } from 'expo-font';

/**
 * With each family that is declared the browser forgets the letters of those before it, and the first texts would come
 * without them. Once all are declared it takes them from its cache.
 */
export async function loadFonts(fonts: Record<string, FontSource>): Promise<void> {
  await loadAsync(fonts);
  await Promise.all(Object.keys(fonts).map((family) => document.fonts?.load(`1em ${family}`)));
}
