/** How long the coach takes from one event of an answer to the next. Tests of whole screens shorten it. */
export const pace = { stepMs: 60 };
