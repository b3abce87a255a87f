import { formatPhoneInput, type PhoneValue } from './phoneNumber';

const digitsOf = (text: string): string => text.replace(/\D/g, '');

/** The phone after an edit of its field, which reports its whole new text. */
export function typedPhone({ country, nationalNumber: before }: PhoneValue, after: string): PhoneValue {
  // Grouped anew, the text would send the cursor to its end in the middle of a correction.
  if (isInside(before, after)) return { country, nationalNumber: after };
  // Who deletes a bracket that formatting put there means the digit before it.
  const isBracketGone = after !== before && before.startsWith(after) && digitsOf(after) === digitsOf(before);
  const text = isBracketGone ? after.replace(/\d\D*$/, '') : after;
  const { nationalNumber, country: detected } = formatPhoneInput(text, country);
  return { country: detected, nationalNumber };
}

/** Whether one character came or went with others behind it. */
function isInside(before: string, after: string): boolean {
  if (Math.abs(before.length - after.length) !== 1) return false;
  let place = 0;
  while (place < before.length && before[place] === after[place]) place++;
  return place < Math.min(before.length, after.length);
}
