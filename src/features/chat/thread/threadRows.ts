import type { ConversationMessage } from '@/contracts/chat/messages';
import {
  formatTraineeDate,
  type LocalDate,
  localDateOf,
  localTimeOf,
  shiftLocalDate,
} from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { IN_RUN_GAP, RUN_GAP } from '@/ui/chat/chatMetrics';

type Direction = ConversationMessage['direction'];

export interface ThreadRow {
  message: ConversationMessage;
  /** The day that begins with the message, where a conversation goes over several. */
  day: LocalDate | null;
  /** Over the row. */
  gap: number;
  /** The last of a few lines by one speaker has the tail. */
  tail: boolean;
}

/** The moment on this phone's clock; null for a message that has none. */
function momentOf({ createdAt }: Pick<ConversationMessage, 'createdAt'>): Date | null {
  const moment = new Date(createdAt);
  return Number.isNaN(moment.getTime()) ? null : moment;
}

/** "09:41" */
export function timeOf(message: Pick<ConversationMessage, 'createdAt'>): string {
  const moment = momentOf(message);
  return moment ? localTimeOf(moment) : '';
}

/** How a conversation is laid out. `next` is who speaks right after it, in what isn't part of it yet. */
export function threadRows(
  messages: readonly ConversationMessage[],
  today: LocalDate,
  next: Direction | null,
): { rows: ThreadRow[]; opensToday: boolean } {
  const days = messages.map((message) => {
    const moment = momentOf(message);
    return moment ? localDateOf(moment) : today;
  });
  const opensToday = next !== null && days.length > 0 && days.at(-1) !== today;
  const hasDays = new Set(opensToday ? [...days, today] : days).size > 1;
  const rows = messages.map((message, place) => {
    const before = messages[place - 1];
    const after = messages[place + 1];
    const day = hasDays && days[place] !== days[place - 1] ? (days[place] ?? null) : null;
    const isFollowed = after
      ? after.direction === message.direction && days[place + 1] === days[place]
      : next === message.direction && !opensToday;
    return {
      message,
      day,
      gap: !before || day ? 0 : before.direction === message.direction ? IN_RUN_GAP : RUN_GAP,
      tail: !isFollowed,
    };
  });
  return { rows, opensToday };
}

const weekday = new Intl.DateTimeFormat('he-IL', { weekday: 'long', timeZone: 'UTC' });

/** What a day is called today. */
export function chatDayLabel(day: LocalDate, today: LocalDate): string {
  if (day === today) return t('pages:progress.records.today');
  if (day === shiftLocalDate(today, -1)) return t('pages:progress.records.yesterday');
  const isOfThisWeek = day < today && day >= shiftLocalDate(today, -6);
  if (isOfThisWeek) return weekday.format(new Date(`${day}T12:00:00Z`));
  return formatTraineeDate(day, today);
}
