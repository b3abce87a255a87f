import { createHash } from 'node:crypto';

/** The id of something with this name. It is the same after every start: phones keep what they know under it. */
export function lastingId(name: string): string {
  const hash = createHash('sha256').update(name).digest('hex');
  return `${hash.slice(0, 8)}-${hash.slice(8, 12)}-4${hash.slice(13, 16)}-8${hash.slice(17, 20)}-${hash.slice(20, 32)}`;
}
