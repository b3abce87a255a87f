/** "Rice, chicken and salad". */
export function joinHebrew(names: readonly string[]): string {
  const last = names.at(-1) ?? '';
  if (names.length < 2) return last;
  // Before a digit the ו takes a hyphen: "אורז ו-2 ביצים".
  return `${names.slice(0, -1).join(', ')} ו${/^\d/.test(last) ? '-' : ''}${last}`;
}
