/** Texts of the questions of the intake interview. */
export const intakeTexts = {} as const;
