/** Texts of the components of the kit. */
export const kitTexts = {} as const;
