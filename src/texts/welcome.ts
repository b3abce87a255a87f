/** Texts of the welcome before sign-in. */
export const welcomeTexts = {} as const;
