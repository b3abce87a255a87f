import { randomUUID } from '@/platform/crypto';

/** The service carries out what comes under one key once, however often it is sent. */
export const createSessionCommandKey = (purpose: 'start' | 'set'): string =>
  `app:workout-${purpose}:${randomUUID()}`;
