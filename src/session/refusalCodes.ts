// Codes by which the service refuses what only some features ask for.

/** The service's coaching model can't answer now. */
const MODEL_UNAVAILABLE_ERROR_CODES = { AI_OUT_OF_CREDIT: 'AI_OUT_OF_CREDIT' } as const;

export const isModelUnavailableErrorCode = (
  code: string | null,
): code is keyof typeof MODEL_UNAVAILABLE_ERROR_CODES =>
  code !== null && Object.hasOwn(MODEL_UNAVAILABLE_ERROR_CODES, code);
