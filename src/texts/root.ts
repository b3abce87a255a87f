/** Texts of launch, recovery, crash and not-found screens, the shell. */
export const rootTexts = {} as const;
