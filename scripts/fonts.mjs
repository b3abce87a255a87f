import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import subsetFont from 'subset-font';

/**
 * Cuts the app's fonts to the letters that it writes and puts them into assets/fonts: Hebrew, Latin and the signs
 * between them. Whole, each of them would weigh two megabytes and hold up the first screen.
 */
const FONTS = {
  GoogleSans_400Regular: '@expo-google-fonts/google-sans/400Regular/GoogleSans_400Regular.ttf',
  GoogleSans_500Medium: '@expo-google-fonts/google-sans/500Medium/GoogleSans_500Medium.ttf',
  GoogleSans_600SemiBold: '@expo-google-fonts/google-sans/600SemiBold/GoogleSans_600SemiBold.ttf',
  GoogleSans_700Bold: '@expo-google-fonts/google-sans/700Bold/GoogleSans_700Bold.ttf',
  Unbounded_800ExtraBold: '@expo-google-fonts/unbounded/800ExtraBold/Unbounded_800ExtraBold.ttf',
};

const RANGES = [
  [0x20, 0x17f], // Latin
  [0x2b0, 0x36f], // accents
  [0x590, 0x5ff], // Hebrew
  [0x2000, 0x206f], // punctuation, marks of direction
  [0x2070, 0x20bf], // small digits, currencies
  [0x2100, 0x22ff], // fractions, arrows, mathematics
  [0x25a0, 0x25ff], // shapes
  [0xfb1d, 0xfb4f], // Hebrew letters with points
];

const letters = RANGES.flatMap(([from, to]) =>
  Array.from({ length: to - from + 1 }, (_, place) => String.fromCodePoint(from + place)),
).join('');

async function main() {
  const { resolve } = createRequire(import.meta.url);
  await mkdir('assets/fonts', { recursive: true });
  for (const [name, file] of Object.entries(FONTS)) {
    const cut = await subsetFont(await readFile(resolve(file)), letters, { targetFormat: 'truetype' });
    await writeFile(`assets/fonts/${name}.ttf`, cut);
    console.log(name, `${Math.round(cut.length / 1024)} KB`);
  }
}

main();
