export const OTP_LENGTH = 6;

/** Where the digits 0 to 9 begin in the scripts that keyboards type them in. */
const ZEROS = ['0', '٠', '۰', '０'].map((zero) => zero.charCodeAt(0));

/** The digits of a text, whatever their script. */
function normalizeOtpDigits(text: string): string {
  let digits = '';
  for (let place = 0; place < text.length; place++) {
    const code = text.charCodeAt(place);
    const zero = ZEROS.find((start) => code >= start && code < start + 10);
    if (zero !== undefined) digits += code - zero;
  }
  return digits;
}

export const normalizeOtpCode = (text: string): string => normalizeOtpDigits(text).slice(0, OTP_LENGTH);

/** The code after an edit of the field, which reports its whole new text. */
export function resolveNextOtpValue(text: string, code: string): string {
  const digits = normalizeOtpDigits(text);
  // A texted code that the phone fills in lands behind the digits already typed, and replaces them.
  const isFilledIn = code !== '' && digits.startsWith(code) && digits.length >= code.length + 2;
  return isFilledIn ? digits.slice(-OTP_LENGTH) : digits.slice(0, OTP_LENGTH);
}

/** Of the drawn cells: their width, the place of the first, and the way from one to the next. */
type OtpCellMetrics = { cellWidth: number; firstX: number; step: number };

/** Lays the hidden field's characters over the drawn cells; null until both are measured. */
export function glyphLayoutStyle(metrics: OtpCellMetrics | null, glyphWidth: number) {
  if (!metrics || glyphWidth <= 0) return null;
  const { cellWidth, firstX, step } = metrics;
  const paddingLeft = firstX + (cellWidth - glyphWidth) / 2;
  return { paddingLeft, letterSpacing: step - glyphWidth, width: paddingLeft + OTP_LENGTH * step };
}
