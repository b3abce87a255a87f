/** Texts of signing in: phone, code, consent, name, leaving. */
export const accountTexts = {} as const;
