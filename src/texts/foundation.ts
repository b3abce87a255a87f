/** Texts of the session: access, sign-out, what went wrong with a call. */
export const foundationTexts = {} as const;
