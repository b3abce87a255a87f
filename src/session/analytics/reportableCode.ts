import { isRecord } from '../isRecord';

const SAFE_CODE = /^[A-Za-z0-9_.:-]{1,60}$/;
const SAFE_NAME = /^[A-Za-z0-9_]{1,60}$/;

/** A short code that is safe to send, whatever was thrown: a message may hold words of the trainee. */
export function reportableCode(error: unknown): string {
  if (!isRecord(error)) return 'unknown';
  const { code, name } = error;
  if (typeof code === 'string' && SAFE_CODE.test(code)) return code;
  if (typeof name === 'string' && SAFE_NAME.test(name)) return name;
  return 'unknown';
}
