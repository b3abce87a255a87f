/** How long the reading of a meal takes, from one word to the next. Tests of whole screens shorten it. */
export const pace = { stepMs: 600 };
