import { z } from 'zod';

/** Only the shape of a date is checked; `localDateSchema` wants a real one. */
export const dateText = z.string().regex(/^\d{4}-\d{2}-\d{2}$/);
