/** How long the coach takes from one event of an answer to the next. Tests don't wait. */
export const pace = { stepMs: 60 };
