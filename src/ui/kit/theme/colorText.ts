const SIX_DIGITS = /^#[0-9a-f]{6}$/i;

/** Appends the alpha to a "#rrggbb" colour as two hex digits; any other text comes back as it is. */
export function withAlpha(color: string, alpha: number): string {
  if (!SIX_DIGITS.test(color)) return color;
  const byte = Math.round(Math.min(1, Math.max(0, alpha)) * 255);
  return color + byte.toString(16).padStart(2, '0');
}

export const toTransparent = (color: string): string => withAlpha(color, 0);

/** "#RRGGBB" for hex of three or six digits and for rgb() or rgba() of whole numbers, else null. */
export function toHexColor(text: string): string | null {
  const color = text.trim();
  const digits = /^#([0-9a-f]{3}|[0-9a-f]{6})$/i.exec(color)?.[1];
  if (digits) {
    const six = digits.length === 6 ? digits : digits.replace(/./g, '$&$&');
    return `#${six.toUpperCase()}`;
  }
  const numbers = /^rgba?\(\s*(\d+)[\s,]+(\d+)[\s,]+(\d+)(?![\d.])/i.exec(color)?.slice(1).map(Number);
  if (!numbers || numbers.some((number) => number > 255)) return null;
  return `#${numbers
    .map((number) => number.toString(16).padStart(2, '0'))
    .join('')
    .toUpperCase()}`;
}
