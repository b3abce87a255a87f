/** What belongs to the character before it: joiners, variants, skin tones, the letters of a flag's tag. */
const BELONGS = [
  [0x200d, 0x200d],
  [0x20e3, 0x20e3],
  [0xfe0e, 0xfe0f],
  [0x1f3fb, 0x1f3ff],
  [0xe0020, 0xe007f],
] as const;
const JOINER = '\u200d';
const isFlagLetter = (sign = '') => sign >= '\u{1f1e6}' && sign <= '\u{1f1ff}';

/** The characters as people count them: an emoji is one, however many signs it is written with. */
function charactersOf(text: string): string[] {
  const characters: string[] = [];
  for (const sign of text) {
    const code = sign.codePointAt(0) ?? 0;
    const last = characters.at(-1);
    const belongs =
      BELONGS.some(([from, to]) => code >= from && code <= to) ||
      last?.endsWith(JOINER) ||
      // A flag is written with two letters.
      (isFlagLetter(sign) && isFlagLetter(last) && last?.length === 2);
    if (belongs && last !== undefined) characters[characters.length - 1] = last + sign;
    else characters.push(sign);
  }
  return characters;
}

/** As much of a text as `max` holds, as `.length` counts. It never ends with half an emoji. */
export function cutText(text: string, max: number): string {
  if (text.length <= max) return text;
  let cut = '';
  for (const character of charactersOf(text)) {
    if (cut.length + character.length > max) break;
    cut += character;
  }
  return cut;
}
