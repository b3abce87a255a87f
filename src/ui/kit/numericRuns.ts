interface NumericRun {
  text: string;
  numeric: boolean;
}

/** Parts a text into runs of digits with their signs ("8-10", "12:30", "1,250") and runs of all else. */
export const splitNumericRuns = (text: string): NumericRun[] =>
  (text.match(/[0-9%+,\-./:]+|[^0-9%+,\-./:]+/g) ?? []).map((run) => ({
    text: run,
    numeric: /^[0-9%+,\-./:]/.test(run),
  }));

export const hasDigit = (text: string): boolean => /[0-9]/.test(text);
