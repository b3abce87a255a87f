/** How long the reading of a meal takes, from one word to the next. Tests don't wait. */
export const pace = { stepMs: 600 };
