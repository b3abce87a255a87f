import type { ChatStartCheckInInput } from '@/contracts/chat/checkIns';
import { CHAT_CHECK_IN_KINDS } from '@/contracts/chat/limits';

const DAY_IN_HALF_HOURS = 48;

interface CheckInParams {
  checkIn: string;
  date: string;
  /** The night, in half hours. */
  sleep: string;
  via: string;
}

/** The check-in that a link to the chat asks for, or null. */
export function checkInArrivalOf({ checkIn, date, sleep, via }: CheckInParams): ChatStartCheckInInput | null {
  const kind = CHAT_CHECK_IN_KINDS.find((known) => known === checkIn);
  if (!kind || !/^\d{4}-\d\d-\d\d$/.test(date)) return null;
  const halfHours = /^\d{1,2}$/.test(sleep) ? Number(sleep) : null;
  return {
    kind,
    localDate: date,
    sleepHalfHours: halfHours !== null && halfHours <= DAY_IN_HALF_HOURS ? halfHours : null,
    ...(via === 'app' && { via }),
  };
}
