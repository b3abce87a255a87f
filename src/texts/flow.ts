/** Texts of the onboarding flow: steps, chapters, programme build, handoff. */
export const flowTexts = {} as const;
