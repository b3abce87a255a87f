import { deviceTimeZone } from '@/platform/device';

/** For whoever doesn't know the trainee's own. */
export const phoneTimeZone = (): string => deviceTimeZone() || 'UTC';
