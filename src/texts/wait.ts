/** Texts of the scenes shown while a programme is built. */
export const waitTexts = {} as const;
